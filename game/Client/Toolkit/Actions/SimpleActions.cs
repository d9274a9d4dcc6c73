/*
 * Turns actions that the queue has made active into commands for the simulation and requests to
 * the server. The two features list the concrete systems, and the two abstract classes hold the
 * flow these share: match an active action of one kind, ask the optional filter, then let the
 * derived class build the command or the message, or mark the action as cancelled. Many kinds
 * stand in both lists, so one action both changes the local simulation and tells the server. For
 * those, the message side reports a refusal and the command side stays silent.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

// The first five systems serve kinds that have no entry in the message list. The other eighteen
// each have a partner there: BuyMissionSlotMessageAction, for one, feeds both a command and a
// request. The names are plain text separated by line breaks, so renaming a system doesn't change
// its entry. The closing quotes set the indentation that is stripped, and a name that starts left
// of them doesn't compile.
[Children(
    """
        CreateCollectLootDropCommandOnCollectLootDropActionSystem
        CreateClaimAdRewardCommandOnClaimAdRewardActionSystem
        CreateCollectAllBuildingsCommandOnCollectAllBuildingsActionSystem
        CreateCollectBuildingCommandOnCollectBuildingActionSystem
        CreateCollectBuildingsClassCommandOnCollectBuildingsClassActionSystem
        CreateBuyMissionSlotCommandOnBuyMissionSlotMessageActionSystem
        CreateCancelUnitTrainingCommandOnCancelUnitTrainingMessageActionSystem
        CreateCollectLimitedChallengeRewardCommandOnCollectLimitedChallengeRewardMessageActionSystem
        CreateCompleteFinishedQuestCommandOnCompleteFinishedQuestMessageActionSystem
        CreateDepositClanProjectCostsCommandOnDepositClanProjectCostsMessageActionSystem
        CreateFindMatchCommandOnFindMatchMessageActionSystem
        CreateHarvestBuildingCommandOnHarvestBuildingMessageActionSystem
        CreateLikeVillageCommandOnLikeVillageMessageActionSystem
        CreateReactToVillageCommandOnReactToVillageMessageActionSystem
        CreateRepairVillageCommandOnRepairVillageMessageActionSystem
        CreateReRollMissionForSlotCommandOnReRollMissionForSlotMessageActionSystem
        CreateReRollQuestForSlotCommandOnReRollQuestForSlotMessageActionSystem
        CreateRetryNightCommandOnRetryNightMessageActionSystem
        CreateRushFinishUnitTrainingCommandOnRushFinishUnitTrainingMessageActionSystem
        CreateRushUnitUpgradeCommandOnRushUnitUpgradeMessageActionSystem
        CreateStartUnitTrainingCommandOnStartUnitTrainingMessageActionSystem
        CreateStartUnitUpgradeCommandOnStartUnitUpgradeMessageActionSystem
        CreateUnLikeVillageCommandOnUnLikeVillageMessageActionSystem
        """
)]
public sealed partial class SimpleCommandActionsFeature : Feature;

// The names follow one pattern, Create + X + MessageOn + X + MessageActionSystem. With X =
// SendClanChatMessage the word Message therefore comes twice in a row, which is no typing slip.
// Kinds such as UpgradeWeapon or JoinClan are only in this list, so no system of the command list
// acts on them.
[Children(
    """
        CreateAdFreeModeUnlockedMessageOnAdFreeModeUnlockedMessageActionSystem
        CreateAcceptClanApplicationMessageOnAcceptClanApplicationMessageActionSystem
        CreateAcceptDefeatMessageOnAcceptDefeatMessageActionSystem
        CreateApplyToClanMessageOnApplyToClanMessageActionSystem
        CreateBuyMissionSlotMessageOnBuyMissionSlotMessageActionSystem
        CreateCanBeAttackedMessageOnCanBeAttackedMessageActionSystem
        CreateCancelClanApplicationMessageOnCancelClanApplicationMessageActionSystem
        CreateCancelClanInvitationMessageOnCancelClanInvitationMessageActionSystem
        CreateCancelUnitTrainingMessageOnCancelUnitTrainingMessageActionSystem
        CreateChangeClanMemberStatusMessageOnChangeClanMemberStatusMessageActionSystem
        CreateClaimDailyCompetitiveSeasonRewardMessageOnClaimDailyCompetitiveSeasonRewardMessageActionSystem
        CreateCollectParleyQuestMessageOnCollectParleyQuestMessageActionSystem
        CreateCollectLimitedChallengeRewardMessageOnCollectLimitedChallengeRewardMessageActionSystem
        CreateCollectRewardAndTryJoinNextCompetitiveSeasonMessageOnCollectRewardAndTryJoinNextCompetitiveSeasonMessageActionSystem
        CreateCompleteFinishedQuestMessageOnCompleteFinishedQuestMessageActionSystem
        CreateConfirmStarvationMessageOnConfirmStarvationMessageActionSystem
        CreateCreateClanMessageOnCreateClanMessageActionSystem
        CreateDepositClanProjectCostsMessageOnDepositClanProjectCostsMessageActionSystem
        CreateDismantleWeaponMessageOnDismantleWeaponMessageActionSystem
        CreateFindMatchMessageOnFindMatchMessageActionSystem
        CreateFinishClanProjectMessageOnFinishClanProjectMessageActionSystem
        CreateGetClanChatMessagesMessageOnGetClanChatMessagesMessageActionSystem
        CreateGetClanInfoMessageOnGetClanInfoMessageActionSystem
        CreateGetClanProjectSlotMessageOnGetClanProjectSlotMessageActionSystem
        CreateGetMailsMessageOnGetMailsMessageActionSystem
        CreateGetPublicClanInfoMessageOnGetPublicClanInfoMessageActionSystem
        CreateGetPublicClanProfileMessageOnGetPublicClanProfileMessageActionSystem
        CreateGetPublicPlayersProfilesMessageOnGetPublicPlayersProfilesMessageActionSystem
        CreateHarvestBuildingMessageOnHarvestBuildingMessageActionSystem
        CreateInviteToClanMessageOnInviteToClanMessageActionSystem
        CreateJoinClanMessageOnJoinClanMessageActionSystem
        CreateLeaveClanMessageOnLeaveClanMessageActionSystem
        CreateLikeVillageMessageOnLikeVillageMessageActionSystem
        CreatePurchaseVillageShieldMessageOnPurchaseVillageShieldMessageActionSystem
        CreateReactToVillageMessageOnReactToVillageMessageActionSystem
        CreateRemoveFromClanMessageOnRemoveFromClanMessageActionSystem
        CreateRepairVillageMessageOnRepairVillageMessageActionSystem
        CreateReplaceSurvivorMessageOnReplaceSurvivorMessageActionSystem
        CreateRequestMainVillageMessageOnRequestMainVillageMessageActionSystem
        CreateRequestSubVillageMessageOnRequestSubVillageMessageActionSystem
        CreateRequestVillageReactionsMessageOnRequestVillageReactionsMessageActionSystem
        CreateReRollMissionForSlotMessageOnReRollMissionForSlotMessageActionSystem
        CreateReRollQuestForSlotMessageOnReRollQuestForSlotMessageActionSystem
        CreateRetryNightMessageOnRetryNightMessageActionSystem
        CreateRevokeVoteForClanProjectMessageOnRevokeVoteForClanProjectMessageActionSystem
        CreateRushFinishUnitTrainingMessageOnRushFinishUnitTrainingMessageActionSystem
        CreateRushUnitUpgradeMessageOnRushUnitUpgradeMessageActionSystem
        CreateSendClanChatEmojiMessageMessageOnSendClanChatEmojiMessageMessageActionSystem
        CreateSendClanChatMessageMessageOnSendClanChatMessageMessageActionSystem
        CreateStartUnitTrainingMessageOnStartUnitTrainingMessageActionSystem
        CreateStartUnitUpgradeMessageOnStartUnitUpgradeMessageActionSystem
        CreateTransferLeadershipMessageOnTransferLeadershipMessageActionSystem
        CreateUnLikeVillageMessageOnUnLikeVillageMessageActionSystem
        CreateUpdateClanInfoMessageOnUpdateClanInfoMessageActionSystem
        CreateUpgradeWeaponMessageOnUpgradeWeaponMessageActionSystem
        CreateVoteForClanProjectMessageOnVoteForClanProjectMessageActionSystem
        """
)]
public sealed partial class SimpleMessageActionsFeature : Feature;

/// <summary>Passes an action on to the simulation. A refusal is reported by the request of the same action, if any.</summary>
abstract class CommandActionSystem(
    ActionContext actions,
    IMatcher<ActionEntity> kind,
    CommandContext commands,
    ActionFilter? filter
) : ActionSystem(actions, kind)
{
    /// <summary>
    /// Receives a fresh entity and puts the command on it, after the filter has passed. The entity
    /// counts as a pending command as soon as it exists: with the context entity enabled the count
    /// goes from 1 to 2, and ActivateOldestActionSystem activates nothing more until it is back at
    /// 1.
    /// </summary>
    protected abstract void AddCommand(CommandEntity command, ActionEntity action);

    /// <summary>
    /// Doesn't end the action, since the queue already set IsDestroy when it made the action
    /// active.
    /// </summary>
    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        // The filter runs before the entity is created, so a refused action leaves no command
        // behind to hold up the queue. The matcher doesn't look at IsCancelled, so a message
        // system for the same kind still runs its own filter and can report the reason.
        if (filter is null || filter(action, out _))
            AddCommand(commands.CreateEntity(), action);
        else
            action.IsCancelled = true;
    }
}

/// <summary>Passes an action on to the server, and lets it wait for the answer.</summary>
abstract class MessageActionSystem(
    ActionContext actions,
    IMatcher<ActionEntity> kind,
    MessageContext messages,
    IActionErrorHandler errors,
    ActionFilter? filter
) : ActionSystem(actions, kind)
{
    /// <summary>
    /// Called while the action is active and before the request entity exists, because WaitFor gets
    /// the finished message as an argument. If this throws, no request is left behind.
    /// </summary>
    protected abstract IMessage CreateMessage(ActionEntity action);

    /// <summary>
    /// The filter is asked here again although a button may have asked it earlier, because the
    /// state can change while the action waits in the queue.
    /// </summary>
    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        // The error is assigned only if the filter was called. Below this block that is certain,
        // as a null filter has already returned, and this is why the compiler accepts its use
        // there.
        if (filter is null || filter(action, out var error))
        {
            action.WaitFor(messages, CreateMessage(action));
            return;
        }

        // Can be an empty error, when the filter refused with a null key.
        errors.HandleError(error);
        // From here on CanConfirm and CanCancel are false for this action.
        action.IsCancelled = true;
    }
}
