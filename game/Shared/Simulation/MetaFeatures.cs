using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        UtcSecondsFeature
        BalanceValuesFeature
        VillageConfigFeature
        MembershipFeature
        SubscriptionFeature
        BeaconNetworkFeature
        CompetitiveSeasonFeature
        StartEndRealtimeFeature
        StartEndGameTimeFeature
        LeagueFeature
        LeaderboardFeature
        RatingBracketFeature
        VirtualGoodsFeature
        ClanMetaFeature
        LimitedChallengesFeature
        SurvivorFeature
        WeaponFeature
        LevelFeature
        RecoveryFeature
        PowerRatingFeature
        QuestsFeature
        StoryFeature
        MaxPlayerLevelSystem
        RaidMetaFeature
        UnitShopFeature
        VillageUnitsFeature
        UnitUpgradeFeature
        VillageShieldFeature
        ClanProjectMetaFeature
        BonusesMetaFeature
        MetaContext.CoreDependencyFeature
        MetaContext.DependencyFeature
        MetaContext.DestroyFeature
        """
)]
public sealed partial class MetaFeatures : Feature;
