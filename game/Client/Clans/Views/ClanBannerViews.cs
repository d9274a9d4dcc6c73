/*
 * Lets the player edit a clan banner part by part and keeps the selectors in step with the clan
 * info entity being edited. When a creation or update context changes, ClanBannerUIBehaviour
 * remembers the entity's id, and each SelectableClanBannerView begins to listen to that entity's
 * public clan info. UpdateClanBanner reads the chosen shop item of the seven selectors and writes
 * a new banner into the entity. A banner change reported by the entity goes the other way, through
 * PublicClanInfoChanged, and moves the selection. ClanBannerStateView holds the template id of a
 * single shop item.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Puts a banner together from seven choices, for the clan whose form is open.</summary>
public sealed class ClanBannerUIBehaviour
    : UIListenerBaseBehaviour,
        IClanCreationInfoUIContextStateListener,
        IClanUpdateInfoUIContextStateListener
{
    public SelectableClanBannerView? pattern1Selector;
    public SelectableClanBannerView? pattern2Selector;
    public SelectableClanBannerView? iconSelector;
    public SelectableClanBannerView? backgroundColorSelector;
    public SelectableClanBannerView? iconColorSelector;
    public SelectableClanBannerView? pattern1ColorSelector;
    public SelectableClanBannerView? pattern2ColorSelector;

    /// <summary>
    /// Shared by the creation and update contexts: the last one to change sets it, and the removal
    /// of either resets it to Empty.
    /// </summary>
    MetaEntityId publicClanInfoEntityId;

    public MetaEntity? PublicClanInfoEntity => Meta.TryGetEntityWithId(publicClanInfoEntityId);

    /// <summary>
    /// An id without an entity, or an entity without the shop item component, gives
    /// TemplateId.Empty instead of an exception.
    /// </summary>
    public static TemplateId GetBannerTemplateId(MetaEntityId id) =>
        Meta.TryGetEntityWithId(id) is { HasClanBannerShopItem: true } item
            ? item.ClanBannerShopItem.TemplateId
            : TemplateId.Empty;

    public ClanBanner CreateClanBannerConfig() =>
        new()
        {
            pattern1 = ChoiceOf(pattern1Selector),
            pattern2 = ChoiceOf(pattern2Selector),
            backgroundColor = ChoiceOf(backgroundColorSelector),
            pattern1Color = ChoiceOf(pattern1ColorSelector),
            pattern2Color = ChoiceOf(pattern2ColorSelector),
            iconColor = ChoiceOf(iconColorSelector),
            icon = ChoiceOf(iconSelector),
        };

    public void UpdateClanBanner()
    {
        // Without an entity that has public clan info there is nothing to write to, and the choice
        // stays in the selectors.
        if (PublicClanInfoEntity is not { HasPublicClanInfo: true, PublicClanInfo: var info } clan)
            return;

        // The component is replaced as a whole, so the other values are handed back as they were
        // read. A value left out here would be lost with each change of banner.
        clan.ReplacePublicClanInfo(
            info.name,
            info.memberCount,
            info.trophies,
            info.maxMemberCount,
            info.active,
            CreateClanBannerConfig(),
            info.finishedProjectCount,
            info.maxClanProjectCount
        );
    }

    public void ClanCreationInfoUIChanged(MetaEntityId newClanInfoEntityId) =>
        publicClanInfoEntityId = newClanInfoEntityId;

    public void ClanCreationInfoUIRemoved() => publicClanInfoEntityId = MetaEntityId.Empty;

    public void ClanUpdateInfoUIChanged(MetaEntityId newClanInfoEntityId) =>
        publicClanInfoEntityId = newClanInfoEntityId;

    public void ClanUpdateInfoUIRemoved() => publicClanInfoEntityId = MetaEntityId.Empty;

    protected override void Initialize(IListenerHandle listener)
    {
        listener.ReplaceClanCreationInfoUIContextStateListener(this);
        listener.ReplaceClanUpdateInfoUIContextStateListener(this);
    }

    /// <summary>
    /// A layout may leave a selector unassigned. That part is then written as TemplateId.Empty,
    /// whatever the entity held for it before.
    /// </summary>
    static TemplateId ChoiceOf(SelectableClanBannerView? selector) =>
        selector is null ? TemplateId.Empty : GetBannerTemplateId(selector.SelectedValue);
}

/// <summary>Steps through the choices for one part of a banner.</summary>
public sealed class SelectableClanBannerView
    : MetaSelectableEntityGroupView,
        IClanBannerShopItemEventListener,
        IClanCreationInfoUIContextStateListener,
        IClanUpdateInfoUIContextStateListener,
        IPublicClanInfoStateListener
{
    /// <summary>
    /// Ties the selector to one part of the banner: Filter admits shop items of this type, and
    /// GetPart reads the same part from a reported banner.
    /// </summary>
    public ClanBannerType clanBannerType;

    /// <summary>
    /// Reads the component without a check, so it must be given ids of entities that have one,
    /// which is what Filter demands.
    /// </summary>
    protected override Func<MetaEntityId, object> OrderByKeySelector =>
        static id => Meta.GetEntityWithId(id).ClanBannerShopItem.Order;

    /// <summary>
    /// Type and field must agree with CreateClanBannerConfig, or a written choice would come back
    /// as another part. None gives Empty, and a value without an arm throws, so a new part needs an
    /// arm here too.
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
        // The item is looked up by template id and type together. Nothing happens if there is no
        // such item, or if it is already selected, as when the reported banner was built from this
        // very selection.
        if (
            Meta.TryGetEntityWithClanBannerShopItem(GetPart(newBanner, clanBannerType), clanBannerType) is not { } item
            || item.id == SelectedViews.Value
        )
            return;

        // The selection is set first, so whatever the next call refreshes already finds the new
        // value.
        SetValue(item.id);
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

    /// <summary>
    /// The matcher accepts shop items for every part, and this narrows them to one. A selector for
    /// Icon, for example, rejects an item whose type is Pattern1.
    /// </summary>
    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasClanBannerShopItem: true } item
        && item.ClanBannerShopItem.BannerType == clanBannerType;

    void Follow(MetaEntityId draftId) => listener?.ReplacePublicClanInfoStateListener(draftId, this);
}

/// <summary>One choice for a part of a banner.</summary>
public sealed class ClanBannerStateView : MetaEntityStateView, IClanBannerShopItemStateListener
{
    public TemplateIdViews bannerTemplateId = new();

    public event Action<TemplateId>? ValueChanged;

    public void ClanBannerShopItemChanged(TemplateId newTemplateId, int newOrder, ClanBannerType newBannerType)
    {
        // Stored before the event is raised, so a handler that reads bannerTemplateId sees the
        // same id as it is passed.
        bannerTemplateId.Value = newTemplateId;
        ValueChanged?.Invoke(newTemplateId);
    }

    /// <summary>
    /// Clears the id without raising ValueChanged, so subscribers are not told of a removal.
    /// </summary>
    public void ClanBannerShopItemRemoved() => bannerTemplateId.Clear();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.ReplaceClanBannerShopItemStateListener(identifier, this);

    protected override void CleanUp() => bannerTemplateId.Clear();
}
