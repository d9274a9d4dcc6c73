namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Asks the server for the rows of a long list as they come into view, one page at a time.</summary>
[Children(typeof(RunQueuedUpdateSystem), typeof(RunRequestedUpdateSystem))]
public sealed partial class FixedCountScrollSnapFeature : Feature
{
    public const int PageSize = 10;
}

/// <summary>Asks for the rows that came into view while a page was on its way.</summary>
public sealed class RunQueuedUpdateSystem(UIContext ui) : UIChangedSystem(ui, UIMatcher.UpdateRequest)
{
    protected override void ExecuteOnEach(UIEntity list)
    {
        if (list.HasUpdateRequest)
            return;

        // A row behind the end is about to leave the list. No page would ever bring it, so it would be asked for
        // without end.
        var count = list.HasTotalCount ? list.TotalCount.Value : int.MaxValue;
        var missing = context
            .GetEntitiesWithPartOfFixedCountScrollSnap(list.id)
            .FirstOrDefault(row =>
                row is { IsRequested: true, HasReference: false, HasIndex: true } && row.Index.Value < count
            );
        if (missing is not null)
            list.AddUpdateRequest(missing.Index.Value, FixedCountScrollSnapFeature.PageSize);
    }
}

/// <summary>
/// Asks for the page around a row that has come into view. The page begins a little before the row, so that scrolling
/// back a bit needs no other.
/// </summary>
public sealed class RunRequestedUpdateSystem(UIContext ui)
    : UIAddedSystem(
        ui,
        UIMatcher
            .AllOf(UIMatcher.Requested, UIMatcher.PartOfFixedCountScrollSnap, UIMatcher.Index)
            .NoneOf(UIMatcher.Reference)
    )
{
    protected override void ExecuteOnEach(UIEntity row)
    {
        if (UI.TryGetEntityWithId(row.PartOfFixedCountScrollSnap.Value) is { HasUpdateRequest: false } list)
            list.AddUpdateRequest(
                Math.Max(0, row.Index.Value - FixedCountScrollSnapFeature.PageSize / 2),
                FixedCountScrollSnapFeature.PageSize
            );
    }
}
