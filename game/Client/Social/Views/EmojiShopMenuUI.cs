/*
 * Fills a menu with one EmojiShopMenuItemUI per emoji. An entity has to pass the matcher, which
 * leaves out hidden items, and then the filter, which holds back locked ones unless IncludeLocked
 * is set.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The emojis that a player can send, and on demand those that he could earn.</summary>
public sealed class EmojiShopMenuUI : MetaEntityGroupStateView<EmojiShopMenuItemUI>, IEmojiShopItemEventListener
{
    public Transform? emojiShopMenuItemParent;
    public bool IncludeLocked;

    protected override Transform UseAsParent => emojiShopMenuItemParent ?? base.UseAsParent;

    public void EmojiShopItemAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() =>
        MetaMatcher.AllOf(MetaMatcher.EmojiShopItem).NoneOf(MetaMatcher.HiddenShopItem);

    /// <summary>
    /// With IncludeLocked set, the entity is not even looked up. Otherwise it must exist, since a
    /// null here would throw.
    /// </summary>
    protected override bool Filter(MetaEntityId entity) => IncludeLocked || GetEntity(entity)!.IsUnlocked;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddEmojiShopItemEventListener(this);
}
