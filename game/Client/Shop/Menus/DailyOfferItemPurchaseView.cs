/*
 * Fills the purchase confirmation with the content and price of a daily offer, and reports when
 * the purchase starts and succeeds. InitializeListener clears the views and registers on the
 * handle it is given, and a change of the offer then refills them.
 * ConfirmPurchaseDailyOfferInfosChanged writes what all items share and calls ShowWeapon or
 * ShowSurvivor for what is special to those two. Purchase registers on the base's own listener for
 * the answer and triggers PurchaseStartedViews. The first answer removes that listener and
 * triggers PurchaseSuccessfulViews.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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
    public BoolViews isNewSurvivorViews = new();
    public BoolViews isKnownSurvivorViews = new();
    public BoolViews isWeaponViews = new();
    public StringViews weaponTypeViews = new();

    /// <summary>Whether it is a weapon of a kind that none of the player's survivors can use.</summary>
    public BoolViews isUselessWeaponViews = new();

    public override Costs Price => DailyOfferCostsViews.Value;
    public override bool IsPerson => isNewSurvivorViews.Value;

    public override void InitializeListener(UIEntityId confirmation, IListenerHandle handle)
    {
        // Clears before registering, so that nothing the new listener writes is wiped.
        ClearViews();
        handle.ReplaceConfirmPurchaseDailyOfferInfosStateListener(confirmation, this);
    }

    public override void ClearViews()
    {
        Views.Clear(DailyOfferMinAmountViews, DailyOfferMaxAmountViews, DailyOfferItemGroupViews);
        Views.Clear(DailyOfferItemQualityViews, DailyOfferItemTemplateIdViews, DailyOfferCostsViews);
        Views.Clear(PowerRatingViews, SurvivorCardsView, SurvivorLevel, HasEnoughCurrencyViews);
        Views.Clear(PictureViews, NameViews, IsCountedViews);
        Views.Clear(isNewSurvivorViews, isKnownSurvivorViews, isWeaponViews);
        Views.Clear(weaponTypeViews, isUselessWeaponViews);
    }

    public override void Purchase()
    {
        // Registered before the start is announced, so that an answer coming at once is still
        // heard.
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
        var offer = DailyOfferContent.Of(newRewardId, newRewardIndex);
        var (bag, item) = offer;
        DailyOfferItemGroupViews.Value = item.group.ToString();
        DailyOfferItemTemplateIdViews.Value = item.templateId;
        // Provisional for survivors: ShowSurvivor overwrites it with the survivor's rarity and so
        // has to run after this.
        DailyOfferItemQualityViews.Value = bag.quality.ToString();
        (DailyOfferMinAmountViews.Value, DailyOfferMaxAmountViews.Value) = (bag.minAmount, bag.maxAmount);
        PictureViews.Value = RewardItems.PictureOf(item);
        NameViews.Value = RewardItems.NameOf(item);
        IsCountedViews.Value = offer.IsCounted;
        isKnownSurvivorViews.Value = offer.IsKnownSurvivor;
        // False for anything that is not a survivor, so it is not simply the opposite of
        // isKnownSurvivorViews.
        isNewSurvivorViews.Value = item.group == RewardBagItemGroup.Survivor && !offer.IsKnownSurvivor;
        isWeaponViews.Value = item.group == RewardBagItemGroup.Weapon;

        if (item.group == RewardBagItemGroup.Weapon)
            ShowWeapon(Meta.Balance.GetWeapon(new(item.templateId)));
        if (item.group == RewardBagItemGroup.Survivor)
            ShowSurvivor(new(item.templateId), bag.minAmount);
        // Comes last, so the other views, among them the one IsPerson reads, are already filled
        // when the parent pop-up is told the price.
        SetHasEnoughCurrency(DailyOfferCostsViews.Value = newPrice, PurchaseRoom.For(newRewardId, newRewardIndex));
    }

    /// <summary>
    /// Keeps the last offer on show; ClearViews is what empties the views.
    /// </summary>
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

    void ShowWeapon(WeaponBalanceValues weapon)
    {
        // Takes the quality from the weapon's own balance values, not from the bag.
        PowerRatingViews.Value = PowerRatingRules.OfWeapon(weapon, weapon.quality);
        weaponTypeViews.Value = weapon.weaponTypeId.ToString();
        // Looks at unlocked survivors only. If one of them can equip this weapon type the result
        // is false; with no unlocked survivor at all, Any finds nothing and the weapon counts as
        // useless.
        isUselessWeaponViews.Value = !Meta.GetEntities(
                MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked)
            )
            .Any(survivor =>
                Meta.Balance.GetSurvivor(survivor.SurvivorTemplate.TemplateId).meta.equippableWeaponType
                == weapon.weaponTypeId
            );
    }

    void ShowSurvivor(TemplateId template, int cards)
    {
        SurvivorCardsView.Value = cards;
        DailyOfferItemQualityViews.Value = Meta.Balance.GetSurvivor(template).meta.rarity.ToString();
        var survivor = Meta.TryGetEntityWithSurvivorTemplate(template);
        // A survivor the player does not have, or one without a level, counts as level 0, and the
        // rating below is worked out for that level.
        SurvivorLevel.Value = survivor is { HasLevel: true } ? survivor.Level.Value : 0;
        PowerRatingViews.Value = PowerRatingRules.OfSurvivor(Meta.Balance, template, SurvivorLevel.Value);
    }
}
