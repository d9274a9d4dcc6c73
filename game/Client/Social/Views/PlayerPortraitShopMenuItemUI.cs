/*
 * Presents one portrait of the shop with its rarity, its hint and whether the player owns or wears
 * it. Two sources feed it: the shop item's entity names the template, and the loaded player's
 * portrait state tells what he has unlocked. Callbacks from both end in UpdateShopItem, which
 * refreshes the views and then the sorting. The field templateId joins them, since the portrait
 * callbacks bring no template of their own.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PlayerPortraitShopMenuItemUI
    : MetaSortedEntityStateView<PlayerPortraitShopMenuItemUI>,
        IPortraitStateListener,
        IPortraitShopItemStateListener,
        IHiddenShopItemStateListener
{
    public StringViews playerPortraitTemplateIdViews = new();
    public BoolViews isHiddenViews = new();
    public BoolViews isCurrentActivePlayerPortraitViews = new();
    public BoolViews isUnlockedViews = new();
    public IntViews rarityViews = new();

    /// <summary>Tells how to unlock the portrait.</summary>
    public StringViews hintViews = new();

    /// <summary>
    /// Last template given to UpdateShopItem; a click and the portrait callbacks reuse it.
    /// </summary>
    TemplateId templateId;

    public void OnSetPortraitClick() => NewAction().AddSetPlayerPortraitAction(templateId);

    /// <summary>
    /// The new value is not read here, because UpdateShopItem takes the portrait state from
    /// Meta.LoadedPlayerEntity.
    /// </summary>
    public void PortraitChanged(PortraitConfig newValue) => UpdateShopItem(templateId);

    public void PortraitRemoved() => UpdateShopItem(templateId);

    public void PortraitShopItemChanged(TemplateId newTemplateId, int newOrder) => UpdateShopItem(newTemplateId);

    public void PortraitShopItemRemoved() => ShopItemRemoved();

    public void IsHiddenShopItemChanged(bool newValue) => isHiddenViews.Value = newValue;

    public void UpdateShopItem(TemplateId shown)
    {
        (templateId, playerPortraitTemplateIdViews.Value) = (shown, shown.value);
        // A template without balance data leaves the rarity and hint as they were.
        if (Meta.Balance.TryGetDocument<PlayerPortraitBalanceData>(shown) is { balanceValues: { } values })
            (rarityViews.Value, hintViews.Value) = ((int)values.rarity, values.hint);
        if (Meta.LoadedPlayerEntity is { HasPortrait: true, Portrait.Value: var owned })
        {
            isCurrentActivePlayerPortraitViews.Value = owned.selected == shown;
            isUnlockedViews.Value = owned.unlocked.Contains(shown);
        }
        // Must come last, because CompareTo reads isUnlockedViews, which is set just above.
        UpdateSorting();
    }

    public void ShopItemRemoved() => CleanUp();

    public override int CompareTo(PlayerPortraitShopMenuItemUI other) =>
        isUnlockedViews.Value && !other.isUnlockedViews.Value ? -1 : 1;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        // The portrait state hangs on the player's entity, not on the shop item's, so this
        // subscription needs a loaded player and his id.
        if (Meta.LoadedPlayerEntity is { } player)
            listener.AddPortraitStateListener(player.id, this);
        listener.AddPortraitShopItemStateListener(identifier, this);
        listener.AddHiddenShopItemStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        Views.ClearAllOf(this);
        // A plain field and no view, so it is reset on its own.
        templateId = TemplateId.Empty;
    }
}
