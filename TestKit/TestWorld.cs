using Microsoft.Extensions.Time.Testing;
using Wrenfield.Dunmarrow.DMShared;

namespace TestKit;

/// <summary>
/// The whole simulation with the game's balance data, stepped by hand. Its clock moves only with the ticks. Each
/// world reads the data anew, so a test may change the records it gets from <see cref="Balance"/>.
/// </summary>
public sealed partial class TestWorld
{
    public const long StartUtcSeconds = 1_700_000_000;

    static readonly BalanceFolder Data = new(ContentFolder.Balance);

    long ticksRun;

    public TestWorld(int seed = 0, IBalanceValuesProvider? balance = null)
    {
        Services = new()
        {
            UtcTimeService = new UtcTimeService(Clock),
            RandomNumberService = new RandomNumberService(seed),
            BalanceValuesProvider = new ConstantDependencyProvider<IBalanceValuesProvider>(balance ?? ReadBalance()),
            Log = Log,
            Assert = Log,
        };
        Services.UtcTimeService.SetOriginTime(StartUtcSeconds);
        Simulation = DunmarrowSimulation.Start(Services);
    }

    public SimulationServices Services { get; }
    public DunmarrowSimulation Simulation { get; }
    public FakeTimeProvider Clock { get; } = new(DateTimeOffset.FromUnixTimeSeconds(StartUtcSeconds));
    public TestLog Log { get; } = new();

    /// <summary>Unless this is set, an exception that the simulation logs fails the test.</summary>
    public bool ExpectsExceptions { get; set; }

    public CoreContext Core => Services.CoreContext;
    public MetaContext Meta => Services.MetaContext;
    public CommandContext Commands => Services.CommandContext;
    public StatContext Stats => Services.StatContext;
    public StatisticsContext Statistics => Services.StatisticsContext;
    public UpdateContext Updates => Services.UpdateContext;
    public IBalanceValuesProvider Balance => Services.BalanceValuesProvider.Get();
    public long UtcSeconds => Services.UtcTimeService.NowInSeconds;

    public static IBalanceValuesProvider ReadBalance() => new BalanceValuesProvider(Data);

    public static PlayerConfig ReadNewPlayer() => Data.ReadNewPlayer();

    public static VillageConfig ReadNewVillage() => Data.ReadNewVillage();

    /// <summary>Loads an account as a login does, and runs until its shapes and stats stand. Without records, a new one.</summary>
    public TestWorld Load(PlayerConfig? player = null, VillageConfig? village = null)
    {
        const int ticksToSettle = 5;
        Commands.CreateEntity().AddLoadPlayerResponseCommand(new() { player = player ?? ReadNewPlayer() });
        Commands.CreateEntity().AddLoadVillageResponseCommand(new() { village = village ?? ReadNewVillage() });
        Tick(ticksToSettle);
        return this;
    }

    public void Tick(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            // A tick isn't a whole number of the clock's units, but 30 of them must be a second.
            Clock.Advance(Elapsed(ticksRun + 1) - Elapsed(ticksRun++));
            Simulation.Tick();
            if (!ExpectsExceptions && Log.Exceptions.Count > 0)
                throw new AggregateException($"Tick {ticksRun} logged an exception.", Log.Exceptions);
        }

        static TimeSpan Elapsed(long ticks) =>
            new(ticks * TimeSpan.TicksPerSecond / DunmarrowSimulation.TicksPerSecond);
    }

    /// <summary>Returns how many ticks it took.</summary>
    /// <exception cref="TimeoutException">It didn't happen within the limit.</exception>
    public int TickUntil(Func<bool> condition, int limit = 30_000)
    {
        for (var ticks = 0; ticks <= limit; ticks++)
        {
            if (condition())
                return ticks;
            Tick();
        }
        throw new TimeoutException($"It didn't happen within {limit} ticks.");
    }

    /// <summary>Lets real seconds pass at once, as if the game had been closed, and runs one tick.</summary>
    public void Wait(long seconds)
    {
        Clock.Advance(TimeSpan.FromSeconds(seconds));
        Tick();
    }

    /// <summary>Makes a command and runs the tick that applies it. Core reacts to its changes in the tick after.</summary>
    public void Send(Action<CommandEntity> command)
    {
        command(Commands.CreateEntity());
        Tick();
    }
}
