using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        LoadMembershipInitializeSystem
        FlagMercenaryShopItemAsPartOfMembershipOnInitializeSystem
        UnlockMembershipOnActiveMembershipStartEndTimeAddedSystem
        RemoveActiveMembershipStartEndTimeOnMembershipLockedSystem
        """
)]
public sealed partial class MembershipFeature : Feature;

[Children(
    """
        IsSubscriptionEndTickSystem
        FlagSubscriptionAsWaitingForRestoreOnSubscriptionDirtySystem
        FlagSubscriptionsAsWaitingForRestoreOnMorningOrDaySystem
        CallRestorePurchasesOnSubscriptionWaitingForRestoreSystem
        """
)]
public sealed partial class SubscriptionFeature : Feature;
