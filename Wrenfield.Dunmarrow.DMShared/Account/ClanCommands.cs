using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        DebitClanCreationCostsSystem
        """
)]
public sealed partial class ClanCommandFeature : Feature;

[Children(
    """
        LoadClanProjectsSystem
        UpdateClanProjectSystem
        DebitClanProjectCostsSystem
        DebitRushClanProjectBuildingPhaseSystem
        """
)]
public sealed partial class ClanProjectCommandFeature : Feature;

[Children(
    """
        SearchPlayerCommandSystem
        SearchClanCommandSystem
        """
)]
public sealed partial class LeaderboardFeature : Feature;

[Children(
    """
        LikeVillageSystem
        UnLikeVillageSystem
        """
)]
public sealed partial class VillageReactionFeature : Feature;
