namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class DailyOfferFeature : Feature;

public sealed partial class PromotionUIFeature : Feature;

public sealed partial class CurrencyShopFeature : Feature;

public sealed partial class PromotionShopFeature : Feature;
