/*
 * Shows the day and run figures of the current player. PlayerIdChanged finds the player's entity
 * and points the streak and run listeners at it, so those two follow a change of player and are
 * dropped when the id is removed. The date comes from its own context listener and does not depend
 * on the player.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The player's days, counted from 1, and his runs.</summary>
public sealed class PlayerMilestonesUI
    : UIListenerBaseBehaviour,
        IPlayerIdContextStateListener,
        IPlayerLongestStreakStateListener,
        IDateContextStateListener,
        IPlayerRunStateListener
{
    public IntViews longestStreakDayViews = new();
    public IntViews nextMilestoneDayViews = new();
    public IntViews currentDayViews = new();
    public IntViews runCountViews = new();
    public IntViews pendingMilestoneRewardCountViews = new();
    public TriggerViews claimNextMilestoneSendViews = new();
    public TriggerViews claimMilestoneRewardResponseViews = new();
    public StringViews nextMilestoneIdViews = new();
    public StringViews oldestPendingMilestoneIdViews = new();

    public void PlayerIdChanged(PlayerId newValue)
    {
        // An id without an entity gives nothing to listen to, so the subscriptions stay as they
        // are.
        if (Core.TryGetEntityWithPlayerId(newValue) is not { } player)
            return;
        listener?.ReplacePlayerLongestStreakStateListener(player.id, this);
        listener?.ReplacePlayerRunStateListener(player.id, this);
    }

    public void PlayerIdRemoved()
    {
        listener?.TryRemovePlayerLongestStreakStateListener();
        listener?.TryRemovePlayerRunStateListener();
    }

    /// <summary>
    /// Days are stored from 0 and shown from 1, so a stored 6 appears as 7.
    /// </summary>
    public void PlayerLongestStreakChanged(int newDay) => longestStreakDayViews.Value = newDay + 1;

    public void PlayerLongestStreakRemoved() { }

    public void DateChanged(int newDay) => currentDayViews.Value = newDay + 1;

    public void DateRemoved() { }

    /// <summary>
    /// A run is shown as stored, without the shift that days get.
    /// </summary>
    public void PlayerRunChanged(int newRun) => runCountViews.Value = newRun;

    /// <summary>
    /// Clears the number, whereas a removed streak or date leaves the last one standing.
    /// </summary>
    public void PlayerRunRemoved() => runCountViews.Clear();

    /// <summary>
    /// Runs before the listeners are added, so that it cannot wipe values they deliver.
    /// </summary>
    protected override void BeforeInitialize() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddPlayerIdContextStateListener(this);
        listener.AddDateContextStateListener(this);
    }
}
