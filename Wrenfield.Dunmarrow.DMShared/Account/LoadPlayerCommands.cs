using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        LoadPlayerSystem
        LoadPlayerExperienceBoostSystem
        LoadPendingPlayerLevelRewardSystem
        LoadPlayerDailyOffersSystem
        LoadPlayerCurrenciesSystem
        UnloadExistingSurvivorSystem
        LoadPlayerSurvivorSystem
        LoadWeaponsSystem
        LoadKnownUnitsToPlayerSystem
        LoadSubVillagesSystem
        LoadOwnedVillagesSystem
        LoadPlayerNameSystem
        LoadPlayerLongestStreakSystem
        LoadPlayerRunSystem
        LoadPlayerDailyLoginRewardSystem
        LoadPlayerSubscriptionSystem
        LoadPlayerTrophiesRatingSystem
        LoadActivePromotionOnLoadPlayerSystem
        LoadCompetitiveSeasonsOnLoadPlayerSystem
        LoadActiveCompetitiveSeasonOnLoadPlayerSystem
        LoadCurrentLeagueOnLoadPlayerSystem
        LoadTimeSkipBehaviourOnLoadPlayerSystem
        LoadPlayerEnergyTimeSkipValuesSystem
        LoadPlayerEnergyMissionSpeedUpValuesSystem
        LoadPlayerPendingCompletedCompetitiveSeasonSystem
        LoadQuestsSystem
        LoadPlayerEmojisSystem
        LoadNightRetryCountSystem
        LoadDefeatStateSystem
        LoadUnlimitedTimeSkipsSystem
        """
)]
public sealed partial class LoadPlayerFeature : Feature;

[Children(
    """
        ReloadPlayerSystem
        """
)]
public sealed partial class ReloadPlayerIdFeature : Feature;
