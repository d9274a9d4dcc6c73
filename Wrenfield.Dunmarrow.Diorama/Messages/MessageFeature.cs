namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(
    """
        ClanProjectMessageFeature
        GetMailsSystem
        GetNewestMailInfoSystem
        GetClanChatSystem
        RequestClanLeaderboardUpdateSystem
        WeaponFeature
        RequestMissionSlotsSystem
        RequestReRollMissionForSlotSystem
        RequestReRollQuestSystem
        CreateGetStoryProgressMessageOnActiveStoryChanged
        SendFinishNightMessageSystem
        SendMessageSystem
        ReceiveMessageSystem
        MessageContext.DependencyFeature
        MessageContext.DestroyFeature
        """
)]
public sealed partial class MessageFeature : Feature;

public sealed partial class ClanProjectMessageFeature : Feature;

public sealed partial class WeaponFeature : Feature;
