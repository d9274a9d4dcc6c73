/*
 * Offers the shop items for one part of a clan banner and keeps the selection in step with the
 * draft being edited. Both the creation and the update context can name that draft, and Follow
 * listens to its public info either way. When the banner changes, GetPart picks this view's part,
 * the matching shop item is looked up, and it becomes the selected one.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Steps through the choices for one part of a banner.</summary>
public sealed class SelectableClanBannerView
    : MetaSelectableEntityGroupView,
        IClanBannerShopItemEventListener,
        IClanCreationInfoUIContextStateListener,
        IClanUpdateInfoUIContextStateListener,
        IPublicClanInfoStateListener
{
    /// <summary>
    /// Picks both the items that Filter lets through and the part of the banner that is followed,
    /// so the two can't drift apart.
    /// </summary>
    public ClanBannerType clanBannerType;

    protected override Func<MetaEntityId, object> OrderByKeySelector =>
        static id => Meta.GetEntityWithId(id).ClanBannerShopItem.Order;

    /// <summary>
    /// For type Icon this returns banner.icon, and for None an empty id. A type added to the enum
    /// throws until it gets an arm here.
    /// </summary>
    public static TemplateId GetPart(ClanBanner banner, ClanBannerType type) =>
        type switch
        {
            ClanBannerType.None => TemplateId.Empty,
            ClanBannerType.Pattern1 => banner.pattern1,
            ClanBannerType.Pattern2 => banner.pattern2,
            ClanBannerType.BackgroundColor => banner.backgroundColor,
            ClanBannerType.Pattern1Color => banner.pattern1Color,
            ClanBannerType.Pattern2Color => banner.pattern2Color,
            ClanBannerType.IconColor => banner.iconColor,
            ClanBannerType.Icon => banner.icon,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

    public void ClanBannerShopItemAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    public void ClanCreationInfoUIChanged(MetaEntityId newClanInfoEntityId) => Follow(newClanInfoEntityId);

    public void ClanCreationInfoUIRemoved() => listener?.TryRemovePublicClanInfoStateListener();

    public void ClanUpdateInfoUIChanged(MetaEntityId newClanInfoEntityId) => Follow(newClanInfoEntityId);

    public void ClanUpdateInfoUIRemoved() => listener?.TryRemovePublicClanInfoStateListener();

    public void PublicClanInfoChanged(
        string newName,
        int newMemberCount,
        float newTrophies,
        int newMaxMemberCount,
        bool newActive,
        ClanBanner newBanner,
        int newFinishedProjectCount,
        int newMaxClanProjectCount
    )
    {
        // The lookup needs the template id and the type together. Nothing happens if no item
        // matches or if it is selected already, so a change of name or of another part doesn't
        // rebuild this group.
        if (
            Meta.TryGetEntityWithClanBannerShopItem(GetPart(newBanner, clanBannerType), clanBannerType) is not { } item
            || item.id == SelectedViews.Value
        )
            return;

        SetValue(item.id);
        // Passing all ids of the group updates it as a whole, after SetValue so that it sees the
        // new selection.
        ComponentAddedOrRemoved(GetEntityIds());
    }

    public void PublicClanInfoRemoved() { }

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.ReplaceClanBannerShopItemEventListener(this);
        listener.ReplaceClanCreationInfoUIContextStateListener(this);
        listener.ReplaceClanUpdateInfoUIContextStateListener(this);
    }

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.ClanBannerShopItem;

    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasClanBannerShopItem: true } item
        && item.ClanBannerShopItem.BannerType == clanBannerType;

    /// <summary>
    /// There is one public info listener for both forms, so following a new draft lets go of the
    /// previous one.
    /// </summary>
    void Follow(MetaEntityId draftId) => listener?.ReplacePublicClanInfoStateListener(draftId, this);
}
