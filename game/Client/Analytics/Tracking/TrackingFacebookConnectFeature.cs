/*
 * Reports Facebook connects and account switches to tracking, once a frame, through two systems
 * that both watch FacebookConnected.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordFacebookConnectSystem))]
public sealed partial class TrackingFacebookConnectFeature : Feature;

sealed class RecordFacebookConnectSystem(UIContext ui, ITracking tracking)
    : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.FacebookConnected)
{
    protected override void Track(UIEntity entity)
    {
        // The flag marks a connection that was there at the start, so a connect is reported only
        // for one made after it.
        if (!entity.IsFacebookConnectedOnStart)
            tracking.RecordFacebookConnect();
    }
}

[Children(typeof(RecordFacebookSwitchAccountSystem))]
public sealed partial class TrackingFacebookSwitchAccountFeature : Feature;

sealed class RecordFacebookSwitchAccountSystem(UIContext ui, ITracking tracking)
    : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.FacebookConnected)
{
    protected override void Track(UIEntity entity) => tracking.RecordFacebookSwitchAccount();
}
