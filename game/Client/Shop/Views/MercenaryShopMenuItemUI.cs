/*
 * Shows one survivor and decides what a press on him does. The listeners fill the views from
 * components of one UI entity: availability and free beds lead to ShowReason, type and level to
 * ShowPowerRating, membership and level to the sorting. DoUpdate derives canBePressedViews from
 * the reason and the membership. OnBuyMercenaryClicked then either starts the subscription
 * purchase or adds a purchase action for the survivor.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A survivor for hire. Those of a membership come first, and sell its subscription while it is locked.</summary>
public sealed class MercenaryShopMenuItemUI
    : UISortedEntityStateView<MercenaryShopMenuItemUI>,
        IMercenaryInfoStateListener,
        IMercenaryAvailableInfoStateListener,
        IMercenaryCostsInfoStateListener,
        IMercenaryLevelInfoStateListener,
        IMembershipBalanceValuesInfoStateListener,
        ISubscriptionInfoStateListener,
        ISurvivorLimitReachedContextStateListener,
        IUpdatable
{
    public StringViews mercenaryTypeViews = new();
    public IntViews levelViews = new();
    public BoolViews availableViews = new();
    public CostsViews costsViews = new();
    public BoolViews survivorSpotsAvailabeViews = new();
    public StringViews weaponTypeViews = new();
    public BoolViews isMembershipMercenaryViews = new();
    public MembershipView? membershipView;
    public SubscriptionView? subscriptionView;
    public PurchaseProductView? purchaseProductView;
    public IntViews powerRatingViews = new();

    /// <summary>Whether a press hires the survivor, or sells the membership that he belongs to.</summary>
    public BoolViews canBePressedViews = new();

    /// <summary>The text key of the reason why the survivor can't be hired.</summary>
    public StringViews reasonViews = new();
    public BoolViews hasReasonViews = new();

    /// <summary>
    /// The survivor's level, kept as the sort key.
    /// </summary>
    int order;
    bool isMembershipMercenary;

    /// <summary>
    /// A missing membershipView counts as locked, so a membership survivor sells the subscription
    /// in that case too.
    /// </summary>
    bool SellsMembership => isMembershipMercenary && membershipView is not { HasMembershipUnlocked: true };

    public void OnBuyMercenaryClicked()
    {
        // Presses are dropped while the shop menu isn't active or another purchase is under way.
        if (UI.ShopMenuEntity is not { IsUIMenuActive: true } || ItemPurchase.IsUnderWay)
            return;

        if (SellsMembership)
            subscriptionView?.StartPurchase();
        else
            NewAction().AddPurchaseItemAction(RawValue, ConfirmPurchaseItemType.Mercenary, null!);
    }

    /// <summary>
    /// False sorts before true, so the negated flag puts membership survivors first. One at level 9
    /// gives (false, 9) and comes before another survivor at level 2 with (true, 2). Within each
    /// group the lower level comes first.
    /// </summary>
    public override int CompareTo(MercenaryShopMenuItemUI other) =>
        (!isMembershipMercenary, order).CompareTo((!other.isMembershipMercenary, other.order));

    public void IsMercenaryAvailableInfoChanged(bool newValue)
    {
        availableViews.Value = newValue;
        ShowReason();
    }

    public void MercenaryCostsInfoChanged(CurrencyConfig newValue) => costsViews.Value = new(newValue);

    public void MercenaryCostsInfoRemoved() { }

    public void MercenaryInfoChanged(MetaEntityId newMercenaryMetaEntityId)
    {
        // The way to the survivor has two steps: the meta entity names the offer, and the balance
        // names the survivor behind that offer. Only the survivor's own entry knows the weapon
        // type.
        var offer = Meta.GetEntityWithId(newMercenaryMetaEntityId).MercenaryShopItem.TemplateId;
        var survivor = Meta.Balance.GetMercenary(offer).mercenary;
        mercenaryTypeViews.Value = survivor.value;
        weaponTypeViews.Value = Meta.Balance.GetSurvivor(survivor).meta.equippableWeaponType.ToString();
        // Type and level come in separate events, so both handlers call this. The one that comes
        // second has both values and sets the rating.
        ShowPowerRating();
    }

    public void MercenaryInfoRemoved() { }

    public void MercenaryLevelInfoChanged(int newValue)
    {
        levelViews.Value = order = newValue;
        // Needs the new order, so it has to follow the assignment.
        UpdateSorting();
        ShowPowerRating();
    }

    public void MercenaryLevelInfoRemoved() => order = 0;

    public void MembershipBalanceValuesInfoChanged(MetaEntityId newMetaEntityId)
    {
        isMembershipMercenaryViews.Value = isMembershipMercenary = true;
        // The flag is the first part of the sort key, so the card may have to move ahead of the
        // others.
        UpdateSorting();
        membershipView?.RawValue = newMetaEntityId;
    }

    public void MembershipBalanceValuesInfoRemoved()
    {
        isMembershipMercenaryViews.Value = isMembershipMercenary = false;
        membershipView.TryClear();
    }

    public void SubscriptionInfoChanged(IAPEntityId newIAPProductEntityId, IAPEntityId newIAPShopDataEntityId)
    {
        // Both views are needed, because the subscription is set up with the product view. If
        // either is missing, neither is filled.
        if (purchaseProductView is null || subscriptionView is null)
            return;

        purchaseProductView.RawValue = newIAPProductEntityId;
        subscriptionView.RawValue = newIAPProductEntityId;
        subscriptionView.SetUp(purchaseProductView, newIAPShopDataEntityId);
    }

    public void SubscriptionInfoRemoved()
    {
        purchaseProductView.TryClear();
        subscriptionView.TryClear();
    }

    public void IsSurvivorLimitReachedChanged(bool newValue)
    {
        survivorSpotsAvailabeViews.Value = !newValue;
        ShowReason();
    }

    /// <summary>
    /// Worked out on each update, because no callback of this class tells when the membership
    /// behind membershipView is unlocked. A survivor with a reason against hiring can still be
    /// pressed while his membership is for sale.
    /// </summary>
    public void DoUpdate() => canBePressedViews.Value = !hasReasonViews.Value || SellsMembership;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddMercenaryInfoStateListener(identifier, this);
        listener.AddMercenaryAvailableInfoStateListener(identifier, this);
        listener.AddMercenaryCostsInfoStateListener(identifier, this);
        listener.AddMercenaryLevelInfoStateListener(identifier, this);
        listener.AddMembershipBalanceValuesInfoStateListener(identifier, this);
        listener.AddSubscriptionInfoStateListener(identifier, this);
        listener.AddSurvivorLimitReachedContextStateListener(this);
        // Reads the flag at once, because a new listener hears of it only if it is set. Without
        // this call survivorSpotsAvailabeViews would not turn true while beds are free.
        IsSurvivorLimitReachedChanged(Core.IsSurvivorLimitReached);
    }

    protected override void CleanUp()
    {
        order = 0;
        // Uses the removal handlers, so that the flag and the nested views are reset in the same
        // way as when the components go.
        MembershipBalanceValuesInfoRemoved();
        SubscriptionInfoRemoved();
        Views.Clear(mercenaryTypeViews, levelViews, availableViews, costsViews, survivorSpotsAvailabeViews);
        Views.Clear(weaponTypeViews, powerRatingViews, canBePressedViews, reasonViews, hasReasonViews);
    }

    /// <summary>
    /// Waits for a type and a level above 0. Until both are there, the rating is left as it is.
    /// </summary>
    void ShowPowerRating()
    {
        if (!string.IsNullOrEmpty(mercenaryTypeViews.Value) && levelViews.Value > 0)
            powerRatingViews.Value = PowerRatingRules.OfSurvivor(
                Meta.Balance,
                new(mercenaryTypeViews.Value),
                levelViews.Value
            );
    }

    /// <summary>
    /// Being hired already outweighs the lack of a bed. An unavailable survivor gives
    /// Label_AlreadyHired even at the survivor limit, an available one at the limit gives
    /// Label_NoFreeBed, and an available one below it gives an empty reason, which turns
    /// hasReasonViews false.
    /// </summary>
    void ShowReason()
    {
        reasonViews.Value =
            !availableViews.Value ? "Label_AlreadyHired"
            : !survivorSpotsAvailabeViews.Value ? "Label_NoFreeBed"
            : "";
        hasReasonViews.Value = reasonViews.Value != "";
    }
}
