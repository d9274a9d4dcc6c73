/*
 * Follows the one meta entity that protects the village, and shows its remaining seconds and
 * whether the protection is running. A subclass listens for its own kind of protection and calls
 * Follow when that changes and StopFollowing when it is removed. From then on the base class gets
 * its events from the followed entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether something keeps raiders away from the village, and for how long.</summary>
public abstract class VillageProtectionUIBehaviour
    : UIListenerBaseBehaviour,
        IRemainingTimeUntilEndStateListener,
        IStartedStateListener,
        IEndedStateListener
{
    /// <summary>The seconds for which the village is still protected.</summary>
    public IntViews RemainingTime = new();
    public BoolViews IsShieldActive = new();

    /// <summary>
    /// The entity that ShowIsActive looks up, as the started and ended events carry only a flag.
    /// </summary>
    MetaEntityId holder;

    /// <summary>
    /// Saturating keeps a long that doesn't fit from wrapping: anything above 2147483647 shows as
    /// 2147483647.
    /// </summary>
    public void RemainingTimeUntilEndChanged(long newUtcSeconds) =>
        RemainingTime.Value = int.CreateSaturating(newUtcSeconds);

    public void RemainingTimeUntilEndRemoved() => RemainingTime.Clear();

    public void IsStartedChanged(bool newValue) => ShowIsActive();

    public void IsEndedChanged(bool newValue) => ShowIsActive();

    public override void CleanUp() => Views.Clear(RemainingTime, IsShieldActive);

    protected void Follow(MetaEntityId entityId)
    {
        // The holder is set while the arguments are evaluated, so it is in place when ShowIsActive
        // reads it.
        listener?.ReplaceRemainingTimeUntilEndStateListener(holder = entityId, this);
        listener?.ReplaceEndedStateListener(entityId, this);
        listener?.ReplaceStartedStateListener(entityId, this);
        ShowIsActive();
    }

    protected void StopFollowing()
    {
        // The listeners go first, so that no later event fills the views that CleanUp empties.
        listener?.TryRemoveRemainingTimeUntilEndStateListener();
        listener?.TryRemoveEndedStateListener();
        listener?.TryRemoveStartedStateListener();
        CleanUp();
    }

    /// <summary>
    /// Reads both flags from the entity, whichever of them changed. An entity that can't be found
    /// counts as inactive.
    /// </summary>
    void ShowIsActive() =>
        IsShieldActive.Value = Meta.TryGetEntityWithId(holder) is { IsStarted: true, IsEnded: false };
}

public sealed class VillageGuardUIBehaviour : VillageProtectionUIBehaviour, IVillageGuardUniqueAnyStateListener
{
    /// <summary>
    /// The end time isn't used here; the countdown comes from the remaining time listener that
    /// Follow sets.
    /// </summary>
    public void VillageGuardChanged(MetaEntityId entityId, long newGuardEndUtcSeconds) => Follow(entityId);

    public void VillageGuardRemoved(MetaEntityId entityId) => StopFollowing();

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceVillageGuardUniqueAnyStateListener(this);
}
