using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Lies where the enemies of an area appear. While that place is outside of the parent's rectangle, the mark lies at
/// its edge on the way there. One that stands aside leaves the place itself to the enemies.
/// </summary>
public sealed class SpawnAreaMark : InterfaceElement
{
    public TemplateId area;

    /// <summary>Whether the mark lies at the nearer side of the parent's rectangle, as high up as the enemies.</summary>
    public bool standsAside;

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
        RectTransform.AnchoredPosition =
            standsAside ? Aside(bounds, way)
            : bounds.Contains(point) ? way
            : EnemyDirectionsUI.OnEdge(bounds, way);
    }

    static Pixel Aside(Rect area, Pixel way) =>
        new(MathF.CopySign(area.Width, way.X) / 2, Math.Clamp(way.Y, -area.Height / 2, area.Height / 2));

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
