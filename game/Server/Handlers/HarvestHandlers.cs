/*
 * Collects income from village buildings: growth that follows the game clock, income that follows
 * the real clock, and gathering, which ties up a builder. The first two pay within a single call.
 * Gathering takes two: the start fixes the income on the building and opens a job, and the finish
 * closes that job, pays the stored income and removes the building. Wrong kinds, building sites
 * and ruins are turned away by Standing before anything is paid or begun.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What producers grow and what nature gives.</summary>
static class HarvestHandlers
{
    public static readonly CallFamily Calls = new()
    {
        HarvestBuilding,
        HarvestRealtimeBuilding,
        StartGatherBuilding,
        FinishGatherBuilding,
    };

    public static void HarvestBuilding(CallContext call)
    {
        var now = call.AcceptTime("harvestGameTime");
        var wishes = call.Request.Get<Dictionary<BuildingId, Income>>("harvestDetails");
        var bonuses = call.Bonuses;
        // FreeStorage is read again after each credit, so the order decides who gets the last
        // room. Sorting by id makes that independent of the order in the request.
        foreach (var (id, wanted) in wishes.OrderBy(wish => wish.Key.value))
        {
            var building = Standing(call, id, template => template.isHarvestable);
            var held = VillageRules.GetHeld(building, call.TemplateOf(building), now, bonuses);
            // The client's wish is only an upper limit. With 50 wanted, room for 30 and 40 held,
            // 30 are taken and the other 10 go to RestartGrowth as what the building still holds.
            var taken = HarvestRules.Limit(Income.Min(wanted, call.FreeStorage), held);
            WalletRules.Credit(call.Player, call.Village, taken);
            call.RestartGrowth(building, now, held - taken);
            // A harvest that brought nothing counts 0, so asking with full storage doesn't advance
            // the quest.
            call.CountForQuests(QuestTypes.HarvestCollect, taken == Income.Empty ? 0 : 1);
        }
    }

    public static void HarvestRealtimeBuilding(CallContext call)
    {
        call.AcceptTime("gameTime");
        var id = call.Request.Get<BuildingId>("buildingId");
        var building = Standing(call, id, template => template.IsRealtimeHarvestable);
        var template = call.TemplateOf(building).meta;
        var remaining = HarvestRules.GetRemainingRealTimeSeconds(
            building.lastHarvestedRealTimeUtcSeconds,
            template.realtimeHarvestingDurationSeconds,
            call.UtcSeconds
        );
        Refuse.Unless(remaining <= Calendar.ToleranceSeconds, Refusal.NotFinished, $"{remaining} seconds are left.");

        call.Earn(template.realtimeHarvestIncome);
        // The next interval runs from this harvest and not from when it was due, so waiting longer
        // saves nothing up.
        building.lastHarvestedRealTimeUtcSeconds = call.UtcSeconds;
        call.Reply.Add(
            new LastHarvestedRealtimeResponse { buildingId = id, lastHarvestedRealtimeUtcSeconds = call.UtcSeconds }
        );
    }

    public static void StartGatherBuilding(CallContext call)
    {
        call.RequireDay();
        var now = call.AcceptTime("startGatherGameTime");
        var resource = Standing(call, call.Request.Get<BuildingId>("buildingId"), template => template.isGatherable);
        var template = call.TemplateOf(resource);
        Refuse.Unless(resource.buildAction is null, Refusal.NotAllowed, "Work is going on there.");
        Refuse.Unless(
            GatherRules.IsLevelReached(template, call.Player.level.level),
            Refusal.RequirementNotMet,
            "The player's level is too low."
        );

        var end = GatherRules.GetEndTime(template, now);
        // The income is settled here, and FinishGatherBuilding pays this stored value without
        // asking the rules again.
        resource.gatherIncome = GatherRules.GetIncome(template);
        call.StartJob(
            resource,
            BuildRules.CreateAction(BuildActionType.Gather, now, end, call.NamedBuilder().Id),
            template.meta.experienceGain
        );
    }

    public static void FinishGatherBuilding(CallContext call)
    {
        var (id, resource) = call.NamedBuilding();
        // This comes before FinishJob, so a full storage leaves the job open and the client can
        // finish it once there is room.
        Refuse.Unless(
            !HarvestRules.IsBlockedByStorage(resource.gatherIncome, call.FreeStorage),
            Refusal.StorageFull,
            "There is no room for any of it."
        );
        call.FinishJob(resource, BuildActionType.Gather, call.AcceptTime("finishGatherGameTime"));
        call.Earn(resource.gatherIncome);
        call.RemoveBuilding(id);
        call.CountForQuests(QuestTypes.GatherCollect);
    }

    static BuildingConfig Standing(CallContext call, BuildingId id, Func<BuildingBalanceValues.Meta, bool> isOfKind)
    {
        var building = call.GetBuilding(id);
        return
            isOfKind(call.TemplateOf(building).meta) && !VillageRules.IsSite(building) && !VillageRules.IsRuin(building)
            ? building
            : throw Refusal.UnknownBuilding.Because($"{id} gives nothing of that kind.");
    }
}
