using System.Numerics;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The cells around what is being placed: its own in green or red, and a cross on those that are taken.</summary>
public sealed class PlacementGrid : Renderer
{
    const int Reach = 3;
    const float FadeSeconds = 0.2f;

    static readonly IMatcher<CoreEntity> Placed = CoreMatcher.AllOf(CoreMatcher.GridPosition, CoreMatcher.GridSize);
    static readonly IMatcher<CoreEntity> BeingPlaced = CoreMatcher
        .AllOf(CoreMatcher.Transform, CoreMatcher.GridSize)
        .AnyOf(CoreMatcher.Lifted, CoreMatcher.BuildingPrototype, CoreMatcher.AtInvalidDropPosition);

    public Color good = Color.Green;
    public Color bad = Color.Red;

    readonly HashSet<Int2> taken = new(CellComparer.Instance);
    Rect footprint;
    Rect buildable;
    bool fits;
    float alpha;

    public override Rect Bounds =>
        Rect.Around(BoardSpace.ToWorld(footprint.Center).AsVector2(), new((footprint.Width + 2 * Reach) * 1.5f));

    Sprite Lines => field ??= Sprites.Get("mark/grid");
    Sprite Cell => field ??= Sprites.Get("mark/cell");
    Sprite Cross => field ??= Sprites.Get("mark/cross");

    protected override void OnLateUpdate()
    {
        var core = DioramaContexts.SharedInstance.Contexts.core;
        var isShown = false;
        foreach (var lifted in core.GetGroup(BeingPlaced))
        {
            Follow(core, lifted);
            isShown = true;
        }
        alpha = Math.Clamp(alpha + (isShown ? 1 : -1) * Time.UnscaledDelta / FadeSeconds, 0, 1);
    }

    protected override bool Reaches(Rect area) => alpha > 0 && base.Reaches(area);

    protected override void Draw(in RenderContext context)
    {
        var around = footprint.Grow(Reach);
        for (var x = (int)around.XMin; x < around.XMax; x++)
        for (var y = (int)around.YMin; y < around.YMax; y++)
        {
            var middle = new Vector2(x + 0.5f, y + 0.5f);
            var away = Vector2.Distance(middle, Vector2.Clamp(middle, footprint.Min, footprint.Max));
            var strength = 1 - away / (Reach + 0.6f);
            if (away == 0)
                Mark(context.List, Cell, middle, fits ? good : bad, 0.6f);
            else if (!buildable.Contains(middle) || taken.Contains(new(x, y)))
                Mark(context.List, Cross, middle, bad, strength);
            if (buildable.Contains(middle))
                Mark(context.List, Lines, middle, Color.White, 0.7f * strength);
        }
    }

    void Follow(CoreContext core, CoreEntity lifted)
    {
        var size = lifted.GridSize.Value.ToDioramaVector2();
        var place = new Rect(Vector2.Round(lifted.Transform.Value.Position.Convert() - size / 2), size);
        fits = !lifted.IsAtInvalidDropPosition;
        if (place == footprint && alpha > 0)
            return;

        if (alpha > 0)
            Audio.Play("sfx_tick", pitch: fits ? 1 : 0.6f);
        var grid = Singletons.BalanceValuesProvider.GetGrid();
        (footprint, buildable) = (
            place,
            new(grid.buildableOffset.ToDioramaVector2(), grid.buildableSize.ToDioramaVector2())
        );
        taken.Clear();
        foreach (var other in core.GetGroup(Placed))
        {
            for (var x = 0; other != lifted && x < other.GridSize.Value.x; x++)
            for (var y = 0; y < other.GridSize.Value.y; y++)
                taken.Add(other.GridPosition.Value + new Int2(x, y));
        }
    }

    void Mark(DrawList list, Sprite sprite, Vector2 cell, Color color, float strength)
    {
        list.Begin(Key, sprite.Texture);
        list.AddQuad(
            System.Numerics.Matrix3x2.CreateTranslation(BoardSpace.ToWorld(cell).AsVector2()) * list.View,
            sprite.Bounds,
            sprite.Uv,
            color.WithAlpha(strength * alpha).ToPremultiplied()
        );
    }
}
