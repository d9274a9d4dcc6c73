/*
 * Shows the unlocked units of a meta entity as a row of views built from a mould. Each change of
 * the unlocks clears the row and builds it anew, and removal or clean-up empties it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The units that an outpost is good for, side by side.</summary>
public sealed class DynamicUnitTemplateIdsView : MetaEntityStateView, IUnitUnlocksStateListener
{
    public string unitTemplateIdMouldName = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/UnlockUnitView.mould";

    readonly List<SceneObjectCreator> items = [];

    public void UnitUnlocksChanged(UnlockUnit[] newValues)
    {
        ClearItems();
        foreach (var unit in newValues)
        {
            var item = new SceneObjectCreator();
            // The creator is remembered so that ClearItems can later take its view down.
            items.Add(item);
            item.Setup<UnlockUnitView>(view => view.RawValue = unit, unitTemplateIdMouldName, Transform);
        }
    }

    public void UnitUnlocksRemoved() => ClearItems();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.AddUnitUnlocksStateListener(identifier, this);

    protected override void CleanUp() => ClearItems();

    void ClearItems()
    {
        // Each creator clears its view before the list forgets it; otherwise the old views would
        // have no owner left to remove them.
        foreach (var item in items)
            item.Clear<UnlockUnitView>(view => view.Clear());
        items.Clear();
    }
}

public sealed class UnlockUnitView : ValueTypeView<UnlockUnit>
{
    public StringViews UnitIdViews = new();

    /// <summary>
    /// A unit without an id shows as empty text instead of null.
    /// </summary>
    protected override void Show() => UnitIdViews.Value = RawValue.id ?? "";
}

public sealed class UnlockUnitViews : ValueTypeViews<UnlockUnitView, UnlockUnit>;
