/*
 * Fills the pop-up that confirms a shop purchase, with one view class per kind of item: shield,
 * daily offer, loot case, gold package or mercenary. InitializeListener clears a view and
 * registers it for the data of one confirmation; the Changed method then writes that data and
 * passes the price to SetHasEnoughCurrency, which also tells the parent pop-up. Purchase registers
 * for the answer on the listener that OnEnable took and triggers PurchaseStartedViews. The Added
 * method for that answer triggers PurchaseSuccessfulViews. So a view must be enabled before
 * Purchase can hear an answer.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows one kind of item in the pop-up that confirms a purchase, and tells when it has been bought.</summary>
public abstract class ItemPurchaseBaseView : DioramaBehaviour
{
    public TriggerViews PurchaseStartedViews = new();
    public TriggerViews PurchaseSuccessfulViews = new();
    public BoolViews HasEnoughCurrencyViews = new();

    /// <summary>
    /// Taken in OnEnable and still null if there was no client context, which is why calls on it
    /// use "?.". It carries the answers to a purchase, while the confirmation data comes through
    /// the handle given to InitializeListener.
    /// </summary>
    protected IListenerHandle? listener;

    /// <summary>
    /// The subclasses read it straight from their costs view, so it has a meaning only after the
    /// confirmation data has arrived.
    /// </summary>
    public abstract Costs Price { get; }

    [SceneIgnore]
    public abstract void InitializeListener(UIEntityId confirmation, IListenerHandle handle);

    /// <summary>
    /// Must cover HasEnoughCurrencyViews too, since the base does not clear it.
    /// </summary>
    public abstract void ClearViews();

    public abstract void Purchase();

    /// <summary>
    /// Does nothing unless overridden; the shield view uses this pair to hear about failed
    /// messages.
    /// </summary>
    protected virtual void ConnectCancelListener() { }

    protected virtual void DisconnectCancelListener() { }

    /// <summary>
    /// A missing room means PurchaseRoom.Enough, which is what shields, gold packages and
    /// mercenaries get.
    /// </summary>
    protected void SetHasEnoughCurrency(Costs costs, PurchaseRoom? room = null)
    {
        HasEnoughCurrencyViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(costs);
        // Without such a parent the price goes nowhere, but HasEnoughCurrencyViews is still up to
        // date.
        GetInParents<ConfirmPurchaseItemPopUpBehaviour>()
            ?.ShowPrice(costs, HasEnoughCurrencyViews.Value, room ?? PurchaseRoom.Enough);
    }

    protected override void OnEnable()
    {
        if (Singletons.ClientContext is not null)
            ListenerHandles.Take(ref listener);
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}

/// <summary>
/// Unlike the other item views here, this one also listens for failure while a purchase is under
/// way. ConnectCancelListener and DisconnectCancelListener frame that time: the first runs in
/// Purchase, the second when the purchase command arrives.
/// </summary>
public sealed class ShieldItemPurchaseView
    : ItemPurchaseBaseView,
        IConfirmPurchaseShieldInfosStateListener,
        IPurchaseVillageShieldCommandGroupEventListener,
        IMessageFailGroupEventListener
{
    public StringViews TemplateId = new();

    // In seconds.
    public IntViews ShieldCooldown = new();
    public IntViews ShieldDuration = new();
    public CostsViews CostsViews = new();

    public override Costs Price => CostsViews.Value;

    public override void InitializeListener(UIEntityId confirmation, IListenerHandle handle)
    {
        // Clearing comes first, as clearing afterwards could wipe what the new listener has
        // written.
        ClearViews();
        handle.ReplaceConfirmPurchaseShieldInfosStateListener(confirmation, this);
    }

    public override void ClearViews() =>
        Views.Clear(TemplateId, ShieldCooldown, ShieldDuration, CostsViews, HasEnoughCurrencyViews);

    public override void Purchase()
    {
        // Both listeners are in place before the start is announced, so neither a quick success
        // nor a quick failure is missed.
        listener?.ReplacePurchaseVillageShieldCommandGroupEventListener(this);
        ConnectCancelListener();
        PurchaseStartedViews.Trigger();
    }

    public void ConfirmPurchaseShieldInfosChanged(
        TemplateId newTemplateId,
        int newShieldCooldownSeconds,
        int newShieldDurationSeconds,
        Costs newCosts
    )
    {
        TemplateId.Value = newTemplateId.value;
        ShieldCooldown.Value = newShieldCooldownSeconds;
        ShieldDuration.Value = newShieldDurationSeconds;
        SetHasEnoughCurrency(CostsViews.Value = newCosts);
    }

    /// <summary>
    /// Leaves the last shield on show; the views are emptied by ClearViews.
    /// </summary>
    public void ConfirmPurchaseShieldInfosRemoved() { }

    public void PurchaseVillageShieldCommandAdded(
        CommandEntityId entityId,
        PurchaseVillageShieldCommandComponent component
    )
    {
        // Both listeners go before success is announced: a later shield command then triggers
        // nothing, and a later failed message cannot cancel a finished purchase.
        listener?.TryRemovePurchaseVillageShieldCommandGroupEventListener();
        DisconnectCancelListener();
        PurchaseSuccessfulViews.Trigger();
    }

    public void PurchaseVillageShieldCommandRemoved(
        CommandEntityId entityId,
        PurchaseVillageShieldCommandComponent component
    ) { }

    // After a refusal there is nothing left to wait for.
    public void MessageFailAdded(ActionEntityId entityId)
    {
        // The listener is not tied to one entity, so the failed action is looked up by its id, and
        // only a shield purchase leads to the cancel action.
        if (DioramaContexts.SharedInstance.Action.GetEntityWithId(entityId).HasPurchaseVillageShieldMessageAction)
            NewAction().IsCancelPurchaseItemAction = true;
    }

    public void MessageFailRemoved(ActionEntityId entityId) { }

    protected override void ConnectCancelListener() => listener?.ReplaceMessageFailGroupEventListener(this);

    protected override void DisconnectCancelListener() => listener?.TryRemoveMessageFailGroupEventListener();
}

/// <summary>
/// An offer's item comes with a bag: the bag gives the amounts and the quality, the item gives the
/// group, template, picture and name. Weapons and survivors get a power rating on top.
/// </summary>
public sealed class DailyOfferItemPurchaseView
    : ItemPurchaseBaseView,
        IConfirmPurchaseDailyOfferInfosStateListener,
        IBuyDailyOfferResponseCommandGroupEventListener
{
    public IntViews DailyOfferMinAmountViews = new();
    public IntViews DailyOfferMaxAmountViews = new();
    public StringViews DailyOfferItemGroupViews = new();
    public StringViews DailyOfferItemQualityViews = new();
    public StringViews DailyOfferItemTemplateIdViews = new();
    public CostsViews DailyOfferCostsViews = new();
    public IntViews PowerRatingViews = new();
    public IntViews SurvivorCardsView = new();
    public IntViews SurvivorLevel = new();
    public StringViews PictureViews = new();
    public StringViews NameViews = new();

    /// <summary>Whether the offer's amount is a number of things.</summary>
    public BoolViews IsCountedViews = new();

    public override Costs Price => DailyOfferCostsViews.Value;

    public override void InitializeListener(UIEntityId confirmation, IListenerHandle handle)
    {
        ClearViews();
        handle.ReplaceConfirmPurchaseDailyOfferInfosStateListener(confirmation, this);
    }

    public override void ClearViews()
    {
        Views.Clear(DailyOfferMinAmountViews, DailyOfferMaxAmountViews, DailyOfferItemGroupViews);
        Views.Clear(DailyOfferItemQualityViews, DailyOfferItemTemplateIdViews, DailyOfferCostsViews);
        Views.Clear(PowerRatingViews, SurvivorCardsView, SurvivorLevel, HasEnoughCurrencyViews);
        Views.Clear(PictureViews, NameViews, IsCountedViews);
    }

    public override void Purchase()
    {
        listener?.ReplaceBuyDailyOfferResponseCommandGroupEventListener(this);
        PurchaseStartedViews.Trigger();
    }

    public void ConfirmPurchaseDailyOfferInfosChanged(
        int newSlotIndex,
        TemplateId newRewardId,
        Costs newPrice,
        int? newRewardIndex
    )
    {
        // The room is taken for the same reward id and index as the content below, so both speak
        // of the same item.
        SetHasEnoughCurrency(DailyOfferCostsViews.Value = newPrice, PurchaseRoom.For(newRewardId, newRewardIndex));
        var offer = DailyOfferContent.Of(newRewardId, newRewardIndex);
        var (bag, item) = offer;
        DailyOfferItemGroupViews.Value = item.group.ToString();
        DailyOfferItemTemplateIdViews.Value = item.templateId;
        // Holds for weapons and other things; for a survivor ShowSurvivor replaces it with the
        // rarity, so that call must stay below.
        DailyOfferItemQualityViews.Value = bag.quality.ToString();
        (DailyOfferMinAmountViews.Value, DailyOfferMaxAmountViews.Value) = (bag.minAmount, bag.maxAmount);
        PictureViews.Value = RewardItems.PictureOf(item);
        NameViews.Value = RewardItems.NameOf(item);
        IsCountedViews.Value = offer.IsCounted;

        // Here the rating follows the bag's quality, cast to its number, and not a quality taken
        // from the weapon's balance values.
        if (item.group == RewardBagItemGroup.Weapon)
            PowerRatingViews.Value = PowerRatingRules.OfWeapon(
                Meta.Balance.GetWeapon(new(item.templateId)),
                (int)bag.quality
            );
        // The amount of a survivor offer is a number of cards, and the bag's lower bound is the
        // one shown.
        if (item.group == RewardBagItemGroup.Survivor)
            ShowSurvivor(new(item.templateId), bag.minAmount);
    }

    public void ConfirmPurchaseDailyOfferInfosRemoved() { }

    public void BuyDailyOfferResponseCommandAdded(
        CommandEntityId entityId,
        BuyDailyOfferResponseCommandComponent component
    )
    {
        listener?.TryRemoveBuyDailyOfferResponseCommandGroupEventListener();
        PurchaseSuccessfulViews.Trigger();
    }

    public void BuyDailyOfferResponseCommandRemoved(
        CommandEntityId entityId,
        BuyDailyOfferResponseCommandComponent component
    ) { }

    void ShowSurvivor(TemplateId template, int cards)
    {
        SurvivorCardsView.Value = cards;
        DailyOfferItemQualityViews.Value = Meta.Balance.GetSurvivor(template).meta.rarity.ToString();
        var survivor = Meta.TryGetEntityWithSurvivorTemplate(template);
        // Level 0 stands for a survivor that the player lacks or that has no level. The rating
        // below uses it as it is: a survivor at level 4 is rated at 4, a missing one at 0.
        SurvivorLevel.Value = survivor is { HasLevel: true } ? survivor.Level.Value : 0;
        PowerRatingViews.Value = PowerRatingRules.OfSurvivor(Meta.Balance, template, SurvivorLevel.Value);
    }
}

/// <summary>
/// Two ids are in play: the shop's crate, which the confirmation names, and the reward it hands
/// out. Rarity, picks and price come with the confirmation, while the picture and the room depend
/// on the reward.
/// </summary>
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
        // The crate's id is not the reward's id; the loot case view, the picture path and the room
        // below all need the latter.
        var reward = Meta.Balance.GetShopLootCrate(newTemplateId).rewardTemplateId;
        ShopLootCrateTemplateIdViews.Value = newTemplateId.value;
        LootCaseTemplateIdViews.Value = reward.value;
        LootCaseRarityViews.Value = newRarityType.ToString();
        LootCasePicksViews.Value = newPicks;
        // The look only ends the path: a look "box" would give "figure/loot/box".
        PictureViews.Value = $"figure/loot/{RewardItems.LookOf(Meta.Balance.GetReward(reward))}";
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

/// <summary>
/// The confirmation carries everything shown here, so nothing is looked up in the balance.
/// </summary>
public sealed class GoldPackageItemPurchaseView
    : ItemPurchaseBaseView,
        IConfirmPurchaseGoldPackageInfosStateListener,
        IBuyGoldPackageMessageGroupEventListener
{
    public StringViews TitleViews = new();
    public IntViews GoldAmountViews = new();
    public StringViews GoldPackageIdViews = new();
    public CostsViews CostsViews = new();
    public StringViews VisualizationIdViews = new();

    public override Costs Price => CostsViews.Value;

    public override void InitializeListener(UIEntityId confirmation, IListenerHandle handle)
    {
        ClearViews();
        handle.ReplaceConfirmPurchaseGoldPackageInfosStateListener(confirmation, this);
    }

    public override void ClearViews()
    {
        Views.Clear(TitleViews, GoldAmountViews, GoldPackageIdViews, CostsViews);
        Views.Clear(VisualizationIdViews, HasEnoughCurrencyViews);
    }

    public override void Purchase()
    {
        listener?.ReplaceBuyGoldPackageMessageGroupEventListener(this);
        PurchaseStartedViews.Trigger();
    }

    public void ConfirmPurchaseGoldPackageInfosChanged(
        TemplateId newTemplateId,
        int newAmount,
        Costs newCosts,
        string newVisualisationId,
        string newTitleId
    )
    {
        TitleViews.Value = newTitleId;
        GoldAmountViews.Value = newAmount;
        GoldPackageIdViews.Value = newTemplateId.value;
        VisualizationIdViews.Value = newVisualisationId;
        SetHasEnoughCurrency(CostsViews.Value = newCosts);
    }

    public void ConfirmPurchaseGoldPackageInfosRemoved() { }

    public void BuyGoldPackageMessageAdded(UIEntityId entityId, BuyGoldPackageMessageComponent component)
    {
        // Taking the listener off limits each Purchase to one success.
        listener?.TryRemoveBuyGoldPackageMessageGroupEventListener();
        PurchaseSuccessfulViews.Trigger();
    }

    public void BuyGoldPackageMessageRemoved(UIEntityId entityId, BuyGoldPackageMessageComponent component) { }
}

/// <summary>
/// The confirmation brings only ids, price and level. Weapon type and rating are looked up from the
/// mercenary's template through the survivor rules, and membership from the shop item.
/// </summary>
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
        // The chain is shop entity, then its shop template, then the mercenary's own template. The
        // last is the one that the survivor lookups take, so the shop template must not be used
        // for them.
        var item = Meta.GetEntityWithId(newMercenaryMetaEntityId);
        var template = Meta.Balance.GetMercenary(item.MercenaryShopItem.TemplateId).mercenary;
        MercenaryTemplateIdViews.Value = template.value;
        MercenaryLevelViews.Value = newLevel;
        MercenaryWeaponTypeViews.Value = Meta.Balance.GetSurvivor(template).meta.equippableWeaponType.ToString();
        // HasPartOfMembership guards the read after it. The result is true only if the membership
        // entity exists and is unlocked; no membership, a missing entity or a locked one each give
        // false.
        IsMembershipMercenaryViews.Value =
            item.HasPartOfMembership
            && Meta.TryGetEntityWithId(item.PartOfMembership.Value) is { IsMembershipUnlocked: true };
        MercenaryPowerRatingViews.Value = PowerRatingRules.OfSurvivor(Meta.Balance, template, newLevel);
        SetHasEnoughCurrency(MercenaryCostsViews.Value = newCosts);
    }

    /// <summary>
    /// The mercenary stays on show until ClearViews runs.
    /// </summary>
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
