/*
 * Checks what the views of a fight show for the state of core entities: clips, size, tint, health
 * bars, projectiles and raid icons. A test places entities in the shared core context, loads a
 * view on the ViewStage, binds it by entity id with Setup, and changes the entity. Frames must run
 * between a change and its check, because the views follow the entities as the stage runs.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class FightViewTests : IDisposable
{
    readonly ViewStage stage = new();

    /// <summary>
    /// Each row gives the enemy's template, the change made to its entity and the clip folder
    /// expected in the sprite name. In the last Charger row the inner assignment raises the flag
    /// and the outer one lowers it again, so it is already down when the next frame runs, yet the
    /// attack must play.
    /// </summary>
    public static TheoryData<string, Action<CoreEntity>, string> Conditions =>
        new()
        {
            { "Unit", unit => unit.AddWalkDirection(new(1, 0)), "walk/1" },
            { "Unit", unit => unit.IsDead = true, "die" },
            { "Zombie", unit => unit.IsAngry = true, "special01" },
            { "Brute", unit => unit.AddEnraged(1, 1), "special01" },
            { "Fanatic", unit => unit.IsJumpAttack = true, "special01" },
            { "Charger", unit => unit.IsChargedState = true, "special01" },
            { "Charger", unit => unit.IsChargedAttack = true, "attack" },
            { "Charger", unit => unit.IsChargedAttack = !(unit.IsChargedAttack = true), "attack" }, // within one frame
            { "Exploder", unit => unit.AddRoll(1), "attack" },
            { "Unit", Strike, "attack" },
        };

    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;

    /// <summary>
    /// The rows hold delegates, which xUnit cannot serialize, so they are enumerated when the test
    /// runs and not at discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Conditions), DisableDiscoveryEnumeration = true)]
    public void AnEnemyPlaysTheClipOfItsCondition(string kind, Action<CoreEntity> change, string clip)
    {
        var (unit, body) = Enemy(kind);
        // Starting from idle proves that the clip found later comes from the change.
        Assert.Contains("/idle/", body.Sprite!.Name);

        change(unit);
        stage.Run(2);

        Assert.Contains($"/{clip}/", body.Sprite.Name);
    }

    [Fact]
    public void AStunEndsARollOnceItsClipHasPlayed()
    {
        var (unit, body) = Enemy("Exploder");
        unit.AddRoll(1);
        stage.Run(2);

        unit.IsStunned = true;
        // The roll is not taken off the unit here; 90 frames give its clip time to end, after
        // which the stun must win.
        stage.Run(90);

        Assert.Contains("/idle/", body.Sprite!.Name);
    }

    [Fact]
    public void ABodySwellsAtEveryHitAndShrinksBack()
    {
        var (unit, body) = Enemy("Unit");
        var size = body.Transform.LocalScale.X;

        // The second hit comes 5 frames after the first, while the body is still swollen. If the
        // view took that size as its resting size, the exact comparison at the end would fail.
        foreach (var frames in new[] { 5, 2 })
        {
            // A hit is an entity of its own that names its victim by id; the unit itself is not
            // touched.
            Core.CreateEntity().AddDamage(new(), unit.id, default);
            stage.Run(frames);
            Assert.True(body.Transform.LocalScale.X > size);
        }
        stage.Run(30);

        Assert.Equal(size, body.Transform.LocalScale.X);
    }

    [Fact]
    public void TheEnemiesOfACrowdDifferInTintAndSize()
    {
        SpriteRenderer[] crowd = [.. Enumerable.Range(0, 8).Select(_ => Enemy("Unit").Item2)];

        // The bounds are well below eight, so chance repeats among the enemies do not fail the
        // test.
        Assert.True(crowd.DistinctBy(body => body.Highlight).Count() > 2);
        Assert.True(crowd.DistinctBy(body => body.Transform.LocalScale).Count() > 4);
    }

    /// <summary>
    /// Health starts at 10 of 10, so 10 means no change, 9 a loss and 11 a gain. A scale of 0 is a
    /// hidden bar.
    /// </summary>
    [Theory]
    [InlineData(HealthBarDisplayType.OnDamaged, 10, 0)]
    [InlineData(HealthBarDisplayType.OnDamaged, 9, 0.01f)]
    [InlineData(HealthBarDisplayType.AfterDamaged, 9, 0.01f)]
    [InlineData(HealthBarDisplayType.Always, 11, 0.01f)]
    [InlineData(HealthBarDisplayType.Never, 9, 0)]
    public void AHealthBarShowsByItsTypeAndFiresOnlyOnALoss(HealthBarDisplayType type, float health, float scale)
    {
        var unit = Placed(3, 4);
        unit.AddHealthBar(type, new(1, 1));
        unit.AddHealth(10);
        unit.AddMaxHealth(10);
        var bar = stage.Load<HealthBarUI>("<HealthBarUI/>");
        bar.Setup(unit.id);

        unit.ReplaceHealth(health);
        stage.Run();

        // The bar stands at the unit's place plus its offset: (3, 4) + (1, 1) = (4, 5).
        Assert.Equal((scale, new(4, 5)), (bar.Transform.LocalScale.X, bar.positionViews.Value));
        Assert.Equal(
            (health >= 10, health < 10 ? 1 : 0),
            (bar.hasFullHealthViews.Value, bar.damageTakenViews.TriggerCount)
        );
    }

    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(true, false, 0.6f)]
    [InlineData(false, true, 0)]
    public void AnEnemyHasARimAFaintOneWhileHeHidesAndNoneWhenDead(bool isHidden, bool isDead, float rim)
    {
        var (unit, body) = Enemy("Unit");

        (unit.IsHidden, unit.IsDead) = (isHidden, isDead);
        stage.Run(2);

        Assert.Equal(rim, body.Highlight.A, 0.01f);
    }

    /// <summary>
    /// The share is the part of the flight from tick 100 to tick 110 that has passed, held between
    /// 0 and 1: tick 105 gives 5 / 10 = 0.5, and so the point (5, 2, -1).
    /// </summary>
    [Theory]
    [InlineData(90, 0)]
    [InlineData(105, 0.5f)]
    [InlineData(120, 1)]
    public void ADelayedHitFliesByItsTicksEvenWhenItsTargetIsGone(long tick, float share)
    {
        var (shot, target) = (Placed(0, 0), Placed(10, 4));
        target.AddProjectileHitHeight(2);
        shot.AddDelayedProjectileHit(new(), 100, 110, target.id, default, default);
        var view = stage.Load<DelayedProjectileHitViewBehaviour>("<DelayedProjectileHitViewBehaviour/>");
        view.Setup(shot.id);
        stage.Run(2);

        // The target loses its place after the view has seen it, so the rest of the flight must
        // use the remembered end point.
        target.RemoveTransform();
        Core.ReplaceTick(tick);
        stage.Run(2);

        Assert.Equal(new System.Numerics.Vector3(10, 4, -2) * share, view.positionViews.Value);
    }

    [Fact]
    public void ARaidedBuildingFloatsAnIconForEachUnitItLoses()
    {
        var loot = stage.Load<FloatingRaidResourceView>(
            "<Canvas><Camera tag='MainCamera'/><FloatingRaidResourceView name='Loot' objectUiAssetId='Templates/Panels/FloatingRaidResource'/></Canvas>"
        );
        stage.RunUntil(() => Time.Now > 2);
        var building = Placed(3, 3);
        // The losses are the start less what is available now: 2 ammo and 1 wood against nothing
        // make three icons. They are sorted for the comparison, so their order of appearance does
        // not matter.
        building.AddAvailableStartRaidResources(new() { ammo = 2, wood = 1 });
        building.AddAvailableRaidResources(new());
        Core.CreateEntity().AddRaid(false);

        stage.Load<BuildingViewBehaviour>("<BuildingViewBehaviour/>").Setup(building.id);
        stage.Run(3);

        Assert.Equal(
            ["icon/ammo", "icon/ammo", "icon/wood"],
            loot.All<Image>().Select(icon => icon.Sprite?.Name).Order()
        );
    }

    public void Dispose() => stage.Dispose();

    static CoreEntity Placed(float x, float y)
    {
        var entity = Core.CreateEntity();
        entity.AddTransform(new() { Position = new(x, y) });
        return entity;
    }

    /// <summary>
    /// The shot is put on a weapon that names the unit as its bearer, so the view has to find the
    /// attack through the weapon and not on the unit.
    /// </summary>
    static void Strike(CoreEntity unit)
    {
        var weapon = Core.CreateEntity();
        weapon.AddEquippedBy(unit.id);
        weapon.AddComponent(
            CoreComponentsLookup.DelayedShotFired,
            new DelayedShotFiredComponent { TargetEntityId = Placed(6, 5).id }
        );
    }

    // A view that comes from no pool has no special clip of its own, so it gets the charger's.
    (CoreEntity, SpriteRenderer) Enemy(string kind)
    {
        DioramaContexts.SharedInstance.Input.ReplaceSimulationTimeScale(1);
        var (unit, view) = (Placed(5, 5), stage.Load<UnitView>($"<Use file='Templates/Views/{kind}'/>"));
        view.Special01AnimationClips = new() { MiddleAnimation = Sprites.FindClip("unit/Charger/special01/6") };
        view.Setup(unit.id);
        // Lets the view settle into its idle clip, which callers take as their starting point.
        stage.Run(2);
        return (unit, view.GetInChildren<Figure>()!.Body);
    }
}
