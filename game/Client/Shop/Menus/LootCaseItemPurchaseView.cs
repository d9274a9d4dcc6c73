/*
 * Shows one loot case in the purchase confirmation and follows its purchase until the response
 * arrives. InitializeListener empties the views and subscribes to the confirmation entity, whose
 * state then fills them through ConfirmPurchaseLootCaseInfosChanged. Purchase starts listening for
 * the buy response and signals the start, and the added response command signals success.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class LootCaseItemPurchaseView
    : ItemPurchaseBaseView,
        IConfirmPurchaseLootCaseInfosStateListener,
        IBuyShopLootCaseResponseCommandGroupEventListener
{
    public StringViews LootCaseTemplateIdViews = new();
    public StringViews ShopLootCrateTemplateIdViews = new();
    public CostsViews LootCaseCostsViews = new();
    public StringViews LootCaseRarityViews = new();
    public IntViews LootCasePicksViews = new();
    public StringViews PictureViews = new();

    /// <summary>
    /// Read from the costs view, so it follows the last state received for the confirmation.
    /// </summary>
    public override Costs Price => LootCaseCostsViews.Value;

    public override void InitializeListener(UIEntityId confirmation, IListenerHandle handle)
    {
        ClearViews();
        handle.ReplaceConfirmPurchaseLootCaseInfosStateListener(confirmation, this);
    }

    public override void ClearViews()
    {
        Views.Clear(LootCaseTemplateIdViews, ShopLootCrateTemplateIdViews, LootCaseCostsViews, LootCaseRarityViews);
        Views.Clear(LootCasePicksViews, PictureViews, HasEnoughCurrencyViews);
    }

    public override void Purchase()
    {
        // Subscribed before the start is signalled, so that a response to whatever the signal sets
        // off finds this view listening.
        listener?.ReplaceBuyShopLootCaseResponseCommandGroupEventListener(this);
        PurchaseStartedViews.Trigger();
    }

    public void ConfirmPurchaseLootCaseInfosChanged(
        TemplateId newTemplateId,
        RarityType newRarityType,
        Costs newCosts,
        int newPicks
    )
    {
        // The incoming id names the shop crate, not the loot case. The crate leads to its reward,
        // and that reward gives the loot case id, the picture and the room check.
        var reward = Meta.Balance.GetShopLootCrate(newTemplateId).rewardTemplateId;
        ShopLootCrateTemplateIdViews.Value = newTemplateId.value;
        LootCaseTemplateIdViews.Value = reward.value;
        LootCaseRarityViews.Value = newRarityType.ToString();
        LootCasePicksViews.Value = newPicks;
        PictureViews.Value = $"figure/loot/{RewardItems.LookOf(Meta.Balance.GetReward(reward))}";
        // The assignment is evaluated first, so the costs view, and with it Price, is already up
        // to date when SetHasEnoughCurrency runs.
        SetHasEnoughCurrency(LootCaseCostsViews.Value = newCosts, PurchaseRoom.For(reward));
    }

    public void ConfirmPurchaseLootCaseInfosRemoved() { }

    public void BuyShopLootCaseResponseCommandAdded(
        CommandEntityId entityId,
        BuyShopLootCaseResponseCommandComponent component
    ) => PurchaseSuccessfulViews.Trigger();

    public void BuyShopLootCaseResponseCommandRemoved(
        CommandEntityId entityId,
        BuyShopLootCaseResponseCommandComponent component
    ) { }
}
