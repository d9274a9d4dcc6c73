namespace Wrenfield.Dunmarrow.GameServer;

/// <param name="IsDurable">Its reply is kept, and answers a repeat.</param>
sealed record CallEntry(Action<CallContext> Handle, bool IsDurable);

/// <summary>The calls that the server answers. A call's id is the name of its handler.</summary>
public static class CallTable
{
    static readonly Action<CallContext>[] Passing =
    [
        AccountHandlers.Authenticate,
        AccountHandlers.GetLiveResponse,
        AccountHandlers.RequestServerTime,
    ];

    static readonly Action<CallContext>[] Durable =
    [
        AccountHandlers.RequestAccount,
        AccountHandlers.RequestMainVillage,
        AccountHandlers.RequestVillage,
        AccountHandlers.SavePlayerSettings,
        AccountHandlers.GetLatestMailTimestamp,
        AccountHandlers.EnsureConsumableSlots,
        AccountHandlers.AdFreeModeUnlocked,
        BuildingHandlers.BuildBuilding,
        BuildingHandlers.BuyBuilding,
        BuildingHandlers.FinishBuilding,
        BuildingHandlers.MoveBuilding,
        BuildingHandlers.RotateBuilding,
        BuildingHandlers.AssignNewSurvivor,
        BuildingHandlers.UpgradeBuilding,
        BuildingHandlers.UpgradeInstantBuilding,
        BuildingHandlers.FinishUpgrade,
        BuildingHandlers.RequestResourcesForBuilding,
        BuildingHandlers.RequestResourcesForBuildingUpgrade,
        BuildingHandlers.DestroyRuin,
        HarvestHandlers.HarvestBuilding,
        HarvestHandlers.HarvestRealtimeBuilding,
        HarvestHandlers.StartGatherBuilding,
        HarvestHandlers.FinishGatherBuilding,
        TimeHandlers.SkipTime,
        TimeHandlers.SkipTimeByEnergy,
        TimeHandlers.SkipTimeByAd,
        TimeHandlers.BuyTimeSkipEnergy,
        TimeHandlers.RechargeTimeSkipEnergyByAd,
        NightHandlers.GetStoryProgress,
        NightHandlers.RearrangeSurvivors,
        NightHandlers.StartNight,
        NightHandlers.FinishNight,
        NightHandlers.ConfirmStarvation,
        DefeatHandlers.RetryNight,
        DefeatHandlers.AcceptDefeat,
        DefeatHandlers.RepairVillage,
        MissionHandlers.RequestMissionForSlots,
        MissionHandlers.ReRollMissionForSlot,
        ShopHandlers.PurchaseVillageShield,
        ShopHandlers.PurchaseVillageWorker,
        SeasonHandlers.JoinCompetitiveSeason,
        SeasonHandlers.LeaveCompetitiveSeason,
        SeasonHandlers.GetLeagueInfo,
        DiagnosticHandlers.ErrorReport,
        DiagnosticHandlers.LogException,
        DiagnosticHandlers.LogMemoryWarning,
    ];

    static readonly Dictionary<string, CallEntry> Entries = Passing
        .Select(handler => new CallEntry(handler, IsDurable: false))
        .Concat(Durable.Select(handler => new CallEntry(handler, IsDurable: true)))
        .ToDictionary(entry => entry.Handle.Method.Name);

    public static IReadOnlyCollection<string> Ids => Entries.Keys;

    internal static CallEntry? Find(string id) => Entries.GetValueOrDefault(id);
}
