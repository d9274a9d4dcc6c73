/*
 * Steps through a configured list of sorting types and shows the current one. ChangeSorting writes
 * the next type to the UI context, and the view learns of it through its listener, as it would of
 * a change made elsewhere.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Changes the order of the list, from one to the next.</summary>
public sealed class SurvivorDetailSortingUI : UIListenerBaseBehaviour, ISurvivorDetailsSortingTypeContextStateListener
{
    public EnumViews currentSortingTypeViews = new();
    public SurvivorDetailsSortingType[] ActiveSortingTypes = [];

    public void ChangeSorting()
    {
        // An empty list would make the remainder below divide by zero.
        if (ActiveSortingTypes.Length == 0)
            return;

        // With no type set, or one that isn't in the list, the index is -1, so the next is the
        // first. With three types, index 2 leads to (2 + 1) % 3 = 0, the start again.
        var current = UI.HasSurvivorDetailsSortingType
            ? Array.IndexOf(ActiveSortingTypes, UI.SurvivorDetailsSortingType.SortingType)
            : -1;
        UI.ReplaceSurvivorDetailsSortingType(ActiveSortingTypes[(current + 1) % ActiveSortingTypes.Length]);
    }

    public void SurvivorDetailsSortingTypeChanged(SurvivorDetailsSortingType newSortingType) =>
        currentSortingTypeViews.Value = newSortingType;

    public void SurvivorDetailsSortingTypeRemoved() => currentSortingTypeViews.Clear();

    public override void CleanUp() => currentSortingTypeViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddSurvivorDetailsSortingTypeContextStateListener(this);
}
