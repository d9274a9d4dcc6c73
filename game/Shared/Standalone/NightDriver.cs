using Wrenfield.Dunmarrow.DMShared.Core;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>How much a player does during the fight.</summary>
public enum Effort
{
    /// <summary>He only watches: everybody stays where he stood.</summary>
    None,

    /// <summary>He switches the automatic defence on.</summary>
    AutoDefence,

    /// <summary>He also uses each skill when it is ready and throws his grenades into crowds.</summary>
    Full,
}

/// <param name="MainHealthLeft">The share of the main building's health, 0 to 1.</param>
/// <param name="Crowd">The most enemies that lived at the same time.</param>
public readonly record struct NightOutcome(bool Won, float MainHealthLeft, int Ticks, int Crowd);

/// <summary>Plays the parts of the player and the server around the nights of a village, through commands.</summary>
public class NightDriver(SteppedSimulation world)
{
    const int LongestNight = 15 * 60 * DunmarrowSimulation.TicksPerSecond;
    const int CrowdWorthAGrenade = 4;
    const float CrowdRadius = 1.5f;

    readonly IGroup<CoreEntity> enemies = world.Core.GetGroup(Waves.LivingUnits);
    readonly IGroup<CoreEntity> skilled = world.Core.GetGroup(
        CoreMatcher
            .AllOf(CoreMatcher.SurvivorSkillActivable, CoreMatcher.AimTarget)
            .NoneOf(CoreMatcher.SurvivorSkillActive, CoreMatcher.SurvivorSkillActivationPending)
    );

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

            // The win heals the buildings.
            health = Core.MainTargetEntity is { } main ? main.Health.Value / main.MaxHealth.Value : 0;
            if (effort == Effort.Full && ticks % DunmarrowSimulation.TicksPerSecond == 0)
            {
                UseSkills();
                ThrowGrenade();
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

    void ThrowGrenade()
    {
        if (
            Core.TryGetEntityWithConsumable(ConsumableClass.Grenade)
            is not { HasConsumableAmount: true, ConsumableAmount.Value: > 0 }
                or { HasCurrentCooldown: true, CurrentCooldown.Value: > 0 }
        )
            return;

        foreach (var enemy in enemies)
        {
            // Throws at enemies who attack, since they stand still, and whom the player can see.
            var position = enemy.Transform.Value.Position;
            if (enemy.HasAimTarget && CountEnemiesAround(position) >= CrowdWorthAGrenade)
            {
                world.Commands.CreateEntity().AddSpawnConsumable(ConsumableClass.Grenade, position);
                return;
            }
        }
    }

    int CountEnemiesAround(Vector2 position)
    {
        var count = 0;
        foreach (var enemy in enemies)
            count +=
                Vector2.DistanceSquared(enemy.Transform.Value.Position, position) <= CrowdRadius * CrowdRadius ? 1 : 0;
        return count;
    }
}
