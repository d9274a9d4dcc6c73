/*
 * Reports a login once the UI context holds a Tracking component, which StartTrackingSystem fills
 * in. Both systems react to that same component: one sends the user and campaign data straight
 * away, the other asks for the advertising identifier and reports it from a callback, so the two
 * reports don't depend on each other.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordClientAuthenticationSuccessSystem), typeof(RecordAdvertisingIdOnTrackingAddedSystem))]
public sealed partial class StartTrackingFeature : Feature;

sealed class RecordClientAuthenticationSuccessSystem(UIContext ui, ITracking tracking)
    : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.Tracking)
{
    protected override void Track(UIEntity entity)
    {
        var player = entity.Tracking;
        tracking.RecordClientAuthenticationSuccess(
            player.UserName,
            player.DeviceUniqueIdentifier,
            player.Campaign,
            player.CampaignSegment
        );
    }
}

sealed class RecordAdvertisingIdOnTrackingAddedSystem(
    UIContext ui,
    ITracking tracking,
    IAdvertisingIdentifierService advertisingIdentifierService
) : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.Tracking)
{
    protected override void Track(UIEntity entity) =>
        advertisingIdentifierService.RequestAsync(
            (advertisingId, _, _) =>
            {
                // A null or empty identifier is dropped without a report.
                if (!string.IsNullOrEmpty(advertisingId))
                    tracking.RecordAdvertisingId(advertisingId);
            }
        );
}
