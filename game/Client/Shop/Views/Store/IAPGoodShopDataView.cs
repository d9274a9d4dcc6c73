/*
 * Shows one store good on its card and starts its purchase. Listeners on the good's entity fill
 * the views, and its product id decides whether it is a subscription, goldpass or ad-free mode,
 * for which a panel is spawned. Purchase goes through that panel if there is one, else straight
 * through PurchaseProductView. Several views are also the state the code reads back: the kind and
 * bought flags feed ShowIsOwned, whose result blocks Purchase. Since views are reused, CleanUp
 * must undo whatever the listeners have set.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.IAP;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A good of the store. One that is more than gold or gems may get a panel of its own, which then buys it.</summary>
public sealed class IAPGoodShopDataView
    : IAPEntityStateView,
        IIAPGoodShopDataStateListener,
        IIAPGoodGemRewardStateListener,
        IIAPGoodGoldRewardStateListener,
        IIAPGoodProductIdStateListener,
        IIAPGoodRewardStateListener,
        IIAPGoodBestOfferStateListener,
        IIAPGoodPlayerLevelRequirementRewardStateListener,
        IActiveLimitedChallengePlayerConfigAnyStateListener,
        IAdFreeModeUnlockedAnyStateListener,
        IMembershipUnlockedStateListener,
        IRewardResponseCommandGroupEventListener
{
    public StringViews IAPGoodIdViews = new();
    public StringViews TitleViews = new();
    public StringViews VisualitationIdViews = new();
    public IntViews GemRewardViews = new();
    public IntViews GoldRewardViews = new();
    public StringViews RewardIdViews = new();
    public BoolViews IsSubscriptionViews = new();
    public BoolViews IsGoldpassViews = new();
    public BoolViews IsAdFreeModeViews = new();
    public BoolViews IsBestOfferViews = new();
    /// <summary>
    /// Also read when a purchase starts: a value here means a reward response is to be awaited.
    /// </summary>
    public StringViews PlayerLevelRequirementRewardViews = new();
    public TriggerViews RewardResponseReceivedViews = new();
    public BoolViews HasGoldpassAlreadyBoughtViews = new();
    public BoolViews HasAdFreeModeAlreadyBoughtViews = new();

    /// <summary>Whether the good is one that lasts, and the player has it.</summary>
    public BoolViews isOwnedViews = new();

    /// <summary>The card on which this view lies.</summary>
    public GoodShopItemUI? CurrencyShopItemUI;
    /// <summary>
    /// The three panels stay null until their spawner reports them ready, and are null again once
    /// the product is gone.
    /// </summary>
    public SubscriptionView? SubscriptionView;
    public GoldpassView? GoldpassView;
    public AdFreeModeView? adFreeModeView;
    public SpawnableMouldIAPEntityIdView? SubscriptionCreateView;
    public SpawnableMouldIAPEntityIdView? GoldpassCreateView;
    public SpawnableMouldIAPEntityIdView? AdFreeModeCreateView;
    public MembershipView? MembershipView;
    public PurchaseProductView? PurchaseProductView;

    /// <summary>
    /// Kept beside the views because membership has no view of its own here. It counts only for the
    /// membership this good rewards.
    /// </summary>
    bool isMember;

    public void Purchase()
    {
        if (isOwnedViews.Value)
            return;

        // One panel at most is taken, in the order goldpass, ad-free mode, subscription. A plain
        // good gives null, and so does a kind whose panel hasn't been spawned yet; both then buy
        // directly.
        ProductPanel? panel =
            IsGoldpassViews.Value ? GoldpassView
            : IsAdFreeModeViews.Value ? adFreeModeView
            : IsSubscriptionViews.Value ? SubscriptionView
            : null;
        if (panel is not null)
            panel.StartPurchase();
        else if (!Found(PurchaseProductView).IsPurchasing)
            PurchaseProductView!.StartPurchase(OnStartIAPProductPurchase);
    }

    public void SpawnCollectable()
    {
        // The amounts come from the reward views, so this must run before CleanUp empties them.
        // Without a card nothing flies.
        CurrencyShopItemUI?.Fly(RewardObjectType.Gems, GemRewardViews.Value);
        CurrencyShopItemUI?.Fly(RewardObjectType.Gold, GoldRewardViews.Value);
    }

    public void IAPGoodShopDataChanged(
        TemplateId newTemplateId,
        string newVirtualGoodId,
        string newTitleId,
        string newVisualizationId
    )
    {
        IAPGoodIdViews.Value = newTemplateId.value;
        TitleViews.Value = newTitleId;
        VisualitationIdViews.Value = newVisualizationId;
    }

    /// <summary>
    /// The texts stay until CleanUp clears them.
    /// </summary>
    public void IAPGoodShopDataRemoved() { }

    public void IAPGoodGemRewardChanged(int newValue) => GemRewardViews.Value = newValue;

    public void IAPGoodGemRewardRemoved() { }

    public void IAPGoodGoldRewardChanged(int newValue) => GoldRewardViews.Value = newValue;

    public void IAPGoodGoldRewardRemoved() { }

    public void IsIAPGoodBestOfferChanged(bool newValue) => IsBestOfferViews.Value = newValue;

    public void IAPGoodPlayerLevelRequirementRewardChanged(TemplateId newValue) =>
        PlayerLevelRequirementRewardViews.Value = newValue.value;

    public void IAPGoodPlayerLevelRequirementRewardRemoved() => PlayerLevelRequirementRewardViews.Clear();

    public void ActiveLimitedChallengePlayerConfigChanged(
        MetaEntityId entityId,
        int newScore,
        bool newHasGoldpassBought
    )
    {
        HasGoldpassAlreadyBoughtViews.Value = newHasGoldpassBought;
        // Bought flags, membership and product arrive through separate listeners in no fixed
        // order, so each of them works out the ownership again.
        ShowIsOwned();
    }

    public void ActiveLimitedChallengePlayerConfigRemoved(MetaEntityId entityId)
    {
        HasGoldpassAlreadyBoughtViews.Clear();
        ShowIsOwned();
    }

    public void IsAdFreeModeUnlockedChanged(MetaEntityId entityId, bool newValue)
    {
        HasAdFreeModeAlreadyBoughtViews.Value = newValue;
        ShowIsOwned();
    }

    public void IsMembershipUnlockedChanged(bool newValue)
    {
        isMember = newValue;
        ShowIsOwned();
    }

    public void IAPGoodRewardChanged(TemplateId newValue)
    {
        RewardIdViews.Value = newValue.value;
        // The reward's template id doubles as the key of a membership. If none has it, the good is
        // no membership and the id is simply shown.
        if (Meta.TryGetEntityWithMembership(newValue) is not { } membership)
            return;
        MembershipView?.Setup(membership.id);
        // The listener can't be added in InitializeListener with the others, as the membership's
        // id is first known here.
        listener?.ReplaceMembershipUnlockedStateListener(membership.id, this);
    }

    public void IAPGoodRewardRemoved() => MembershipView.TryClear();

    public void IAPGoodProductIdChanged(string newValue)
    {
        // An id without a product entity leaves the card as it was: no buyer, no kind and no
        // panel.
        if (DioramaContexts.SharedInstance.IAP.TryGetEntityWithIAPProduct(newValue) is not { } product)
            return;

        var buyer = Found(PurchaseProductView);
        // The buyer gets its product before any panel is spawned, since the panels are handed this
        // same buyer.
        buyer.Setup(product.id);
        if (product.IsSubscription)
            Spawn(IsSubscriptionViews, SubscriptionCreateView, panel => SubscriptionView = (SubscriptionView)panel);
        if (product.IsIAPGoodGoldpass)
            Spawn(IsGoldpassViews, GoldpassCreateView, panel => GoldpassView = (GoldpassView)panel);
        if (product.IsIAPGoodAdFreeMode)
            Spawn(IsAdFreeModeViews, AdFreeModeCreateView, panel => adFreeModeView = (AdFreeModeView)panel);
        // The kind flags were just set and the bought flags may have come earlier, so ownership
        // can change here.
        ShowIsOwned();

        void Spawn(
            BoolViews isOfKind,
            SpawnableMouldIAPEntityIdView? spawner,
            Func<IAPEntityStateView, ProductPanel> keep
        )
        {
            // The flag is raised even when no spawner is assigned, so ownership still works for a
            // card without a panel.
            isOfKind.Value = true;
            // Set before Setup, so a panel that is ready at once still finds its callback. The
            // keep function stores the panel in its field and returns it, so SetUp runs on the
            // very panel that was kept.
            spawner?.OnReady = panel => keep(panel).SetUp(buyer, RawValue);
            spawner?.Setup(product.id);
        }
    }

    public void IAPGoodProductIdRemoved()
    {
        // Clearing the spawners gives the panels back; the kind flags follow, so Purchase no
        // longer looks for a panel.
        ClearViews(PurchaseProductView, SubscriptionCreateView, GoldpassCreateView, AdFreeModeCreateView);
        Views.Clear(IsSubscriptionViews, IsGoldpassViews, IsAdFreeModeViews);

        // The panels are back in their pools, where another card may take them.
        (SubscriptionView, GoldpassView, adFreeModeView) = (null, null, null);
    }

    public void RewardResponseCommandAdded(CommandEntityId entityId, RewardResponseCommandComponent component)
    {
        RewardResponseReceivedViews.Trigger();
        // One purchase waits for one response, so the listener takes itself off after the first
        // and later rewards don't fire the trigger.
        listener?.TryRemoveRewardResponseCommandGroupEventListener();
    }

    public void RewardResponseCommandRemoved(CommandEntityId entityId, RewardResponseCommandComponent component) { }

    protected override void InitializeListener(IAPEntityId identifier, IListenerHandle listener)
    {
        listener.AddIAPGoodShopDataStateListener(identifier, this);
        listener.AddIAPGoodGemRewardStateListener(identifier, this);
        listener.AddIAPGoodGoldRewardStateListener(identifier, this);
        listener.AddIAPGoodProductIdStateListener(identifier, this);
        listener.AddIAPGoodRewardStateListener(identifier, this);
        listener.AddIAPGoodBestOfferStateListener(identifier, this);
        listener.AddIAPGoodPlayerLevelRequirementRewardStateListener(identifier, this);
        listener.AddActiveLimitedChallengePlayerConfigAnyStateListener(this);
        listener.AddAdFreeModeUnlockedAnyStateListener(this);
    }

    protected override void CleanUp()
    {
        Views.Clear(IAPGoodIdViews, TitleViews, VisualitationIdViews, GemRewardViews, GoldRewardViews, RewardIdViews);
        Views.Clear(IsBestOfferViews, PlayerLevelRequirementRewardViews);
        Views.Clear(HasGoldpassAlreadyBoughtViews, HasAdFreeModeAlreadyBoughtViews, isOwnedViews);
        // A plain field that Views.Clear can't reach. Left true, it would make the next good shown
        // here look owned.
        isMember = false;
        // The removal handlers are called by hand, so the product's and reward's views are cleared
        // in one place whether the component or the whole card goes.
        IAPGoodProductIdRemoved();
        IAPGoodRewardRemoved();
    }

    /// <summary>
    /// A bought goldpass marks only a goldpass card: on a pack of gems IsGoldpassViews is false, so
    /// the flag has no effect. Membership needs no kind check, because it is heard only for this
    /// good's own reward.
    /// </summary>
    void ShowIsOwned() =>
        isOwnedViews.Value =
            isMember
            || (IsGoldpassViews.Value && HasGoldpassAlreadyBoughtViews.Value)
            || (IsAdFreeModeViews.Value && HasAdFreeModeAlreadyBoughtViews.Value);

    void OnStartIAPProductPurchase(IAPEntityId purchaseEntityId, string productId)
    {
        // Checked before the action is created, so an empty product id never reaches the store as
        // a purchase.
        if (string.IsNullOrEmpty(productId))
            throw new InvalidlyAttemptedPurchaseException(productId, this);

        NewAction().AddStartInAppPurchaseAction(purchaseEntityId, productId);
        // Only goods with a player level reward wait for a response. Replace keeps a repeated
        // purchase from depending on an earlier response having arrived.
        if (!string.IsNullOrEmpty(PlayerLevelRequirementRewardViews.Value))
            listener?.ReplaceRewardResponseCommandGroupEventListener(this);
    }
}
