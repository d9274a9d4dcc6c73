using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks before an item of the shop is bought. Each kind of item has a panel of its own.</summary>
public sealed class ConfirmPurchaseItemPopUpBehaviour
    : UIMenu<ConfirmItemPurchase_PopUpArgs>,
        IConfirmPurchaseUIInfoContextStateListener,
        IHiddenUIStateListener,
        ISurvivorLimitReachedContextStateListener
{
    public BoolViews isDailyOfferViews = new();
    public ItemPurchaseBaseView? dailyOfferPurchaseView;
    public BoolViews isLootCaseViews = new();
    public ItemPurchaseBaseView? lootCasePurchaseView;
    public BoolViews isMercenaryViews = new();
    public ItemPurchaseBaseView? mercenaryPurchaseView;
    public BoolViews isGoldPackageViews = new();
    public ItemPurchaseBaseView? goldPackagePurchaseView;
    public BoolViews isShiedViews = new();
    public ItemPurchaseBaseView? shieldIPurchaseView;
    public BoolViews isPromotionViews = new();
    public BoolViews isPersonViews = new();

    /// <summary>Whether the player has said yes and the purchase is under way. The button then waits.</summary>
    public BoolViews isHiddenUIViews = new();
    public BoolViews isSurvivorLimitReachedViews = new();

    // There is only one button to buy with, whatever kind of item is shown. The next views belong to it.
    public CostsViews priceViews = new();
    public BoolViews canAffordViews = new();

    /// <summary>What is missing, for the text that says so: "Gold" or "Gem".</summary>
    public StringViews lackingViews = new();

    public PurchaseRoomUI? purchaseRoomUI;

    /// <summary>Whether the player can afford the item and has room for some of it.</summary>
    public BoolViews canBuyViews = new();

    IListenerHandle? listener;
    IPurchaseUI? purchaseUI;
    ItemPurchaseBaseView? panel;

    Dictionary<ConfirmPurchaseItemType, (BoolViews IsShown, ItemPurchaseBaseView? Panel)> Kinds =>
        field ??= new()
        {
            [ConfirmPurchaseItemType.DailyOffer] = (isDailyOfferViews, dailyOfferPurchaseView),
            [ConfirmPurchaseItemType.LootCase] = (isLootCaseViews, lootCasePurchaseView),
            [ConfirmPurchaseItemType.Mercenary] = (isMercenaryViews, mercenaryPurchaseView),
            [ConfirmPurchaseItemType.GoldPackage] = (isGoldPackageViews, goldPackagePurchaseView),
            [ConfirmPurchaseItemType.Promotion] = (isPromotionViews, null),
            [ConfirmPurchaseItemType.Shield] = (isShiedViews, shieldIPurchaseView),
        };

    public override void Init(ConfirmItemPurchase_PopUpArgs args)
    {
        Views.Clear(isHiddenUIViews, isSurvivorLimitReachedViews, priceViews, canAffordViews, lackingViews);
        Views.Clear(canBuyViews, isPersonViews);
        foreach (var kind in Kinds.Values)
        {
            kind.IsShown.Clear();
            kind.Panel?.ClearViews();
        }

        var handle = ListenerHandles.Take(ref listener);
        handle.AddConfirmPurchaseUIInfoContextStateListener(this);
        if (UI.ConfirmPurchaseUIInfoEntity is { } confirmation)
            handle.AddHiddenUIStateListener(confirmation.id, this);
        handle.AddSurvivorLimitReachedContextStateListener(this);
    }

    [SceneIgnore]
    public void ShowPrice(Costs price, bool canAfford, PurchaseRoom room)
    {
        (priceViews.Value, canAffordViews.Value) = (price, canAfford);
        lackingViews.Value = price.currency.gem > 0 ? "Gem" : "Gold";
        isPersonViews.Value = panel?.IsPerson == true;
        purchaseRoomUI?.Show(room);
        canBuyViews.Value = canAfford && !room.IsAllLost;
    }

    public override void GoBack()
    {
        if (UI.HasConfirmPurchaseUIInfo)
            OnCancelClick();
        else
            CloseMenu();
    }

    public void OnPurchaseClick()
    {
        // The action takes a tick to run, in which a second tap would buy again.
        if (isHiddenUIViews.Value)
            return;
        isHiddenUIViews.Value = true;

        panel?.Purchase();
        NewAction().IsConfirmPurchaseItemAction = true;
        if (purchaseUI is not { IsDestroyed: false })
            return;

        if (Singletons.CurrenciesAndResourcesService.CanAfford(panel?.Price ?? Costs.Empty))
            purchaseUI.OnSuccess();
        else
            purchaseUI.OnFailure();
    }

    public void OnRefused() => RefusalReason.Tell(canAffordViews.Value ? "StorageFull" : "CanNotAfford");

    public void OnCancelClick() => NewAction().IsCancelPurchaseItemAction = true;

    public void OpenLootCaseMenu() => Singletons.MenuService.OpenLoot_Case_Menu(asGlobalPopup: true);

    public void CloseAfterAllChildMenusClosed() => Singletons.MenuService.CloseConfirmItemPurchase_PopUp(false);

    public void DebugCloseMenu() => CloseMenu();

    public void ConfirmPurchaseUIInfoChanged(ConfirmPurchaseItemType newItemType, IPurchaseUI newPurchaseUI)
    {
        purchaseUI = newPurchaseUI;
        if (UI.ConfirmPurchaseUIInfoEntity is not { } confirmation || listener is null)
            return;

        (var isShown, panel) = Kinds[newItemType];
        isShown.Value = true;
        panel?.InitializeListener(confirmation.id, listener);
    }

    public void ConfirmPurchaseUIInfoRemoved() { }

    public void IsHiddenUIChanged(bool newValue) => isHiddenUIViews.Value = newValue;

    public void IsSurvivorLimitReachedChanged(bool newValue) => isSurvivorLimitReachedViews.Value = newValue;

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        (purchaseUI, panel) = (null, null);

        // A confirmation that outlived its pop-up would block every later purchase.
        if (UI.ConfirmItemPurchase_PopUpEntity is not { IsDestroy: false })
            UI.ConfirmPurchaseUIInfoEntity?.IsDestroy = true;
    }
}
