namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        LoadedPlayerFeature
        """
)]
public sealed partial class RetainCommunityDataFeature : Feature;

public sealed partial class LoadedPlayerFeature : Feature;

public sealed partial class TrophiesRatingFeature : Feature;

public sealed partial class RankFeature : Feature;

public sealed partial class CompetitiveSeasonUIFeature : Feature;
