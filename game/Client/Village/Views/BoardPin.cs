using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Keeps a panel of the interface over a place of the board, at its own size whatever the zoom. Unless it is given
/// another, that place is the entity of the nearest Core entity view.
/// </summary>
[RunOrder(1000)]
public sealed class BoardPin : ViewScenic
{
    /// <summary>The height of the panel's place, in cells above the ground.</summary>
    public float above;

    /// <summary>
    /// The height that is added for each cell of the footprint's side, so that large buildings carry their panels
    /// higher.
    /// </summary>
    public float abovePerCell;

    /// <summary>How far the panel is moved up the screen, in units of the interface.</summary>
    public float lift;

    /// <summary>
    /// Whether the panel moves to where it can be read and pressed (<see cref="PanelRoom"/>), while its place or a part
    /// of the panel would be in view.
    /// </summary>
    public bool staysInReach;

    /// <summary>Whether the panel rises above the guards whom it would cover.</summary>
    public bool staysAboveGuards;

    CoreEntityStateView? owner;
    bool isPlaced;
    Vector2? position;
    float height;

    [SceneIgnore]
    public void Place(Vector2 boardPosition, float placeHeight = 0)
    {
        (isPlaced, position, height) = (true, boardPosition, placeHeight);
        Move();
    }

    protected override void OnWake() => owner = GetInParents<CoreEntityStateView>();

    protected override void OnDisable() => (isPlaced, position) = (false, null);

    protected override void OnLateUpdate() => Move();

    void Move()
    {
        var entity = isPlaced ? null : ViewContexts.Core.TryGetEntityWithId(owner?.RawValue ?? CoreEntityId.Empty);
        if (entity is { HasTransform: true })
        {
            position = entity.Transform.Value.Position;
            height = entity.HasHeight ? entity.Height.Value : 0;
            if (entity.HasGridSize)
                height += abovePerCell * entity.GridSize.Value.x;
        }
        if (position is not { } cell || Camera.Main is not { } camera)
            return;

        var panel = (RectTransform)Transform;
        var point = camera.ToScreen(BoardSpace.ToWorld(cell, height + above));
        panel.Position = new(MathF.Round(point.X), MathF.Round(point.Y + lift * panel.Parent!.LossyScale.Y), 0);
        if (staysAboveGuards)
        {
            var rise = Host.Service<GuardFigures>().RiseAbove(panel.ScreenRect(), camera);
            panel.Position += new Vector3(0, MathF.Ceiling(rise), 0);
        }

        var ground = new Rect(camera.ToScreen(BoardSpace.ToWorld(cell)), default);
        if (!staysInReach || !Screen.SafeArea.Overlaps(panel.ScreenRect().Union(ground)))
            return;

        var room = Host.Service<PanelRoom>();
        if (entity is not { IsSelected: true })
            room.Place(panel, PanelKind.Sign);
        else if (panel.Pivot.Y < 1)
            room.Place(panel, PanelKind.SignOfSelected);
        else // Buttons hang by their upper edge, below the building.
            room.Place(panel, PanelKind.ButtonsOfSelected, Singletons.Client!.BuildingPictures.UpperPartOf(entity, camera));
    }
}
