/*
 * Runs features by hand that the simulation doesn't contain. The order matters: a feature that
 * reacts to commands executes before the world's tick, one that measures the night executes after
 * it, and one that listens for spawns is initialized before dusk.
 */
using Wrenfield.Dunmarrow.DMShared.Command;
using Wrenfield.Dunmarrow.DMShared.Statistics;
using static Wrenfield.Dunmarrow.DMShared.Tests.NightStage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>The game's simulation does without these features, so each test runs its own beside it.</summary>
public sealed class LeftOutFeatureTests
{
    [Fact]
    public void AKillGoalPaysItsBag()
    {
        var world = TestWorld.Loaded();
        var goals = new KillGoalFeature(world.Commands);
        var gold = world.Player.Gold.Amount;

        world.Commands.CreateEntity().AddCollectKillGoalRewardCommand(RewardRules.BagsOf(Income.Gold(7)).Single());
        // The feature turns the command into a payment, which the following tick books.
        goals.Execute();
        world.Tick();

        Assert.Equal(gold + 7, world.Player.Gold.Amount);
    }

    [Fact]
    public void ANightsResultTellsWhatCameAndHowLongTheSurvivorsFoughtAlone()
    {
        var stage = NightStage.With((SpawnTiming.AfterSpawn, 0, [Zombie, Brute, Zombie]));
        var statistics = stage.World.Statistics;
        var autoPlay = new AutoPlayFeature(stage.Core, statistics);
        var spawned = new SpawnedUnitTemplateFeature(statistics, stage.Core);
        spawned.Initialize();
        stage.Dusk();
        stage.Attack();
        Run(1);

        // On, off, on makes two activations and 10 + 10 = 20 active ticks; the ten in between
        // don't count.
        foreach (var isOn in new[] { true, false, true })
        {
            stage.World.Commands.CreateEntity().AddAutoDefendCommand(isOn);
            Run(10);
        }
        Assert.Equal((2, 20L), (statistics.EnabledAutoPlayCount.Value, statistics.AutoPlayActiveTicks.Value));

        stage.KillAll();
        // Two zombies came, but each kind is listed once, in order of appearance.
        Assert.Equal([Zombie, Brute], stage.Result.SpawnedUnitTypes);
        // This is a fraction, not a percentage: 20 active ticks out of a little over 30. The range
        // leaves room for ticks at either end.
        Assert.InRange(stage.Result.AutoPlayActivePercentage, 0.4f, 0.7f);

        // The world ticks first, so the feature sees the state that this tick has produced.
        void Run(int ticks)
        {
            for (var i = 0; i < ticks; i++)
            {
                stage.World.Tick();
                autoPlay.Execute();
            }
        }
    }
}
