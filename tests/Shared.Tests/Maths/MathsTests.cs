/*
 * Pins the numeric rules that game code relies on: rounding, trigonometry, random numbers, queue
 * order and the geometry of 2D shapes. Where the platform has an equal, the tests run it beside
 * the game's own version and compare. The shape tests share one square and one cone around the
 * origin, and work out their distances by hand.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class MathsTests
{
    /// <summary>
    /// Halves go towards positive infinity, so -1.5 becomes -1. As a float, 0.35 is a little less
    /// than 0.35, so a plain double product of 3.4999999 would round to 3 and not to the expected
    /// 4.
    /// </summary>
    [Theory]
    [InlineData(3, 0.5f, 2)] // halves go up
    [InlineData(-3, 0.5f, -1)] // also below zero
    [InlineData(10, 0.35f, 4)] // 3.5 as the designer meant it
    [InlineData(16_777_217, 1f, 16_777_217)] // more than a float holds
    public void ScalesWholeNumbers(int value, float factor, int expected) =>
        Assert.Equal(expected, Maths.MultiplyInt(value, factor));

    /// <summary>
    /// The product of about 4.29 billion exceeds an int, and the caller must get an exception, not
    /// a wrapped number.
    /// </summary>
    [Fact]
    public void AProductThatDoesNotFitFails() =>
        Assert.Throws<OverflowException>(() => Maths.MultiplyInt(int.MaxValue, 2f));

    [Fact]
    public void TrigonometryAgreesWithThePlatform()
    {
        // The range covers a little more than one full turn in both directions.
        for (var angle = -7.0; angle < 7; angle += 0.01)
        {
            var (sin, cos) = Math.SinCos(angle);
            Assert.Equal(sin, Maths.Sin(angle), 1e-9);
            Assert.Equal(cos, Maths.Cos(angle), 1e-9);
            // Atan2 folds its result into one turn, so it is compared with the platform's result
            // and not with the angle itself.
            Assert.Equal(Math.Atan2(sin, cos), Maths.Atan2(sin, cos), 1e-9);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1337)]
    [InlineData(int.MinValue)]
    public void RandomNumbersAreThoseOfTheSubtractiveGenerator(int seed)
    {
        // A seeded System.Random is the same generator.
        var (reference, random) = (new Random(seed), new RandomNumberService(seed));
        // Both generators advance side by side. A call that takes more or fewer numbers than its
        // counterpart shifts everything after it, so the mixed calls also pin how many each one
        // takes.
        for (var i = 0; i < 100; i++)
        {
            Assert.Equal(reference.Next(), random.GetRandomInteger());
            Assert.Equal(reference.Next(-5, 17), random.GetRandomInteger(-5, 17));
            // An empty range gives its lower bound.
            Assert.Equal(reference.Next(5, 5), random.GetRandomInteger(5, 5));
            // This range is wider than an int can hold, so max - min must not be computed as an
            // int.
            Assert.Equal(
                reference.Next(int.MinValue, int.MaxValue),
                random.GetRandomInteger(int.MinValue, int.MaxValue)
            );
            Assert.Equal(reference.NextDouble() * 30 - 15, random.GetRandomDouble(-15, 15));
        }
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0.999f, false)]
    public void OnlyACertainChanceBeatsTheHighestNumberAndItStillTakesOne(float chance, bool succeeds)
    {
        var random = new HighestNumbers();

        // The tuple is evaluated from left to right, so Taken is read after the roll. A chance of
        // 1 must succeed even against a drawn 1, and must still draw, or later numbers of a seeded
        // run would shift.
        Assert.Equal((succeeds, 1), (random.Roll(chance), random.Taken));
    }

    [Fact]
    public void EqualPrioritiesLeaveInTheOrderTheyCame()
    {
        var queue = new PooledPriorityQueue<int>();
        for (var item = 0; item < 30; item++)
            queue.Enqueue(item, item % 3);

        var order = Enumerable.Range(0, 30).Select(_ => queue.Dequeue()).ToArray();

        // LINQ's OrderBy is stable, so it gives the expected order: 0, 3, 6 up to 27, then 1, 4
        // and so on.
        Assert.Equal(Enumerable.Range(0, 30).OrderBy(item => item % 3), order);
        Assert.Throws<InvalidOperationException>(() => queue.Dequeue());
    }

    /// <summary>
    /// Gives the top of the range for every roll and counts the draws. The other methods throw, so
    /// a roll that used one of them would fail the test.
    /// </summary>
    sealed class HighestNumbers : IRandomNumberService
    {
        public int Taken { get; private set; }

        public float GetRandomBetweenZeroAndOne()
        {
            Taken++;
            return 1;
        }

        public int GetRandomInteger() => throw new NotSupportedException();

        public int GetRandomInteger(int min, int max) => throw new NotSupportedException();

        public double GetRandomDouble() => throw new NotSupportedException();

        public double GetRandomDouble(float min, float max) => throw new NotSupportedException();
    }
}

public sealed class ShapeTests
{
    /// <summary>
    /// A rectangle is given by its centre and full size, so this one reaches from -1 to 1 on both
    /// axes.
    /// </summary>
    static readonly Shape2D Square = Shape2D.Rect(Vector2.Zero, new(2, 2));
    /// <summary>
    /// The angle is the full opening, 45 degrees to each side: (5, 4) at about 39 degrees is
    /// inside, (5, 6) at about 50 is not.
    /// </summary>
    static readonly Shape2D Cone = Shape2D.Cone(Vector2.Zero, radius: 10, rotation: 0, angle: 90);

    [Fact]
    public void OverlapsInEitherOrder()
    {
        (Shape2D A, Shape2D B, bool Overlap)[] cases =
        [
            (Circle(0, 0, 1), Circle(2, 0, 1), false), // touching
            (Circle(0, 0, 1), Circle(1.999f, 0, 1), true),
            (Square, Shape2D.Point(new(1, 0)), true), // on the edge
            (Square, Circle(1.4f, 0, 0.5f), true),
            (Square, Shape2D.Rect(new(2, 0), new(2, 2)), false), // side by side
            (Cone, Shape2D.Point(new(5, 4)), true),
            (Cone, Shape2D.Point(new(5, 6)), false),
            (Cone, Circle(5, 6, 2), true), // reaches over the edge
            (Cone, Shape2D.Rect(new(-4, 0), new(2, 2)), false), // behind
        ];
        // Each pair is tested both ways round, because the order of the arguments must not matter.
        Assert.All(cases, row =>
            Assert.Equal((row.Overlap, row.Overlap), (Shape2D.Overlaps(row.A, row.B), Shape2D.Overlaps(row.B, row.A)))
        );
        Assert.Throws<NotSupportedException>(() => Shape2D.Overlaps(Cone, Cone));
    }

    /// <summary>
    /// The gaps along x and y are combined by Pythagoras. An offset of (5, 6) leaves gaps of 3 and
    /// 4 between squares of side 2, so the distance is 5.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)] // on top of each other
    [InlineData(5, 0.5f, 3)] // the overlap along y is no distance
    [InlineData(5, 6, 5)]
    public void MeasuresBetweenRectangles(float x, float y, float distance) =>
        Assert.Equal(distance, Shape2D.GetDistance(Square, Square with { Offset = new(x, y) }));

    // The line runs from (0, 0) to (4, 0).
    [Theory]
    [InlineData(2, 3, 2)]
    [InlineData(2, 0.5f, -0.5f)] // it runs through
    [InlineData(7, 4, 4)] // past its end
    public void MeasuresFromALineToACircle(float x, float y, float distance)
    {
        var end = new Vector2(4, 0);

        // The radius of 1 is taken off the distance to the nearest point of the line. For (7, 4)
        // that point is the end (4, 0), so 5 - 1 = 4.
        Assert.Equal(distance, Shape2D.GetLineCircleDistance(Vector2.Zero, end, Circle(x, y, 1)));
        // A negative distance and an overlap must agree.
        Assert.Equal(distance < 0, Shape2D.OverlapLineCircle(Circle(x, y, 1), Vector2.Zero, end));
    }

    [Fact]
    public void TheWayFromOneOutlineToTheOtherHasTheSameLengthForEachPair()
    {
        // Each pair faces the other across x with outlines at 1 and 4, or -4 and -1, hence 3.
        var way = new Vector2(3, 0);

        Assert.Equal(way, Shape2D.GetDirection(Circle(0, 0, 1), Circle(5, 0, 1)));
        Assert.Equal(way, Shape2D.GetDirection(Square, Circle(5, 0, 1)));
        Assert.Equal(way, Shape2D.GetDirection(Circle(-5, 0, 1), Square));
        // Shapes that overlap have no way between them.
        Assert.Equal(Vector2.Zero, Shape2D.GetDirection(Circle(0, 0, 1), Circle(1, 0, 1)));
    }

    [Fact]
    public void RectanglesFollowMirrorAndHalfTurn()
    {
        var (rect, place) = (Shape2D.Rect(new(1, 0), new(2, 4)), Transform2D.CreateTranslation(new(10, 10)));

        // The mirror swaps the axes of both offset and size: (1, 0) becomes (0, 1) before the move
        // to (10, 10).
        Assert.Equal(Shape2D.Rect(new(10, 11), new(4, 2)), rect.Transform(place with { IsIsoMirrored = true }));
        // A negative scale flips the offset, but the size must stay positive.
        Assert.Equal(Shape2D.Rect(new(9, 10), new(2, 4)), rect.Transform(place with { Scale = new(-1, 1) }));
    }

    /// <summary>
    /// 30 and 150 degrees have the same sine, so a direction worked out from the sine alone would
    /// fail one of them.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(90)]
    [InlineData(150)]
    [InlineData(180)]
    [InlineData(-120)]
    public void AConeTurnsWithItsBearerAndItsBearersChildren(float degrees)
    {
        var bearer = Transform2D.CreateRotation(degrees * Maths.DegreesToRadians);
        var facing = Vector2.FromRadians(degrees * Maths.DegreesToRadians);

        Assert.Equal(0, Vector2.Distance(facing, Cone.Transform(bearer).Direction), 1e-4);
        // A product of transforms stands for a child of the bearer and must keep the rotation.
        Assert.Equal(0, Vector2.Distance(facing, Cone.Transform(Transform2D.Identity * bearer).Direction), 1e-4);
    }

    static Shape2D Circle(float x, float y, float radius) => Shape2D.Circle(new(x, y), radius);
}
