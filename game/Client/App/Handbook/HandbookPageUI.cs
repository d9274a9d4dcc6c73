/*
 * Shows the handbook page whose id the UI context holds, and turns to its neighbours in the
 * chapter. ShowNext and ShowPrevious only replace that id; the listener added in Initialize then
 * gets HandbookPageChanged, which fills the views from HandbookPages. The views thus follow the
 * context, whoever changed it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Enemies, buildings and gear find their pictures in different ways, so one view gets the id and the others nothing.</summary>
[SceneData]
public sealed class HandbookPicture
{
    public StringViews enemy = new();
    public StringViews building = new();
    public StringViews gear = new();

    public void Show(TemplateId page)
    {
        // All three views are set each time, so going from an enemy to a building also empties the
        // enemy view.
        var chapter = HandbookPages.ChapterOf(page);
        enemy.Value = chapter == HandbookChapter.Enemies ? page.value : "";
        building.Value = chapter == HandbookChapter.Buildings ? page.value : "";
        gear.Value = chapter is HandbookChapter.Weapons or HandbookChapter.Gear ? page.value : "";
    }
}

/// <summary>The page at which the handbook is open.</summary>
public sealed class HandbookPageUI : UIListenerBaseBehaviour, IHandbookPageContextStateListener
{
    /// <summary>Shows one figure.</summary>
    public Template fact = null!;
    public Transform facts = null!;
    public HandbookPicture picture = new();
    public StringViews nameViews = new();
    public CostsViews costsViews = new();
    public BoolViews hasCostsViews = new();
    public BoolViews isUnmetViews = new();

    /// <summary>Whether guards can stand on this building.</summary>
    public BoolViews hasPostsViews = new();

    readonly PooledValueItems<HandbookFact> shownFacts = new();

    public void ShowNext() => Turn(1);

    public void ShowPrevious() => Turn(-1);

    public void HandbookPageChanged(TemplateId newValue)
    {
        picture.Show(newValue);
        nameViews.Value = newValue.value;
        costsViews.Value = HandbookPages.CostsOf(newValue);
        hasCostsViews.Value = !costsViews.Value.Equals(Costs.Empty);
        // Here and in the next test the chapter comes first, so && keeps an id of another chapter
        // from being looked up as a unit or building.
        isUnmetViews.Value =
            HandbookPages.ChapterOf(newValue) == HandbookChapter.Enemies
            && Core.TryGetEntityWithKnownUnitToPlayer(newValue) is null;
        hasPostsViews.Value =
            HandbookPages.ChapterOf(newValue) == HandbookChapter.Buildings
            && Meta.Balance.GetBuilding(newValue).meta.spotCount > 0;
        shownFacts.Show(HandbookPages.FactsOf(newValue), PooledTemplates.PathOf(fact), facts);
    }

    /// <summary>
    /// The views keep the last page when the context loses its own; the facts go in CleanUp.
    /// </summary>
    public void HandbookPageRemoved() { }

    public override void CleanUp() => shownFacts.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddHandbookPageContextStateListener(this);

    static void Turn(int by)
    {
        var page = UI.HandbookPage.Value;
        var pages = HandbookPages.PagesOf(HandbookPages.ChapterOf(page));
        // The open page may be of a higher level, while the chapter lists first levels.
        var place = pages.IndexOf(HandbookPages.FirstLevelOf(page)) + by;
        // Adding Count wraps both ends: with 5 pages, -1 becomes 4 and 5 becomes 0.
        UI.ReplaceHandbookPage(pages[(place + pages.Count) % pages.Count]);
    }
}

public sealed class HandbookFactView : ValueTypeView<HandbookFact>
{
    public StringViews labelViews = new();
    public StringViews valueViews = new();

    protected override void Show() => (labelViews.Value, valueViews.Value) = (RawValue.Label, RawValue.Value);
}
