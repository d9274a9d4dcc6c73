/*
 * Mirrors the kill goal of one UI entity in views: the chest level, the kills, the gold, and
 * whether a next level exists or has been reached. InitializeListener ties the listeners to the
 * entity, and each callback then copies its value or clears it when the component goes. Only the
 * chest level is also written from elsewhere: GetNextKillGoalValues shows it ahead of the change
 * and sends the action that asks for it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class KillGoalStateViews : ValueTypeViews<KillGoalStateView, UIEntityId>;

/// <summary>The chest that climbs a level for each number of kills reached in a night.</summary>
public sealed class KillGoalStateView
    : UIEntityStateView,
        IKillGoalChestLevelStateListener,
        INextKillGoalStateListener,
        IKillGoalInitialKillCountStateListener,
        IEnemiesKilledDuringNightStateListener,
        IKillGoalGoldRewardStateListener,
        IKillGoalGoldIncreaseStateListener,
        IHasNextKillGoalLevelStateListener,
        IKillGoalReachedNextLevelStateListener
{
    public IntViews chestLevelViews = new();
    public IntViews nextKillGoalViews = new();
    public IntViews initialKillCountViews = new();
    public IntViews enemiesKilledDuringNightViews = new();
    public IntViews goldRewardViews = new();
    public IntViews goldIncreaseViews = new();
    public BoolViews hasGoldRewardViews = new();
    public BoolViews hasNextLevelViews = new();
    public BoolViews hasReachedNextLevelViews = new();

    /// <summary>Shows the next level at once, without waiting for the action that asks for it.</summary>
    public void GetNextKillGoalValues()
    {
        // Counts from the component and not from the view, so a second call before the level has
        // changed does not run ahead: at level 2 both calls show 3. When the component changes,
        // KillGoalChestLevelChanged puts its true value in place.
        if (UI.KillGoalInfoEntity is { HasKillGoalChestLevel: true } goal)
            chestLevelViews.Value = goal.KillGoalChestLevel.Value + 1;
        // Is sent even if no level is known; in that case the view just waits for the listener.
        NewAction().IsIncrementKillGoalChestLevelAction = true;
    }

    public void KillGoalChestLevelChanged(int newValue) => chestLevelViews.Value = newValue;

    public void KillGoalChestLevelRemoved() => chestLevelViews.Clear();

    public void NextKillGoalChanged(int newValue) => nextKillGoalViews.Value = newValue;

    public void NextKillGoalRemoved() => nextKillGoalViews.Clear();

    public void KillGoalInitialKillCountChanged(int newValue) => initialKillCountViews.Value = newValue;

    public void KillGoalInitialKillCountRemoved() => initialKillCountViews.Clear();

    public void EnemiesKilledDuringNightChanged(int newValue) => enemiesKilledDuringNightViews.Value = newValue;

    public void EnemiesKilledDuringNightRemoved() => enemiesKilledDuringNightViews.Clear();

    /// <summary>
    /// A reward of 0 is still written as a figure, but the flag turns false, so the views can tell
    /// no gold from some gold.
    /// </summary>
    public void KillGoalGoldRewardChanged(int newValue) =>
        (goldRewardViews.Value, hasGoldRewardViews.Value) = (newValue, newValue > 0);

    /// <summary>
    /// The flag goes with the figure, or it would still announce gold that is no longer there.
    /// </summary>
    public void KillGoalGoldRewardRemoved() => Views.Clear(goldRewardViews, hasGoldRewardViews);

    public void KillGoalGoldIncreaseChanged(int newValue) => goldIncreaseViews.Value = newValue;

    public void KillGoalGoldIncreaseRemoved() => goldIncreaseViews.Clear();

    /// <summary>
    /// This flag and the one below have no callback for removal; a false arrives through the same
    /// method as a true.
    /// </summary>
    public void IsHasNextKillGoalLevelChanged(bool newValue) => hasNextLevelViews.Value = newValue;

    public void IsKillGoalReachedNextLevelChanged(bool newValue) => hasReachedNextLevelViews.Value = newValue;

    /// <summary>
    /// All listeners go on the entity given here. Replacing instead of adding lets the same view be
    /// tied to another entity, with the callbacks then following that one.
    /// </summary>
    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceKillGoalChestLevelStateListener(identifier, this);
        listener.ReplaceNextKillGoalStateListener(identifier, this);
        listener.ReplaceKillGoalInitialKillCountStateListener(identifier, this);
        listener.ReplaceEnemiesKilledDuringNightStateListener(identifier, this);
        listener.ReplaceKillGoalGoldRewardStateListener(identifier, this);
        listener.ReplaceKillGoalGoldIncreaseStateListener(identifier, this);
        listener.ReplaceHasNextKillGoalLevelStateListener(identifier, this);
        listener.ReplaceKillGoalReachedNextLevelStateListener(identifier, this);
    }

    /// <summary>
    /// A view added to this class belongs in this list too, or it would carry the value of one
    /// entity over to the next.
    /// </summary>
    protected override void CleanUp() =>
        Views.Clear(
            chestLevelViews,
            nextKillGoalViews,
            initialKillCountViews,
            enemiesKilledDuringNightViews,
            goldRewardViews,
            goldIncreaseViews,
            hasGoldRewardViews,
            hasNextLevelViews,
            hasReachedNextLevelViews
        );
}
