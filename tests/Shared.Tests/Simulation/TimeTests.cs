/*
 * Tests time at several levels: the UTC clock over a fake device clock, the game day, recharging,
 * time windows and timers inside a simulated world, and the pure rules for skipping and display.
 * World tests set balance values first, start a day where they need one, then wait or tick and
 * read the components. GameTimeRulesTests needs no world, as its rules take all they use as
 * arguments.
 */
using Microsoft.Extensions.Time.Testing;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class TimeTests
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so changed balance values and entities do
    /// not leak into the next.
    /// </summary>
    readonly TestWorld world = new();

    [Fact]
    public void TheClockFollowsTheServerAndCanBeFrozen()
    {
        // One second before the end of day 0. Freeze has no effect yet, because no origin time is
        // set: after one more second the clock stands at the start of day 1.
        var device = new FakeTimeProvider(DateTimeOffset.FromUnixTimeSeconds(86_399));
        var clock = new UtcTimeService(device);
        clock.Freeze();
        Assert.Equal((1, true), (clock.SecondsLeftUntilNextDay(), clock.IsToday(0)));
        device.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal((86_400, false), (clock.SecondsLeftUntilNextDay(), clock.IsToday(0)));

        // From 500, 2.5 seconds lead to 502.5. The frozen hour is left out, and one second after
        // unfreezing it is 503.5, which is 503,500 in milliseconds and 503 in whole seconds.
        clock.SetOriginTime(500);
        device.Advance(TimeSpan.FromSeconds(2.5));
        clock.Freeze();
        device.Advance(TimeSpan.FromHours(1));
        clock.Unfreeze();
        device.Advance(TimeSpan.FromSeconds(1));

        Assert.Equal((503_500, 503), (clock.NowMilliSeconds, clock.NowInSeconds));
    }

    [Fact]
    public void TheDayRunsUntilEveningUnlessFrozen()
    {
        var values = world.Balance.GetGameTimeBalanceValues();
        (values.maxSecondsPerDay, values.timeScale) = (600, 2);
        StartDay(offset: 50);

        // The offset of 50 plus 100 seconds at double speed gives 250.
        world.Wait(100);
        Assert.Equal((250, false), (world.Core.GameTime.Value.seconds, world.Core.HasEvening));

        world.Core.IsFreezeTime = true;
        world.Wait(1000);
        Assert.Equal((250, false), (world.Core.GameTime.Value.seconds, world.Core.HasEvening));

        world.Core.IsFreezeTime = false;
        // Freezing hides the passing time but does not take it off: one tick later the day has
        // jumped to its end. It is capped at 650, the 600 seconds of the day plus the offset of
        // 50.
        world.Tick();
        Assert.Equal((650, true), (world.Core.GameTime.Value.seconds, world.Core.HasEvening));

        world.Core.IsDay = false;
        world.Tick();
        Assert.False(world.Core.HasEvening);
    }

    [Fact]
    public void ChargesComeBackByTheClockUpToTheLimit()
    {
        var values = world.Balance.GetTime().energyBalanceValues;
        (values.rechargeTimeSeconds, values.rechargeLimit, values.maxAmount) = (600, 3, 5);
        StartDay(offset: 0);
        world.Meta.ReplaceTimeSkipBehaviour(TimeSkipBehaviours.Energy);
        world.Core.ReplaceEnergyTimeSkip(0, TestWorld.StartUtcSeconds);
        var energy = world.Core.EnergyTimeSkipEntity!;

        // 1250 seconds hold two full recharges of 600 and 50 seconds of a third, which leaves 550.
        world.Wait(1250);
        Assert.Equal((2, 550), (energy.EnergyTimeSkip.Amount, energy.RemainingRealTimeSeconds.Value));

        // Enough time for many more charges, but recharging stops at rechargeLimit, 3, and not at
        // maxAmount, 5. The start time then moves along with the present, so no time is saved up
        // while full.
        world.Wait(9000);
        Assert.Equal((3, world.UtcSeconds), (energy.EnergyTimeSkip.Amount, energy.EnergyTimeSkip.RechargeStartTime));
        Assert.False(energy.HasRemainingRealTimeSeconds);
    }

    /// <summary>
    /// The start is inclusive: at 100 the window is open. After the end it still counts as started,
    /// and the time left stops at 0 instead of turning negative.
    /// </summary>
    [Theory]
    [InlineData(99, false, false, 101)]
    [InlineData(100, true, false, 100)]
    [InlineData(250, true, true, 0)]
    public void WindowsOpenAndClose(int seconds, bool started, bool ended, long untilEnd)
    {
        var (promotion, shield) = (world.Core.CreateEntity(), world.Meta.CreateEntity());
        promotion.AddStartEndRealTime(world.UtcSeconds + 100, world.UtcSeconds + 200);
        shield.AddStartEndRealTime(world.UtcSeconds + 100, world.UtcSeconds + 200);

        world.Wait(seconds);

        Assert.Equal(
            (started, ended, untilEnd),
            (promotion.IsStarted, promotion.IsEnded, promotion.RemainingTimeUntilEnd.UtcSeconds)
        );
        Assert.Equal(
            (started, ended, untilEnd),
            (shield.IsStarted, shield.IsEnded, shield.RemainingTimeUntilEnd.UtcSeconds)
        );
    }

    [Fact]
    public void ATimerEndsInTheStepThatBeginsWithItsTick()
    {
        var timer = world.Core.CreateEntity();
        timer.AddStartEndTime(0, 10);
        timer.IsDestroyOnTimerFinished = true;

        // The first step begins with tick 0, so the one that begins with tick 10 is the eleventh.
        Assert.Equal(11, world.TickUntil(() => !timer.isEnabled));
    }

    [Fact]
    public void AFailingRuleIsLoggedAndTheTickGoesOn()
    {
        world.ExpectsExceptions = true;
        var (broken, sound) = (world.Core.CreateEntity(), world.Core.CreateEntity());
        // Marked as a moving body but given no transform, which makes the bounds system throw. The
        // sound body must still move by its full velocity, and the command must still be cleaned
        // up at the end of the tick.
        broken.IsDynamicRigidBody = true;
        sound.IsDynamicRigidBody = true;
        sound.AddTransform(Transform2D.Identity);
        sound.AddVelocity(Vector2.UnitX);
        var command = world.Commands.CreateEntity();

        world.Tick();

        Assert.Contains("UpdateBoundsTickSystem", world.Log.Exceptions[0].Message);
        Assert.Equal(Vector2.UnitX, sound.Transform.Value.Position);
        Assert.False(command.isEnabled);
    }

    void StartDay(int offset)
    {
        var core = world.Core;
        var village = core.SetVillage(new("village"), new("player"));
        village.AddGameTimeConfig(1, offset);
        core.SetGameTimeOffset(village, 0);
        // Starting the day at the world's present second makes the first game time equal to the
        // offset alone.
        core.SetDayStartUtcSeconds(village, (int)world.UtcSeconds);
        core.SetMaxGameTime(village, world.Services.GameTimeService.GetMaxGameTime(core, world.Meta));
        core.SetDate(1);
        core.IsDay = true;
    }
}

