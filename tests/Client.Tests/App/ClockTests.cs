/*
 * Checks how TimeFeature turns frame time into simulation ticks and how speed modifiers combine.
 * The feature is picked out of the full client tree and initialized once; the tests then call
 * Execute by hand, one call for each frame. One Frames object serves as both the clock and the
 * simulation, so a tick only raises its counter.
 */
using Wrenfield.Dunmarrow.Diorama.Inputs;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ClockTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so the host exists when the features
    /// are created.
    /// </summary>
    readonly EngineHost host = new(HostOptions.Headless());
    readonly Frames frames = new();
    readonly InputContext input;
    readonly TimeFeature time;

    public ClockTests()
    {
        var services = new ClientServices { TimeProvider = frames, SimulationSystems = frames };
        input = services.InputContext;
        time = DunmarrowClientFactory.Create(services).Descendants().OfType<TimeFeature>().Single();
        time.Initialize();
    }

    [Theory]
    [InlineData(1 / 30f, 1, 30, 30)]
    [InlineData(1 / 60f, 1, 60, 30)] // the rest carries over
    [InlineData(0.5f, 1, 1, 3)] // a stall counts as a tenth of a second
    [InlineData(1 / 30f, 2, 30, 60)]
    [InlineData(1 / 30f, 0, 30, 0)]
    public void SpendsFramesInWholeTicks(float frameSeconds, float speed, int frameCount, int ticks)
    {
        Modify(ModifierType.Multiply, speed);
        frames.DeltaTime = frameSeconds;

        for (var i = 0; i < frameCount; i++)
            time.Execute();

        // TickCount goes up once a frame, whatever the number of simulation ticks: the stalled
        // frame gives 1 here and 3 there.
        Assert.Equal((ticks, frameCount), (frames.Ticks, input.TickCount.Count));
    }

    [Fact]
    public void DropsTheBacklogOfAFrameThatUsesUpItsBudget()
    {
        // One second is a backlog of 30 ticks. Five are run and the rest is set to zero, not
        // carried over.
        input.ReplaceRemainingSimulationTime(1);

        time.Execute();

        Assert.Equal((5, 0f), (frames.Ticks, input.RemainingSimulationTime.Value));
    }

    [Fact]
    public void TheLastModifierThatSetsTheSpeedWinsOverAllOthers()
    {
        // Additions come before factors: (1 + 0.5) * 2 = 3, not 2.5.
        Modify(ModifierType.Multiply, 2);
        Modify(ModifierType.Additive, 0.5f);
        Assert.Equal(3, Speed());

        InputEntity[] setters = [Modify(ModifierType.Set, 4), Modify(ModifierType.Set, 0.25f)];
        Assert.Equal(0.25f, Speed());

        Array.ForEach(setters, setter => setter.RemoveSimulationTimeModifier());
        Assert.Equal(3, Speed());
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The scale is worked out during Execute, so a frame has to run before a changed modifier
    /// shows.
    /// </summary>
    float Speed()
    {
        time.Execute();
        return input.SimulationTimeScale.Value;
    }

    InputEntity Modify(ModifierType type, float value)
    {
        var modifier = input.CreateEntity();
        modifier.AddSimulationTimeModifier(type, value);
        return modifier;
    }

    sealed class Frames : ITimeProvider, IExecuteSystem
    {
        public float DeltaTime { get; set; }
        public float SecondsSinceStartup => 0;
        public float TimeScale => 1;
        public int Ticks { get; private set; }

        public void Execute() => Ticks++;
    }
}
