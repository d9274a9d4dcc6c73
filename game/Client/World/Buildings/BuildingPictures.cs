namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The pictures of all that stands on cells, so that a touch on a roof or a crown finds what it belongs to.</summary>
public sealed class BuildingPictures
{
    readonly List<BuildingPicture> shown = [];
    readonly List<TrapViewBehaviour> traps = [];

    /// <summary>Loads the look of a level ahead, since each level has pages of its own.</summary>
    public static void LoadLevel(TemplateId building) =>
        Load(ViewContexts.Meta.Balance.GetBuilding(building).view.resource?.assetPath);

    /// <summary>Loads what an upgrade to that level will show: the level in the pop-up, and then the scaffold.</summary>
    public static void LoadUpgrade(TemplateId next)
    {
        LoadLevel(next);
        Load(UpgradesUI.ScaffoldAt(ViewContexts.Meta.Balance.GetBuilding(next).view.constructionResource?.assetPath));
    }

    public void Add(BuildingPicture picture) => shown.Add(picture);

    public void Remove(BuildingPicture picture) => shown.Remove(picture);

    public void Add(TrapViewBehaviour trap) => traps.Add(trap);

    public void Remove(TrapViewBehaviour trap) => traps.Remove(trap);

    /// <summary>
    /// Returns the trap whose click a press on that point of the ground means: on its picture, or on the sign above it,
    /// which no roof hides.
    /// </summary>
    public CoreEntity? WaitingTrapAt(DMShared.Vector2 cells)
    {
        var waiting = traps.FindAll(trap => trap.awaitsClickViews.Value);
        if (waiting.Count == 0)
            return null;

        var (point, picture) = (BoardSpace.ToWorld(cells), Over(cells));
        var pressed = waiting.Find(trap => trap.RawValue == picture?.id || trap.HasSignAt(point));
        return pressed is null ? null : ViewContexts.Core.TryGetEntityWithId(pressed.RawValue);
    }

    /// <summary>
    /// Returns where on the screen the picture of an entity is, from the middle of its footprint up to the roof.
    /// </summary>
    public Rect UpperPartOf(CoreEntity entity, Camera camera)
    {
        foreach (var picture in shown)
        {
            if (picture.GetInParents<ResourceView>()?.RawValue != entity.id || picture.body.Sprite is not { } sprite)
                continue;
            var (middle, bounds) = (picture.Transform.Position, sprite.Bounds);
            return new Rect(middle.X + bounds.X, middle.Y, bounds.Width, bounds.YMax).Transformed(camera.View);
        }
        return default;
    }

    /// <summary>Returns how much of a free place lies behind something, from 0 to 1.</summary>
    public float HiddenShareOf(Footprint place)
    {
        var hidden = 0;
        for (var x = place.Position.x; x < place.End.x; x++)
        {
            for (var y = place.Position.y; y < place.End.y; y++)
            {
                var middle = BoardSpace.ToWorld(new DMShared.Vector2(x + 0.5f, y + 0.5f));
                if (shown.Exists(picture => picture.Covers(middle)))
                    hidden++;
            }
        }
        return (float)hidden / (place.Size.x * place.Size.y);
    }

    /// <summary>
    /// Returns what is drawn foremost over that point of the ground, among the things that can be touched.
    /// </summary>
    public CoreEntity? Over(DMShared.Vector2 cells, Func<CoreEntity, bool>? filter = null)
    {
        var (point, core) = (BoardSpace.ToWorld(cells), DioramaContexts.SharedInstance.Contexts.core);
        return shown
            .Where(picture => picture.Covers(point))
            .OrderBy(picture => (-picture.body.SortingOrder, picture.Transform.Position.Y))
            .Select(picture => core.TryGetEntityWithId(picture.GetInParents<ResourceView>()!.RawValue))
            .FirstOrDefault(entity => entity is { HasInputCollider: true } && filter?.Invoke(entity) != false);
    }

    static void Load(string? assetPath)
    {
        if (ViewPath.TryParse(assetPath, out var look))
            Sprites.Preload(look.Picture);
    }
}

public sealed partial class ClientServices
{
    public BuildingPictures BuildingPictures { get; } = new();
}
