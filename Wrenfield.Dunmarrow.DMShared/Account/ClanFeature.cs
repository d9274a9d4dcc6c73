using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        UpdateStrangerClanSystems
        """
)]
public sealed partial class ClanMetaFeature : Feature;

[Children(
    """
        InitializeClanProjectSubTypesSystem
        UpdateRemainingClanProjectVoteSecondsSystem
        UpdateRemainingClanProjectDecaySecondsSystem
        UpdateClanProjectTotalVotesSystem
        UpdateClanProjectTotalVotesOnPlayerJoinedOrLeftSystem
        """
)]
public sealed partial class ClanProjectMetaFeature : Feature;

[Children(
    """
        UpdateClanBonusIndexSystem
        ApplyBuildingBonusHealthSystem
        """
)]
public sealed partial class BonusesMetaFeature : Feature;
