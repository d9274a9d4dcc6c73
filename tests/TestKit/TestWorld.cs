using Microsoft.Extensions.Time.Testing;
using Wrenfield.Dunmarrow.DMShared;

namespace TestKit;

/// <summary>
/// The simulation with the game's balance data and a clock that a test can share. Each world reads the data anew, so a
/// test may change the records it gets from <see cref="SteppedSimulation.Balance"/>.
/// </summary>
public sealed partial class TestWorld : SteppedSimulation
{
    static readonly BalanceFolder Data = new(ContentFolder.Balance);

    public TestWorld(int seed = 0, IBalanceValuesProvider? balance = null)
        : this(seed, balance ?? ReadBalance(), new(DateTimeOffset.FromUnixTimeSeconds(StartUtcSeconds))) { }

    TestWorld(int seed, IBalanceValuesProvider balance, FakeTimeProvider clock)
        : base(balance, seed, clock, clock.Advance) => Clock = clock;

    public FakeTimeProvider Clock { get; }

    public static IBalanceValuesProvider ReadBalance() => new BalanceValuesProvider(Data);

    public static PlayerConfig ReadNewPlayer() => Data.ReadNewPlayer();

    public static VillageConfig ReadNewVillage() => Data.ReadNewVillage();

    /// <summary>Loads these records, or a new account if there are none.</summary>
    public TestWorld Load(PlayerConfig? player = null, VillageConfig? village = null)
    {
        LogIn(player ?? ReadNewPlayer(), village ?? ReadNewVillage());
        return this;
    }
}
