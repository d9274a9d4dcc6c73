using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Keeps a panel of the interface over a place of the board, at its own size whatever the zoom. Unless it is told
/// otherwise, that place is the entity of the nearest Core entity view.
/// </summary>
[RunOrder(1000)]
public sealed class BoardPin : ViewScenic
{
    const float Edge = 16;

    /// <summary>
    /// The height of what lies along the screen's upper edge. The lowest of it is the line of words that belongs to the
    /// guide's hand. Its room is kept free while there are none, or each sign there would jump away from the mouse when they
    /// come.
    /// </summary>
    const float TopBar = 196;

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
    /// Whether the panel keeps clear of the screen's edges, the bars along them and each <see cref="BoardCover"/>, while
    /// its place or a part of the panel would be in view.
    /// </summary>
    public bool staysInReach;

    /// <summary>The room that is then kept free above the panel, for what else hangs over the same building.</summary>
    public float headroom;

    /// <summary>Whether the panel rises above the guards whom it would cover.</summary>
    public bool staysAboveGuards;

    /// <summary>Whether the panel, while it stays in reach, also makes way for all others that do.</summary>
    public bool standsAside;

    /// <summary>The height of what lies along the screen's lower edge.</summary>
    public float bottomBar = 116;

    CoreEntityStateView? owner;

    /// <summary>
    /// The entity that the panel follows: null for that of its owner, and empty for a place that was given.
    /// </summary>
    CoreEntityId? followed;
    Vector2? position;
    float height;

    [SceneIgnore]
    public void Place(Vector2 boardPosition, float placeHeight = 0)
    {
        (followed, position, height) = (CoreEntityId.Empty, boardPosition, placeHeight);
        Move();
    }

    [SceneIgnore]
    public void Follow(CoreEntityId entityId)
    {
        followed = entityId;
        Move();
    }

    protected override void OnWake() => owner = GetInParents<CoreEntityStateView>();

    protected override void OnDisable() => (followed, position) = (null, null);

    protected override void OnLateUpdate() => Move();

    void Move()
    {
        var core = DioramaContexts.SharedInstance.Contexts.core;
        var id = followed ?? owner?.RawValue ?? CoreEntityId.Empty;
        if (core.TryGetEntityWithId(id) is { HasTransform: true } entity)
        {
            position = entity.Transform.Value.Position;
            height = entity.HasHeight ? entity.Height.Value : 0;
            if (entity.HasGridSize)
                height += abovePerCell * entity.GridSize.Value.x;
        }
        if (position is not { } cell || Camera.Main is not { } camera)
            return;

        var point = camera.ToScreen(BoardSpace.ToWorld(cell, height + above));
        var unit = Transform.Parent!.LossyScale.Y;
        point.Y += lift * unit;
        var panel = Transform as RectTransform;
        var size = panel is null ? default : new Pixel(panel.Rect.Width, panel.Rect.Height) * unit;
        if (staysAboveGuards && panel is not null)
            point.Y += Host.Service<GuardFigures>().RiseAbove(new(point - size * panel.Pivot, size), camera);
        if (staysInReach && panel is not null)
            point =
                PlaceInReach(new(point - size * panel.Pivot, size), camera.ToScreen(BoardSpace.ToWorld(cell)), unit).Min
                + size * panel.Pivot;
        Transform.Position = new(MathF.Round(point.X), MathF.Round(point.Y), 0);
    }

    Rect PlaceInReach(Rect wish, Pixel ground, float unit)
    {
        if (!Screen.SafeArea.Overlaps(wish.Union(new(ground, default))))
            return wish;

        var bounds = Rect.FromMinMax(
            new Pixel(Edge, bottomBar) * unit,
            Screen.Size - new Pixel(Edge, TopBar + headroom) * unit
        );
        var start = Pixel.Min(bounds.Max - wish.Size, Pixel.Max(bounds.Min, wish.Min));
        return Host.Service<PanelRoom>().FindPlace(this, new(start, wish.Size), bounds);
    }
}