public sealed class GameTimeRulesTests
{
    [Theory]
    [InlineData(60, 1)]
    [InlineData(61, 2)]
    [InlineData(7200, 2)] // beyond the last step
    public void ASkipCostsItsStep(int seconds, int gold)
    {
        // A step covers skips up to and including its maxSkipTime, so 60 costs 1 and 61 falls into
        // the next step.
        var values = new TimeBalanceValues { skipCosts = [Step(60, 1), Step(300, 2)] };

        Assert.Equal(gold, GameTimeRules.SkipPrice(seconds, values).currency.gold);

        static TimeSkipCostsBalanceValues Step(int upTo, int gold) =>
            new()
            {
                maxSkipTime = upTo,
                costs = new() { currency = new() { gold = gold } },
            };
    }

    [Theory]
    [InlineData(3600, 3600)]
    [InlineData(3601, 3640)] // never short of the target
    [InlineData(-400, 0)] // and never back
    public void ASkipMovesTheStartOfTheDay(int skipped, int expectedTime)
    {
        var values = new GameTimeBalanceValues { maxSecondsPerDay = 36_000, timeScale = 40 };

        // The skip is made by moving the start of the day back in whole real seconds. At speed 40,
        // 3600 needs 90 of them; 3601 needs 91, and 91 × 40 is 3640.
        var start = GameTimeRules.DayStartAfterSkip(1000, skipped, GameTimeRules.DaySpeed(1, values));

        Assert.Equal(expectedTime, GameTimeRules.Now(1000, start, 1, 0, values));
    }

    /// <summary>
    /// Below an hour it shows minutes and seconds, above it hours and minutes: 3725 seconds are
    /// 1:02. A one-digit hour is preceded by a zero-width space, which the expected text must
    /// contain.
    /// </summary>
    [Theory]
    [InlineData(0, "")] // no day
    [InlineData(59, "00:59")]
    [InlineData(3725, "\u200B1:02")]
    [InlineData(36_000, "10:00")]
    public void ShowsWhatIsLeftOfTheDay(int left, string text) =>
        Assert.Equal(text, new GameTimeService().CalculateDisplayTimeString(0, left));
}
