/*
 * Sets up a night attack on a small village in which a test decides which enemies appear. The
 * constructor builds the village, then the stage on top of its world, and postpones the waves;
 * Nightfall then runs dusk and attack. Spawn and Dummy place enemies, usually at a distance before
 * the guard given by BeforeGuard.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>A small village at night, whose waves are held back. Enemies are put before the guard of its tower.</summary>
sealed class Battlefield
{
    /// <summary>
    /// Lowers the level needed for survivor skills to 0, so that survivors can use them without
    /// being trained first.
    /// </summary>
    public Battlefield(params IdData[] documents)
    {
        Village = new(tune: balance => balance.GetMisc().survivorSkillLevelUnlock.level = 0, documents: documents);
        Stage = new(World);
        var night = World.Balance.TryGetNightByDayNumber(Core.Date.Day)!;
        // Keeps one wave, since the night still needs its content, but delays it beyond any test.
        // This must happen before Nightfall and assumes that the night has at least one wave.
        night.waves = [new() { wave = night.waves[0].wave, spawnDelay = int.MaxValue }];
    }

    public SmallVillage Village { get; }
    public NightStage Stage { get; }
    public TestWorld World => Village.World;
    public CoreContext Core => Village.Core;
    public CoreEntity Guard => Village[Odell];
    public CoreEntity Spot => Core.SpotOf(Guard)!;

    public Battlefield Nightfall()
    {
        Stage.Dusk();
        Stage.Attack();
        return this;
    }

    /// <summary>
    /// Measures from the guard's spot along the direction in which his range points, so positions
    /// stay right if the tower is turned.
    /// </summary>
    public Vector2 BeforeGuard(float distance) =>
        Spot.Transform.Value.Position + Guard.AttackRange.Shape.Direction * distance;

    public CoreEntity Spawn(string kind, Vector2 position) =>
        World.Services.UnitFactory.Create(new() { Position = position, UnitToSpawn = new($"json/units/Unit_{kind}") });

    /// <summary>A zombie that stands still and takes a lot.</summary>
    public CoreEntity Dummy(Vector2 position, bool isTarget = true)
    {
        // With isTarget false survivors do not aim at the dummy, though an area effect can still
        // hurt it.
        var dummy = Spawn("Zombie_Default", position);
        (dummy.IsZombie, dummy.IsAimTargetableBySurvivors) = (false, isTarget);
        // The maximum is raised along with the health, because IsHurt compares the two and would
        // otherwise misjudge an untouched dummy.
        dummy.ReplaceMaxHealth(100_000);
        dummy.ReplaceHealth(100_000);
        // The speed is tiny rather than zero, so the dummy hardly leaves its place during a test.
        World.Services.WalkSpeedStatService.ReplaceStat(World.Stats, dummy, 0.0001f);
        World.Tick(4);
        return dummy;
    }

    /// <summary>
    /// Only tells of damage if the body was at full health before; a body whose health a test has
    /// lowered itself counts as hurt.
    /// </summary>
    public static bool IsHurt(CoreEntity body) => body.Health.Value < body.MaxHealth.Value;
}
