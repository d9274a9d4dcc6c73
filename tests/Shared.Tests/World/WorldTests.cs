/*
 * Builds small scenes in a TestWorld, advances its simulation and reads back positions, costs,
 * targets and fields. At, Body, Walker and Block create the entities, with Walker built on Body.
 * PositionOf, CostAt and IsFree read the outcome. Derived state such as world transforms follows
 * in a tick, so most scenes tick before they assert, while lifting a block changes the costs at
 * once. RunOnly executes a single feature where a whole tick would do too much.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>Bare bodies and blocks in the running simulation: no village, no weapons, no minds.</summary>
public sealed class WorldTests
{
    /// <summary>
    /// The test framework creates a new instance of the class for each test case, so a world is
    /// never carried over from one case to the next.
    /// </summary>
    readonly TestWorld world = new();

    CoreContext Core => world.Core;
    IPhysicsService Physics => world.Services.PhysicsService;

    [Fact]
    public void DescendantsFollowInTheSameTickAndAreWrittenOnce()
    {
        var (house, spot, guard) = (At(10, 0), At(1, 0), Core.CreateEntity());
        house.AddLocalHeight(2);
        spot.AddChildOf(house.id);
        spot.AddLocalHeight(0.5f);
        guard.AddChildOf(spot.id);
        guard.AddLocalHitbox(Shape2D.Circle(Vector2.Zero, 1));
        world.Tick(2);
        var writes = 0;
        // Subscribed once the first ticks have settled, so the count covers the later changes
        // alone. Replacing a component also raises this event, which is why a second write in the
        // same update would show as 2.
        Core.GetGroup(CoreMatcher.Transform).OnEntityAdded += (_, entity, _, _) => writes += entity == guard ? 1 : 0;

        spot.ReplaceLocalTransform(Transform2D.CreateTranslation(new(2, 0)));
        house.ReplaceLocalTransform(Transform2D.CreateTranslation(new(20, 0)) with { IsIsoMirrored = true });
        world.Tick(2);

        // Mirroring swaps the axes, so the spot's (2, 0) becomes (0, 2) and lands at (20, 2) from
        // the house. The heights add up to 2 + 0.5. Both ancestors changed, yet the guard may be
        // written once.
        Assert.Equal((new Vector2(20, 2), 2.5f, 1), (guard.Hitbox.Shape.Offset, guard.Height.Value, writes));

        spot.RemoveChildOf();
        guard.RemoveLocalHitbox();
        world.Tick();

        // Without its parent the spot falls back to its own height of 0.5, and the derived hitbox
        // goes when the local one does.
        Assert.Equal((0.5f, false), (spot.Height.Value, guard.HasHitbox));
    }

    [Fact]
    public void DragSlowsABodyAndPauseStopsIt()
    {
        var body = Body(5, 5);
        body.AddVelocity(Vector2.UnitX);

        world.Tick(2);
        Core.IsPause = true;
        world.Tick(5);

        // Drag 0.4 leaves 0.6 of the velocity before each move: the first tick moves the body by
        // 0.6, the second by 0.36. The five paused ticks move nothing and do not advance the tick
        // counter either.
        Assert.Equal(5 + 0.6 + 0.36, PositionOf(body).X, 1e-5);
        Assert.Equal(2, Core.Tick.CurrentTick);
    }

    [Fact]
    public void BodiesThatTouchPushEachOtherAway()
    {
        // Each body has a radius of 0.25, so the first two overlap until their centres are 0.5
        // apart. The third touches nobody and must stay exactly where it is.
        var (left, right, apart) = (Body(5, 5), Body(5.1f, 5), Body(5, 8));

        TickInCombat(60);

        Assert.True(Vector2.Distance(PositionOf(left), PositionOf(right)) >= 0.5f);
        // Both have to give way; pushing just one of them would also reach the distance.
        Assert.True(PositionOf(left).X < 5 && PositionOf(right).X > 5.1f);
        Assert.Equal(new(5, 8), PositionOf(apart));
    }

    [Fact]
    public void ABlockCostsOnceAndOnlyWhileItStands()
    {
        var block = Block(4, 5, new(2, 3), cost: 20);
        world.Tick();
        // The centre is the corner plus half the size: 4 + 1 and 5 + 1.5. The cost of 20 comes on
        // top of the 1 that a free cell has.
        Assert.Equal((new Vector2(5, 6.5f), 21), (PositionOf(block), CostAt(5, 6)));
        // The block covers x 4 to 5 and y 5 to 7, so (5, 7) is its last cell and (6, 7) the first
        // one beside it.
        Assert.False(IsFree(5, 7));
        Assert.True(IsFree(6, 7));

        Physics.SetIsLifted(Core, block, true);
        Assert.Equal(1, CostAt(5, 6));

        Physics.SetIsLifted(Core, block, false);
        // Setting down a block that already stands must not add its cost a second time, which
        // would give 41.
        Physics.SetIsLifted(Core, block, false);
        Assert.Equal(21, CostAt(5, 6));

        // The flag merely marks the block; the tick that follows destroys it and gives back both
        // cost and space.
        block.IsDestroy = true;
        world.Tick();
        Assert.Equal(1, CostAt(5, 6));
        Assert.True(IsFree(5, 7));
    }

    /// <summary>
    /// A command needs three things at once: a square footprint, the former position (4, 5) and a
    /// rotation that differs from the former one. Each of the last three rows breaks one of them.
    /// </summary>
    [Theory]
    [InlineData(2, 4, false, 1)]
    [InlineData(2, 9, false, 0)] // it was moved too
    [InlineData(2, 4, true, 0)] // it was turned back
    [InlineData(3, 4, false, 0)] // not a square
    public void ASquareBuildingTurnedWhereItStoodReportsTheTurn(
        int depth,
        int formerX,
        bool wasRotated,
        int expectedCommands
    )
    {
        var block = Block(4, 5, new(2, depth), cost: 20);
        block.AddBuildingStateBeforeRotation(new(formerX, 5), wasRotated);
        block.IsRotated = true;
        Physics.SetIsLifted(Core, block, true);
        Physics.SetIsLifted(Core, block, false);

        RunOnly<Core.RotationFeature>();

        Assert.Equal(expectedCommands, world.Commands.GetGroup(CommandMatcher.RotateBuildingInPositionCommand).count);
        // Whatever the case, the transform is mirrored and the remembered state is used up, so it
        // cannot count for a later turn.
        Assert.Equal((true, false), (block.LocalTransform.Value.IsIsoMirrored, block.HasBuildingStateBeforeRotation));
    }

    [Fact]
    public void ABodyDestroyedInMidTickLeavesTheGrid()
    {
        var body = Body(5, 5);
        body.AddDestroyAfterTicks(4);
        // The predicate accepts any item, so this asks whether anything at all lies within 1 of
        // the body's place.
        bool IsInGrid() => world.Services.EntityBoundsTreeReadOnly.Exists(new(new(5, 5), 1), _ => true);

        TickInCombat(3);
        Assert.True(IsInGrid());

        TickInCombat(1);
        Assert.False(IsInGrid());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWalkerTurnsOnTheWallInItsWayAndGoesOnWhenItFalls(bool toMainTarget)
    {
        var goal = Block(10, 19, new(2, 2), cost: 20);
        // The wall runs from y 0 to 39, the full height of the board, so there is no way round it
        // and the walker has to break through.
        var wall = Block(15, 0, new(1, 40), cost: 20);
        if (toMainTarget)
            Core.SetMainTarget(goal);
        var walker = Walker(25, 20, goal);

        world.Tick(30);
        Assert.Equal(wall.id, walker.Target.EntityId);
        Assert.True(PositionOf(walker).X < 25);

        wall.IsDestroy = true;
        // The target is checked on arrival, since the walker must return from the fallen wall to
        // its goal by itself.
        world.TickUntil(() => Shape2D.GetDistance(walker.Collider.Shape, goal.Collider.Shape) < 0.2f, limit: 600);
        Assert.Equal(goal.id, walker.Target.EntityId);
    }

    /// <summary>Nobody fits between two blocks that touch at a corner, so that is no way through a wall.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWalkerTurnsOnAWallWhoseOnlyGapIsACorner(bool toMainTarget)
    {
        var goal = Block(10, 19, new(2, 2), cost: 20);
        // The column stands at x 15 up to y 19 and at x 16 from y 20 on, so the blocks (15, 19)
        // and (16, 20) meet in the single point (16, 20).
        for (var y = 0; y < 40; y++)
            Block(y < 20 ? 15 : 16, y, Int2.One, cost: 20);
        if (toMainTarget)
            Core.SetMainTarget(goal);
        var walker = Walker(20, 17, goal);

        world.Tick(30);

        // Which block the walker picks is left open; it just may not go on as if the corner were a
        // passage.
        Assert.NotEqual(goal.id, walker.Target.EntityId);
    }

    /// <summary>Neither can step aside, and a night in which they pushed for ever would never end.</summary>
    [Fact]
    public void WalkersWhoHoldEachOtherUpPassInTheEnd()
    {
        var (west, east) = (Block(4, 20, Int2.One, cost: 20), Block(24, 20, Int2.One, cost: 20));
        // The two long blocks cover y 19 and y 21 from x 8 to 21 and leave a lane one cell wide
        // between them.
        Block(8, 19, new(14, 1), cost: 20);
        Block(8, 21, new(14, 1), cost: 20);
        var (eastbound, westbound) = (Walker(13, 20.5f, east), Walker(16, 20.5f, west));
        foreach (var walker in new[] { eastbound, westbound })
        {
            // Two circles of radius 0.4 need a width of 1.6 to pass side by side, far more than
            // the lane offers.
            walker.ReplaceLocalCollider(Shape2D.Circle(Vector2.Zero, 0.4f));
            walker.ReplaceWalkSpeed(0.015f);
        }

        TickInCombat(150);
        // After 150 ticks they still stand in their first order, which shows that they really
        // block each other before the later check finds them past.
        Assert.True(PositionOf(eastbound).X < PositionOf(westbound).X);

        TickInCombat(450);
        Assert.True(PositionOf(eastbound).X > PositionOf(westbound).X + 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoFliesOrSeesItsGoalGoesStraight(bool flies)
    {
        var goal = Block(10, 19, new(2, 2), cost: 20);
        if (flies)
            Block(15, 0, new(1, 40), cost: 20);
        Core.SetMainTarget(goal);
        // Starting at y 23 puts the goal at a slant, so a walker that followed the axes of the
        // grid would miss the expected direction.
        var walker = Walker(25, 23, goal);
        walker.IsFlying = flies;

        world.Tick(30);

        Assert.Equal(goal.id, walker.Target.EntityId);
        // The goal's centre is (11, 20). For directions of length 1, a product above 0.999 allows
        // a deviation of about 2.5 degrees.
        Assert.True(
            Vector2.Dot(walker.WalkDirection.Value, (new Vector2(11, 20) - PositionOf(walker)).Normalize()) > 0.999f
        );
    }

    [Fact]
    public void AWalkerOutsideTheBoardWalksIn()
    {
        var goal = Block(10, 19, new(2, 2), cost: 20);
        Core.SetMainTarget(goal);
        // The board is 40 wide, so x 45 lies outside it, where no cell can tell the walker which
        // way to go.
        var walker = Walker(45, 20, goal);

        world.TickUntil(() => PositionOf(walker).X < 39, limit: 300);
    }

    [Fact]
    public void ATargetThatBecomesTheMainOneGetsFieldsOfThatKind()
    {
        var (goal, services) = (Block(10, 19, new(2, 2), cost: 20), world.Services);
        // Asks the service anew on each call, so the second check sees the field of that moment
        // and not the one fetched earlier.
        IFlowField Field() =>
            services.PathfindingService.GetFlowField(
                goal,
                Core,
                services.IntegrationFieldGenerator,
                services.FlowFieldGenerator
            );
        world.Tick();
        Assert.IsType<FlexibleFlowField>(Field());

        Core.SetMainTarget(goal);
        Block(30, 30, Int2.One, cost: 20);
        world.Tick();

        Assert.IsType<FlowField>(Field());
    }

    [Fact]
    public void EachPathfindingTypeFindsItsOwnTarget()
    {
        // From the aggressive unit at (20.5, 20.5) the centre of near is 2 away and that of the
        // other block 3, so the nearer one must win.
        var (near, _) = (Block(22, 20, Int2.One, cost: 20), Block(17, 20, Int2.One, cost: 20));
        var (aggressive, outOfRange, follower, second) = (
            Body(20.5f, 20.5f),
            Body(22.5f, 25.5f),
            Body(20, 18),
            Body(20, 16)
        );
        aggressive.AddPathfindingAggressive(5);
        aggressive.IsUnit = true;
        outOfRange.AddPathfindingAggressive(5);
        follower.AddPathfindingReactionary(3);
        // The second is 2 away from the follower but about 4.5 from the aggressive unit, beyond
        // its 3. It can get the target through the follower alone, and within the same tick.
        second.AddPathfindingReactionary(3);

        world.Tick();

        Assert.All([aggressive, follower, second], unit => Assert.Equal(near.id, unit.AggroTarget.EntityId));
        Assert.False(outOfRange.HasAggroTarget);
    }

    [Theory]
    [InlineData(5, 1, 40 + 10 + 3 + 1)] // the row of night 3 holds, not yet that of night 5
    [InlineData(5, 10, 79)] // all is lit, up to the edge
    public void EnemiesAppearBeyondTheLightAndTheNightsDistance(int day, int lightScale, int expectedCell)
    {
        // The rows are not in order of their nights, so the choice cannot rest on their place in
        // the list.
        world.Balance.GetMisc().pathfinding.unitSpawnDistanceOffsetByNight =
        [
            new() { night = 1, distanceOffset = 1 },
            new() { night = 5, distanceOffset = 9 },
            new() { night = 3, distanceOffset = 3 },
        ];
        world.Balance.GetMisc().pathfinding.borderSize = 0;
        var lamp = At(20, 20);
        lamp.IsBuilding = true;
        // There are two cells to a unit: the lamp at 20 stands in cell 40, and a radius of 5
        // reaches 10 cells further. At scale 10 the light passes the edge, so the last cell, 79,
        // is left.
        lamp.AddLightArea(Shape2D.Circle(new(20, 20), 5 * lightScale));
        Core.SetDate(day);
        RunOnly<Core.LightFieldFeature>();

        Core.SetNight(new("night"), new(), new(), new(), 0, 0, new(), TemplateId.Empty, 0, default);
        // No lamp has changed since the first run, so the field is marked by hand to have the
        // second run work it out for the night.
        Core.LightFieldEntity!.IsLightFieldDirty = true;
        RunOnly<Core.LightFieldFeature>();

        var nodes = world.Services.SpawnNodeService;
        Assert.Equal(new(expectedCell, 40), nodes.GetSpawnPositionForAngle(Core, 0));
        Assert.Equal(new(expectedCell, 40), nodes.GetSpawnPositionForAngle(Core, 360));
        // Angle 355 lies halfway between 350 and 360, so the interpolation has to wrap round and
        // use the position of angle 0 as its upper end.
        Assert.Equal(
            Vector2.Lerp(nodes.GetSpawnPositionForAngle(Core, 350), new(expectedCell, 40), 0.5f),
            nodes.GetSpawnPositionForAngle(Core, 355)
        );
    }

    [Fact]
    public void ACrowdOnItsWayAllocatesNothing()
    {
        var goal = Block(19, 19, new(2, 2), cost: 20);
        Core.SetMainTarget(goal);
        for (var i = 0; i < 50; i++)
            Walker(2 + i * 0.7f, 2, goal);
        // A long run first, so that buffers reach their full size and code is compiled before the
        // measuring starts.
        TickInCombat(1200);

        var before = GC.GetAllocatedBytesForCurrentThread();
        // Calls the simulation itself instead of the helper, so that the count covers the tick
        // alone. The counter sees this thread's allocations and no others.
        for (var i = 0; i < 100; i++)
            world.Simulation.Tick();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    static Vector2 PositionOf(CoreEntity entity) => entity.Transform.Value.Position;

    /// <summary>
    /// Executes one feature outside a tick, so nothing else in the tree runs. Single throws when
    /// the tree holds no such feature or more than one.
    /// </summary>
    void RunOnly<T>()
        where T : Feature => world.Simulation.Descendants().OfType<T>().Single().Execute();

    /// <summary>
    /// The flag stays set after the call, so later ticks of the same test are in combat too.
    /// </summary>
    void TickInCombat(int count)
    {
        Core.IsCombat = true;
        world.Tick(count);
    }

    /// <summary>
    /// The cost field has two nodes to a cell in each direction, so cell (5, 6) is read at node
    /// (10, 12).
    /// </summary>
    int CostAt(int x, int y) => Core.CostField.Value.GetNode(x * 2, y * 2).Cost;

    /// <summary>
    /// Passes the whole board as the area, so a refusal for a cell on the board comes from what
    /// stands there.
    /// </summary>
    bool IsFree(int x, int y) =>
        world.Services.GridSpaceService.IsValidBuildingPosition(
            new(40, 40),
            Int2.Zero,
            new(40, 40),
            new Int2(x, y),
            Int2.One
        );

    /// <summary>
    /// Sets the local transform and leaves the world transform to the simulation, so tick before
    /// calling PositionOf on the result.
    /// </summary>
    CoreEntity At(float x, float y)
    {
        var entity = Core.CreateEntity();
        entity.AddLocalTransform(Transform2D.CreateTranslation(new(x, y)));
        return entity;
    }

    /// <summary>
    /// Writes the world transform directly, so the position can be read before the first tick.
    /// </summary>
    CoreEntity Body(float x, float y)
    {
        var body = Core.CreateEntity();
        body.AddTransform(Transform2D.CreateTranslation(new(x, y)));
        body.AddLocalCollider(Shape2D.Circle(Vector2.Zero, 0.25f));
        body.AddDrag(0.4f);
        Physics.SetRigidBody(body, true, true);
        return body;
    }

    CoreEntity Walker(float x, float y, CoreEntity goal)
    {
        var walker = Body(x, y);
        walker.IsUnit = true;
        walker.AddWalkSpeed(0.04f);
        walker.AddPathfindingTarget(goal.id);
        return walker;
    }

    /// <summary>
    /// The shape is 0.95 of the footprint, so the colliders of neighbouring blocks do not touch.
    /// The size is added before the grid position because the centre depends on both.
    /// </summary>
    CoreEntity Block(int x, int y, Int2 size, int cost)
    {
        var (block, shape) = (Core.CreateEntity(), Shape2D.Rect(Vector2.Zero, size.ToVector2() * 0.95f));
        block.AddGridSize(size);
        block.AddLocalCollider(shape);
        block.AddLocalHitbox(shape);
        block.AddAimTargetableByUnits(block.id);
        Physics.SetRigidBody(block, true, false);
        Physics.ReplaceGridPosition(Core, block, new(x, y), Transform2D.Identity);
        Physics.ReplacePathfindingCosts(Core, block, cost);
        Physics.SetIsStaticCollider(Core, block, true);
        return block;
    }
}
