/*
 * Holds the shared base of the cards for lasting products, and two cards that also show whether
 * the player already has the product. The base takes the price from the product and the rest from
 * the good given to SetUp, and sends purchases through the handler. Each card supplies the view
 * for its visualisation and adds one listener that isn't bound to the product's entity. Overrides
 * of InitializeListener and CleanUp call the base, or price and shared state would be lost.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.IAP;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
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

    /// <summary>
    /// The subclass picks the view that IAPGoodShopDataChanged writes the visualisation id into and
    /// CleanUp clears.
    /// </summary>
    protected abstract StringViews Visualisation { get; }

    [SceneIgnore]
    public virtual void SetUp(IProductPurchaseHandler handler, IAPEntityId good)
    {
        (productPurchaseHandler, iapGoodEntityId) = (handler, good);
        listener?.ReplaceIAPGoodShopDataStateListener(good, this);
    }

    /// <summary>
    /// Hands over OnStartPurchase as a callback, so the handler can create the purchase's entity
    /// and listen to it before the action is added. Without a handler nothing happens.
    /// </summary>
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

    /// <summary>
    /// Runs inside the handler's StartPurchase. A subclass whose good needs another kind of action
    /// overrides this and leaves the flow as it is.
    /// </summary>
    protected virtual void OnStartPurchase(IAPEntityId purchaseEntityId, string productId) =>
        NewAction().AddPurchaseIAPGoodAction(purchaseEntityId, iapGoodEntityId, productId);

    protected override void InitializeListener(IAPEntityId identifier, IListenerHandle listener) =>
        listener.ReplaceProductInfoStateListener(identifier, this);

    protected override void CleanUp()
    {
        (productPurchaseHandler, iapGoodEntityId) = (null, IAPEntityId.Empty);
        Views.Clear(IAPGoodIdViews, TitleViews, Visualisation, PriceViews);
    }
}

public sealed class GoldpassView : ProductPanel, IActiveLimitedChallengePlayerConfigAnyStateListener
{
    public StringViews VisualisationIdViews = new();
    public BoolViews hasGoldpassAlreadyBoughtViews = new();

    protected override StringViews Visualisation => VisualisationIdViews;

    /// <summary>
    /// The listener is for any entity, so the flag follows whichever config changed last; entity
    /// and score aren't looked at.
    /// </summary>
    public void ActiveLimitedChallengePlayerConfigChanged(
        MetaEntityId entityId,
        int newScore,
        bool newHasGoldpassBought
    ) => hasGoldpassAlreadyBoughtViews.Value = newHasGoldpassBought;

    public void ActiveLimitedChallengePlayerConfigRemoved(MetaEntityId entityId) =>
        hasGoldpassAlreadyBoughtViews.Clear();

    protected override void InitializeListener(IAPEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceActiveLimitedChallengePlayerConfigAnyStateListener(this);
    }

    /// <summary>
    /// The base clears only the views it knows, so the card's own flag has to be cleared here.
    /// </summary>
    protected override void CleanUp()
    {
        base.CleanUp();
        hasGoldpassAlreadyBoughtViews.Clear();
    }
}

public sealed class AdFreeModeView : ProductPanel, IAdFreeModeUnlockedAnyStateListener
{
    public StringViews VisualisationIdViews = new();
    public BoolViews hasAdFreeModeAlreadyBoughtViews = new();

    protected override StringViews Visualisation => VisualisationIdViews;

    /// <summary>
    /// Takes the flag from whichever entity reports it, as the listener is registered without an
    /// identifier.
    /// </summary>
    public void IsAdFreeModeUnlockedChanged(MetaEntityId entityId, bool newValue) =>
        hasAdFreeModeAlreadyBoughtViews.Value = newValue;

    protected override void InitializeListener(IAPEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceAdFreeModeUnlockedAnyStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        hasAdFreeModeAlreadyBoughtViews.Clear();
    }
}
