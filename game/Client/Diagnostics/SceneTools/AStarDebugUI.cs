/*
 * Outlines the cells of the cost field after each late update and draws the last path found over
 * them. The window edits startPosition and targetPosition, but searching and drawing use cached
 * copies, which only Reset refreshes. A new search is therefore Reset and then FindPath, started
 * by the button or, while updateOnPositionChange is set, by OnLateUpdate. Without a cost field
 * nothing is searched or drawn.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Draws the ground that survivors walk on, and the way that they would take between two places.</summary>
public sealed class AStarDebugUI : DioramaBehaviour
{
    const float CellShare = 0.5f;

    public System.Numerics.Vector2 startPosition = new(25, 25);
    public System.Numerics.Vector2 targetPosition = new(35, 15);
    public Color startColor = Color.Green;
    public Color targetColor = Color.Magenta;
    public Color blockedColor = Color.Red.WithAlpha(0.6f);
    public Color walkableColor = Color.White.WithAlpha(0.2f);
    public bool updateOnPositionChange;

    /// <summary>
    /// Shared by all cells as the buffer for TraceRect; Draw hands on a copy through ToArray.
    /// </summary>
    readonly List<System.Numerics.Vector2> corners = [];
    SurvivorPathProvider pathProvider = null!;
    IPath? survivorPath;
    Vector2 cachedStartPosition;
    Vector2 cachedTargetPosition;

    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;

    /// <summary>Forgets the way, and takes both places as they are.</summary>
    public void Reset()
    {
        survivorPath = null;
        (cachedStartPosition, cachedTargetPosition) = (startPosition.Convert(), targetPosition.Convert());
    }

    protected override void OnStart()
    {
        // Cleared whatever value was set before, so searching on change begins only once the
        // toggle is pressed.
        updateOnPositionChange = false;
        Reset();
        pathProvider = new(Singletons.Client!.UtcTimeService);
    }

    protected override void OnLateUpdate()
    {
        // Reset copies the new places before FindPath reads them, which also makes this test false
        // in the next frame. One change thus leads to one search, even if that finds no path.
        // Setting the toggle after an edit triggers a search at once.
        if (
            updateOnPositionChange
            && (cachedStartPosition != startPosition.Convert() || cachedTargetPosition != targetPosition.Convert())
        )
        {
            Reset();
            FindPath();
        }
        if (Core.HasCostField)
            Draw(Core.CostField.Value);
    }

    protected override void OnGui()
    {
        Gui.FillScreen(DebugGUI.Width, DebugGUI.Height);
        using var window = Gui.Window("Survivor path", new(0, 60, 170, 120));
        startPosition = Place("Start", startPosition);
        targetPosition = Place("Target", targetPosition);
        updateOnPositionChange = Gui.Toggle("Update on change", updateOnPositionChange);
        if (Gui.Button("Find path"))
        {
            Reset();
            FindPath();
        }
    }

    static System.Numerics.Vector2 Place(string name, System.Numerics.Vector2 place)
    {
        using var row = Gui.Row();
        Gui.Label(name, 40);
        return new(Number(place.X), Number(place.Y));

        // Formats and parses with the invariant culture, so 12.5 keeps its point on every machine.
        // Text that is no number, such as a lone minus sign, gives back the old value.
        static float Number(float value) =>
            float.TryParse(
                Gui.TextField(value.ToString(CultureInfo.InvariantCulture)),
                CultureInfo.InvariantCulture,
                out var typed
            )
                ? typed
                : value;
    }

    void FindPath()
    {
        // Callers have already run Reset, so returning here leaves no path to draw.
        if (!Core.HasCostField)
            return;
        survivorPath = pathProvider.GetPath(Core.CostField.Value, cachedStartPosition, cachedTargetPosition);
        if (survivorPath is not SurvivorPath path)
            return;
        Log.Info($"[SurvivorPathfinding]: WalkDurationMs: {path.DurationMilliseconds}");
        for (var i = 0; i < path.PathNodes.Length; i++)
            Log.Info($"Node #{i} - {path.PathNodes[i].Position}");
    }

    void Draw(ICostField field)
    {
        var geometry = field.Geometry;
        var (start, target) = (geometry.CellAt(cachedStartPosition), geometry.CellAt(cachedTargetPosition));
        for (var index = 0; index < geometry.Count; index++)
        {
            var cell = geometry.CellOf(index);
            // The order decides for shared cells: start hides target, and both hide a wall, so a
            // start on blocked ground still shows startColor.
            var color =
                cell == start ? startColor
                : cell == target ? targetColor
                : field.GetNode(cell.x, cell.y).IsWall ? blockedColor
                : walkableColor;
            var middle = geometry.PositionOf(cell) + geometry.Scale * 0.5f;
            BoardOutline.TraceRect(middle, geometry.Scale * CellShare, corners);
            DebugDraw.Polygon(corners.ToArray(), color);
        }
        DrawPath();
    }

    void DrawPath()
    {
        // Also turns away a missing path and one without nodes, so first can be read below.
        if (survivorPath is not SurvivorPath { PathNodes: [var first, ..] nodes })
            return;
        var from = first.Position == cachedStartPosition ? cachedStartPosition : first.Position;
        foreach (var node in nodes)
        {
            DebugDraw.Line(OnScreen(from), OnScreen(node.Position), Color.Red);
            from = node.Position;
        }
    }

    /// <summary>
    /// The var pattern merely names the world point within one expression; it matches any value, so
    /// default is never taken.
    /// </summary>
    static System.Numerics.Vector2 OnScreen(Vector2 place) =>
        BoardSpace.ToWorld(place) is var world ? new(world.X, world.Y) : default;
}
