using Wrenfield.Dunmarrow.DMShared.Core;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>How much a player does during the fight.</summary>
public enum Effort
{
    /// <summary>He only watches: everybody stays where he stood.</summary>
    None,

    /// <summary>He switches the automatic defence on.</summary>
    AutoDefence,

    /// <summary>He also uses each skill and all his gear, and sets off the traps that wait for him.</summary>
    Full,
}

/// <param name="MainHealthLeft">The share of the main building's health, 0 to 1.</param>
/// <param name="Crowd">The most enemies that lived at the same time.</param>
public readonly record struct NightOutcome(bool Won, float MainHealthLeft, int Ticks, int Crowd);

/// <summary>Plays the parts of the player and the server around the nights of a village, through commands.</summary>
public class NightDriver(SteppedSimulation world)
{
    const int LongestNight = 15 * 60 * DunmarrowSimulation.TicksPerSecond;
    const int CrowdWorthACoil = 5;

    /// <summary>
    /// Buildings with less health than this, such as fences and traps, cost less than a repair kit. The others get one
    /// when less than this share of their health is left.
    /// </summary>
    const float HealthWorthAKit = 200;
    const float HealthWorthARepair = 0.7f;

    /// <summary>
    /// What he throws at enemies, and how many of them it must reach. The flare comes first: it gathers them for the rest.
    /// </summary>
    static readonly (ConsumableClass Kind, int Crowd)[] weapons =
    [
        (ConsumableClass.Flare, 8),
        (ConsumableClass.Flash, 8),
        (ConsumableClass.Turret, 3),
        (ConsumableClass.Molotov, 5),
        (ConsumableClass.Grenade, 6),
    ];

    readonly IGroup<CoreEntity> enemies = world.Core.GetGroup(Waves.LivingUnits);
    readonly IGroup<CoreEntity> skilled = world.Core.GetGroup(
        CoreMatcher
            .AllOf(CoreMatcher.SurvivorSkillActivable, CoreMatcher.AimTarget)
            .NoneOf(CoreMatcher.SurvivorSkillActive, CoreMatcher.SurvivorSkillActivationPending)
    );

