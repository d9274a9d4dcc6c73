/*
 * Carries out what a player does with the buildings of the village: building, buying, moving,
 * upgrading and clearing ruins. Work that needs a builder takes two calls, one that pays and
 * starts a job and one that finishes it; in between the job lies in the building's buildAction.
 * Instant work and purchases from the premium shop are done in one call. The handlers share their
 * checks through Place, OfferedTemplate, NextLevelOf and Put, which refuse before they hand
 * anything back. Once a building or a level is complete, Completed brings the rest of the game
 * into line.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Building, placing and upgrading. The client has done the same already, so a reply charges nothing again.</summary>
static class BuildingHandlers
{
    public static readonly CallFamily Calls = new()
    {
        BuildBuilding,
        BuyBuilding,
        FinishBuilding,
        MoveBuilding,
        MoveMultipleBuildings,
        RotateBuilding,
        AssignNewSurvivor,
        UpgradeBuilding,
        UpgradeInstantBuilding,
        FinishUpgrade,
        RequestResourcesForBuilding,
        RequestResourcesForBuildingUpgrade,
        DestroyRuin,
    };

    /// <summary>
    /// The builder counts twice, with his efficiency in the price and his speed in the duration.
    /// The price is due now, and FinishBuilding charges nothing more.
    /// </summary>
    public static void BuildBuilding(CallContext call)
    {
        var now = call.AcceptTime("buildStartGameTime");
        var (id, site) = Place(call);
        var (template, builder) = (call.TemplateOf(site), call.NamedBuilder());
        call.Pay(BuildRules.GetPrice(template, builder.ResourceEfficiency));

        var seconds = BuildRules.GetConstructionDuration(template.meta.buildDurationSeconds, builder.Speed);
        var end = BuildRules.GetEndTime(template, now, seconds.durationResult, call.EndOfDay);
        call.StartJob(
            site,
            BuildRules.CreateAction(BuildActionType.Build, now, end, builder.Id),
            template.meta.experienceGain
        );
        // The id was given out by Place, so the client learns it from this record.
        call.Reply.Add(
            new NewBuildingResponse
            {
                buildingId = id,
                templateId = site.templateId,
                survivorId = builder.Id,
            }
        );
    }

    /// <summary>
    /// Place accepts what any of the three shops offers, so the check here sorts out what would
    /// need a builder: only instant buildings and those of the premium shop pass. No builder takes
    /// part, so none lowers the price.
    /// </summary>
    public static void BuyBuilding(CallContext call)
    {
        var now = call.AcceptTime("buildGameTime");
        var (id, building) = Place(call);
        var template = call.TemplateOf(building);
        Refuse.Unless(
            BuildRules.IsInstant(template)
                || call.Balance.GetPremiumBuildingShop().shopItems.Contains(building.templateId),
            Refusal.NotAllowed,
            "This needs a builder."
        );
        call.Pay(BuildRules.GetPrice(template));
        call.RestartGrowth(building, now);
        call.Reply.Add(new NewBuildingResponse { buildingId = id, templateId = building.templateId });
        Completed(call);
    }

    /// <summary>
    /// The building that replaces the site is created anew under the same id, and takes over just
    /// the template, the position and the rotation.
    /// </summary>
    public static void FinishBuilding(CallContext call)
    {
        var now = call.AcceptTime("constructionFinishGameTime");
        var (id, site) = call.NamedBuilding();
        // What was bought in the shop is complete here, but waits for a tap in the client.
        if (!VillageRules.IsSite(site))
            return;

        call.FinishJob(site, BuildActionType.Build, now);
        // From here on the village holds another object under this id, and changes to the old site
        // would be lost.
        call.RestartGrowth(call.Buildings[id] = Create(call, site.templateId, site.position, site.rotated), now);
        Completed(call);
    }

    /// <summary>
    /// The flag turns the building from the way it stands now. MoveMultipleBuildings differs: there
    /// the client sends the rotation that the building shall end up with.
    /// </summary>
    public static void MoveBuilding(CallContext call) =>
        Put(call, call.Request.Get<Int2>("targetPosition"), call.Request.Flag("rotate"));

    /// <summary>The layout counts as a whole, so two buildings can change places.</summary>
    public static void MoveMultipleBuildings(CallContext call)
    {
        call.RequireDay();
        var movesNature = call.Request.Flag("overrideEnvironmentBuildingsMovable");
        var moved = call.Request.Get<Dictionary<BuildingId, BuildingState>>("movedBuildings");
        foreach (var (id, state) in moved)
        {
            var building = call.GetBuilding(id);
            var template = call.TemplateOf(building).meta;
            var isNature = template.buildingGroup == BuildingGroup.Environment;
            // A building that its template holds fast can be moved only if it belongs to the
            // environment and the request asks for that. One that can't be rotated may still move,
            // as long as its rotation stays the same. Nothing moves a locked one.
            Refuse.Unless(
                !building.locked
                    && (template.movable || (movesNature && isNature))
                    && (template.rotatable || building.rotated == state.Rotated),
                Refusal.NotAllowed,
                $"{id} stays as it is."
            );
            (building.position, building.rotated) = (state.Position, state.Rotated);
        }
        // This needs a loop of its own. If A and B change places and A were checked before B had
        // moved, A would find B still standing there.
        foreach (var id in moved.Keys)
            call.RequireRoomFor(call.GetBuilding(id));
    }

    public static void RotateBuilding(CallContext call) => Put(call, position: null, turn: true);

    /// <summary>
    /// Puts a builder on a job that has lost its own. The kind of work that the request names must
    /// be the kind that waits, and nobody may be assigned to it. Nothing is paid here, since the
    /// job was charged when it began.
    /// </summary>
    public static void AssignNewSurvivor(CallContext call)
    {
        call.RequireDay();
        var now = call.AcceptTime("continueGameTime");
        var (_, building) = call.NamedBuilding();
        var type = call.Request.Get<PausableActivityType>("pausableActivityType") switch
        {
            PausableActivityType.Construction => BuildActionType.Build,
            PausableActivityType.Upgrade => BuildActionType.Upgrade,
            PausableActivityType.GatherResource => BuildActionType.Gather,
            _ => throw Refusal.BadRequest.Because("pausableActivityType"),
        };
        if (building.buildAction is not { } job || job.actionType != type || !job.assignedSurvivorId.IsEmpty())
            throw Refusal.NotAllowed.Because("No such work waits there.");

        // Shifts the job in time and keeps its whole length, so that the part already done still
        // counts. A job of 600 seconds with 200 remaining, continued at 1000, ends at 1200 and
        // gets 600 as its start.
        var end = now.AddSeconds(job.remainingSeconds);
        (job.startTime, job.endTime) = (end - (job.endTime - job.startTime), end);
        job.assignedSurvivorId = call.NamedBuilder("survivorId").Id;
        call.StartJob(building, job, building.experienceGain);
    }

    /// <summary>
    /// Price and duration come from the next level, the experience from the present one. The
    /// building keeps its old template until FinishUpgrade, though the reply already names the
    /// next.
    /// </summary>
    public static void UpgradeBuilding(CallContext call)
    {
        var now = call.AcceptTime("upgradeStartGameTime");
        var (id, building) = call.NamedBuilding();
        var nextId = NextLevelOf(call, building);
        var (next, builder) = (call.Balance.GetBuilding(nextId), call.NamedBuilder());
        call.Pay(BuildRules.GetPrice(next, builder.ResourceEfficiency));

        var seconds = BuildRules.GetUpgradeDuration(next.meta.buildDurationSeconds, builder.Speed);
        var end = BuildRules.GetEndTime(next, now, seconds, call.EndOfDay);
        call.StartJob(
            building,
            BuildRules.CreateAction(BuildActionType.Upgrade, now, end, builder.Id),
            BuildRules.GetUpgradeExperience(call.TemplateOf(building))
        );
        call.Reply.Add(
            new UpgradeBuildingResponse
            {
                buildingId = id,
                templateId = nextId,
                survivorId = builder.Id,
            }
        );
    }

    /// <summary>
    /// Whether this can be done without a builder depends on the level to come, not on the one that
    /// stands there.
    /// </summary>
    public static void UpgradeInstantBuilding(CallContext call)
    {
        call.AcceptTime("upgradeStartGameTime");
        var (_, building) = call.NamedBuilding();
        var next = call.Balance.GetBuilding(NextLevelOf(call, building));
        Refuse.Unless(BuildRules.IsInstant(next), Refusal.NotAllowed, "This needs a builder.");
        call.Pay(BuildRules.GetPrice(next));
        RaiseLevel(call, building);
    }

    public static void FinishUpgrade(CallContext call)
    {
        var now = call.AcceptTime("upgradeFinishGameTime");
        var (_, building) = call.NamedBuilding();
        call.FinishJob(building, BuildActionType.Upgrade, now);
        // What has grown so far counts at the old level's rate.
        call.RestartGrowth(building, now, VillageRules.GetHeld(building, call.TemplateOf(building), now, call.Bonuses));
        // Must come last, because the lines above look up the template by the id that this
        // changes.
        RaiseLevel(call, building);
    }

    /// <summary>
    /// Goes through the same checks as building itself, so resources can't be bought this way for a
    /// building that would be refused.
    /// </summary>
    public static void RequestResourcesForBuilding(CallContext call) =>
        BuyMissingResources(call, OfferedTemplate(call, "buildingTemplateId"));

    public static void RequestResourcesForBuildingUpgrade(CallContext call) =>
        BuyMissingResources(call, NextLevelOf(call, call.NamedBuilding().Building));

    public static void DestroyRuin(CallContext call)
    {
        call.AcceptTime("destroyGameTime");
        var (id, ruin) = call.NamedBuilding();
        Refuse.Unless(
            VillageRules.IsRuin(ruin) && call.TemplateOf(ruin).meta.buildingClass != BuildingClass.MainBuilding,
            Refusal.NotAllowed,
            "That can't be cleared away."
        );
        call.RemoveBuilding(id);
        // The village no longer has the ruin, so its template is found through the object that was
        // read before the removal.
        call.Earn(RuinRules.GetClearingIncome(call.TemplateOf(ruin)));
    }

    /// <summary>
    /// Works out the price as the call that starts the work does, with the builder's efficiency, so
    /// that what is bought fits what will be charged. An empty survivor id means that no builder is
    /// chosen yet, and the full price counts.
    /// </summary>
    static void BuyMissingResources(CallContext call, TemplateId templateId)
    {
        var hasBuilder = !call.Request.Get<SurvivorId>("assignedSurvivorId").IsEmpty();
        var price = BuildRules.GetPrice(
            call.Balance.GetBuilding(templateId),
            hasBuilder ? call.NamedBuilder().ResourceEfficiency : 0
        );
        call.BuyMissing(price);
    }

    /// <summary>
    /// Adds the building only when all checks have passed, and leaves payment to the caller.
    /// </summary>
    static (BuildingId, BuildingConfig) Place(CallContext call)
    {
        var building = Create(
            call,
            OfferedTemplate(call, "buildingType"),
            call.Request.Get<Int2>("targetPosition"),
            call.Request.Flag("isRotated")
        );
        call.RequireRoomFor(building);
        // The id is the index before it is raised: with 7 the building gets id 7 and the next one
        // 8, so the id of a building that was removed isn't given out again.
        var id = new BuildingId(call.Village.building.index++);
        call.Buildings.Add(id, building);
        return (id, building);
    }

    static BuildingConfig Create(CallContext call, TemplateId templateId, Int2 position, bool rotated) =>
        BuildRules.CreateBuilding(templateId, call.Balance.GetBuilding(templateId), position, rotated, call.UtcSeconds);

    /// <summary>
    /// Returns the template that the request names if the player may have one more of it now. The
    /// shops are asked first, so an id that none of them lists is refused before its template is
    /// looked up.
    /// </summary>
    static TemplateId OfferedTemplate(CallContext call, string field)
    {
        call.RequireDay();
        var (id, balance) = (call.Request.Get<TemplateId>(field), call.Balance);
        ShopBalanceValues[] shops =
        [
            balance.GetBuildingShop(),
            balance.GetDecorationBuildingShop(),
            balance.GetPremiumBuildingShop(),
        ];
        Refuse.Unless(shops.Any(shop => shop.shopItems.Contains(id)), Refusal.UnknownBuilding, "No shop has it.");

        var template = balance.GetBuilding(id);
        call.RequireLevelsFor(template);
        // The limit holds for the building's class, so templates of one class share it. With a
        // maximum of 3, a village that has 2 may add one, and a village that has 3 may not.
        Refuse.Unless(
            VillageRules.GetAll(template.meta.buildingClass, call.Village, balance).Count()
                < VillageRules.GetMaxCount(template, call.MainBuildingLevel),
            Refusal.RequirementNotMet,
            "The village has as many as it may."
        );
        return id;
    }

    /// <summary>
    /// A null position leaves the building where it is. A turn flips the rotation, so two turns
    /// bring it back.
    /// </summary>
    static void Put(CallContext call, Int2? position, bool turn)
    {
        call.RequireDay();
        var (_, building) = call.NamedBuilding();
        var template = call.TemplateOf(building).meta;
        Refuse.Unless(
            template.movable && !building.locked && (template.rotatable || !turn),
            Refusal.NotAllowed,
            "It stays as it is."
        );
        building.position = position ?? building.position;
        building.rotated ^= turn;
        // Checked with the new values in place, for a turn alone can also make a building need
        // other ground.
        call.RequireRoomFor(building);
    }

    /// <summary>
    /// Any work in progress stands in the way, be it construction, an upgrade or gathering, since a
    /// building has room for one buildAction. An empty id from GetNextLevel means that the highest
    /// level is reached.
    /// </summary>
    static TemplateId NextLevelOf(CallContext call, BuildingConfig building)
    {
        call.RequireDay();
        Refuse.Unless(building.buildAction is null, Refusal.AlreadyUpgrading, "Work is going on there.");
        var next = BuildRules.GetNextLevel(call.TemplateOf(building));
        Refuse.Unless(!next.IsEmpty(), Refusal.RequirementNotMet, "There is no higher level.");
        call.RequireLevelsFor(call.Balance.GetBuilding(next));
        return next;
    }

    /// <summary>
    /// Expects that the caller has checked or finished the upgrade, for it looks at neither price
    /// nor job. The template id is set first, because the storage is then read from the new level's
    /// template.
    /// </summary>
    static void RaiseLevel(CallContext call, BuildingConfig building)
    {
        building.templateId = BuildRules.GetNextLevel(call.TemplateOf(building));
        building.storage = call.TemplateOf(building).meta.storage;
        call.CountForQuests(QuestTypes.UpgradeCollect);
        Completed(call);
    }

    /// <summary>
    /// To be called after the new building or level is in the village, as both calls work from the
    /// state that the context then has.
    /// </summary>
    static void Completed(CallContext call)
    {
        Standing.Update(call);
        MissionHandlers.OpenEarnedSlots(call);
    }
}
