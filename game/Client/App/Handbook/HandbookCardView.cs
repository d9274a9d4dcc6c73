/*
 * Shows a page's picture and name in the chapter list and, on OpenPage, puts its id into the UI
 * context as the handbook page.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public readonly record struct HandbookCard(TemplateId Page, bool IsOpen);

/// <summary>Leads from the list of a chapter to one of its pages.</summary>
public sealed class HandbookCardView : ValueTypeView<HandbookCard>
{
    public HandbookPicture picture = new();
    public StringViews nameViews = new();
    public BoolViews isOpenViews = new();

    public void OpenPage() => UI.ReplaceHandbookPage(RawValue.Page);

    protected override void Show()
    {
        // ChapterOf, which picture.Show calls, can't read an empty id.
        if (RawValue.Page.IsEmpty())
            return;

        picture.Show(RawValue.Page);
        (nameViews.Value, isOpenViews.Value) = (RawValue.Page.value, RawValue.IsOpen);
    }
}
