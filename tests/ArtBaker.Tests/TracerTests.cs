/*
 * Checks the ray tracer in two ways: against a single wall whose distance is known, and against a
 * plain search through the triangles of a random heap. Meet gives the distance to what a ray hits
 * within its reach, or infinity if there is nothing.
 */
namespace Wrenfield.Dunmarrow.ArtBaker.Tests;

public sealed class TracerTests
{
    [Theory]
    [InlineData(0.5f, 0.5f, 9, 1)] // straight at the wall
    [InlineData(0.5f, 0.5f, 0.9f, float.PositiveInfinity)] // too short
    [InlineData(1.5f, 0.5f, 9, float.PositiveInfinity)] // beside it
    [InlineData(0.3f, 1.5f, 9, float.PositiveInfinity)] // over it
    public void MeetsOnlyWhatIsInTheWayAndInReach(float y, float z, float reach, float distance)
    {
        Model model = new();
        model.Quad(new(1, 0, 0), new(1, 1, 0), new(1, 1, 1), new(1, 0, 1));
        // Lies behind the start of the ray, which goes towards positive X, so it must never count
        // as met.
        model.Ball(0.4f).At(-2, y, z);

        Assert.Equal(distance, new Tracer(model.Triangles).Meet(new(0, y, z), Vector3.UnitX, reach), 0.001f);
    }

    [Fact]
    public void FindsInATreeWhatItFindsTriangleByTriangle()
    {
        Dice dice = new(1);
        Model model = new();
        for (int i = 0; i < 30; i++)
            model.Lump(0.3f, 0.3f, i, 0).At(Somewhere());
        Tracer tree = new(model.Triangles);
        // One tracer for each triangle has nothing to sort or skip, so together they give the
        // answer that the full tracer must match.
        Tracer[] singles = [.. model.Triangles.ToArray().Select(triangle => new Tracer([triangle]))];

        int hits = 0;
        for (int ray = 0; ray < 300; ray++)
        {
            (Vector3 origin, Vector3 direction) = (Somewhere(), Vector3.Normalize(Somewhere()));
            bool expected = singles.Any(single => float.IsFinite(single.Meet(origin, direction, 2)));
            Assert.Equal(expected, float.IsFinite(tree.Meet(origin, direction, 2)));
            hits += expected ? 1 : 0;
        }
        // Guards the test itself: if nearly all rays hit or nearly all missed, the agreement above
        // would prove little.
        Assert.InRange(hits, 30, 270);

        Vector3 Somewhere() => new(dice.Between(-1.5f, 1.5f), dice.Between(-1.5f, 1.5f), dice.Between(-1.5f, 1.5f));
    }
}
