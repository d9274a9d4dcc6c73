/*
 * Handles tracking work that starts from the player's actions. Two systems store data in the UI
 * context for others to report: the login for the systems of StartTrackingFeature, and the price
 * of a survivor's level-up for RecordSurvivorLevelInitializeSystem. The third reports a collected
 * challenge reward directly, as the action and the active challenge hold all that it needs.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Keeps and reports what only the player's action knows.</summary>
[Children(
    typeof(StartTrackingSystem),
    typeof(TrackLevelUpSurvivorSystem),
    typeof(TrackLimitedChallengeRewardCollectedSystem)
)]
public sealed partial class TrackingActionFeature : Feature;

sealed class StartTrackingSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.StartTrackingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var login = action.StartTrackingAction;
        // Replacing the component means that a second login overwrites the first instead of adding
        // another.
        ui.ReplaceTracking(
            login.Version,
            login.UserId,
            login.UserName,
            login.DeviceUniqueIdentifier,
            login.Campaign,
            login.CampaignSegment
        );
    }
}

/// <summary>Keeps the price until the server has answered, because the answer doesn't repeat it.</summary>
sealed class TrackLevelUpSurvivorSystem(
    ActionContext actions,
    MetaContext meta,
    UIContext ui,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.LevelUpSurvivorMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var request = action.LevelUpSurvivorMessageAction;
        var (survivorId, isRush) = (request.survivorTemplateId, request.isRushLevelUpSurvivor);
        // The confirmation on the action decides which check and which price apply below.
        var buysResources = action.IsConfirmedBuyResourcesAction;
        // A request that can't be carried out stores no price, and so the response system finds
        // nothing to report. The reason given by the filter isn't needed here.
        if (
            !ActionFilterImplementations.CanLevelUpSurvivor(survivorId, isRush, buysResources, out _)
            || meta.TryGetEntityWithSurvivorTemplate(survivorId)
                is not { HasLevel: true, HasUpgradeCost: true } survivor
        )
            return;

        // The price is settled in two steps: first the rush price or the survivor's own upgrade
        // cost, then, if resources are bought as well, the wallet's answer for that price takes
        // its place.
        var price = isRush ? wallet.GetRequiredCostForRushLevelUpSurvivor(survivorId, meta) : survivor.UpgradeCost.Cost;
        if (buysResources)
            price = wallet.GetBuyResourcesCosts(meta, price);
        // The entity already kept for this survivor is reused, so a repeated request overwrites
        // its args and price and there is one record for each id.
        var args = new LevelUpSurvivorMessageArgs
        {
            survivorTemplateId = survivorId,
            isRushLevelUpSurvivor = isRush,
            buyResources = request.buyResources,
        };
        (ui.TryGetEntityWithLevelUpSurvivorTracking(survivorId) ?? ui.CreateEntity()).ReplaceLevelUpSurvivorTracking(
            survivorId,
            args,
            price
        );
    }
}

sealed class TrackLimitedChallengeRewardCollectedSystem(ActionContext actions, MetaContext meta, ITracking tracking)
    : ActionSystem(actions, ActionMatcher.CollectLimitedChallengeRewardMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The challenge's template id is part of the event, so without an active challenge there
        // is nothing to report.
        if (!meta.HasActiveLimitedChallenge)
            return;

        var request = action.CollectLimitedChallengeRewardMessageAction;
        tracking.RecordCollectLimitedChallengeReward(
            meta.ActiveLimitedChallenge.LimitedChallengeTemplateId,
            request.rewardIndex,
            request.collectFlags
        );
    }
}
