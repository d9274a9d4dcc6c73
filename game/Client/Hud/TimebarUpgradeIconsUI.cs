/*
 * Supplies the time bar icons for entities under upgrade, leaving out those whose upgrade is
 * paused. A change in either component can alter which entities match, so both are listened to.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class TimebarUpgradeIconsUI
    : TimeBarIconsUI<TimebarUpgradeIconUI>,
        IUpgradeEventListener,
        IUpgradePausedEventListener
{
    /// <summary>
    /// The ids from GetEntityIds() replace the event's own, which tell nothing about the pause.
    /// </summary>
    public void UpgradeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(GetEntityIds());

    public void UpgradePausedAddedOrRemoved(ICollection<CoreEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<CoreEntity> GetMatcher() =>
        CoreMatcher.AllOf(CoreMatcher.Upgrade).NoneOf(CoreMatcher.UpgradePaused);

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddUpgradeEventListener(this);
        listener.AddUpgradePausedEventListener(this);
    }
}
