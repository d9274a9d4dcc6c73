using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        AddPendingPlayerLevelRewardOnLevelUpSystem
        LevelUpPlayerOnEnoughExperienceGainedSystem
        """
)]
public sealed partial class PlayerLevelFeature : Feature;

[Children(
    """
        UpdatePlayerLongestStreakOnDateChangedSystem
        UpdatePlayerInfosOnPlayerNameChangedSystem
        UpdatePlayerInfosOnPortraitChangedSystem
        """
)]
public sealed partial class PlayerFeature : Feature;

[Children(
    """
        CheckDailyLoginCollectableTimeSystem
        """
)]
public sealed partial class DailyLoginFeature : Feature;

[Children(
    """
        RemovePromotionWhenEndedSystem
        FlagActivePromotionWithDestroyOnActivePromotionPurchasedSystem
        InitializeActivePromotionSystem
        RearrangePromotionIndicesSystem
        """
)]
public sealed partial class PromotionCoreFeature : Feature;
