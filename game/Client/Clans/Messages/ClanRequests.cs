/*
 * Declares the contents of the clan messages, one partial class for each, with the fields as its
 * arguments. The SimpleMessage options differ in a few places: SearchClanMessageArgs names two
 * single options instead of All, while deposits and finished projects add a reload option to it.
 * Systems create the messages with the client first and then the field values, as in
 * FinishClanProjectMessage(client, projectId, isRush: true), so keep the order and names of fields
 * in step with those calls.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class AcceptClanApplicationMessageArgs
{
    public ClanApplicationId clanApplicationId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ApplyToClanMessageArgs
{
    public ClanId clanId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CancelClanApplicationMessageArgs
{
    public ClanApplicationId clanApplicationId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CancelClanInvitationMessageArgs
{
    public ClanInvitationId clanInvitationId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ChangeClanMemberStatusMessageArgs
{
    public PlayerId memberPlayerId;
    public ClanRole clanRole;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CreateClanMessageArgs
{
    public string name;
    public string description;
    public ClanFilterConfig filters;
    /// <summary>
    /// ClanService and ClanBannerUIBehaviour both give a part without a choice TemplateId.Empty, so
    /// a reader has to expect empty parts.
    /// </summary>
    public ClanBanner banner;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class DepositClanProjectCostsMessageArgs
{
    public TemplateId clanProjectTemplateId;
    public ClanProjectCostTypes costType;
    public int value;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailedRush)]
public partial class FinishClanProjectMessageArgs
{
    public TemplateId clanProjectTemplateId;
    /// <summary>
    /// True when the player pays to skip the rest of the building time, false when
    /// FinishClanProjectSystem finds the countdown below 1.
    /// </summary>
    public bool isRush;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetClanChatMessagesMessageArgs
{
    /// <summary>
    /// Comes from the chat's UpdateRequest, and the answer is laid out from that same offset: skip
    /// 20 with limit 10 fills rows 20 to 29.
    /// </summary>
    public int skip;
    public int limit;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetClanInfoMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetClanProjectSlotMessageArgs
{
    public TemplateId clanProjectSlotTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetPublicClanInfoMessageArgs
{
    public ClanId clanId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetPublicClanProfileMessageArgs
{
    public ClanId clanId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class InviteToClanMessageArgs
{
    public PlayerId playerToInvite;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class JoinClanMessageArgs
{
    public ClanId clanId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class LeaveClanMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RemoveFromClanMessageArgs
{
    public PlayerId playerToRemove;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RevokeVoteForClanProjectMessageArgs
{
    public TemplateId clanProjectTemplateId;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class SearchClanMessageArgs
{
    public string searchQuery;
    public int skip;
    public int limit;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class SendClanChatEmojiMessageMessageArgs
{
    /// <summary>
    /// A plain string, though the other template ids here are of type TemplateId.
    /// </summary>
    public string emojiTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class SendClanChatMessageMessageArgs
{
    public string content;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class TransferLeadershipMessageArgs
{
    public PlayerId newLeaderPlayerId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class UpdateClanInfoMessageArgs
{
    public ClanInfoUpdateConfig updateInfo;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class VoteForClanProjectMessageArgs
{
    public TemplateId clanProjectTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class DecayClanProjectContributionMessageArgs
{
    /// <summary>
    /// Taken from the entity whose RemainingClanProjectDecaySeconds drops below 1.
    /// </summary>
    public TemplateId clanProjectTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class EndVoteForClanProjectSlotMessageArgs
{
    /// <summary>
    /// Names the slot whose vote has run out, not a project; the votes themselves carry a project
    /// id.
    /// </summary>
    public TemplateId clanProjectSlotTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetClanProjectsMessageArgs;
