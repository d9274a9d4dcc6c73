namespace Wrenfield.Dunmarrow.Diorama.Store;

[Children(
    """
        StoreFeature
        ProductFeature
        IntroductoryPricingFeature
        MessagesFeature
        PurchaseFeature
        RestoreFeature
        IAPGoodsFeature
        IAPContext.DependencyFeature
        IAPContext.DestroyFeature
        """
)]
public sealed partial class IAPFeatures : Feature;

public sealed partial class StoreFeature : Feature;

[Children(
    """
        SubscriptionFeature
        """
)]
public sealed partial class ProductFeature : Feature;

public sealed partial class SubscriptionFeature : Feature;

public sealed partial class IntroductoryPricingFeature : Feature;

public sealed partial class MessagesFeature : Feature;

[Children(
    """
        ValidationFeature
        BillingFeature
        ProcessingFeature
        PostProcessingFeature
        """
)]
public sealed partial class PurchaseFeature : Feature;

public sealed partial class ValidationFeature : Feature;

public sealed partial class BillingFeature : Feature;

public sealed partial class ProcessingFeature : Feature;

public sealed partial class PostProcessingFeature : Feature;

public sealed partial class RestoreFeature : Feature;

public sealed partial class IAPGoodsFeature : Feature;
