/*
 * Binds a shop card to two entities: the product, which brings the price, and the good, which
 * brings title and visualisation. The product's listener is registered by InitializeListener, the
 * good's by SetUp. A purchase goes from StartPurchase to the handler, which calls OnStartPurchase
 * back with the purchase's entity, and that adds the action. CleanUp forgets handler and good, so
 * SetUp must be called again after it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.IAP;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows a product of the store that lasts. It is bound to the product, and told its good by <see cref="SetUp"/>.</summary>
public abstract class ProductPanel : IAPEntityStateView, IIAPGoodShopDataStateListener, IProductInfoStateListener
{
    public StringViews IAPGoodIdViews = new();
    public StringViews TitleViews = new();
    public StringViews PriceViews = new();

    protected IProductPurchaseHandler? productPurchaseHandler;
    protected IAPEntityId iapGoodEntityId;

    protected abstract StringViews Visualisation { get; }

    /// <summary>
    /// Without a listener the good is only remembered and its shop data isn't listened to, so bind
    /// the panel to its product first.
    /// </summary>
    [SceneIgnore]
    public virtual void SetUp(IProductPurchaseHandler handler, IAPEntityId good)
    {
        (productPurchaseHandler, iapGoodEntityId) = (handler, good);
        listener?.ReplaceIAPGoodShopDataStateListener(good, this);
    }

    public virtual void StartPurchase() => productPurchaseHandler?.StartPurchase(OnStartPurchase);

    public void IAPGoodShopDataChanged(
        TemplateId newTemplateId,
        string newVirtualGoodId,
        string newTitleId,
        string newVisualizationId
    )
    {
        IAPGoodIdViews.Value = newTemplateId.value;
        TitleViews.Value = newTitleId;
        Visualisation.Value = newVisualizationId;
    }

    public void IAPGoodShopDataRemoved() { }

    public void ProductInfoChanged(ProductInfo newValue) => PriceViews.Value = newValue.localizedPriceString;

    public void ProductInfoRemoved() { }

    protected virtual void OnStartPurchase(IAPEntityId purchaseEntityId, string productId) =>
        NewAction().AddPurchaseIAPGoodAction(purchaseEntityId, iapGoodEntityId, productId);

    protected override void InitializeListener(IAPEntityId identifier, IListenerHandle listener) =>
        listener.ReplaceProductInfoStateListener(identifier, this);

    /// <summary>
    /// Once the handler is null, StartPurchase does nothing until the next SetUp.
    /// </summary>
    protected override void CleanUp()
    {
        (productPurchaseHandler, iapGoodEntityId) = (null, IAPEntityId.Empty);
        Views.Clear(IAPGoodIdViews, TitleViews, Visualisation, PriceViews);
    }
}
