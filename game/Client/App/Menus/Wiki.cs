/*
 * Shows a chapter's cards and marks the chosen one. The open page lives in the UI context, not
 * here: OpenChapter replaces it there, and the listener taken in Init answers by rebuilding the
 * cards. CleanUp gives the listener back but leaves the page in the context.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The handbook: the cards of one chapter, and beside them the page of the chosen one.</summary>
public sealed class Wiki : EmptyMenu<WikiArgs>, IHandbookPageContextStateListener
{
    /// <summary>Shows a <see cref="HandbookCard"/>.</summary>
    public Template item = null!;
    public Transform cards = null!;
    public StringViews categorySelected = new();

    readonly PooledValueItems<HandbookCard> shownCards = new();
    IListenerHandle? listener;

    public override void Init(WikiArgs args)
    {
        // A page that is already set is kept, so the handbook can open at a particular entry.
        if (!UI.HasHandbookPage)
            OpenChapter(HandbookChapter.Enemies);
        ListenerHandles.Take(ref listener).AddHandbookPageContextStateListener(this);
    }

    /// <summary>
    /// Opens the chapter's first page, so a chapter needs at least one.
    /// </summary>
    public void OpenChapter(HandbookChapter chapter) => UI.ReplaceHandbookPage(HandbookPages.PagesOf(chapter)[0]);

    public void HandbookPageChanged(TemplateId newValue)
    {
        // The page is reduced to its first level, so that a page of a higher level still marks its
        // card.
        var (chapter, open) = (HandbookPages.ChapterOf(newValue), HandbookPages.FirstLevelOf(newValue));
        categorySelected.Value = chapter.ToString();
        shownCards.Show(
            [.. HandbookPages.PagesOf(chapter).Select(page => new HandbookCard(page, page == open))],
            PooledTemplates.PathOf(item),
            cards
        );
    }

    /// <summary>
    /// The cards stay as they are when the page is removed.
    /// </summary>
    public void HandbookPageRemoved() { }

    protected override void CleanUp()
    {
        // Stops listening first, so that no page change can fill the cards again after they are
        // cleared.
        ListenerHandles.Return(ref listener);
        shownCards.Clear();
    }
}
