/*
 * Shows whether one good, named by its id, can be bought at the moment: it asks once at the start
 * and again whenever shop data comes or goes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.IAP;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether the store sells one good now. Only some are sold during a fight.</summary>
public sealed class IAPGoodActiveUIBehaviour : UIListenerBaseBehaviour, IIAPGoodShopDataEventListener
{
    public string iapGoodId = "";
    public BoolViews iapGoodActiveViews = new();

    TemplateId iapGoodTemplateId;

    /// <summary>
    /// The ids are ignored, as Show looks up its own good afresh.
    /// </summary>
    public void IAPGoodShopDataAddedOrRemoved(ICollection<IAPEntityId> entityIds) => Show();

    protected override void BeforeInitialize()
    {
        iapGoodActiveViews.Clear();
        // Must precede Show, which searches by this id.
        iapGoodTemplateId = new(iapGoodId);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddIAPGoodShopDataEventListener(this);
        Show();
    }

    void Show()
    {
        var good = DioramaContexts.SharedInstance.IAP.TryGetEntityWithIAPGoodShopData(iapGoodTemplateId);
        // A missing or inactive good gives false at once. An active one shows outside combat, and
        // in combat only if IsIAPGoodActiveInNight is set.
        iapGoodActiveViews.Value = good is { IsIAPGoodActive: true } && (!Core.IsCombat || good.IsIAPGoodActiveInNight);
    }
}
