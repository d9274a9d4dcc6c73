using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    """
        RequestClanInfoSystem
        NewClanChatMessageSystem
        ClanPlayerLeftSystem
        ClanPlayerRemovedSystem
        ClanLeaderboardUpdateSystem
        UpdateClanMemberStatusSystem
        JoinClanUpdateSystem
        """
)]
public sealed partial class ClanFeature : Feature;

[Children(
    """
        AddClanProjectsSystem
        UpdateClanProjectSystem
        RefundClanProjectCostsSystem
        RemoveClanProjectsSystem
        RemoveClanProjectVotesSystem
        """
)]
public sealed partial class ClanProjectsUpdateFeature : Feature;

[Children(
    """
        CreateBonusesSystem
        AddBonusesSystem
        UpdateBonusesSystem
        RemoveClanProjectBonusesSystem
        """
)]
public sealed partial class BonusesFeature : Feature;
