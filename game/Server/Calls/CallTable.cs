/*
 * Gathers the families of calls in one array. Each family pairs its handler methods with their
 * traits, and CallRunner flattens such families into a table by method name.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The calls that the server answers. Each family of handlers lists its own.</summary>
static class CallTable
{
    /// <summary>
    /// The order doesn't matter for finding a call. Method names must differ across all families,
    /// though, or building the runner's table fails on the duplicate key.
    /// </summary>
    public static readonly CallFamily[] Families =
    [
        AccountHandlers.Calls,
        BuildingHandlers.Calls,
        CampaignHandlers.Calls,
        ClanChatHandlers.Calls,
        ClanHandlers.Calls,
        ClanProjectHandlers.Calls,
        ChallengeHandlers.Calls,
        CheatHandlers.Calls,
        ConnectHandlers.Calls,
        DefeatHandlers.Calls,
        DiagnosticHandlers.Calls,
        GearHandlers.Calls,
        HarvestHandlers.Calls,
        MailHandlers.Calls,
        LeaderboardHandlers.Calls,
        MissionHandlers.Calls,
        NightHandlers.Calls,
        ProfileHandlers.Calls,
        QuestHandlers.Calls,
        RaidHandlers.Calls,
        RewardHandlers.Calls,
        SeasonHandlers.Calls,
        ShopHandlers.Calls,
        StoreHandlers.Calls,
        SubVillageHandlers.Calls,
        SurvivorHandlers.Calls,
        TimeHandlers.Calls,
        UnitHandlers.Calls,
        VisitHandlers.Calls,
    ];
}
