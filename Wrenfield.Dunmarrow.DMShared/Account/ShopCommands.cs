using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        BuyResourcesSystem
        """
)]
public sealed partial class BuyResourcesFeature : Feature;

[Children(
    """
        ActiveLimitedChallengeResponseSystem
        ActiveLimitedChallengeChangedMessageSystem
        CreateLimitedChallengeRewardsSystem
        LimitedChallengeScoreChangedResponseSystem
        LimitedChallengeRewardCollectedSystem
        """
)]
public sealed partial class ActiveLimitedChallengeResponseFeature : Feature;

[Children(
    """
        ActiveLimitedEventsResponseSystem
        """
)]
public sealed partial class LimitedEventsCommandFeature : Feature;

[Children(
    """
        BuyDailyOfferSystem
        """
)]
public sealed partial class DailyOfferFeature : Feature;

[Children(
    """
        RefreshSubscriptionSystem
        StopSubscriptionSystem
        SwitchSubscriptionSystem
        """
)]
public sealed partial class SubscriptionFeature : Feature;

[Children(
    """
        RefreshMembershipSystem
        LockMembershipOnStopMembershipCommandSystem
        MembershipMercenariesFeature
        MembershipExperienceBoostsFeature
        """
)]
public sealed partial class MembershipFeature : Feature;

[Children(
    """
        CreateDestroySurvivorCommandForMercenaryMembershipOnStopMembershipCommandSystem
        """
)]
public sealed partial class MembershipMercenariesFeature : Feature;

[Children(
    """
        CreateExperienceBoostOnMembershipSystem
        RemoveExperienceBoostModifierOnStopMembershipCommandSystem
        """
)]
public sealed partial class MembershipExperienceBoostsFeature : Feature;

[Children(
    """
        BuyShopLootCaseSystem
        """
)]
public sealed partial class ShopLootCasesFeature : Feature;

[Children(
    """
        OnClaimDailyLoginRewardCommandRemoveOutstandingRewardFromPlayerSystem
        OnClaimDailyLoginRewardCommandIncreaseNumberOfTimesRewardedSystem
        """
)]
public sealed partial class DailyLoginFeature : Feature;

[Children(
    """
        AddActivePromotionOnStartPromotionCommandSystem
        SetActivePromotionPurchasedOnPromotionPurchasedResponseSystem
        """
)]
public sealed partial class PromotionsCommandFeature : Feature;

[Children(
    """
        UpdateOrEndPendingSubscriptionOnRestorePurchasesFinishedCommandSystem
        """
)]
public sealed partial class VirtualGoodPurchaseFeature : Feature;
