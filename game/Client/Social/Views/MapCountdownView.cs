/*
 * Counts down a map's remaining seconds and shows the player and village that own the countdown.
 * The listeners deliver the end time and the owner when they change, while OnUpdate works out the
 * time left from the clock. The two fields endUtcSeconds and countdownActive carry the state from
 * the one to the other.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How long a map still runs, and whose win has started its countdown.</summary>
public sealed class MapCountdownView
    : MapCountdownStateView,
        IMapCountdownStateListener,
        IMapCountdownOwnerStateListener
{
    public IntViews RemainingTimeViews = new();
    public VillageStateViews OwnerVillageViews = new();
    public PlayerStateViews OwnerPlayerViews = new();

    bool countdownActive;
    long endUtcSeconds;

    public void MapCountdownChanged(MetaEntityId newMapEntityId, long newStartUtcSeconds, long newEndUtcSeconds) =>
        (endUtcSeconds, countdownActive) = (newEndUtcSeconds, true);

    public void MapCountdownRemoved() => (endUtcSeconds, countdownActive) = (0, false);

    public void MapCountdownOwnerChanged(MetaEntityId newPlayerEntityId, MetaEntityId newVillageEntityId) =>
        (OwnerVillageViews.Value, OwnerPlayerViews.Value) = (newVillageEntityId, newPlayerEntityId);

    /// <summary>
    /// Goes through the change handler with empty ids, so both owner views are reset together.
    /// </summary>
    public void MapCountdownOwnerRemoved() => MapCountdownOwnerChanged(MetaEntityId.Empty, MetaEntityId.Empty);

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceMapCountdownStateListener(identifier, this);
        listener.ReplaceMapCountdownOwnerStateListener(identifier, this);
    }

    protected override void CleanUp() => Views.Clear(RemainingTimeViews, OwnerVillageViews, OwnerPlayerViews);

    protected override void OnUpdate()
    {
        // The difference is clamped before the cast to int: an end at 1000 gives 60 at time 940,
        // and 0 instead of -10 at time 1010. Once the countdown is removed, nothing is written
        // here.
        if (countdownActive)
            RemainingTimeViews.Value = (int)
                Math.Clamp(endUtcSeconds - Singletons.UtcTimeService.NowInSeconds, 0, int.MaxValue);
    }
}
