using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The stretch of fence between the middles of two neighbouring cells.</summary>
public sealed class ConnectedFenceViewBehaviour
    : ResourceView,
        IConnectedFenceStateListener,
        IBuildingTemplateStateListener
{
    /// <summary>Whether the stretch runs along y.</summary>
    public BoolViews IsRotatedViews = new();

    /// <summary>The template id of the fence at which the stretch starts.</summary>
    public TemplateIdViews FenceTemplateIdViews = new();

    /// <summary>
    /// The depth of the fence at which the stretch starts: that of its foot line, by which the flat world is sorted.
    /// </summary>
    public FloatViews ParentFenceZPosition = new();

    /// <summary>Whether one of the stretch's two fences has lost most of its health.</summary>
    public BoolViews IsBrokenViews = new();

    public void ConnectedFenceChanged(
        CoreEntityId newFromFence,
        CoreEntityId newToFence,
        Int2 newFromPosition,
        Int2 newToPosition
    )
    {
        IsRotatedViews.Value = newFromPosition.x == newToPosition.x;
        listener?.ReplaceBuildingTemplateStateListener(newFromFence, this);
        if (Core.TryGetEntityWithId(newFromFence) is { HasGridPosition: true, HasGridSize: true } start)
            ParentFenceZPosition.Value = BoardSpace
                .ToWorld(start.GridPosition.Value.ToVector2() + start.GridSize.Value.ToVector2() / 2)
                .Y;
    }

    public void ConnectedFenceRemoved()
    {
        IsRotatedViews.Clear();
        ParentFenceZPosition.Clear();
        listener?.TryRemoveBuildingTemplateStateListener();
    }

    public void BuildingTemplateChanged(
        TemplateId newTemplateId,
        BuildingId newBuildingId,
        BuildingClass newBuildingClass
    ) => FenceTemplateIdViews.Value = newTemplateId;

    public void BuildingTemplateRemoved() => FenceTemplateIdViews.Clear();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceConnectedFenceStateListener(identifier, this);
    }

    protected override void OnUpdate() =>
        IsBrokenViews.Value =
            Entity is { HasConnectedFence: true, ConnectedFence: var link }
            && (IsBattered(link.FromFence) || IsBattered(link.ToFence));

    protected override void CleanUp()
    {
        base.CleanUp();
        FanOuts.Clear(IsRotatedViews, IsBrokenViews);
        FenceTemplateIdViews.Clear();
        ParentFenceZPosition.Clear();
    }

    static bool IsBattered(CoreEntityId id) =>
        Core.TryGetEntityWithId(id) is { HasHealth: true, HasMaxHealth: true } fence
        && fence.Health.Value < fence.MaxHealth.Value / 2;
}
