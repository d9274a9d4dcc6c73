/*
 * Keeps a scrolling shop page in step with its section buttons, the scroll requests and the
 * remembered position. The first DoUpdate with a laid-out viewport restores the saved position and
 * then serves waiting requests; later requests come in through the listener callbacks. Each update
 * compares the highlighted index with the last one and marks the matching section button on a
 * change. Clear stores the position under the page's ShopType and resets the page so that it can
 * open again.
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
        IScrollToShopSubCategoryContextStateListener,
        IScrollToShopHiddenSubCategoryContextStateListener,
        IScrollToShopTemplateIdItemContextStateListener
{
    const float EndMargin = 5;

    int? lastHighlightedIndex;
    bool hasOpened;

    protected abstract ShopMenuCategoryItemType ShopType { get; }

    /// <summary>
    /// The ends are special because the middle of the viewport can't reach the outer cards. With a
    /// step of 100, padding 10, ten cards and a viewport of 300, a position up to 5 gives 0 and one
    /// above 685 gives 9. In between the card under the middle counts: 200 gives (200 + 150) / 100,
    /// cut to 3.
    /// </summary>
    protected virtual int CurrentHighlightedIndex =>
        CurrentScrollPosition <= EndMargin ? 0
        : CurrentScrollPosition + EndMargin > Step * GetCount() - ViewPortSize - Padding ? GetCount() - 1
        : (int)((CurrentScrollPosition + ViewPortSize / 2) / Step);

    float Step => EstimatedElementSize + Padding;

    /// <summary>
    /// An index without an entry gives the id -1 instead of failing.
    /// </summary>
    public sealed override UIEntityId RequireEntityIdForIndex(int index) => EntryAt(index)?.id ?? new(-1);

    public override void ComponentAddedOrRemoved(ICollection<UIEntityId> entityIds)
    {
        base.ComponentAddedOrRemoved(entityIds);
        // The same index may now hold another entry, so forgetting it makes the next update
        // highlight again.
        lastHighlightedIndex = null;
        var sections = entityIds.Select(id => GetEntity(id)!.ShopMenuSubCategory.Type).ToHashSet();
        foreach (var button in UI.GetGroup(UIMatcher.ShopMenuSubCategoryItem))
            button.IsActiveShopMenuSubCategoryItem = sections.Contains(button.ShopMenuSubCategoryItem.Type);
    }

    public override void DoUpdate()
    {
        // Until the first layout the list has no length to scroll along.
        if (!hasOpened && ViewPortSize > 0)
        {
            // Must be set before ServeRequests, which returns at once while it is false.
            hasOpened = true;
            if (UI.TryGetEntityWithLastShopMenuScrollPosition(ShopType) is { } left)
                JumpToPosition(left.LastShopMenuScrollPosition.LastPosition);
            // Comes after the restored position, so that a waiting request has the last word on
            // where the page opens.
            ServeRequests();
        }

        base.DoUpdate();
        // If the index has no entry, the last index stays as it was and the next update tries
        // again.
        if (CurrentHighlightedIndex is var index && index != lastHighlightedIndex && EntryAt(index) is { } entry)
        {
            lastHighlightedIndex = index;
            UI.TryGetEntityWithShopMenuSubCategoryItem(entry.ShopMenuSubCategory.Type)?.IsHighlightedShopSubCategory =
                true;
        }
    }

    public override void Clear()
    {
        // A page that never opened has no position worth keeping, and saving it would overwrite
        // the one from the last visit. This has to run before the base class clears the list.
        if (hasOpened && Singletons.Client is not null)
            (
                UI.TryGetEntityWithLastShopMenuScrollPosition(ShopType) ?? UI.CreateEntity()
            ).ReplaceLastShopMenuScrollPosition(ShopType, CurrentScrollPosition);
        (hasOpened, lastHighlightedIndex) = (false, null);
        base.Clear();
    }

    public void ScrollToShopSubCategoryChanged(ShopMenuSubCategory newSubCategory) => ServeRequests();

    public void ScrollToShopSubCategoryRemoved() { }

    public void ScrollToShopHiddenSubCategoryChanged(ShopMenuHiddenSubCategory newHiddenSubCategory) => ServeRequests();

    public void ScrollToShopHiddenSubCategoryRemoved() { }

    public void ScrollToShopTemplateIdItemChanged(TemplateId newTargetTemplateId) => ServeRequests();

    public void ScrollToShopTemplateIdItemRemoved() { }

    protected abstract UIEntity? EntryAt(int index);

    /// <summary>Any view of an entry will do as a card, unless the page asks for its own.</summary>
    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(UIEntityStateView);

    protected void Relist()
    {
        ComponentAddedOrRemoved(GetEntityIds());
        RecreateViews();
    }

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddScrollToShopSubCategoryContextStateListener(this);
        listener.AddScrollToShopHiddenSubCategoryContextStateListener(this);
        listener.AddScrollToShopTemplateIdItemContextStateListener(this);
    }

    // A request that this page can't serve stays for another.
    void ServeRequests()
    {
        // A request that comes too early is left in place, and DoUpdate serves it on opening.
        if (!hasOpened)
            return;

        // The three kinds are tried independently, and each request is removed only once a
        // matching entry has been found. When several can be served, the template id moves the
        // list last.
        if (
            UI.ScrollToShopSubCategoryEntity is { } section
            && TryMoveTo(entry => entry.ShopMenuSubCategory.Type == section.ScrollToShopSubCategory.SubCategory)
        )
            section.RemoveScrollToShopSubCategory();
        if (
            UI.ScrollToShopHiddenSubCategoryEntity is { } hidden
            && TryMoveTo(entry =>
                entry.HasShopMenuHiddenSubCategory
                && entry.ShopMenuHiddenSubCategory.Type == hidden.ScrollToShopHiddenSubCategory.HiddenSubCategory
            )
        )
            hidden.RemoveScrollToShopHiddenSubCategory();
        if (
            UI.HasScrollToShopTemplateIdItem
            && TryMoveTo(entry =>
                entry.ShopMenuItemTemplateId.TemplateId == UI.ScrollToShopTemplateIdItem.TargetTemplateId
            )
        )
            UI.RemoveScrollToShopTemplateIdItem();
    }

    /// <summary>Puts the first run of such entries in the middle; one that is too long for that, at the start.</summary>
    bool TryMoveTo(Func<UIEntity, bool> isWanted)
    {
        // Takes only the first unbroken run: if entries 2, 3, 4 and 7 fit, the run is 2, 3, 4. No
        // match returns false, which keeps the request alive.
        if (
            Enumerable.Range(0, GetCount()).SkipWhile(index => !Fits(index)).TakeWhile(Fits).ToList()
            is not [var first, ..] run
        )
            return false;

        // A run of three from index 2 is centred on 2 + 1.5 = 3.5, the middle of card 3 when card
        // n spans n to n + 1. If only 2.5 cards fit in the viewport, the list moves to card 2
        // instead.
        if (run.Count > ViewPortToElementRatio)
            MoveTo(first);
        else
            MoveToMiddle(first + run.Count / 2f);
        return true;

        bool Fits(int index) => EntryAt(index) is { } entry && isWanted(entry);
    }
}
