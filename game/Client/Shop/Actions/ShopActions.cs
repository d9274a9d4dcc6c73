namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class GoldPackageFeature : Feature;

public sealed partial class ShopLootCasesFeature : Feature;

public sealed partial class DailyOfferFeature : Feature;

public sealed partial class PurchaseMercenaryFeature : Feature;

public sealed partial class PromotionActionFeature : Feature;
