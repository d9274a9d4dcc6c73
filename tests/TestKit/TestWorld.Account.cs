using Wrenfield.Dunmarrow.DMShared;

namespace TestKit;

public sealed partial class TestWorld
{
    public CoreEntity Player => Core.PlayerIdEntity!;
    public MetaEntity Account => Meta.LoadedPlayerEntity!;
    public ICurrenciesAndResourcesService Wallet => Services.CurrenciesAndResourcesService;

    /// <summary>The records of a new player on his first morning, without the tutorial's night.</summary>
    public static (PlayerConfig Player, VillageConfig Village) NewAccount()
    {
        var village = ReadNewVillage();
        village.day!.nightInfo = null;
        village.day.season = ReadBalance().GetDays().days[0].season;
        village.day.dayStartUtcSeconds = (int)StartUtcSeconds;
        return (ReadNewPlayer(), village);
    }

    /// <summary>A world that holds a new account. <paramref name="change"/> edits the records before they load.</summary>
    public static TestWorld Loaded(
        Action<PlayerConfig, VillageConfig>? change = null,
        int seed = 0,
        IBalanceValuesProvider? balance = null
    )
    {
        var (player, village) = NewAccount();
        change?.Invoke(player, village);
        return new TestWorld(seed, balance).Load(player, village);
    }

    /// <summary>The game's balance data with some documents added or replaced.</summary>
    public static IBalanceValuesProvider BalanceWith(params IdData[] documents) =>
        new BalanceValuesProvider(new MemoryBalanceSource(documents, Data));
}
