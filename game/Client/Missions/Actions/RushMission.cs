/*
 * Carries a rush from the player's request to the end of the mission. A RushMissionAction creates
 * one info entity in the UI context with the price and the possible outcome. Confirming checks
 * everything again, takes the price and creates a FinishMissionAction, while confirm and cancel
 * alike flag the info for destruction. As long as the info stands, its costs follow the remaining
 * time of its mission, and it goes when that mission is finished. The systems share no fields and
 * meet only through these entities.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

sealed class CreateRushMissionInfoOnRushMissionActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.RushMissionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var missionId = action.RushMissionAction.MissionId;
        // One info at a time: a request is dropped while any info exists, even one for another
        // mission, and also when the mission is not under way.
        if (ui.HasRushMissionInfo || core.TryGetEntityWithMission(missionId) is not { HasActiveMission: true } mission)
            return;

        var info = ui.CreateEntity();
        info.AddCostsForRushMissionInfo(
            wallet.GetRequiredCostForRushMission(mission.ActiveMission.EndTime, core.GameTime.Value, meta)
        );
        info.AddRushMissionInfo(
            missionId,
            mission.ActiveMission.SuccessChance,
            mission.ConsolationOf(
                meta.Balance.GetMisc().missionChances.Get(mission.ActiveMission.SuccessChance).failRewardType
            ),
            mission.MissionReward.RewardIds
        );
    }
}

sealed class CreateFinishMissionActionOnConfirmRushMissionActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.ConfirmRushMissionAction)
{
    /// <summary>
    /// If two confirms come in one pass, the first creates a finish action, the count rises to 1
    /// and the second returns without paying.
    /// </summary>
    readonly IGroup<ActionEntity> finishing = actions.GetGroup(ActionMatcher.FinishMissionAction);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Only one mission can be finished at a time, and a second click would pay for it again.
        var missionId = action.ConfirmRushMissionAction.MissionId;
        if (
            finishing.count > 0
            || ui.IsFinishingMission
            || core.TryGetEntityWithMission(missionId) is not { HasActiveMission: true } mission
        )
            return;

        var now = core.GameTime.Value;
        // Worked out anew rather than read from the info, so the charge fits the same moment that
        // is passed on as the finish time.
        var price = wallet.GetRequiredCostForRushMission(mission.ActiveMission.EndTime, now, meta);
        // A shortage leads to the shop only while somebody can stand guard. Otherwise Subtract
        // gets the full price although the wallet holds less.
        if (!wallet.CanAfford(price) && !core.LacksGuardsTonight)
        {
            Actions.OpenTreasureShop();
            return;
        }

        wallet.Subtract(price);
        Actions.CreateEntity().AddFinishMissionAction(missionId, now, newIsRushMission: true);
    }
}

sealed class FlagRushMissionInfoWithDestroyOnConfirmOrCancelRushMissionActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ConfirmRushMissionAction, ActionMatcher.CancelRushMissionAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.RushMissionInfoEntity?.IsDestroy = true;
}

/// <summary>Brings the price of a rush up to date, since it falls as the mission goes on.</summary>
sealed class UpdateRushMissionCostsSystem(
    CoreContext core,
    UIContext ui,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet
) : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.ActiveMission, CoreMatcher.RemainingMissionTime))
{
    protected override void ExecuteOnEach(CoreEntity mission)
    {
        // The remaining time stands in for the end time, with zero as now. With 90 seconds left,
        // 90 and 0 lie as far apart as 1090 and 1000.
        if (ui.GetRushInfoOf(mission) is { } info)
            info.ReplaceCostsForRushMissionInfo(
                wallet.GetRequiredCostForRushMission(mission.RemainingMissionTime.Value, GameTime.Zero, meta)
            );
    }
}

/// <summary>The pop-up closes with its info. Left behind, that would keep the next rush from opening.</summary>
sealed class CancelRushMissionOnMissionFinishedSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Mission, CoreMatcher.MissionFinished))
{
    protected override void ExecuteOnEach(CoreEntity mission) => ui.GetRushInfoOf(mission)?.IsDestroy = true;
}
