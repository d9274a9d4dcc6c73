namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Watches the game and tells the analytics what happens. It never changes the game.</summary>
[Children(
    typeof(StartTrackingFeature),
    typeof(TrackingStartNightFeature),
    typeof(TrackingNightWinFeature),
    typeof(TrackingNightLooseFeature),
    typeof(TrackingDateFeature),
    typeof(TrackingStartDayFeature),
    typeof(TrackingSkipTimeByCurrencyFeature),
    typeof(TrackingPurchaseLootCaseFeature),
    typeof(TrackingPurchaseMercenaryFeature),
    typeof(TrackingPurchaseSaleFeature),
    typeof(TrackingStartMissionFeature),
    typeof(TrackingMissionSuccessFeature),
    typeof(TrackingMissionFailFeature),
    typeof(TrackingPlayerLevelRewardFeature),
    typeof(TrackingPlayerLevelFeature),
    typeof(TrackingFacebookConnectFeature),
    typeof(TrackingFacebookSwitchAccountFeature),
    typeof(TrackingPurchaseGoldFeature),
    typeof(TrackingPurchaseGemFeature),
    typeof(TrackingPurchaseSubscriptionFeature),
    typeof(TrackingBuildingConstructionFeature),
    typeof(TrackingBuildingUpgradeFeature),
    typeof(TrackingRushBuildingFeature),
    typeof(TrackingRushMissionFeature),
    typeof(TrackingStartPromotionFeature),
    typeof(TrackingUnlockNewSurvivorFeature),
    typeof(ShopTrackingFeature),
    typeof(TrackingSurvivorLevelFeature),
    typeof(TrackingUpgradeWeaponFeature),
    typeof(TrackingRecoverSurvivorFeature),
    typeof(TrackingRestorePurchasesFeature),
    typeof(TrackingClansFeature),
    typeof(TrackingPurchaseVillageWorkerFeature),
    typeof(TrackingQuestsFeature),
    typeof(RaidTrackingFeature),
    typeof(UnitsTrackingFeature),
    typeof(PurchaseShieldTrackingFeature)
)]
public sealed partial class TrackingFeature : Feature;

/// <summary>
/// Reports something the moment it is added. The simulation hasn't acted on a command then, so what it will change
/// still has its old values.
/// </summary>
abstract class TrackAtOnceSystem<TEntity, TContext>(TContext context, IMatcher<TEntity> trigger)
    : GroupEventSystem<TEntity, TContext>(context)
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    protected sealed override IMatcher<TEntity> Matcher => trigger;

    protected abstract void Track(TEntity entity);

    protected sealed override void EntityAdded(TEntity entity) => TrackingGuard.Run(Track, entity);
}

abstract class TrackCommandSystem(CommandContext commands, IMatcher<CommandEntity> trigger)
    : TrackAtOnceSystem<CommandEntity, CommandContext>(commands, trigger);

/// <summary>Reports, once a frame, what was added since and is still there.</summary>
abstract class TrackEachFrameSystem<TEntity, TContext>(TContext context, IMatcher<TEntity> trigger)
    : EntityReactiveSystem<TEntity, TContext>(context)
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    protected sealed override IMatcher<TEntity> Matcher => trigger;
    protected sealed override bool UseMatcherFilter => true;

    protected abstract void Track(TEntity entity);

    protected sealed override void ExecuteOnEach(TEntity entity) => TrackingGuard.Run(Track, entity);
}

static class TrackingGuard
{
    /// <summary>An event that can't be reported is lost. It must not stop the game that it tells of.</summary>
    public static void Run<TEntity>(Action<TEntity> track, TEntity entity)
    {
        try
        {
            track(entity);
        }
        catch (MissingBalanceValuesException)
        {
            // A saved game can name what the data no longer have. There is nothing to tell of it.
        }
        catch (Exception exception)
        {
            Log.Exception(exception, nameof(TrackingFeature));
        }
    }
}