    readonly IGroup<CoreEntity> buildings = world.Core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Health, CoreMatcher.MaxHealth).NoneOf(CoreMatcher.Dead)
    );
    readonly IGroup<CoreEntity> coils = world.Core.GetGroup(ClickTraps.Waiting);

    public CoreContext Core => world.Core;
    public int LivingEnemies => enemies.count;

    /// <summary>The night of this day, as the server announces it.</summary>
    public NightInfo Announce(int day, int powerRating = 100, int difficulty = 0) =>
        NightRules.CreateNightInfo(world.Balance, FixedIds.Days, day, difficulty, powerRating, []);

    /// <summary>Pays for the night and lets it fall. No enemy comes before <see cref="Attack"/>.</summary>
    public void Dusk(NightInfo night)
    {
        world.Send(command => command.AddStartNightCommand(new(night.id.value), night.difficultyIndex, false, false));
        world.Send(command => command.AddStartNightResponseCommand(new() { nightInfo = night }));
        world.Tick(3);
    }

    public void Attack(Effort effort = Effort.None)
    {
        if (effort != Effort.None)
            world.Send(command => command.AddAutoDefendCommand(true));
        world.Send(command => command.IsStartNightSpawnCommand = true);
    }

    /// <summary>Runs the ticks up to the win or the defeat. It allocates nothing of its own.</summary>
    /// <exception cref="TimeoutException">The night doesn't end.</exception>
    public NightOutcome Fight(Effort effort = Effort.None, Action? afterTick = null)
    {
        var (health, crowd) = (0f, 0);
        for (var ticks = 0; ticks < LongestNight; ticks++)
        {
            if (Core.HasWin || Core.HasDefeat)
                return new(Core.HasWin, Core.HasWin ? health : 0, ticks, crowd);

            // A win heals all buildings, so the health is noted in each tick before it.
            health = Core.MainTargetEntity is { } main ? main.Health.Value / main.MaxHealth.Value : 0;
            if (effort == Effort.Full && ticks % DunmarrowSimulation.TicksPerSecond == 0)
            {
                UseSkills();
                foreach (var (kind, size) in weapons)
                    ThrowIntoCrowd(kind, size);
                Repair();
                SetOffCoils();
            }
            world.Tick();
            crowd = Math.Max(crowd, LivingEnemies);
            afterTick?.Invoke();
        }

        var left = enemies.Select(enemy => $"{enemy.UnitTemplate.Value.value} at {enemy.Transform.Value.Position}");
        throw new TimeoutException($"{Core.Night.ID} doesn't end. Left are: {string.Join(", ", left)}");
    }

    /// <summary>Plays a night from dusk to its outcome.</summary>
    public NightOutcome Play(int day, Effort effort, int difficulty = 0)
    {
        Dusk(Announce(day, difficulty: difficulty));
        Attack(effort);
        return Fight(effort);
    }

    public void Retry()
    {
        world.Send(command => command.AddRetryNightCommand(false));
        world.Tick(3);
    }

    public void Morning(Income reward = default)
    {
        var today = world.Balance.TryGetDay(Core.Date.Day)!;
        var reply = new FinishNightResponse
        {
            dayWeatherTemplateId = today.dayWeather,
            forecastWeatherTemplateId = (world.Balance.TryGetDay(Core.Date.Day + 1) ?? today).dayWeather,
            seasonTemplateId = today.season,
            dayStartUtcSeconds = (int)world.UtcSeconds,
            gameTimeOffset = Core.MaxGameTime.Value.seconds,
        };
        world.Send(command =>
            command.AddFinishNightCommand(default, default, default, reward, [], 0, 0, false, default)
        );
        world.Send(command => command.AddProceedWithDayCommand(reply, true));
        world.Tick(3);
    }

    void UseSkills()
    {
        foreach (var survivor in skilled)
            world.Commands.CreateEntity().AddSurvivorSkillCommand(survivor.id);
    }

    /// <summary>
    /// Throws at the middle of the largest crowd of those who stand still: they strike at something, or a flare holds them.
    /// There is only one turret, which he keeps for those who have reached the main building.
    /// </summary>
    void ThrowIntoCrowd(ConsumableClass kind, int size)
    {
        if (!IsReady(kind))
            return;

        var radius = Core.GetEntityWithConsumable(kind).Consumable.Radius;
        var (best, largest) = (Vector2.Zero, size - 1);
        foreach (var enemy in enemies)
        {
            if (enemy is { HasAimTarget: false, HasBaitTarget: false })
                continue;
            if (
                kind == ConsumableClass.Turret
                && !(enemy.HasAimTarget && enemy.AimTarget.EntityId == Core.MainTargetEntity?.id)
            )
                continue;

            var position = enemy.Transform.Value.Position;
            if (CountEnemiesAround(position, radius) is var count && count > largest)
                (best, largest) = (position, count);
        }
        if (largest >= size)
            world.Commands.CreateEntity().AddSpawnConsumable(kind, best);
    }

    /// <summary>The main building comes first. Whatever else is damaged waits until it doesn't need the kit.</summary>
    void Repair()
    {
        if (!IsReady(ConsumableClass.Repairkit))
            return;

        var damaged = Core.MainTargetEntity is { } main && IsWorthAKit(main) ? main : null;
        foreach (var building in buildings)
            damaged ??= IsWorthAKit(building) ? building : null;
        if (damaged is not null)
            world
                .Commands.CreateEntity()
                .AddSpawnConsumable(ConsumableClass.Repairkit, damaged.Transform.Value.Position);

        static bool IsWorthAKit(CoreEntity building) =>
            building.MaxHealth.Value >= HealthWorthAKit
            && building.Health.Value < HealthWorthARepair * building.MaxHealth.Value;
    }

    void SetOffCoils()
    {
        foreach (var coil in coils)
        {
            var reach = world.Balance.GetEffect(coil.EffectTemplate.Value).areaOfEffectRadius;
            if (CountEnemiesAround(coil.Transform.Value.Position, reach) >= CrowdWorthACoil)
                coil.IsEffectTriggerReleased = true;
        }
    }

    bool IsReady(ConsumableClass kind) =>
        Core.TryGetEntityWithConsumable(kind)
            is { HasConsumableAmount: true, ConsumableAmount.Value: > 0 }
                and not { HasCurrentCooldown: true, CurrentCooldown.Value: > 0 };

    int CountEnemiesAround(Vector2 position, float radius)
    {
        var count = 0;
        foreach (var enemy in enemies)
            count += Vector2.DistanceSquared(enemy.Transform.Value.Position, position) <= radius * radius ? 1 : 0;
        return count;
    }
}
