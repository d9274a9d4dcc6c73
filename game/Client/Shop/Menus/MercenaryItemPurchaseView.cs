/*
 * Shows one mercenary in the purchase confirmation and follows the purchase until the response
 * arrives. InitializeListener clears the views and subscribes to the confirmation entity, whose
 * state is turned into template, level, weapon, membership and power rating. Purchase listens for
 * the new mercenary response and signals the start, and the added response command signals
 * success.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class MercenaryItemPurchaseView
    : ItemPurchaseBaseView,
        IConfirmPurchaseMercenaryInfosStateListener,
        INewMercenaryResponseCommandGroupEventListener
{
    public StringViews MercenaryTemplateIdViews = new();
    public IntViews MercenaryLevelViews = new();
    public CostsViews MercenaryCostsViews = new();
    public StringViews MercenaryWeaponTypeViews = new();
    public BoolViews IsMembershipMercenaryViews = new();
    public IntViews MercenaryPowerRatingViews = new();

    public override Costs Price => MercenaryCostsViews.Value;
    public override bool IsPerson => true;

    public override void InitializeListener(UIEntityId confirmation, IListenerHandle handle)
    {
        ClearViews();
        handle.ReplaceConfirmPurchaseMercenaryInfosStateListener(confirmation, this);
    }

    public override void ClearViews()
    {
        Views.Clear(MercenaryTemplateIdViews, MercenaryLevelViews, MercenaryCostsViews, MercenaryWeaponTypeViews);
        Views.Clear(IsMembershipMercenaryViews, MercenaryPowerRatingViews, HasEnoughCurrencyViews);
    }

    public override void Purchase()
    {
        // Must come before the start signal, or a response that follows at once could be missed.
        listener?.ReplaceNewMercenaryResponseCommandGroupEventListener(this);
        PurchaseStartedViews.Trigger();
    }

    public void ConfirmPurchaseMercenaryInfosChanged(
        UIEntityId newMercenaryUiEntityId,
        MetaEntityId newMercenaryMetaEntityId,
        Costs newCosts,
        int newLevel
    )
    {
        var item = Meta.GetEntityWithId(newMercenaryMetaEntityId);
        // Two lookups are needed: the shop item's template id finds the balance entry of the
        // offer, and that entry names the survivor template used for weapon type, rating and shown
        // id.
        var template = Meta.Balance.GetMercenary(item.MercenaryShopItem.TemplateId).mercenary;
        MercenaryTemplateIdViews.Value = template.value;
        MercenaryLevelViews.Value = newLevel;
        MercenaryWeaponTypeViews.Value = Meta.Balance.GetSurvivor(template).meta.equippableWeaponType.ToString();
        // The first test guards the read of PartOfMembership. The pattern is also false when the
        // membership entity is not found, so the flag is true only for an offer whose membership
        // exists and is unlocked.
        IsMembershipMercenaryViews.Value =
            item.HasPartOfMembership
            && Meta.TryGetEntityWithId(item.PartOfMembership.Value) is { IsMembershipUnlocked: true };
        // Rated at the offered level, so the rating has to be worked out again whenever the level
        // changes.
        MercenaryPowerRatingViews.Value = PowerRatingRules.OfSurvivor(Meta.Balance, template, newLevel);
        SetHasEnoughCurrency(MercenaryCostsViews.Value = newCosts);
    }

    public void ConfirmPurchaseMercenaryInfosRemoved() { }

    public void NewMercenaryResponseCommandAdded(
        CommandEntityId entityId,
        NewMercenaryResponseCommandComponent component
    ) => PurchaseSuccessfulViews.Trigger();

    public void NewMercenaryResponseCommandRemoved(
        CommandEntityId entityId,
        NewMercenaryResponseCommandComponent component
    ) { }
}
