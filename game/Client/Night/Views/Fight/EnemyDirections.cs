using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Points from the edge of its rectangle to the enemies that are out of view, with one marker for each direction.</summary>
public sealed class EnemyDirectionsUI : InterfaceElement
{
    /// <summary>The markers, which share the full circle between them.</summary>
    public List<EnemyDirectionMarker> markers = [];

    IGroup<CoreEntity>? enemies;

    protected override void OnLateUpdate()
    {
        if (!Core.HasGameBoard)
            return;

        Span<(Vector2 Sum, int Count)> sectors = stackalloc (Vector2, int)[markers.Count];
        var (area, screen) = (RectTransform.Rect, new Rect(0, 0, Screen.Width, Screen.Height));
        foreach (
            var enemy in enemies ??= Core.GetGroup(
                CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Transform).NoneOf(CoreMatcher.Dead)
            )
        )
        {
            var pixel = EntityServices
                .GetScreenPositionForGameBoardPosition(enemy.Transform.Value.Position, Singletons.Camera, height: 0)
                .Convert();
            if (screen.Contains(pixel))
                continue;

            var way = RectTransform.ScreenToLocal(pixel) - area.Center;
            var turn = MathF.Atan2(way.Y, way.X) / MathF.Tau + 1;
            ref var sector = ref sectors[(int)MathF.Round(turn * markers.Count) % markers.Count];
            sector = (sector.Sum + way, sector.Count + 1);
        }

        for (var i = 0; i < markers.Count; i++)
        {
            var (way, count) = sectors[i];
            markers[i].SceneObject.SetActive(count > 0);
            if (count > 0)
                markers[i].Show(OnEdge(area, way), count);
        }
    }

    /// <summary>Returns where a way from the middle of a rectangle meets its edge.</summary>
    internal static Vector2 OnEdge(Rect area, Vector2 way) =>
        way / Math.Max(Math.Abs(way.X) / area.Width, Math.Abs(way.Y) / area.Height) / 2;
}

public sealed class EnemyDirectionMarker : InterfaceElement
{
    public Transform arrow = null!;
    public IntViews countViews = new();

    public void Show(Vector2 fromMiddle, int count)
    {
        RectTransform.AnchoredPosition = fromMiddle;
        arrow.LocalEulerAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(fromMiddle.Y, fromMiddle.X)));
        countViews.Value = count;
    }
}

/// <summary>
/// Lies where the enemies of an area appear. While that place is outside of the parent's rectangle, the mark lies at
/// its edge on the way there.
/// </summary>
public sealed class SpawnAreaMark : InterfaceElement
{
    public TemplateId area;

    /// <summary>Whether tonight's first wave comes from there.</summary>
    public BoolViews comesFirstViews = new();

    DMShared.Vector2? place;

    protected override void OnEnable()
    {
        base.OnEnable();
        place = null;
        comesFirstViews.Value = Core.HasNight && AreasOfFirstWave().Contains(area.value);
    }

    protected override void OnLateUpdate()
    {
        if ((place ??= FindPlace()) is not { } cells || Transform.Parent is not RectTransform parent)
            return;

        var pixel = EntityServices.GetScreenPositionForGameBoardPosition(cells, Singletons.Camera, height: 0).Convert();
        var (bounds, point) = (parent.Rect, parent.ScreenToLocal(pixel));
        var way = point - bounds.Center;
        RectTransform.AnchoredPosition = bounds.Contains(point) ? way : EnemyDirectionsUI.OnEdge(bounds, way);
    }

    static IEnumerable<string> AreasOfFirstWave() =>
        Meta.Balance.TryGetWaveSpawn(new() { nightId = Core.Night.ID, waveIndex = 0 }) is { } first
            ? Meta.Balance.GetWave(first.wave).unitGroups.SelectMany(group => group.spawnArea.assetPaths)
            : [];

    /// <summary>Finds the middle of the area on the ring where enemies appear, which each night draws anew.</summary>
    DMShared.Vector2? FindPlace()
    {
        var values = Meta.Balance.GetSpawnArea(area);
        var angle = (values.fromAngle + values.angleRange / 2f) % SpawnNodeService.FullCircle;
        var node = Core.GetGroup(CoreMatcher.SpawnNode).MinBy(node => Math.Abs(node.SpawnNode.Angle - angle));
        return node is null || !Core.HasLightField
            ? null
            : node.SpawnNode.Position * Core.LightField.Value.Geometry.Scale + Core.LightField.Value.Geometry.Offset;
    }
}
