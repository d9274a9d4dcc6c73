/*
 * Checks the catalogue of artworks by name and the models behind some of its sprites. The name
 * tests build the full list of expected names from short rows and look for any that the catalogue
 * lacks. The others build a sprite's model and examine its anchors, with a Tracer to feel for
 * surfaces around a guard's spot and a projection to see where a rifle points.
 */
namespace Wrenfield.Dunmarrow.ArtBaker.Tests;

public sealed class CatalogueTests
{
    /// <summary>
    /// A row holds building names and their number of levels, counted from 1. Bunker with 5 levels
    /// gives ten names, from building/Bunker/1 to building/Bunker/5-turned.
    /// </summary>
    [Theory]
    [InlineData("MainBuilding Tower PlantCorn Lumbermill AmmoFactory Warehouse", 6)]
    [InlineData("Bunker Quarry", 5)]
    [InlineData("Cellar", 4)]
    [InlineData("Sickbay", 3)]
    [InlineData("RadioTower Bank ArmyCamp ResearchLab CloneLaboratory", 2)]
    [InlineData("construction ruin", 5)] // by footprint
    public void HasEveryLevelOfABuildingFromBothSides(string buildings, int levels) =>
        AssertMade(
            from building in buildings.Split(' ')
            from level in Enumerable.Range(1, levels)
            from side in (string[])["", "-turned"]
            select $"building/{building}/{level}{side}"
        );

    [Theory]
    [InlineData("survivor", "Pistol Pistol-Ines Shotgun Assault Sniper Heavy", "idle walk attack hurt die build")]
    [InlineData("unit", "Zombie Zombie-Angry Dog Spitter Exploder Camo Brute Crow", "idle walk attack hurt die")]
    [InlineData("unit", "Charger", "idle walk attack hurt die special01 special02")]
    public void HasPortraitAndClipsOfABodyInAllDirections(string family, string kinds, string clips)
    {
        AssertMade(kinds.Split(' ').SelectMany(kind => (string[])[$"portrait/{kind}", $"figure/{kind}"]));
        // Asking for frame 1 proves that a clip has more than a lone frame 0. The survivor row
        // gives 6 kinds, 6 clips and 8 directions, so 288 names.
        AssertMade(
            from kind in kinds.Split(' ')
            from clip in clips.Split(' ')
            from direction in Enumerable.Range(0, 8)
            select $"{family}/{kind}/{clip}/{direction}/1"
        );
    }

    [Theory]
    [InlineData("building/MainBuilding/1", 4, 1.8f, 0, 3.6f)]
    [InlineData("building/MainBuilding/6", 4, 0, -1.8f, 2.6f)]
    [InlineData("building/Tower/6", 1, 0, 0, 3.75f)]
    [InlineData("building/Bunker/1", 2, -0.5f, 0, 0.94f)]
    [InlineData("building/Bunker/1-turned", 2, 0, -0.5f, 0.94f)]
    public void HasAFloorWhereTheRulesPutAGuard(string building, int count, float x, float y, float height)
    {
        Model model = Build(building);
        Vector3 spot = new(x, y, height);

        Vector3[] spots = AnchorsOf(model, Anchor.Spot);
        Assert.Equal(count, spots.Length);
        Assert.Contains(spots, marked => Vector3.Distance(marked, spot) < 0.01f);
        Tracer tracer = new(model.Triangles);
        // Starts slightly beside the spot and 0.1 above it. The floor must then be met 0.07 to
        // 0.13 below, which is within 0.03 of the marked height; a miss gives infinity and fails
        // too.
        Vector3 ankle = spot + new Vector3(0.05f, 0.03f, 0.1f);
        Assert.InRange(tracer.Meet(ankle, -Vector3.UnitZ, 0.13f), 0.07f, 0.13f);
        // Nothing may be in the way for 1.35 above the ankle, so that a guard doesn't stand inside
        // a roof or wall.
        Assert.Equal(float.PositiveInfinity, tracer.Meet(ankle, Vector3.UnitZ, 1.35f));
    }

    /// <summary>
    /// Directions are steps of 45 degrees. Down is positive on the picture, so direction 2, a
    /// quarter turn counterclockwise from the right, is (0, -1).
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(2, 0, -1)]
    [InlineData(4, -1, 0)]
    [InlineData(6, 0, 1)]
    public void DirectionsBeginAtTheRightAndGoCounterClockwise(int direction, float right, float down)
    {
        Vector3 muzzle = Assert.Single(AnchorsOf(Build($"survivor/Sniper/attack/{direction}/0"), Anchor.Muzzle));

        // The muzzle is set on the ground before it is projected, as its height would otherwise
        // shift it on the picture and bend the aim. A dot product above 0.95 allows about 18
        // degrees of error.
        Vector2 aim = Vector2.Normalize(View.Project(muzzle with { Z = 0 }));
        Assert.True(Vector2.Dot(aim, new(right, down)) > 0.95f, $"The rifle points along {aim}.");
    }

    /// <summary>
    /// Except leaves the expected names that are missing, so a failure lists them. Further names in
    /// the catalogue do no harm.
    /// </summary>
    static void AssertMade(IEnumerable<string> names) => Assert.Empty(names.Except(Catalogue.ByName.Keys));

    static Vector3[] AnchorsOf(Model model, string kind) =>
        [.. model.Anchors.Where(anchor => anchor.Kind == kind).Select(anchor => anchor.Position)];

    static Model Build(string name)
    {
        Model model = new();
        ((Sprite)Catalogue.ByName[name]).Build(model);
        return model;
    }
}
