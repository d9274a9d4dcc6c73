/*
 * Base for shop pages that lay out entities as a scrolling row. A subclass names the page type,
 * the matcher and the entry at each index; this class derives the highlighted section, the active
 * section buttons and the scroll targets from them. Changes to the list arrive in
 * ComponentAddedOrRemoved and frames in DoUpdate. Saved positions and scroll requests are entities
 * in the UI context: they wait there until the first layout and are removed once used. Clear saves
 * the position for the next opening.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A page of the shop as a row of cards. It tells the section buttons where the player is, scrolls to where it is asked
/// to, and opens where it was left.
/// </summary>
public abstract class ScrollShopBaseBehaviour
    : UIEntityGenericScrollSnapGroupStateViewDynamicStateView,
        ILastShopMenuScrollPositionAnyStateListener,
        IScrollToShopSubCategoryContextStateListener,
        IScrollToShopHiddenSubCategoryContextStateListener,
        IScrollToShopTemplateIdItemContextStateListener
{
    /// <summary>
    /// Slack at both ends, in the units of the scroll position. Within it the first or last card
    /// counts as highlighted.
    /// </summary>
    const float EndMargin = 5;

    static readonly ShopMenuSubCategory[] allSubCategories = Enum.GetValues<ShopMenuSubCategory>();
    static readonly ShopMenuHiddenSubCategory[] allHiddenSubCategories = Enum.GetValues<ShopMenuHiddenSubCategory>();

    /// <summary>Where the cards go, if not into the scroll rect's content.</summary>
    public Transform? shopItemParent;

    /// <summary>
    /// Null means that nothing was highlighted since the last Clear, so the first comparison always
    /// differs.
    /// </summary>
    int? lastHighlightedIndex;

    // Until the first layout the list has no length to scroll along.
    bool isLaidOut;

    protected abstract ShopMenuCategoryItemType ShopType { get; }

    /// <summary>
    /// A page may narrow this list. Requests for a section outside it are left standing.
    /// </summary>
    protected virtual IReadOnlyList<ShopMenuSubCategory> AllPossibleSubCategories => allSubCategories;
    protected virtual IReadOnlyList<ShopMenuHiddenSubCategory> AllPossibleHiddenSubCategories => allHiddenSubCategories;

    /// <summary>
    /// The ends are handled apart, because the first and last cards may never reach the middle of
    /// the viewport. With elements of 90, padding 10, 10 cards and a viewport of 300, positions up
    /// to 5 give index 0 and positions above 685 (1000 - 300 - 10 - 5) give 9. In between the
    /// centred card counts: 200 gives 3.
    /// </summary>
    protected virtual int CurrentHighlightedIndex =>
        CurrentScrollPosition <= EndMargin ? 0
        : CurrentScrollPosition + EndMargin > Step * GetCount() - ViewPortSize - Padding ? GetCount() - 1
        : GetCenteredItemIndex();

    protected override Transform UseAsParent => shopItemParent ?? base.UseAsParent;

    float Step => EstimatedElementSize + Padding;

    /// <summary>
    /// An index without an entry gives the id -1 instead of throwing.
    /// </summary>
    public sealed override UIEntityId RequireEntityIdForIndex(int index) => EntryAt(index)?.id ?? new(-1);

    /// <summary>
    /// The base call comes first, as the later steps rely on the new list. The highlight is forced
    /// because another entry may now stand at the same index. Requests are served after the old
    /// position is restored, so being led somewhere wins over returning to where the player was.
    /// </summary>
    public override void ComponentAddedOrRemoved(ICollection<UIEntityId> entityIds)
    {
        base.ComponentAddedOrRemoved(entityIds);
        UpdateHighlightedEntity(force: true);
        UpdateActiveSubCategories(entityIds);
        RestoreLastPosition();
        ServeRequests();
    }

    public override void DoUpdate()
    {
        // The first frame in which the viewport has a size. What RestoreLastPosition and
        // ServeRequests put off until now is made up for here, once for each opening.
        if (!isLaidOut && ViewPortSize > 0)
        {
            isLaidOut = true;
            RestoreLastPosition();
            ServeRequests();
        }

        base.DoUpdate();
        UpdateHighlightedEntity(force: false);
    }

    /// <summary>
    /// A page that was never laid out saves nothing, or its start position would overwrite the one
    /// still waiting to be restored.
    /// </summary>
    public override void Clear()
    {
        // The position is saved before the list is emptied, because an emptied list is back at its start.
        if (isLaidOut)
            SaveLastPosition();
        (isLaidOut, lastHighlightedIndex) = (false, null);
        base.Clear();
    }

    /// <summary>
    /// The arguments aren't used: the position is looked up by this page's own ShopType, so one
    /// saved for another page has no effect here.
    /// </summary>
    public virtual void LastShopMenuScrollPositionChanged(
        UIEntityId entityId,
        ShopMenuCategoryItemType newCategoryType,
        float newLastPosition
    ) => RestoreLastPosition();

    public virtual void LastShopMenuScrollPositionRemoved(UIEntityId entityId) { }

    public virtual void ScrollToShopSubCategoryChanged(ShopMenuSubCategory newSubCategory) => ServeRequests();

    public virtual void ScrollToShopSubCategoryRemoved() { }

    public virtual void ScrollToShopHiddenSubCategoryChanged(ShopMenuHiddenSubCategory newHiddenSubCategory) =>
        ServeRequests();

    public virtual void ScrollToShopHiddenSubCategoryRemoved() { }

    public virtual void ScrollToShopTemplateIdItemChanged(TemplateId newTargetTemplateId) => ServeRequests();

    public virtual void ScrollToShopTemplateIdItemRemoved() { }

    protected abstract UIEntity? EntryAt(int index);

    /// <summary>
    /// An id whose entity no longer exists is left out rather than passed to the matcher.
    /// </summary>
    protected override bool Filter(UIEntityId entity) => GetEntity(entity) is { } entry && GetMatcher().Matches(entry);

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.ReplaceLastShopMenuScrollPositionAnyStateListener(this);
        listener.ReplaceScrollToShopSubCategoryContextStateListener(this);
        listener.ReplaceScrollToShopHiddenSubCategoryContextStateListener(this);
        listener.ReplaceScrollToShopTemplateIdItemContextStateListener(this);
    }

    /// <summary>Updates the length of the list. The cards in view stay as they are.</summary>
    protected void UpdateCountAndComponents() => ComponentAddedOrRemoved(GetEntityIds());

    /// <summary>Makes each card in view anew, for the entry that now stands at its place.</summary>
    protected void Relist()
    {
        UpdateCountAndComponents();
        RecreateViews();
    }

    /// <summary>
    /// Takes the middle of the viewport and divides by the width of a card with its padding. The
    /// cast drops the fraction: (200 + 150) / 100 gives 3.
    /// </summary>
    protected int GetCenteredItemIndex() => (int)((CurrentScrollPosition + ViewPortSize / 2) / Step);

    /// <summary>Puts a run of items in the middle; one that is too long for that, at the start.</summary>
    protected void MoveToItem(int index, int length)
    {
        // If 3.5 cards fit, a run of 3 from index 4 is centred on 5.5, the middle of cards 4 to 6.
        // A run of 5 doesn't fit and is scrolled to its first card.
        if (length > ViewPortToElementRatio)
            MoveTo(index);
        else
            MoveToMiddle(index + length / 2f);
    }

    /// <summary>
    /// Each entry on a page must have a section. One without it stops the update with an exception
    /// that names the entry.
    /// </summary>
    static ShopMenuSubCategory SectionOf(UIEntity entry) =>
        entry.HasShopMenuSubCategory
            ? entry.ShopMenuSubCategory.Type
            : throw new ArgumentException($"ShopMenuEntity {entry} with id {entry.id} is in no shopMenuSubCategory.");

    /// <summary>
    /// Sections not found among the given ids are switched off, so the ids must be those of the
    /// whole list, and each must still have an entity.
    /// </summary>
    void UpdateActiveSubCategories(ICollection<UIEntityId> entityIds)
    {
        var sections = entityIds.Select(id => SectionOf(GetEntity(id)!)).ToHashSet();
        foreach (var button in UI.GetGroup(UIMatcher.ShopMenuSubCategoryItem))
            button.IsActiveShopMenuSubCategoryItem = sections.Contains(button.ShopMenuSubCategoryItem.Type);
    }

    void UpdateHighlightedEntity(bool force)
    {
        var index = CurrentHighlightedIndex;
        // If there is no entry at the index, lastHighlightedIndex stays as it was, so a later
        // frame tries again.
        if ((!force && index == lastHighlightedIndex) || EntryAt(index) is not { } entry)
            return;

        lastHighlightedIndex = index;
        UI.TryGetEntityWithShopMenuSubCategoryItem(SectionOf(entry))?.IsHighlightedShopSubCategory = true;
    }

    void SaveLastPosition()
    {
        if (Singletons.ClientContext is null)
            return;

        // Reuses the entity already saved for this page type, so that the lookup by type finds a
        // single one.
        var saved = UI.TryGetEntityWithLastShopMenuScrollPosition(ShopType) ?? UI.CreateEntity();
        saved.ReplaceLastShopMenuScrollPosition(ShopType, CurrentScrollPosition);
    }

    /// <summary>
    /// A saved position is used up by restoring it. Before the first layout it is left alone, and
    /// DoUpdate calls again.
    /// </summary>
    void RestoreLastPosition()
    {
        if (!isLaidOut || UI.TryGetEntityWithLastShopMenuScrollPosition(ShopType) is not { } saved)
            return;

        JumpToPosition(saved.LastShopMenuScrollPosition.LastPosition);
        saved.RemoveLastShopMenuScrollPosition();
        saved.IsDestroy = true;
    }

    // Scrolls to where the player is to be led. A request that this page can't serve stays for another page.
    void ServeRequests()
    {
        if (!isLaidOut)
            return;

        if (UI.ScrollToShopSubCategoryEntity is { } section)
            ScrollToSubCategory(section);
        if (UI.ScrollToShopHiddenSubCategoryEntity is { } hidden)
            ScrollToHiddenSubCategory(hidden);
        if (UI.HasScrollToShopTemplateIdItem && ScrollToTemplateId(UI.ScrollToShopTemplateIdItem.TargetTemplateId))
            UI.RemoveScrollToShopTemplateIdItem();
    }

    /// <summary>
    /// The request is removed only after the move. If this page doesn't have the section, or has no
    /// entry in it yet, the request stays and is tried again when the list changes.
    /// </summary>
    void ScrollToSubCategory(UIEntity request)
    {
        var wanted = request.ScrollToShopSubCategory.SubCategory;
        if (
            !AllPossibleSubCategories.Contains(wanted)
            || FirstRunOf(entry => SectionOf(entry) == wanted) is not [var first, ..] run
        )
            return;

        MoveToItem(first, run.Count);
        request.RemoveScrollToShopSubCategory();
    }

    void ScrollToHiddenSubCategory(UIEntity request)
    {
        var wanted = request.ScrollToShopHiddenSubCategory.HiddenSubCategory;
        if (
            !AllPossibleHiddenSubCategories.Contains(wanted)
            || FirstRunOf(entry => entry.HasShopMenuHiddenSubCategory && entry.ShopMenuHiddenSubCategory.Type == wanted)
                is not [var first, ..]
        )
            return;

        // Only the first match is centred, whatever the length of the run.
        MoveToItem(first, 1);
        request.RemoveScrollToShopHiddenSubCategory();
    }

    /// <summary>
    /// The result tells ServeRequests whether to remove the request; false keeps it for another
    /// page or a later list.
    /// </summary>
    bool ScrollToTemplateId(TemplateId wanted)
    {
        if (
            FirstRunOf(entry => entry.HasShopMenuItemTemplateId && entry.ShopMenuItemTemplateId.TemplateId == wanted)
            is not [var first, ..]
        )
            return false;

        // Half a card is added to aim at its middle: the card at index 4 is centred on 4.5.
        MoveToMiddle(first + 0.5f);
        return true;
    }

    /// <summary>
    /// Indices of the first unbroken run of matching entries, empty if there is none. For sections
    /// A, B, B, C, B and a search for B it gives 1 and 2; the later B is left out. A missing entry
    /// counts as no match and so ends a run.
    /// </summary>
    List<int> FirstRunOf(Func<UIEntity, bool> isWanted)
    {
        return [.. Enumerable.Range(0, GetCount()).SkipWhile(index => !Fits(index)).TakeWhile(Fits)];

        bool Fits(int index) => EntryAt(index) is { } entry && isWanted(entry);
    }
}
