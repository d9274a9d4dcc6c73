/*
 * Fills the shop's promotions page with one card for each entity that has an active promotion
 * index, in the order of that index. Scrolling, section buttons and the remembered position come
 * from the base classes. When an indexed entry comes or goes the whole list is made anew, while
 * the start or end of a limited challenge only recounts it and renews the listener. A second,
 * separate view shows whether the server is shared and what a first raid costs in shield time.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PromotionShopUIBehaviour : ChallengeShopBehaviour, IActivePromotionShopItemIndexEventListener
{
    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.Promotions;

    public void ActivePromotionShopItemIndexAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    protected override void ChallengeChanged()
    {
        UpdateCountAndComponents();
        listener?.ReplaceActivePromotionShopItemIndexEventListener(this);
    }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ActivePromotionShopItemIndex;

    protected override UIEntity? EntryAt(int index) => UI.TryGetEntityWithActivePromotionShopItemIndex(index);

    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(PromotionShopItemUI);

    /// <summary>
    /// The base call must stay, as it registers the listeners for challenges, scroll requests and
    /// the saved position.
    /// </summary>
    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.ReplaceActivePromotionShopItemIndexEventListener(this);
    }
}

/// <summary>Whether the game server has other players, who could raid this village.</summary>
public sealed class SharedServerView : UIListenerBaseBehaviour
{
    public BoolViews isShared = new();

    /// <summary>What the first raid of the player's own takes off his shield. Further ones take more.</summary>
    public IntViews shieldSecondsLostByRaid = new();

    public override void CleanUp() => Views.ClearAllOf(this);

    /// <summary>
    /// Both values are read once, here, and the balance must hold at least one shield deduction.
    /// </summary>
    protected override void Initialize(IListenerHandle listener) =>
        (isShared.Value, shieldSecondsLostByRaid.Value) = (
            !NakamaInstance.Instance.IsLocal,
            Meta.Balance.GetRaid().shieldDeductions[0]
        );
}
