/*
 * Leads a mission offer from its pop-up to its start. Opening creates the pop-up and its survivor
 * slots, which are UI entities of their own, tied to the pop-up by its id. Whenever the pop-up, a
 * slot or a mission changes, the expected result and the costs are worked out anew. Starting
 * doesn't rely on those figures for the chance: it checks the action, calculates again, and then
 * sends a message to the server and a command to the local game.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(MissionPreparationFeature),
    typeof(StartMissionSystem),
    typeof(CreateRushMissionInfoOnRushMissionActionSystem),
    typeof(CreateFinishMissionActionOnConfirmRushMissionActionSystem),
    typeof(FlagRushMissionInfoWithDestroyOnConfirmOrCancelRushMissionActionSystem),
    typeof(UpdateRushMissionCostsSystem),
    typeof(CancelRushMissionOnMissionFinishedSystem)
)]
public sealed partial class MissionFeature : Feature;

[Children(
    typeof(OpenMissionPreparationSystem),
    typeof(CloseMissionPreparationSystem),
    typeof(UpdateMissionPreparationInfoSystem)
)]
public sealed partial class MissionPreparationFeature : Feature;

sealed class OpenMissionPreparationSystem(ActionContext actions, UIContext ui, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.OpenMissionPreparationAction)
{
    /// <summary>
    /// The start action and the chance calculation take two survivors, so a higher number here
    /// would only add slots that neither of them considers.
    /// </summary>
    const int MostSurvivors = 2;

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Has to come first, as the next line counts on the pop-up's entity being there.
        menus.OpenMissionPreparationPopup(action.OpenMissionPreparationAction.MissionEntityId, asGlobalPopup: true);
        var popUp = ui.MissionPreparationPopupEntity!;
        popUp.ReplaceAssignSurvivorInfo(1, MostSurvivors);
        // Counts from the slots that exist already: with none it adds two, with one it adds one,
        // so slots don't pile up.
        for (var count = ui.GetSlotsOf(popUp).Count; count < MostSurvivors; count++)
        {
            var slot = ui.CreateEntity();
            slot.AddAssignedSurvivorInfo(SurvivorId.Empty);
            // This link is how GetSlotsOf finds the slot; without it the chosen survivor would not
            // count.
            slot.AddDependency(popUp.id);
            slot.IsMissionPreparationAssignable = true;
        }
    }
}

sealed class CloseMissionPreparationSystem(ActionContext actions, UIContext ui, CoreContext core, MetaContext meta)
    : ActionSystem(actions, ActionMatcher.CloseMissionPreparationAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The pop-up may be gone already, and the clean-up below still has to run.
        ui.MissionPreparationPopupEntity?.IsDestroy = true;

        // An offer that ran out behind the pop-up was kept for it. Counting its time anew lets the next one come.
        if (
            core.TryGetEntityWithId(action.CloseMissionPreparationAction.MissionEntityId)
            is not { HasMission: true } offer
        )
            return;
        // Removing the component takes the slot out of this very group, so the loop walks the
        // result of GetEntities() and not the group.
        foreach (
            var slot in meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.MissionSlot, MetaMatcher.RemainingSeconds))
                .GetEntities()
        )
        {
            if (slot.MissionSlot.MissionId == offer.Mission.MissionId)
                slot.RemoveRemainingSeconds();
        }
    }
}

/// <summary>Works out what the chosen party can expect. An offer that has run out closes its pop-up.</summary>
sealed class UpdateMissionPreparationInfoSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IMissionService missions,
    IBonusesService bonuses
)
    : ChangeSystem(
        ui.CreateCollector(UIMatcher.MissionPreparationPopup.Added(), UIMatcher.AssignedSurvivorInfo.Added()),
        core.CreateCollector(CoreMatcher.Mission.AddedOrRemoved())
    )
{
    protected override void ExecuteOnce()
    {
        // A pop-up that is marked for destruction gets no new figures and no second close action.
        if (ui.MissionPreparationPopupEntity is not { IsDestroy: false } popUp)
            return;

        var missionEntityId = popUp.MissionPreparationPopup.missionEntityId;
        // An offer that is gone, about to be destroyed or already under way can't be prepared any
        // more. Closing goes through an action, so that CloseMissionPreparationSystem also tends
        // to the offer's slot.
        if (
            core.TryGetEntityWithId(missionEntityId) is not { HasAvailableMission: true, IsDestroy: false } mission
            || mission.HasActiveMission
        )
        {
            actions.CreateEntity().AddCloseMissionPreparationAction(missionEntityId);
            return;
        }

        // An unfilled place stays in the list with its empty id. Should there be fewer than two
        // slots, ElementAtOrDefault fills in a default id instead of throwing.
        var party = ui.GetSlotsOf(popUp).ConvertAll(slot => slot.AssignedSurvivorInfo.SurvivorId);
        var chance = missions.CalculateMissionSuccessChance(
            core,
            meta,
            mission,
            party.ElementAtOrDefault(0),
            party.ElementAtOrDefault(1),
            bonuses
        );
        var (offer, outcome) = (mission.AvailableMission, meta.Balance.GetMisc().missionChances.Get(chance));
        // The last value tells whether the mission ends in time. At game time 10 with a maximum of
        // 14, a duration of 4 fits and 5 doesn't, unless the offer finishes at the end of the day.
        // Of the consolation rewards only the first is shown.
        ui.ReplaceMissionPreparationInfo(
            popUp,
            chance,
            outcome.survivorDiesOnFail,
            outcome.failRewardType,
            mission.ConsolationOf(outcome.failRewardType).FirstOrDefault() ?? "",
            offer.EndOfDayFinish || core.GameTime.Value + offer.Duration <= core.MaxGameTime.Value
        );
        popUp.ReplaceUICosts(offer.StartCosts);
    }
}

/// <summary>
/// Checks come before effects: first whether the offer can still be started, then the rules, then
/// the price. Only an action that passes them all reaches the message and the command.
/// </summary>
sealed class StartMissionSystem(
    ActionContext actions,
    CoreContext core,
    CommandContext commands,
    MetaContext meta,
    MessageContext messages,
    UIContext ui,
    IMissionService missions,
    IClient client,
    IUtcTimeService time,
    IBonusesService bonuses,
    ICurrenciesAndResourcesService wallet,
    IActionErrorHandler errors,
    IActionService queue
) : ActionSystem(actions, ActionMatcher.StartMissionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var (missionEntityId, first, second, now) = (
            action.StartMissionAction.missionEntityId,
            action.StartMissionAction.firstAssignedSurvivor,
            action.StartMissionAction.secondAssignedSurvivor,
            action.StartMissionAction.gameTime
        );
        // After a double click the mission is under way already.
        if (
            core.TryGetEntityWithId(missionEntityId)
                is not { HasAvailableMission: true, HasActiveMission: false, IsDestroy: false } mission
            || IsBeingExchanged(mission)
        )
        {
            // Cancelled without an error, since the player has nothing to put right.
            queue.Cancel(action);
            return;
        }
        // Checks the survivors and the time from the action, and gives the error that the player
        // gets to see.
        if (!ActionFilterImplementations.CanStartMission(missionEntityId, first, second, now, out var error))
        {
            errors.HandleError(error);
            queue.Cancel(action);
            return;
        }
        // What has to be affordable is the price of buying the resources for the start costs, as
        // the wallet works it out.
        if (!wallet.CanAfford(wallet.GetBuyResourcesCosts(meta, mission.AvailableMission.StartCosts)))
        {
            // Both components go on one action entity, so the shop opens and scrolls to the gold
            // by the same action.
            var shop = Actions.CreateEntity();
            shop.AddOpenShopMenuAction(ShopMenuCategoryItemType.Treasure);
            shop.AddScrollToShopMenuSubCategoryAction(ShopMenuSubCategory.Gold);
            return;
        }

        // Calculated from the survivors in the action, not taken from the pop-up, whose slots may
        // have changed since.
        var chance = missions.CalculateMissionSuccessChance(core, meta, mission, first, second, bonuses);
        var outcome = missions.GetMissionResultConfig(chance, meta.Balance.GetMisc().missionChances);
        var expected = new ExpectedMissionResultInfo
        {
            expectedSuccessChance = chance,
            survivorDiesOnFail = outcome.survivorDiesOnFail,
            expectedSuccessResult = outcome.successRewardType,
            expectedFailResult = outcome.failRewardType,
        };
        // False when there is no preparation info at all.
        var buyResources = ui.MissionPreparationInfoEntity is { IsUIAffordable: true };
        // The message names the mission by its own id and the command below by its entity.
        // Survivors, time, expected result and the choice to buy are the same in both, so server
        // and local game start from the same values.
        action.WaitFor(
            messages,
            new StartMissionMessage(client, time, now, mission.Mission.MissionId, first, second, expected, buyResources)
        );
        commands.CreateEntity().AddStartMissionCommand(missionEntityId, first, second, now, expected, buyResources);
    }

    /// <summary>The server may have another offer already, and would refuse to start this one.</summary>
    bool IsBeingExchanged(CoreEntity mission) =>
        Actions
            .GetGroup(
                ActionMatcher.AllOf(ActionMatcher.ReRollMissionForSlotMessageAction, ActionMatcher.WaitForMessage)
            )
            .Select(exchange => exchange.ReRollMissionForSlotMessageAction.slotTemplateId)
            .Any(slot =>
                meta.TryGetEntityWithMissionSlotTemplateId(slot)?.MissionSlot.MissionId == mission.Mission.MissionId
            );
}

/// <summary>
/// Helpers for the systems above. GetSlotsOf filters by component because other entities may depend
/// on the pop-up too, and it returns a new list. ConsolationOf reads only the reward component that
/// fits the type, gives an empty array for None, and throws on an unknown type instead of showing
/// no reward.
/// </summary>
static class MissionPreparation
{
    /// <summary>The places for survivors in a pop-up that asks for some.</summary>
    public static List<UIEntity> GetSlotsOf(this UIContext ui, UIEntity popUp) =>
        [.. ui.GetEntitiesWithDependency(popUp.id).Where(entity => entity.HasAssignedSurvivorInfo)];

    /// <summary>The rewards that a party brings home although it has failed.</summary>
    public static string[] ConsolationOf(this CoreEntity mission, MissionFailRewardType type) =>
        type switch
        {
            MissionFailRewardType.None => [],
            MissionFailRewardType.Small => mission.MissionSmallFailReward.RewardIds,
            MissionFailRewardType.Medium => mission.MissionMediumFailReward.RewardIds,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
}
