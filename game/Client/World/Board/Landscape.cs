using System.Numerics;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A way over the board, through the middles of tiles that are two cells wide.</summary>
[SceneData]
public sealed class Trail
{
    /// <summary>The corners of the way. Each follows the one before along an axis.</summary>
    public List<Vector2> corners = [];
}

/// <summary>A picture that is put at a place by hand. Nothing grows within its room.</summary>
[SceneData]
public sealed class Landmark
{
    public string picture = "";
    public Vector2 cell;
    public float room = 1;
}

/// <summary>The ground, and all that surrounds the buildable cells. It is only looked at, and the same at every start.</summary>
public sealed class Landscape : DioramaBehaviour
{
    const int GrassTile = 4;
    const int TrailTile = 2;
    const int Variants = 4;

    static readonly Int2[] trailExits = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];
    static readonly string[] patches = ["dark", "dark", "dark", "light", "light", "dry", "earth"];
    static readonly string[] plants =
    [
        "tuft",
        "tuft",
        "tuft",
        "tuft",
        "tuft",
        "straw",
        "straw",
        "flower",
        "flower",
        "pebbles",
    ];
    static readonly string[] undergrowth = ["Bush/", "Bush/", "Bush/", "Stone0", "TreeFinSmall/"];
    static readonly string[] firs = ["TreeFinBig/", "TreeFinBig/", "TreeFinBig/", "TreeFinBig/", "TreeFinSmall/"];
    static readonly string[] leafyTrees =
    [
        "Tree0",
        "Tree0",
        "Tree0",
        "Tree0",
        "TreeAutumn0",
        "TreeAutumn0",
        "TreeFinBig/",
        "TreeDead0",
        "Bush/",
    ];

    /// <summary>The size of the part of the world that is covered, around the middle of the board.</summary>
    public Vector2 extent = new(80, 52);

    /// <summary>The cells between the buildable ones and the first trees.</summary>
    public float meadow = 2;

    /// <summary>
    /// The tint of the woods around the village. Trees and rocks out there can't be gathered, so they stand back behind
    /// those of the village.
    /// </summary>
    public Color woodsTint = Color.White;

    public List<Trail> trails = [];
    public List<Landmark> landmarks = [];

    readonly Random dice = new(7);
    readonly HashSet<Int2> taken = new(CellComparer.Instance);
    Rect covered;
    Rect buildable;

    enum GroundOrder
    {
        Grass,
        Patches,
        Plants,
        Trails,
    }

    protected override void OnUpdate()
    {
        if (Singletons.BalanceValuesProvider?.GetGrid() is not { } grid)
            return;

        Enabled = false;
        buildable = new(grid.buildableOffset.ToDioramaVector2(), grid.buildableSize.ToDioramaVector2());
        covered = Rect.Around(BoardSpace.ToWorld(buildable.Center).AsVector2(), extent);
        LayGrass();
        LayTrails();
        foreach (var landmark in landmarks)
            Raise(landmark);
        PlantWoods();
        SowPlants();
    }

    // Returns smooth hills and hollows from 0 to 1, so that what grows stands in groups.
    static float Cloud(Vector2 at) =>
        0.5f + (MathF.Sin(at.X + 2 * MathF.Sin(at.Y * 0.7f)) + MathF.Sin(at.Y * 1.3f + 2 * MathF.Sin(at.X * 0.6f))) / 4;

    void LayGrass()
    {
        foreach (var middle in Cells(GrassTile, scatter: 0))
            Lay($"terrain/grass/{dice.Next(Variants)}", middle, GroundOrder.Grass);
        foreach (var place in Cells(spacing: 3.4f, scatter: 1))
            Lay($"terrain/patch/{Pick(patches)}/{dice.Next(Variants)}", place, GroundOrder.Patches);
    }

    void LayTrails()
    {
        var exitsByTile = new Dictionary<Int2, int>(CellComparer.Instance);
        foreach (var (from, to) in trails.SelectMany(trail => trail.corners.Zip(trail.corners.Skip(1))))
        {
            var heading = Directions.Eighth(to - from) / 2;
            var tile = from.FloorToInt2();
            for (var left = (int)Vector2.Distance(from, to) / TrailTile; left > 0; left--)
            {
                Open(tile, heading);
                tile += trailExits[heading] * TrailTile;
                Open(tile, (heading + 2) % trailExits.Length);
            }
        }
        foreach (var (tile, exits) in exitsByTile)
        {
            Lay($"terrain/path/{exits}", tile.ToDioramaVector2(), GroundOrder.Trails);
            Take(tile.ToDioramaVector2(), room: 1.5f);
        }

        void Open(Int2 tile, int exit) => exitsByTile[tile] = exitsByTile.GetValueOrDefault(tile) | 1 << exit;
    }

    void Raise(Landmark landmark)
    {
        if (landmark.picture.StartsWith("terrain/", StringComparison.Ordinal))
            Lay(landmark.picture, landmark.cell, GroundOrder.Trails);
        else
            Put(landmark.picture, landmark.cell);
        Take(landmark.cell, landmark.room);
    }

    void PlantWoods()
    {
        foreach (var place in Cells(spacing: 1.5f, scatter: 0.95f))
        {
            // On the sides towards the player, trees keep further off, so that they hide nothing of the village.
            var (before, behind) = (buildable.Min - place - Vector2.One, place - buildable.Max);
            var outside = Vector2.Max(Vector2.Max(before, behind), Vector2.Zero).Length();
            var depth = outside - meadow - 2.5f * Cloud(place * 0.35f);
            if (outside < 0.8f || taken.Contains(place.Convert().FloorToInt2()))
                continue;

            var luck = dice.NextSingle();
            if (depth < 0 ? luck > 0.09f : luck > 0.55f + 0.1f * Math.Min(depth, 3))
                continue;

            var kind = Pick(
                depth < 0 ? undergrowth
                : Cloud(place * 0.22f + new Vector2(9)) < 0.58f ? firs
                : leafyTrees
            );
            var tree = Put($"building/{kind}{dice.Next(1, 4)}", place);
            tree.Color = woodsTint;
            tree.Transform.LocalScale = new(new Vector2(0.9f + 0.3f * dice.NextSingle()), 1);
            if (Wind.Moves(tree.Sprite!.Name))
                GetInParents<Wind>()?.Add(tree);
        }
    }

    void SowPlants()
    {
        foreach (var place in Cells(spacing: 1.15f, scatter: 1))
        {
            var share = buildable.Contains(place) ? 0.45f : 0.75f;
            if (
                dice.NextSingle() < share * 1.4f * Cloud(place * 0.6f)
                && !taken.Contains(place.Convert().FloorToInt2())
            )
                Lay($"terrain/{Pick(plants)}/{dice.Next(Variants)}", place, GroundOrder.Plants);
        }
    }

    /// <summary>The points of a grid over the board that lie in the covered part of the world.</summary>
    IEnumerable<Vector2> Cells(float spacing, float scatter)
    {
        var steps = (int)(extent.Length() * 0.6f / spacing);
        for (var x = -steps; x <= steps; x++)
        for (var y = -steps; y <= steps; y++)
        {
            var shift = new Vector2(dice.NextSingle() - 0.5f, dice.NextSingle() - 0.5f) * scatter;
            var place = buildable.Center + (new Vector2(x, y) + shift) * spacing;
            if (covered.Grow(spacing).Contains(BoardSpace.ToWorld(place).AsVector2()))
                yield return place;
        }
    }

    void Take(Vector2 middle, float room)
    {
        for (var x = -room; x <= room; x += 0.5f)
        for (var y = -room; y <= room; y += 0.5f)
            taken.Add((middle + new Vector2(x, y)).Convert().FloorToInt2());
    }

    string Pick(string[] names) => names[dice.Next(names.Length)];

    void Lay(string picture, Vector2 cell, GroundOrder order)
    {
        var renderer = Put(picture, cell);
        (renderer.SortingLayer, renderer.SortingOrder) = (SortingLayer.Ground, (int)order);
    }

    SpriteRenderer Put(string picture, Vector2 cell)
    {
        var thing = new SceneObject();
        thing.Transform.SetParent(Transform, keepWorldPose: false);
        thing.Transform.Position = BoardSpace.ToWorld(cell);
        return thing.Add(new SpriteRenderer { Sprite = Sprites.Get(picture) });
    }
}
