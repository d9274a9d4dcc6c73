using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    """
        ClanFeature
        ClanProjectsUpdateFeature
        SearchPlayerUpdateFeature
        SearchClanUpdateFeature
        TrophiesRatingUpdateFeature
        CompetitiveSeasonFeature
        StoryProgressUpdateFeature
        NewInboxMailSystem
        UnlockSubVillageSystem
        BonusesFeature
        VillageShieldUpdateFeature
        UpdateContext.DependencyFeature
        UpdateContext.DestroyFeature
        """
)]
public sealed partial class UpdateFeature : Feature;
