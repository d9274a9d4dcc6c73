namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        TrackingStartNightFeature
        TrackingNightWinFeature
        TrackingNightLooseFeature
        TrackingStartDayFeature
        TrackingSkipTimeByCurrencyFeature
        TrackingPurchaseLootCaseFeature
        TrackingPurchaseSaleFeature
        TrackingStartMissionFeature
        TrackingPlayerLevelRewardFeature
        TrackingFacebookConnectFeature
        TrackingFacebookSwitchAccountFeature
        TrackingPurchaseGoldFeature
        TrackingPurchaseGemFeature
        TrackingBuildingConstructionFeature
        TrackingBuildingUpgradeFeature
        TrackingRushBuildingFeature
        TrackingRushMissionFeature
        TrackingStartPromotionFeature
        TrackingUnlockNewSurvivorFeature
        TrackingSurvivorLevelFeature
        TrackingUpgradeWeaponFeature
        TrackingRecoverSurvivorFeature
        TrackingRestorePurchasesFeature
        TrackingClansFeature
        TrackingPurchaseVillageWorkerFeature
        TrackingQuestsFeature
        RaidTrackingFeature
        UnitsTrackingFeature
        PurchaseShieldTrackingFeature
        """
)]
public sealed partial class TrackingFeature : Feature;

public sealed partial class TrackingStartNightFeature : Feature;

public sealed partial class TrackingNightWinFeature : Feature;

public sealed partial class TrackingNightLooseFeature : Feature;

public sealed partial class TrackingStartDayFeature : Feature;

public sealed partial class TrackingSkipTimeByCurrencyFeature : Feature;

public sealed partial class TrackingPurchaseLootCaseFeature : Feature;

public sealed partial class TrackingPurchaseSaleFeature : Feature;

public sealed partial class TrackingStartMissionFeature : Feature;

public sealed partial class TrackingPlayerLevelRewardFeature : Feature;

public sealed partial class TrackingFacebookConnectFeature : Feature;

public sealed partial class TrackingFacebookSwitchAccountFeature : Feature;

public sealed partial class TrackingPurchaseGoldFeature : Feature;

public sealed partial class TrackingPurchaseGemFeature : Feature;

public sealed partial class TrackingBuildingConstructionFeature : Feature;

public sealed partial class TrackingBuildingUpgradeFeature : Feature;

public sealed partial class TrackingRushBuildingFeature : Feature;

public sealed partial class TrackingRushMissionFeature : Feature;

public sealed partial class TrackingStartPromotionFeature : Feature;

public sealed partial class TrackingUnlockNewSurvivorFeature : Feature;

public sealed partial class TrackingSurvivorLevelFeature : Feature;

public sealed partial class TrackingUpgradeWeaponFeature : Feature;

public sealed partial class TrackingRecoverSurvivorFeature : Feature;

public sealed partial class TrackingRestorePurchasesFeature : Feature;

public sealed partial class TrackingClansFeature : Feature;

public sealed partial class TrackingPurchaseVillageWorkerFeature : Feature;

public sealed partial class TrackingQuestsFeature : Feature;

public sealed partial class RaidTrackingFeature : Feature;

public sealed partial class UnitsTrackingFeature : Feature;

public sealed partial class PurchaseShieldTrackingFeature : Feature;
