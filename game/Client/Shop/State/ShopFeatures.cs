namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class DailyOfferFeature : Feature;

public sealed partial class ConfirmSubscriptionUIFeature : Feature;

[Children(
    """
        DailyLoginRewardInfosFeature
        DailyLoginRewardOnCoreChangedFeature
        DailyLoginRewardOnCurrentIndexFeature
        DailyLoginRewardCollectableTimeFeature
        """
)]
public sealed partial class DailyLoginRewardFeature : Feature;

public sealed partial class DailyLoginRewardInfosFeature : Feature;

public sealed partial class DailyLoginRewardOnCoreChangedFeature : Feature;

public sealed partial class DailyLoginRewardOnCurrentIndexFeature : Feature;

public sealed partial class DailyLoginRewardCollectableTimeFeature : Feature;

public sealed partial class PromotionUIFeature : Feature;

public sealed partial class MembershipsUIFeature : Feature;

public sealed partial class CurrencyShopFeature : Feature;

public sealed partial class PromotionShopFeature : Feature;

public sealed partial class DailyLoginBonusFeature : Feature;
