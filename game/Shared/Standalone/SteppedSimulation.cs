namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// The whole simulation without client or server, stepped by hand, for tools and tests. Its clock moves only with the
/// ticks, so the same seed and the same commands give the same state.
/// </summary>
public class SteppedSimulation
{
    public const long StartUtcSeconds = 1_700_000_000;

    readonly Action<TimeSpan> advanceClock;
    readonly RandomNumberService dice;

    public SteppedSimulation(IBalanceValuesProvider balance, int seed)
        : this(balance, seed, new CountedClock()) { }

    SteppedSimulation(IBalanceValuesProvider balance, int seed, CountedClock clock)
        : this(balance, seed, clock, clock.Advance) { }

    protected SteppedSimulation(
        IBalanceValuesProvider balance,
        int seed,
        TimeProvider clock,
        Action<TimeSpan> advanceClock
    )
    {
        this.advanceClock = advanceClock;
        Services = new()
        {
            UtcTimeService = new UtcTimeService(clock),
            RandomNumberService = dice = new(seed),
            BalanceValuesProvider = new ConstantDependencyProvider<IBalanceValuesProvider>(balance),
            Log = Log,
            Assert = Log,
        };
        Services.UtcTimeService.SetOriginTime(StartUtcSeconds);
        Simulation = DunmarrowSimulation.Start(Services);
    }

    public SimulationServices Services { get; }
    public DunmarrowSimulation Simulation { get; }
    public MemoryLog Log { get; } = new();
    public int TicksRun { get; private set; }

    /// <summary>Unless this is set, an exception that the simulation logs is thrown after its tick.</summary>
    public bool ExpectsExceptions { get; set; }

    public CoreContext Core => Services.CoreContext;
    public MetaContext Meta => Services.MetaContext;
    public CommandContext Commands => Services.CommandContext;
    public StatContext Stats => Services.StatContext;
    public StatisticsContext Statistics => Services.StatisticsContext;
    public UpdateContext Updates => Services.UpdateContext;
    public IBalanceValuesProvider Balance => Services.BalanceValuesProvider.Get();
    public long UtcSeconds => Services.UtcTimeService.NowInSeconds;

    /// <summary>Loads an account as a login does, and runs until its shapes and stats stand.</summary>
    public void LogIn(PlayerConfig player, VillageConfig village)
    {
        const int ticksToSettle = 5;
        Commands.CreateEntity().AddLoadPlayerResponseCommand(new() { player = player });
        Commands.CreateEntity().AddLoadVillageResponseCommand(new() { village = village });
        Tick(ticksToSettle);
    }

    /// <summary>Empties the world as a reload of the game does. Systems, services and their pools stay.</summary>
    public void Restart(int seed)
    {
        Simulation.TearDown();
        Simulation.DeactivateReactiveSystems();
        Services.Contexts.Reset();
        dice.Reseed(seed);
        Simulation.ActivateReactiveSystems();
        Simulation.Initialize();
    }

    public void Tick(int count = 1)
    {
        for (var i = 0; i < count; i++)
            Step();
    }

    /// <summary>Runs ticks until the condition holds, and returns how many it took.</summary>
    /// <exception cref="TimeoutException">It didn't happen within the limit.</exception>
    public int TickUntil(Func<bool> condition, int limit = 30_000)
    {
        for (var ticks = 0; ticks <= limit; ticks++)
        {
            if (condition())
                return ticks;
            Step();
        }
        throw new TimeoutException($"It didn't happen within {limit} ticks.");
    }

    /// <summary>Lets real seconds pass at once, as if the game had been closed, and runs one tick.</summary>
    public virtual void Wait(long seconds)
    {
        advanceClock(TimeSpan.FromSeconds(seconds));
        Step();
    }

    /// <summary>Makes a command and runs the tick that applies it. Core reacts to its changes in the tick after.</summary>
    public void Send(Action<CommandEntity> command)
    {
        command(Commands.CreateEntity());
        Step();
    }

    protected virtual void Step()
    {
        // A tick isn't a whole number of the clock's units, but 30 of them must be a second.
        advanceClock(Elapsed(TicksRun + 1) - Elapsed(TicksRun++));
        Simulation.Tick();
        if (!ExpectsExceptions && Log.Exceptions.Count > 0)
            throw new AggregateException($"Tick {TicksRun} logged an exception.", Log.Exceptions);

        static TimeSpan Elapsed(long ticks) =>
            new(ticks * TimeSpan.TicksPerSecond / DunmarrowSimulation.TicksPerSecond);
    }

    sealed class CountedClock : TimeProvider
    {
        DateTimeOffset now = DateTimeOffset.FromUnixTimeSeconds(StartUtcSeconds);

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => now;

        public override long GetTimestamp() => now.UtcTicks;

        public void Advance(TimeSpan time) => now += time;
    }
}
