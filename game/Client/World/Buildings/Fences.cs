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

/// <summary>Shows a stretch in the look of the fence whose template id it gets.</summary>
public sealed class FenceStretchPicture : TemplateIdView
{
    /// <summary>A long piece joins its neighbours with the stretches of the short one.</summary>
    const string LongPiece = "/long";

    bool isTurned;
    bool isBroken;

    public void Turn(bool turned)
    {
        isTurned = turned;
        Show();
    }

    public void Break(bool broken)
    {
        isBroken = broken;
        Show();
    }

    protected override void Show() =>
        Found<SpriteRenderer>(null).Sprite =
            !RawValue.IsEmpty()
            && ViewPath.TryParse(
                Singletons.BalanceValuesProvider.GetBuilding(RawValue).view.resource.assetPath,
                out var look
            )
                ? Sprites.Get(
                    $"{look.Picture.Replace(LongPiece, "", StringComparison.Ordinal)}/{(isTurned ? 'y' : 'x')}{(isBroken ? "-broken" : "")}"
                )
                : null;
}

/// <summary>A fence that has neighbours is only the post between its stretches.</summary>
public sealed class FencePost : DioramaBehaviour
{
    BuildingViewBehaviour View => field ??= GetInParents<BuildingViewBehaviour>()!;
    BuildingPicture Picture => field ??= GetInChildren<BuildingPicture>()!;

    protected override void OnLateUpdate()
    {
        var (core, id) = (DioramaContexts.SharedInstance.Contexts.core, View.RawValue);
        var isJoined =
            core.GetEntitiesWithConnectedFromFence(id).Count + core.GetEntitiesWithConnectedToFence(id).Count > 0;
        Picture.Variant = isJoined ? "/post" : "";
    }
}
