/*
 * Feeds the raid display from the raid entity and turns its buttons into actions. Initialize
 * listens just for the raid itself; once RaidChanged brings the entity's id, the remaining
 * listeners are attached to it. From then on each callback copies one piece of raid state into its
 * views, and the matching removal callback resets them. BeforeInitialize clears the views, so that
 * values from an earlier use do not show. The four resource groups share the Show helper.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A raid's timers, loot, stars and trophies.</summary>
public sealed class HUDRaidUIBehaviour
    : UIListenerBaseBehaviour,
        IRaidUniqueAnyStateListener,
        IRaidEndStateListener,
        IRemainingRaidSecondsStateListener,
        IPrepareRaidStateListener,
        IRaidStartedStateListener,
        IRemainingRaidPreparationSecondsStateListener,
        IRaidVillageDestroyRateStateListener,
        IRemainingTotalRaidResourcesStateListener,
        IAttackingPlayerCurrentResourcesStateListener,
        IAttackingPlayerStorageStateListener,
        IAttackingPlayerTotalCollectedResourcesStateListener,
        IRaidStarsEarnedStateListener,
        ICurrentVillageStorageIncomeUniqueAnyStateListener,
        IRaidTrophiesRatingStateListener
{
    public BoolViews IsShadowVillage = new();
    public BoolViews HasRaid = new();
    public BoolViews IsRaidEnd = new();
    public BoolViews IsPrepareRaid = new();
    public BoolViews IsRaidStarted = new();
    public BoolViews FirstStarUnlocked = new();
    public BoolViews SecondStarUnlocked = new();
    public BoolViews ThirdStarUnlocked = new();
    public IntViews RemainingTime = new();
    public IntViews MaxWinTrophies = new();
    public IntViews LoseTrophies = new();
    public IntViews AvailableWood = new();
    public IntViews AvailableStone = new();
    public IntViews AvailableFood = new();
    public IntViews AvailableAmmo = new();
    public IntViews CurrentWood = new();
    public IntViews CurrentStone = new();
    public IntViews CurrentFood = new();
    public IntViews CurrentAmmo = new();
    public IntViews MaxWood = new();
    public IntViews MaxStone = new();
    public IntViews MaxFood = new();
    public IntViews MaxAmmo = new();
    public IntViews TotalCollectedWood = new();
    public IntViews TotalCollectedStone = new();
    public IntViews TotalCollectedFood = new();
    public IntViews TotalCollectedAmmo = new();
    public GameTimeViews RemainingPreparationTime = new();
    public CostsViews RerollCosts = new();
    public FloatViews VillageDestroyRate = new();

    /// <summary>
    /// TryFindMatchSystem picks this up, and opens the transition screen only if its filter lets
    /// the search through.
    /// </summary>
    public void OnFindAnotherMatchClicked() => NewAction().AddTryFindMatchAction(newReroll: true);

    /// <summary>
    /// EndRaidSystem turns this into a command, provided that a raid exists.
    /// </summary>
    public void OnEndRaidClicked() => NewAction().IsEndRaidAction = true;

    public void OnReturnToVillageClicked() =>
        Singletons.MenuService.OpenTransitionScreen(new TransitionScreenReturnHomeJob(), asGlobalPopup: true);

    public void RaidChanged(CoreEntityId entityId, bool newIsShadowVillage)
    {
        (HasRaid.Value, IsShadowVillage.Value) = (true, newIsShadowVillage);
        // Replace lets this run again, for a changed flag or for another raid, with the listeners
        // then bound to the given entity.
        listener?.ReplaceRaidEndStateListener(entityId, this);
        listener?.ReplaceRemainingRaidSecondsStateListener(entityId, this);
        listener?.ReplacePrepareRaidStateListener(entityId, this);
        listener?.ReplaceRaidStartedStateListener(entityId, this);
        listener?.ReplaceRemainingRaidPreparationSecondsStateListener(entityId, this);
        listener?.ReplaceRaidVillageDestroyRateStateListener(entityId, this);
        listener?.ReplaceRemainingTotalRaidResourcesStateListener(entityId, this);
        listener?.ReplaceAttackingPlayerCurrentResourcesStateListener(entityId, this);
        listener?.ReplaceAttackingPlayerStorageStateListener(entityId, this);
        listener?.ReplaceAttackingPlayerTotalCollectedResourcesStateListener(entityId, this);
        listener?.ReplaceRaidStarsEarnedStateListener(entityId, this);
        // Takes no entity id, unlike its neighbours, because it listens for a unique state. It is
        // still attached here, so reroll costs wait for a raid.
        listener?.ReplaceCurrentVillageStorageIncomeUniqueAnyStateListener(this);
        listener?.ReplaceRaidTrophiesRatingStateListener(entityId, this);
    }

    /// <summary>
    /// Resets just the two views that RaidChanged set; the others depend on their own removal
    /// callbacks or on BeforeInitialize.
    /// </summary>
    public void RaidRemoved(CoreEntityId entityId) => Views.Clear(HasRaid, IsShadowVillage);

    /// <summary>
    /// The display notes that the raid is over, not whether it succeeded, so the argument is
    /// unused.
    /// </summary>
    public void RaidEndChanged(bool newSuccessful) => IsRaidEnd.Value = true;

    public void RaidEndRemoved() => IsRaidEnd.Clear();

    public void RemainingRaidSecondsChanged(int newValue) => RemainingTime.Value = newValue;

    public void RemainingRaidSecondsRemoved() => RemainingTime.Clear();

    /// <summary>
    /// The end time is not read here, since the countdown comes through
    /// RemainingRaidPreparationSecondsChanged.
    /// </summary>
    public void PrepareRaidChanged(long newPreparationEndUtcSeconds) => IsPrepareRaid.Value = true;

    public void PrepareRaidRemoved() => IsPrepareRaid.Value = false;

    public void RaidStartedChanged(long newRaidEndUtcSeconds, long newRaidStartedTick) => IsRaidStarted.Value = true;

    public void RaidStartedRemoved() => IsRaidStarted.Value = false;

    /// <summary>
    /// The seconds are wrapped in a GameTime because this view holds that type, whereas
    /// RemainingTime takes the plain number.
    /// </summary>
    public void RemainingRaidPreparationSecondsChanged(int newValue) => RemainingPreparationTime.Value = new(newValue);

    public void RemainingRaidPreparationSecondsRemoved() => RemainingPreparationTime.Clear();

    public void RaidVillageDestroyRateChanged(float newValue) => VillageDestroyRate.Value = newValue;

    public void RaidVillageDestroyRateRemoved() => VillageDestroyRate.Clear();

    public void RemainingTotalRaidResourcesChanged(ResourceConfig newValue) =>
        Show(newValue, AvailableWood, AvailableStone, AvailableFood, AvailableAmmo);

    /// <summary>
    /// Sends default amounts through the same path, so the four views go to 0. The other resource
    /// groups are reset in this way too.
    /// </summary>
    public void RemainingTotalRaidResourcesRemoved() => RemainingTotalRaidResourcesChanged(default);

    public void AttackingPlayerCurrentResourcesChanged(ResourceConfig newValue) =>
        Show(newValue, CurrentWood, CurrentStone, CurrentFood, CurrentAmmo);

    public void AttackingPlayerCurrentResourcesRemoved() => AttackingPlayerCurrentResourcesChanged(default);

    public void AttackingPlayerStorageChanged(ResourceConfig newValue) =>
        Show(newValue, MaxWood, MaxStone, MaxFood, MaxAmmo);

    public void AttackingPlayerStorageRemoved() => AttackingPlayerStorageChanged(default);

    public void AttackingPlayerTotalCollectedResourcesChanged(ResourceConfig newValue) =>
        Show(newValue, TotalCollectedWood, TotalCollectedStone, TotalCollectedFood, TotalCollectedAmmo);

    public void AttackingPlayerTotalCollectedResourcesRemoved() =>
        AttackingPlayerTotalCollectedResourcesChanged(default);

    /// <summary>
    /// The stars unlock in order: 0 gives none, 2 gives the first and second but not the third, and
    /// 3 gives all three.
    /// </summary>
    public void RaidStarsEarnedChanged(int newValue) =>
        (FirstStarUnlocked.Value, SecondStarUnlocked.Value, ThirdStarUnlocked.Value) = (
            newValue > 0,
            newValue > 1,
            newValue > 2
        );

    public void RaidStarsEarnedRemoved() => RaidStarsEarnedChanged(0);

    /// <summary>
    /// The income itself is not shown. Its change is the occasion to read the reroll price from the
    /// balance, which is why the argument goes unused.
    /// </summary>
    public void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        RerollCosts.Value = Meta.Balance.GetRaid().rerollMatchCosts;

    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => RerollCosts.Clear();

    /// <summary>
    /// The views hold whole numbers, so the cast cuts off a fraction instead of rounding it.
    /// </summary>
    public void RaidTrophiesRatingChanged(RaidTrophiesRating newValue) =>
        (MaxWinTrophies.Value, LoseTrophies.Value) = ((int)newValue.maxWinTrophies, (int)newValue.loseTrophies);

    public void RaidTrophiesRatingRemoved() => Views.Clear(MaxWinTrophies, LoseTrophies);

    /// <summary>
    /// Covers each view field declared above. A new view has to be added here as well, or it would
    /// keep its old value when the display is initialised again.
    /// </summary>
    protected override void BeforeInitialize() =>
        Views.Clear(
            IsShadowVillage,
            HasRaid,
            IsRaidEnd,
            IsPrepareRaid,
            IsRaidStarted,
            FirstStarUnlocked,
            SecondStarUnlocked,
            ThirdStarUnlocked,
            RemainingTime,
            MaxWinTrophies,
            LoseTrophies,
            AvailableWood,
            AvailableStone,
            AvailableFood,
            AvailableAmmo,
            CurrentWood,
            CurrentStone,
            CurrentFood,
            CurrentAmmo,
            MaxWood,
            MaxStone,
            MaxFood,
            MaxAmmo,
            TotalCollectedWood,
            TotalCollectedStone,
            TotalCollectedFood,
            TotalCollectedAmmo,
            RemainingPreparationTime,
            RerollCosts,
            VillageDestroyRate
        );

    /// <summary>
    /// The raid's id is not known yet, so the listeners that need it have to wait for RaidChanged.
    /// </summary>
    protected override void Initialize(IListenerHandle listener) => listener.AddRaidUniqueAnyStateListener(this);

    /// <summary>
    /// The order is wood, stone, food, ammo. The four views have the same type, so the compiler
    /// would not notice two of them swapped by a caller.
    /// </summary>
    static void Show(ResourceConfig amounts, IntViews wood, IntViews stone, IntViews food, IntViews ammo) =>
        (wood.Value, stone.Value, food.Value, ammo.Value) = (amounts.wood, amounts.stone, amounts.food, amounts.ammo);
}
