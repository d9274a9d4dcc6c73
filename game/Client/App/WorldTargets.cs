using System.Globalization;
using Point = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The names by which scripts aim at the board: <c>cell:17,17</c>; <c>building:Tower</c> by family or class and
/// <c>building:2</c> by id; <c>spot:2,0</c> by building and index; <c>ghost</c>, <c>site</c>, <c>enemy</c> or
/// <c>enemy:Dog_Alpha</c>, <c>guard</c> or <c>guard:Mara</c>, <c>shot</c> (a guard's), <c>loot</c>.
/// </summary>
static class WorldTargets
{
    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;

    /// <summary>
    /// Returns where a target is on the screen. Of several, it is the one nearest the middle of the view that no
    /// control covers. A cell may be covered.
    /// </summary>
    public static Point? OnScreen(string target) =>
        Places(target)
            .Select(place => (Point?)Camera.Main!.ToScreen(place))
            .FirstOrDefault(point =>
                target.Contains(',')
                || (Screen.SafeArea.Contains(point!.Value) && !EventSystem.Current.IsOverInterface(point.Value))
            );

    public static bool TryLookAt(string target)
    {
        if (Places(target).ToList() is not [var place, ..])
            return false;

        Camera.Main!.Get<TouchCamera>()?.StopMovement();
        Camera.Main.Transform.Position = place with { Z = Camera.Main.Transform.Position.Z };
        return true;
    }

    /// <summary>Returns the cell under the middle of a target, in the form that names a target.</summary>
    public static string? CellOf(string target) =>
        Entities(target)
            .Select(entity => entity.Transform.Value.Position)
            .Select(middle => $"cell:{(int)middle.X},{(int)middle.Y}")
            .FirstOrDefault();

    /// <summary>Whether something that the target names holds that component, such as <c>Rotated</c>.</summary>
    public static bool Is(string target, string component) =>
        Entities(target)
            .SelectMany(entity => entity.GetComponents())
            .Any(held => held.GetType().Name == $"{component}Component");

    public static void Zoom(string size) =>
        Camera.Main!.Get<TouchCamera>()!.Zoom = float.Parse(size, CultureInfo.InvariantCulture);

    static IEnumerable<System.Numerics.Vector3> Places(string target) =>
        target.Split(':', ',') is ["cell", var across, var along]
        && int.TryParse(across, out var x)
        && int.TryParse(along, out var y)
            ? [BoardSpace.ToWorld(new Point(x + 0.5f, y + 0.5f))]
            : Entities(target)
                .Where(entity => entity.HasTransform)
                .Select(AimAt)
                .OrderBy(place => (place - Camera.Main!.Transform.Position).LengthSquared());

    /// <summary>
    /// Returns the point at which to touch an entity: its foot or, where another building hides that, the lowest part
    /// of it that can be seen.
    /// </summary>
    static System.Numerics.Vector3 AimAt(CoreEntity entity)
    {
        var foot = entity.Transform.Value.Position;
        for (var back = 0f; entity.HasGridSize && back < 3; back += 0.25f)
        {
            if (Singletons.Client!.BuildingPictures.Over(foot + new Vector2(back, back)) == entity)
                return BoardSpace.ToWorld(foot + new Vector2(back, back));
        }
        return BoardSpace.ToWorld(foot, entity is { HasSurvivorSpot: true, HasHeight: true } ? entity.Height.Value : 0);
    }

    static IEnumerable<CoreEntity> Entities(string target) =>
        target.Split(':', ',') switch
        {
            ["building", var name] => All(CoreMatcher.BuildingTemplate).Where(building => IsCalled(building, name)),
            ["spot", var name, var index] when int.TryParse(index, out var place) => Entities($"building:{name}")
                .SelectMany(building => Core.SpotsOf(building).Skip(place).Take(1)),
            ["ghost"] => All(CoreMatcher.BuildingPrototype),
            ["site"] => All(CoreMatcher.Construction).Concat(All(CoreMatcher.Upgrade)),
            ["enemy"] => All(CoreMatcher.Unit).Where(unit => !unit.IsDead),
            ["enemy", var kind] => Entities("enemy")
                .Where(enemy => enemy.UnitTemplate.Value.value.EndsWith($"_{kind}", StringComparison.Ordinal)),
            ["guard"] => All(CoreMatcher.Survivor),
            ["guard", var name] => Entities("guard")
                .Where(guard =>
                    ViewContexts.Meta.AccountOf(guard)!.SurvivorTemplate.TemplateId.value.Contains($"_{name}")
                ),
            ["shot"] => All(CoreMatcher.Projectile)
                .Where(shot => Core.TryGetEntityWithId(shot.Projectile.InstigatorEntityId) is { HasSurvivor: true }),
            ["loot"] => All(CoreMatcher.LootDrop).Where(loot => loot.IsCollectable),
            _ => [],
        };

    static CoreEntity[] All(IMatcher<CoreEntity> matcher) => [.. Core.GetGroup(matcher)];

    static bool IsCalled(CoreEntity building, string name) =>
        int.TryParse(name, out var id)
            ? building.BuildingTemplate.BuildingId == new BuildingId(id)
            : building.BuildingTemplate.BuildingClass.ToString() == name
                || building.BuildingTemplate.TemplateId.value.Contains($"_{name}_", StringComparison.Ordinal);
}
