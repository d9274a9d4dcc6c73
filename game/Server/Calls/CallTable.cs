namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The calls that the server answers. Each family of handlers lists its own.</summary>
public static class CallTable
{
    static readonly CallFamily[] Families =
    [
        AccountHandlers.Calls,
        BuildingHandlers.Calls,
        DefeatHandlers.Calls,
        DiagnosticHandlers.Calls,
        GearHandlers.Calls,
        HarvestHandlers.Calls,
        MissionHandlers.Calls,
        NightHandlers.Calls,
        SeasonHandlers.Calls,
        ShopHandlers.Calls,
        SurvivorHandlers.Calls,
        TimeHandlers.Calls,
    ];

    static readonly Dictionary<string, CallEntry> Entries = Families
        .SelectMany(calls => calls)
        .ToDictionary(call => call.Id);

    public static IReadOnlyCollection<string> Ids => Entries.Keys;

    internal static CallEntry? Find(string id) => Entries.GetValueOrDefault(id);
}
