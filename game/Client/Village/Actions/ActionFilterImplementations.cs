/*
 * Decides whether a player's action may go ahead and, if not, hands back an error that names the
 * reason. The rules sit in the Can methods, which read the shared Core, Meta, UI, Balance and
 * Wallet state; the Filter methods mostly unpack an action entity and pass its values on to them.
 * Checks are chained with &&, so the first one that fails decides the error and the later ones are
 * not evaluated. That order matters, because some later checks read things that an earlier one has
 * made sure of. The reset and save systems of the base editor ask the same Can methods again when
 * they execute an action.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama;

// The base editor, missions, quests and rewards.
public static partial class ActionFilterImplementations
{
    /// <summary>
    /// One building in the collected group is enough to make this true, and that blocks saving.
    /// </summary>
    static bool IsAnyBuildingCollected => Core.GetGroup(CoreMatcher.CollectedBuilding).count > 0;

    /// <summary>
    /// The pattern also fails on null, so an id without an entity is refused with the same error as
    /// a main target or a grid-locked building.
    /// </summary>
    public static bool CanCollectBuilding(BuildingId targetBuildingId, out FilterActionError error) =>
        FilterIsInBaseEditor(out error)
        && Require(
            Core.TryGetEntityWithBuildingTemplate(targetBuildingId) is { IsMainTarget: false, IsGridLocked: false },
            "CanNotCollectMainBuilding",
            out error
        );

    /// <summary>
    /// Judges the class alone and looks up no building, so it can pass even when the village has
    /// none of that class.
    /// </summary>
    public static bool CanCollectBuildingsClass(BuildingClass targetBuildingClass, out FilterActionError error) =>
        FilterIsInBaseEditor(out error)
        && Require(targetBuildingClass != BuildingClass.MainBuilding, "CanNotCollectMainBuilding", out error);

    public static bool CanCollectAllBuildings(out FilterActionError error) => Pass(out error);

    /// <summary>
    /// The menu entity is read with a null-forgiving operator, so the base editor check has to stay
    /// in front of it.
    /// </summary>
    public static bool CanResetBaseEditorBuildings(out FilterActionError error) =>
        FilterIsInBaseEditor(out error)
        && Require(UI.BaseEditorMenuEntity!.HasUnsavedChanges(Core), "ThereAreNoChanges", out error);

    /// <summary>
    /// The player hears of one obstacle at a time: first buildings still collected, then a lack of
    /// changes, then invalid positions. A building that is still picked up is therefore reported
    /// even when nothing else has changed.
    /// </summary>
    public static bool CanSaveBaseEditorBuildings(out FilterActionError error) =>
        FilterIsInBaseEditor(out error)
        && Require(!IsAnyBuildingCollected, "CannotSaveWhenNotAllBuildingsArePlaced", out error)
        && Require(
            UI.BaseEditorMenuEntity
                is {
                    // The count is needed besides the flag, because saving replaces the changed
                    // state with an empty one instead of removing it.
                    HasChangedBaseEditorBuildingState: true,
                    ChangedBaseEditorBuildingState.BuildingPositions.Count: > 0
                },
            "ThereAreNoChanges",
            out error
        )
        && Require(
            Core.GetGroup(CoreMatcher.AtInvalidDropPosition).count == 0,
            "CanNotSaveWhenBuildingIsAtAnInvalidPosition",
            out error
        );

    public static bool CanClaimDailyCompetitiveSeasonReward(out FilterActionError error) =>
        Require(Meta.HasCurrentActiveCompetitiveSeason, "NoActiveCompetitiveSeason", out error);

    /// <summary>
    /// Judges the claim as a whole: if one of the requested flags cannot be collected, the entire
    /// claim is refused, even if the other could be.
    /// </summary>
    public static bool CanCollectLimitedChallengeReward(
        int rewardIndex,
        LimitedChallengeGoldpassFlag collectFlags,
        out FilterActionError error
    )
    {
        var challenge = Meta.ActiveLimitedChallengeEntity;
        // Without an active challenge the reward stays null, so the single Exists check below
        // covers both cases.
        var reward = challenge is null
            ? null
            : Meta.TryGetEntityWithLimitedChallengeRewardCustom(challenge.id, rewardIndex);
        if (
            !Require(collectFlags != LimitedChallengeGoldpassFlag.None, CanNotCollectNoneReward, out error)
            || !Exists(reward, CanNotCollectNoneReward, out error)
        )
            return false;

        // The reads from here on rely on the guard above: a reward was found, so there is an
        // active challenge.
        var progress = Meta.ActiveLimitedChallengePlayerConfig;
        // Keeps just the flags that are both requested and already collected. If Normal and
        // Goldpass are requested and Normal was collected before, this holds Normal: the Goldpass
        // check passes and the claim fails with NormalRewardWasAlreadyCollected.
        var twice = collectFlags & reward.ActiveLimitedChallengeReward.IsCollected;
        var rewards = Balance.GetLimitedChallenge(Meta.ActiveLimitedChallenge.LimitedChallengeTemplateId).rewards;
        // A missing goldpass is reported before a repeated claim, and the score comes last. A
        // score equal to scoreNeeded is enough.
        return Require(
                progress.HasGoldpassBought || !collectFlags.HasFlag(LimitedChallengeGoldpassFlag.Goldpass),
                CanNotCollectGoldpassReward,
                out error
            )
            && Require(
                !twice.HasFlag(LimitedChallengeGoldpassFlag.Goldpass),
                GoldpassRewardWasAlreadyCollected,
                out error
            )
            && Require(!twice.HasFlag(LimitedChallengeGoldpassFlag.Normal), NormalRewardWasAlreadyCollected, out error)
            && Require(progress.Score >= rewards[rewardIndex].scoreNeeded, NotEnoughScore, out error);
    }

    /// <summary>
    /// The time check refuses only a mission that is known and no longer on offer. An entity that
    /// is missing, or has no available mission, passes it, because the pattern fails and the right
    /// side of || is not evaluated.
    /// </summary>
    public static bool CanStartMission(
        CoreEntityId missionEntityId,
        SurvivorId firstAssignedSurvivor,
        SurvivorId secondAssignedSurvivor,
        GameTime gameTime,
        out FilterActionError error
    ) =>
        HasAssignedSurvivor(firstAssignedSurvivor, secondAssignedSurvivor, out error)
        && Require(
            Core.TryGetEntityWithId(missionEntityId) is not { HasAvailableMission: true } mission
                || MissionRules.IsOnOffer(mission.AvailableMission.AvailableUntil, gameTime),
            "MissionIsOver",
            out error
        );

    /// <summary>
    /// One survivor in either place is enough: an empty first with a filled second passes, and only
    /// two empty ones are refused.
    /// </summary>
    public static bool HasAssignedSurvivor(
        SurvivorId firstAssignedSurvivor,
        SurvivorId secondAssignedSurvivor,
        out FilterActionError error
    ) => Require(!firstAssignedSurvivor.IsEmpty() || !secondAssignedSurvivor.IsEmpty(), NoSurvivorAssigned, out error);

    public static bool CanReRollMissionForSlot(
        TemplateId slotTemplateId,
        bool isRushSlot,
        GameTime rerollGameTime,
        out FilterActionError error
    )
    {
        // The exception is created to be logged, not thrown here; the refusal itself comes from
        // the Require below.
        if (slotTemplateId.IsEmpty())
            Log.Exception(
                new MissionSlotTemplateIdEmptyException(
                    "Tried Re-rolling mission for mission slot with empty TemplateId"
                )
            );
        return Require(!slotTemplateId.IsEmpty(), "TemplateIdEmpty", out error);
    }

    /// <summary>
    /// An empty id is refused without an error key, unlike an unknown or unfinished quest, which
    /// gives QuestNotCompleted.
    /// </summary>
    public static bool CanCompleteFinishedQuest(QuestId questId, GameTime gameTime, out FilterActionError error) =>
        Require(!questId.IsEmpty(), null, out error)
        && Require(Meta.TryGetEntityWithQuest(questId) is { IsQuestCompleted: true }, QuestNotCompleted, out error);

    /// <summary>
    /// An empty id passes at once, which also keeps it out of the balance lookup. For other slots
    /// only the premium costs of the requirement are weighed against the wallet.
    /// </summary>
    public static bool CanBuyMissionSlot(TemplateId slotTemplateId, GameTime gameTime, out FilterActionError error) =>
        Require(
            slotTemplateId.IsEmpty()
                || Wallet.CanAfford(new Costs(Meta.Balance.GetMissionSlot(slotTemplateId).requirement.premiumCosts)),
            "CanNotAfford",
            out error
        );

    public static bool FilterBuyMissionSlotMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanBuyMissionSlot(
            entity.BuyMissionSlotMessageAction.slotTemplateId,
            entity.BuyMissionSlotMessageAction.gameTime,
            out error
        );

    public static bool CanReRollQuestForSlot(
        TemplateId slotTemplateId,
        bool isRushSlot,
        GameTime rerollGameTime,
        out FilterActionError error
    ) => Pass(out error);

    public static bool CanAdFreeModeUnlocked(out FilterActionError error) => Pass(out error);

    public static bool CanOpenParleyRewardPopup(MetaEntityId questEntityId, out FilterActionError error) =>
        Pass(out error);

    public static bool FilterOpenParleyRewardPopup(ActionEntity entity, out FilterActionError error) => Pass(out error);

    public static bool FilterCollectBuildingAction(ActionEntity entity, out FilterActionError error) =>
        CanCollectBuilding(entity.CollectBuildingAction.TargetBuildingId, out error);

    public static bool FilterCollectBuildingsClassAction(ActionEntity entity, out FilterActionError error) =>
        CanCollectBuildingsClass(entity.CollectBuildingsClassAction.TargetBuildingClass, out error);

    public static bool FilterCollectAllBuildingsAction(ActionEntity entity, out FilterActionError error) =>
        Pass(out error);

    public static bool FilterClaimDailyCompetitiveSeasonRewardMessageAction(
        ActionEntity entity,
        out FilterActionError error
    ) => CanClaimDailyCompetitiveSeasonReward(out error);

    public static bool FilterCollectLimitedChallengeRewardMessageAction(
        ActionEntity entity,
        out FilterActionError error
    )
    {
        var collect = entity.CollectLimitedChallengeRewardMessageAction;
        return CanCollectLimitedChallengeReward(collect.rewardIndex, collect.collectFlags, out error);
    }

    /// <summary>
    /// Comes first in the base editor checks, so that the ones behind it may count on the menu
    /// being open.
    /// </summary>
    static bool FilterIsInBaseEditor(out FilterActionError error) =>
        Require(UI.IsBaseEditorMenu, "IsNotInBaseEditor", out error);
}

/// <summary>
/// Built by CanReRollMissionForSlot for the log when a slot has no template id.
/// </summary>
public sealed class MissionSlotTemplateIdEmptyException(string message, Exception? innerException = null)
    : Exception(message, innerException);
