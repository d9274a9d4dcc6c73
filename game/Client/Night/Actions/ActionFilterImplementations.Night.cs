/*
 * Decides whether night and raid actions may go ahead. Each check returns a bool and gives the
 * reason for a refusal through the out error. Checks are chained with &&, so the first that fails
 * ends the chain and its error is the one reported; their order therefore decides what the player
 * is told. The Can methods hold the rules, and the Filter methods for message actions take the
 * values out of an action entity and apply them. State comes from the shared core, meta and UI
 * contexts, the wallet and the balance, and nothing is changed here.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// Nights and raids.
public static partial class ActionFilterImplementations
{
    /// <summary>
    /// Needs the evening to have come, and a night that isn't played for good. In a checkpoint
    /// story on day 5, the night with index 4 is refused and the one with index 5 is allowed; in
    /// other story types the index doesn't matter.
    /// </summary>
    public static bool CanStartNight(TemplateId templateId, int difficultyIndex, out FilterActionError error) =>
        Require(Core.EveningEntity is not null, "CanNotStartNightYet", out error)
        && Require(!IsPlayedForGood(Meta.TryGetEntityWithDayTemplateId(templateId)), "CanNotReplayNight", out error);

    /// <summary>
    /// Doesn't ask for the evening, because preparation before it is handled by its caller, which
    /// offers to skip the time.
    /// </summary>
    public static bool CanPrepareForNight(ActionEntity entity, out FilterActionError error)
    {
        var day = Meta.TryGetEntityWithDayTemplateId(entity.NightPreparationAction.NightTemplateId);
        // Exists has to come first: it stops the chain when no day was found, before the next
        // checks read from it. A locked milestone gets an error of its own.
        return Exists(day, NoNightFound, out error)
            && Require(day.IsDayUnlocked, day.IsMilestone ? "CheckpointNightNotUnlocked" : NightNotUnlocked, out error)
            && Require(!IsPlayedForGood(day), "NightAlreadyPlayed", out error);
    }

    public static bool CanSelectNightDifficulty(ActionEntity entity, out FilterActionError error)
    {
        // The night comes from the open preparation and not from the action, which carries only
        // the index. The caller must make sure first that there is a NightPreparationInfo.
        var day = Meta.TryGetEntityWithDayTemplateId(UI.NightPreparationInfo.NightTemplateId);
        // Stars unlock difficulties by number: with 2 stars the indexes 0, 1 and 2 can be chosen,
        // and 3 is refused.
        return Exists(day, NoNightFound, out error)
            && Require(day.IsDayUnlocked, NightNotUnlocked, out error)
            && Require(
                day.StarCount.Value >= entity.SelectNightDifficultyAction.DifficultyIndex,
                DifficultyNotUnlocked,
                out error
            );
    }

    /// <summary>
    /// The price depends on how many retries the night has had and on the nightRestart balance. All
    /// it needs is passed in, so it answers without an error and without the shared contexts.
    /// </summary>
    public static bool CanRetryNight(
        CoreContext coreContext,
        MetaContext metaContext,
        IDefeatService defeatService,
        ICurrenciesAndResourcesService wallet
    ) =>
        wallet.CanAfford(
            defeatService.GetNightRetryCosts(
                coreContext.NightRetryCount.Value,
                metaContext.Balance.GetMisc().nightRestart
            )
        );

    /// <summary>
    /// A watched film settles the matter before the wallet is asked, so the costs aren't even
    /// worked out.
    /// </summary>
    public static bool CanRetryNight(bool adWatched, out FilterActionError error) =>
        Require(
            adWatched || CanRetryNight(Core, Meta, Singletons.DefeatService, Wallet),
            CanNotAffordNightRetry,
            out error
        );

    public static bool CanAcceptDefeat(out FilterActionError error) => Pass(out error);

    public static bool CanRepairVillage(out FilterActionError error) => Pass(out error);

    /// <summary>
    /// An unknown raid, one without a summary and one that can't be revenged all fail the last
    /// pattern and give the same error.
    /// </summary>
    public static bool CanCanBeAttacked(long attackTimeUtcSeconds, RaidId raidId, out FilterActionError error) =>
        FilterIsRaidEnabled(out error)
        && Require(!raidId.IsEmpty(), "CanNotBeAttacked", out error)
        && FilterHasTrainedUnits(Meta, out error)
        && Require(
            Meta.TryGetEntityWithRaidId(raidId) is { HasRaidSummary: true, RaidSummary.canBeRevenged: true },
            "AttackCanNotBeRevenged",
            out error
        );

    public static bool FilterRetryNightMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanRetryNight(entity.RetryNightMessageAction.adWatched, out error);

    public static bool FilterRepairVillageMessageAction(ActionEntity entity, out FilterActionError error) =>
        Pass(out error);

    /// <summary>
    /// Lays down no condition. A repeated confirmation is caught later, by ProceedDaySystem.
    /// </summary>
    public static bool FilterConfirmStarvationMessageAction(ActionEntity entity, out FilterActionError error) =>
        Pass(out error);

    public static bool FilterFindMatchMessageAction(ActionEntity entity, out FilterActionError error)
    {
        // Two kinds of action lead here. A TryFindMatchAction has only the reroll flag, and
        // consent to buy resources is a mark on the entity; the message action carries both as
        // fields.
        var (reroll, buyResources) = entity.HasTryFindMatchAction
            ? (entity.TryFindMatchAction.Reroll, entity.IsConfirmedBuyResourcesAction)
            : (entity.FindMatchMessageAction.reroll, entity.FindMatchMessageAction.buyResources);
        return FilterIsRaidEnabled(out error)
            && FilterHasTrainedUnits(Meta, out error)
            && Require(
                Wallet.CanAfford(Wallet.GetCorrespondingRaidMatchCosts(Meta, Core, reroll, buyResources)),
                "CanNotAffordFindMatch",
                out error
            );
    }

    public static bool FilterPurchaseVillageShieldMessageAction(ActionEntity entity, out FilterActionError error)
    {
        // Leaves before the shield and the shop item are looked up while raids are off.
        if (!FilterIsRaidEnabled(out error))
            return false;

        var templateId = entity.PurchaseVillageShieldMessageAction.villageShieldTemplateId;
        var shield = Balance.GetShield(templateId);
        // Without a shop item, or with one that was never bought, there is no cooldown.
        var isCoolingDown =
            Meta.TryGetEntityWithShieldShopItem(templateId) is { HasLastTimePurchasedUtcSeconds: true } item
            && ShieldRules.IsCoolingDown(shield, item.LastTimePurchasedUtcSeconds.Value, Now);
        // Money is checked first, so a player who is short of it and also on cooldown hears about
        // the money.
        return Require(Wallet.CanAfford(ShieldRules.GetCosts(shield, Balance)), "CanNotAffordVillageShield", out error)
            && Require(!isCoolingDown, "ShieldOnCooldown", out error);
    }

    public static bool FilterIsRaidEnabled(out FilterActionError error) =>
        Require(Meta.IsRaidEnabled, "RaidNotEnabled", out error);

    /// <summary>
    /// Entries with an amount of 0 don't count: amounts of 0 and 0 fail, 0 and 3 pass.
    /// </summary>
    public static bool FilterHasTrainedUnits(MetaContext metaContext, out FilterActionError error) =>
        Require(
            metaContext.GetEntities(MetaMatcher.TrainedUnit).Any(unit => unit.TrainedUnit.Amount > 0),
            "NeedUnitsToStartRaid",
            out error
        );

    /// <summary>
    /// Whether the night of that day can't be played again, since a story of checkpoints never goes back.
    /// </summary>
    static bool IsPlayedForGood(MetaEntity? day) =>
        day is { HasDayOfStory: true }
        && Singletons.StoryService.GetCurrentStoryType(Meta, Core) == StoryType.Checkpoint
        && day.DayOfStory.Index < Core.Date.Day;
}
