/*
 * Shows one daily offer and asks for its purchase. DailyOfferChanged resolves the reward id and
 * index into a bag and an item, then publishes amounts, quality, picture, name and price, with
 * extra values for survivors, weapons and emojis. The end of the day arrives separately and is
 * only stored; OnUpdate turns it into remaining seconds. Purchase doesn't mark the card as sold:
 * that comes back through IsDailyOfferRedeemedChanged.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One offer of the day: cards of a survivor, or a bag of something else.</summary>
public sealed class DailyOfferItemUIBehaviour
    : UIEntityStateView,
        IDailyOfferStateListener,
        IDailyOfferDayStateListener,
        IDailyOfferRedeemedStateListener,
        IDailyOfferUnavailableStateListener
{
    /// <summary>
    /// Template ids that begin with this text stand for content made of further bags, which
    /// IsEmojiShopItemUnlocked has to open.
    /// </summary>
    const string EmojiContentBags = "json/rewardBagEmojiContent";

    public IntViews MinAmountViews = new();
    public IntViews MaxAmountViews = new();
    public StringViews ItemGroupViews = new();
    public StringViews ItemQualityViews = new();
    public IntViews ItemTypeViews = new();
    public StringViews ItemTemplateIdViews = new();
    public BoolViews RedeemedViews = new();
    public BoolViews UnavailableViews = new();
    public IntViews RemainingSecondsViews = new();
    public CostsViews CostsViews = new();
    public TemplateIdViews WeaponTemplateIdViews = new();
    public MetaEntityIdViews survivor = new();
    public IntViews survivorCardsViews = new();
    public BoolViews emojiUnlocked = new();
    public StringViews PictureViews = new();
    public StringViews NameViews = new();

    /// <summary>Whether the offer's amount is a number of things.</summary>
    public BoolViews IsCountedViews = new();
    public BoolViews isNewSurvivorViews = new();
    public BoolViews isKnownSurvivorViews = new();
    public BoolViews isWeaponViews = new();

    /// <summary>
    /// End of the offer's day in UTC seconds. int.MaxValue means that no day has been received yet,
    /// so the countdown doesn't start out as expired.
    /// </summary>
    int utcSecondsEnd = int.MaxValue;

    /// <summary>The offer's place in the sale, counted from 1.</summary>
    [SceneIgnore]
    public int SlotNumber =>
        UI.TryGetEntityWithId(RawValue) is { HasDailyOfferSlot: true } offer ? offer.DailyOfferSlot.SlotNumber : 0;

    static IBalanceValuesProvider Balance => Singletons.BalanceValuesProvider;

    /// <summary>Asks for the offer, unless it was bought already: each is sold once a day.</summary>
    public void Purchase()
    {
        // Passes null where PurchasableShopItemUI passes itself, so this card gets no OnSuccess or
        // OnFailure call.
        if (!RedeemedViews.Value && !ItemPurchase.IsUnderWay)
            NewAction().AddPurchaseItemAction(RawValue, ConfirmPurchaseItemType.DailyOffer, null!);
    }

    public void DailyOfferChanged(TemplateId newRewardId, Costs newPrice, int? newRewardIndex)
    {
        // The survivor and weapon ids are set only for their own group below. Without this reset,
        // a card going from a survivor to a weapon would keep the old survivor.
        Views.Clear(WeaponTemplateIdViews, survivor, survivorCardsViews, emojiUnlocked);
        var offer = DailyOfferContent.Of(newRewardId, newRewardIndex);
        var (bag, item) = offer;
        if (item.group == RewardBagItemGroup.Survivor)
            survivor.Value = Meta.GetEntityWithSurvivorTemplate(new(item.templateId)).id;
        if (item.group == RewardBagItemGroup.Weapon)
            WeaponTemplateIdViews.Value = new(item.templateId);
        // A survivor bag with a minimum of 20 gives 20 cards; any other group gives 0.
        survivorCardsViews.Value = item.group == RewardBagItemGroup.Survivor ? bag.minAmount : 0;
        emojiUnlocked.Value = item.group == RewardBagItemGroup.Emoji && IsEmojiShopItemUnlocked(bag);
        ItemGroupViews.Value = item.group.ToString();
        ItemTemplateIdViews.Value = item.templateId;
        ItemTypeViews.Value = item.type;
        (MinAmountViews.Value, MaxAmountViews.Value) = (bag.minAmount, bag.maxAmount);
        // A survivor's quality is its own rarity from the balance values; for the other groups the
        // quality of the bag counts.
        ItemQualityViews.Value =
            item.group == RewardBagItemGroup.Survivor
                ? Balance.GetSurvivor(new(item.templateId)).meta.rarity.ToString()
                : bag.quality.ToString();
        PictureViews.Value = RewardItems.PictureOf(item);
        NameViews.Value = RewardItems.NameOf(item);
        IsCountedViews.Value = offer.IsCounted;
        isKnownSurvivorViews.Value = offer.IsKnownSurvivor;
        // The group is tested as well, because a weapon or an emoji that isn't a known survivor
        // must not pass for a new one.
        isNewSurvivorViews.Value = item.group == RewardBagItemGroup.Survivor && !offer.IsKnownSurvivor;
        isWeaponViews.Value = item.group == RewardBagItemGroup.Weapon;
        CostsViews.Value = newPrice;
    }

    /// <summary>
    /// Leaves the amounts, the quality and the survivor and weapon ids alone; CleanUp clears those
    /// itself.
    /// </summary>
    public void DailyOfferRemoved() =>
        Views.Clear(
            ItemGroupViews,
            ItemTemplateIdViews,
            ItemTypeViews,
            CostsViews,
            PictureViews,
            NameViews,
            IsCountedViews,
            isNewSurvivorViews,
            isKnownSurvivorViews,
            isWeaponViews
        );

    public void DailyOfferDayChanged(int newDayIndex, int newUtcSecondsStart, int newUtcSecondsEnd) =>
        utcSecondsEnd = newUtcSecondsEnd;

    /// <summary>
    /// An end of 0 lies far in the past, so an offer that loses its day counts as over, unlike the
    /// int.MaxValue of a card still waiting for one.
    /// </summary>
    public void DailyOfferDayRemoved() => utcSecondsEnd = 0;

    public void IsDailyOfferRedeemedChanged(bool newValue) => RedeemedViews.Value = newValue;

    public void IsDailyOfferUnavailableChanged(bool newValue) => UnavailableViews.Value = newValue;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddDailyOfferStateListener(identifier, this);
        listener.AddDailyOfferDayStateListener(identifier, this);
        listener.AddDailyOfferRedeemedStateListener(identifier, this);
        listener.AddDailyOfferUnavailableStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        DailyOfferRemoved();
        Views.Clear(MinAmountViews, MaxAmountViews, ItemQualityViews, RedeemedViews, UnavailableViews);
        Views.Clear(RemainingSecondsViews, WeaponTemplateIdViews, survivor, survivorCardsViews, emojiUnlocked);
        // Back to the unknown end, so that a reused card doesn't count down to the previous
        // offer's day.
        utcSecondsEnd = int.MaxValue;
    }

    protected override void OnUpdate()
    {
        // Skipped while the card has no entry, which keeps the cleared countdown from being filled
        // again.
        if (!RawValue.IsEmpty())
            RemainingSecondsViews.Value = Countdown.SecondsUntil(utcSecondsEnd);
    }

    /// <summary>
    /// Content made of bags is unlocked only if each inner bag is, checked by recursion down to
    /// bags without the prefix. Of two inner emojis with one locked, the result is false; an empty
    /// list gives true. At the bottom, an emoji with no shop item counts as locked.
    /// </summary>
    static bool IsEmojiShopItemUnlocked(RewardBagBalanceValues bag) =>
        bag.itemId.templateId.StartsWith(EmojiContentBags, StringComparison.Ordinal)
            ? Balance
                .GetEmojiRewardBagContent(new(bag.itemId.templateId))
                .lootBags.All(inner => IsEmojiShopItemUnlocked(Balance.GetRewardBag(inner.id)))
            : Meta.TryGetEntityWithEmojiShopItem(new(bag.itemId.templateId)) is { IsUnlocked: true };
}
