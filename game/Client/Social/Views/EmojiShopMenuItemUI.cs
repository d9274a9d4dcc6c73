/*
 * Presents one emoji of the shop, which can be sent to the clan chat or left as a reaction in a
 * village. Three listeners on the same entity supply the template id with its order, the hidden
 * flag and the unlocked flag. Both ways of using the emoji depend on the template id that arrived
 * last: the chat button is handed it on a change, and the village action reads it on the click.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An emoji, for the clan's chat or for the village that is being visited.</summary>
public sealed class EmojiShopMenuItemUI
    : MetaSortedEntityStateView<EmojiShopMenuItemUI>,
        IEmojiShopItemStateListener,
        IHiddenShopItemStateListener,
        IUnlockedStateListener
{
    public TemplateIdViews TemplateId = new();
    public BoolViews IsHidden = new();
    public BoolViews IsUnlocked = new();
    public int Order;
    public SendClanChatEmojiMessageButton sendClanChatEmojiMessageButton = new();

    public void SendClanChatEmojiMessage() => sendClanChatEmojiMessageButton.SendClanChatEmojiMessage();

    public void ReactToVillageClicked() => NewAction().AddReactToVillageAction(TemplateId.Value);

    public void EmojiShopItemChanged(TemplateId newTemplateId, int newOrder)
    {
        (TemplateId.Value, Order) = (newTemplateId, newOrder);
        // The button is created without any link to this view, so a new id has to be handed to it
        // here.
        sendClanChatEmojiMessageButton.Refresh(newTemplateId.value);
        UpdateSorting();
    }

    public void EmojiShopItemRemoved()
    {
        TemplateId.Clear();
        Order = 0;
    }

    public void IsHiddenShopItemChanged(bool newValue) => IsHidden.Value = newValue;

    public void IsUnlockedChanged(bool newValue)
    {
        IsUnlocked.Value = newValue;
        // CompareTo reads IsUnlocked, so the place among the other emojis has to be worked out
        // again once the flag has its new value.
        UpdateSorting();
    }

    public override int CompareTo(EmojiShopMenuItemUI other) => IsUnlocked.Value && !other.IsUnlocked.Value ? -1 : 1;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddEmojiShopItemStateListener(identifier, this);
        listener.AddHiddenShopItemStateListener(identifier, this);
        listener.AddUnlockedStateListener(identifier, this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}
