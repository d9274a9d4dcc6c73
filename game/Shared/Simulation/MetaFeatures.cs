using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    // The clock is read once a tick, and everything after it uses that time.
    typeof(UtcSecondsFeature),
    typeof(BalanceValuesFeature),
    typeof(VillageConfigFeature),
    typeof(MembershipFeature),
    typeof(SubscriptionFeature),
    typeof(BeaconNetworkFeature),
    // A season comes before the time windows, so it sees their "started" and "ended" a tick later.
    typeof(CompetitiveSeasonFeature),
    typeof(StartEndRealtimeFeature),
    typeof(StartEndGameTimeFeature),
    typeof(LeagueFeature),
    typeof(LeaderboardFeature),
    typeof(RatingBracketFeature),
    typeof(VirtualGoodsFeature),
    typeof(ClanMetaFeature),
    typeof(LimitedChallengesFeature),
    // Survivors and weapons raise the limits of a level before LevelFeature looks for a new one.
    typeof(SurvivorFeature),
    typeof(WeaponFeature),
    typeof(LevelFeature),
    typeof(RecoveryFeature),
    // The power rating follows from levels and weapons.
    typeof(PowerRatingFeature),
    typeof(QuestsFeature),
    typeof(StoryFeature),
    typeof(MaxPlayerLevelSystem),
    typeof(RaidMetaFeature),
    typeof(UnitShopFeature),
    typeof(VillageUnitsFeature),
    typeof(UnitUpgradeFeature),
    typeof(VillageShieldFeature),
    typeof(ClanProjectMetaFeature),
    typeof(BonusesMetaFeature),
    typeof(MetaContext.CoreDependencyFeature),
    typeof(MetaContext.DependencyFeature),
    typeof(MetaContext.DestroyFeature)
)]
public sealed partial class MetaFeatures : Feature;
