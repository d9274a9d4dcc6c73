/*
 * Builds the requests that the tests send and reads the replies. A Call pairs the id of a server
 * call with its parameters, and Payload turns both into the JSON that goes over the wire. The
 * methods of Requests fill in such calls with defaults that suit a new village, so a test names
 * only what matters to it; Garrison and OfferMission alter the player and the village instead and
 * run before the first call. Answer takes the text of a reply apart into its error, its records
 * and the documents within them.
 */
using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>A call with its parameters.</summary>
sealed record Call(string Id, object? Parameters = null)
{
    /// <summary>The same call, which buys with gold what is missing.</summary>
    public Call Buying()
    {
        // The parameters are mostly anonymous objects, which can't be altered, so they are written
        // out and read back as a JSON object. There the field is added or, where it is already
        // present as 0, replaced. The call must have parameters.
        var parameters = JsonNode.Parse(Json.SerializeCompact(Parameters!))!;
        parameters["buyResources"] = 1;
        return this with { Parameters = parameters };
    }

    /// <summary>
    /// The parameters, the event key and the request id share one level of the object, so a
    /// parameter called eventKey or requestId would be overwritten.
    /// </summary>
    public string Payload(string requestId, object? scriptData = null)
    {
        // A call without parameters starts from an empty object, as the fields below need
        // something to be written into.
        var payload = JsonNode.Parse(Json.SerializeCompact(Parameters ?? new { }))!;
        (payload["eventKey"], payload["requestId"]) = (Id, requestId);
        // Passed through JSON like the parameters; without script data the field is still there,
        // as an empty object.
        payload["scriptData"] = JsonNode.Parse(Json.SerializeCompact(scriptData ?? new { }));
        return payload.ToJsonString();
    }
}

/// <summary>Requests as the client writes them, and what a new village holds.</summary>
static class Requests
{
    /// <summary>
    /// The ids from here to Shotgun, apart from FirstNew, are fixed numbers that have to match the
    /// contents of the new village and its player. If those are numbered anew, these must follow.
    /// </summary>
    public static readonly BuildingId Main = new(1);
    public static readonly BuildingId Tower = new(2);
    public static readonly BuildingId Fence = new(3);
    public static readonly BuildingId Crate = new(34);
    /// <summary>
    /// The id that the first building put up in a new village will get. It is read from the
    /// village's own counter, so it stays right when the village gains or loses buildings.
    /// </summary>
    public static readonly BuildingId FirstNew = new(TestWorld.ReadNewVillage().building.index);
    public static readonly SurvivorId Mara = new(1);
    public static readonly SurvivorId Odell = new(2);
    public static readonly WeaponId Pistol = new(1);
    public static readonly WeaponId Shotgun = new(2);
    /// <summary>
    /// The place that Build and Buy use when none is given. It has to stay empty in the new
    /// village, or the calls would end as InvalidPosition.
    /// </summary>
    public static readonly Int2 FreeGround = new(23, 21);
    /// <summary>
    /// A slot that has to be earned, so buying it is refused, while PremiumSlot below is paid for
    /// with gems.
    /// </summary>
    public static readonly TemplateId MissionSlot = new("json/missionSlots/MissionSlot_1");
    public static readonly TemplateId PremiumSlot = new("json/missionSlots/MissionSlot_4");
    public static readonly MissionId Errand = new(1);
    /// <summary>
    /// The last second of the day according to the balance data, counted from zero in the morning.
    /// Default times are zero, so anything dated Evening lies in the future until the day has been
    /// skipped.
    /// </summary>
    public static readonly GameTime Evening = new(TestWorld.ReadBalance().GetGameTimeBalanceValues().maxSecondsPerDay);

    /// <summary>
    /// Puts the name into the template's path: Plant_00 becomes json/buildings/Building_Plant_00.
    /// Nothing is checked, so a test can also pass a name that leads nowhere.
    /// </summary>
    public static TemplateId Template(string building) => new($"json/buildings/Building_{building}");

    /// <summary>
    /// Optional values are nullable because a default has to be a constant, which FreeGround and
    /// Mara are not. The time stays at zero, the start of the day, unless a test gives another.
    /// </summary>
    public static Call Build(string building, Int2? at = null, SurvivorId? builder = null, GameTime time = default) =>
        new(
            "BuildBuilding",
            new
            {
                buildStartGameTime = time,
                buildingType = Template(building),
                targetPosition = at ?? FreeGround,
                assignedSurvivorId = builder ?? Mara,
                isRotated = 0,
            }
        );

    /// <summary>
    /// Unlike Build it names no survivor, since what is bought needs no builder.
    /// </summary>
    public static Call Buy(string building, Int2? at = null, GameTime time = default) =>
        new(
            "BuyBuilding",
            new
            {
                buildGameTime = time,
                buildingType = Template(building),
                targetPosition = at ?? FreeGround,
                isRotated = 0,
            }
        );

    /// <summary>
    /// Flags such as this one go out as 1 or 0, whereas MoveBuilding sends its rotate as true or
    /// false.
    /// </summary>
    public static Call Finish(BuildingId buildingId, GameTime time = default, bool rush = false) =>
        new(
            "FinishBuilding",
            new
            {
                constructionFinishGameTime = time,
                buildingId,
                isRushBuilding = rush ? 1 : 0,
            }
        );

    /// <summary>
    /// The names of the parameters are part of the request: the anonymous object takes its field
    /// names from buildingId and assignedSurvivorId, so renaming either here would alter what is
    /// sent. The same holds for the other methods that use this short form.
    /// </summary>
    public static Call Upgrade(BuildingId buildingId, SurvivorId assignedSurvivorId, GameTime time = default) =>
        new(
            "UpgradeBuilding",
            new
            {
                upgradeStartGameTime = time,
                buildingId,
                assignedSurvivorId,
            }
        );

    public static Call FinishUpgrade(BuildingId buildingId, GameTime time = default, bool rush = false) =>
        new(
            "FinishUpgrade",
            new
            {
                upgradeFinishGameTime = time,
                buildingId,
                isRushBuilding = rush ? 1 : 0,
            }
        );

    public static Call Move(BuildingId buildingId, Int2 targetPosition) =>
        new(
            "MoveBuilding",
            new
            {
                buildingId,
                targetPosition,
                rotate = false,
            }
        );

    /// <summary>Moves buildings as the base editor does when it saves a layout.</summary>
    public static Call Arrange(params (BuildingId Id, Int2 Position)[] places) =>
        new(
            "MoveMultipleBuildings",
            new
            {
                movedBuildings = places.ToDictionary(
                    place => place.Id,
                    place => new BuildingState { Position = place.Position }
                ),
                overrideEnvironmentBuildingsMovable = 1,
            }
        );

    public static Call Rotate(BuildingId buildingId) => new("RotateBuilding", new { buildingId });

    public static Call Gather(BuildingId buildingId, SurvivorId assignedSurvivorId, GameTime time = default) =>
        new(
            "StartGatherBuilding",
            new
            {
                startGatherGameTime = time,
                buildingId,
                assignedSurvivorId,
            }
        );

    public static Call FinishGather(BuildingId buildingId, GameTime time = default, bool rush = false) =>
        new(
            "FinishGatherBuilding",
            new
            {
                finishGatherGameTime = time,
                buildingId,
                isRushBuilding = rush ? 1 : 0,
            }
        );

    public static Call Clear(BuildingId buildingId) =>
        new("DestroyRuin", new { destroyGameTime = GameTime.Zero, buildingId });

    /// <summary>
    /// The request can hold several buildings, each with the income that the client expects from
    /// it; this one fills in a single entry.
    /// </summary>
    public static Call Harvest(BuildingId id, Income wanted, GameTime time = default) =>
        new(
            "HarvestBuilding",
            new { harvestGameTime = time, harvestDetails = new Dictionary<BuildingId, Income> { [id] = wanted } }
        );

    /// <summary>
    /// The id chooses how the skip is paid for: SkipTimeByEnergy uses up a charge, and SkipTime
    /// costs gold. Both take the same two times.
    /// </summary>
    public static Call Skip(GameTime targetGameTime, GameTime gameTime = default, string id = "SkipTimeByEnergy") =>
        new(id, new { gameTime, targetGameTime });

    /// <summary>
    /// Only null is replaced by the usual positions, Mara at the main building and Odell on the
    /// tower. An empty dictionary goes out as it is, which is how a night without a survivor is
    /// asked for. The night's index counts from 0 and its template from 1 with three digits, so
    /// index 0 gives Night_001 and index 1 gives Night_002.
    /// </summary>
    public static Call StartNight(
        GameTime? time = null,
        int nightIndex = 0,
        int difficultyIndex = 0,
        bool film = false,
        bool buy = false,
        Dictionary<SurvivorId, SurvivorSpotId>? positions = null
    ) =>
        new(
            "StartNight",
            new
            {
                activeSurvivorWithPosition = positions ?? new() { [Mara] = new(0, Main), [Odell] = new(0, Tower) },
                nightTemplateId = $"json/nights/Night_{nightIndex + 1:000}",
                difficultyIndex,
                storyTemplateId = FixedIds.Days,
                nightIndex,
                startNightGameTime = time ?? Evening,
                buyResources = buy ? 1 : 0,
                adWatched = film ? 1 : 0,
            }
        );

    public static Call FinishNight(ReplayData replayData) => new("FinishNight", new { replayData, resultHash = 0 });

    public static TemplateId Unit(string name) => new($"json/units/Unit_{name}");

    /// <summary>
    /// The amount goes out unchecked, so tests can order -1 or int.MaxValue units.
    /// </summary>
    public static Call Train(TemplateId unitTemplateId, int amount = 1, GameTime time = default) =>
        new(
            "StartUnitTraining",
            new
            {
                unitTemplateId,
                startTrainingGameTime = time,
                amount,
                subUnitType = 0,
            }
        );

    /// <summary>
    /// The index is the order's place in the queue, counted from 0, and the unit has to match the
    /// order that stands there; otherwise the server answers TrainingQueueBroken.
    /// </summary>
    public static Call CancelTraining(TemplateId unitTemplateId, int index, GameTime time = default) =>
        new(
            "CancelUnitTraining",
            new
            {
                unitTemplateId,
                currentGameTime = time,
                amount = 1,
                index,
            }
        );

    public static Call Improve(TemplateId unitTemplateId, GameTime time = default) =>
        new(
            "StartUnitUpgrade",
            new
            {
                unitTemplateId,
                startUpgradeGameTime = time,
                subUnitType = 0,
            }
        );

    /// <summary>Gives the village the camp and the laboratory that units need.</summary>
    public static void Garrison(PlayerConfig player, VillageConfig village)
    {
        // Written straight into the village, so neither a price nor a building time applies. The
        // ids 501 and 502 are well above those used for the village's own buildings here.
        village.building.buildings[new(501)] = new() { templateId = Template("ArmyCamp_00"), position = new(22, 11) };
        village.building.buildings[new(502)] = new()
        {
            templateId = Template("CloneLaboratory_01"),
            position = new(17, 11),
        };
    }

    /// <summary>
    /// Asks for the slot that is still locked in a new village, unless OfferMission has unlocked
    /// it.
    /// </summary>
    public static Call ReRoll(bool rush, GameTime time = default) =>
        new(
            "ReRollMissionForSlot",
            new
            {
                slotTemplateId = MissionSlot,
                isRushSlot = rush ? 1 : 0,
                rerollGameTime = time,
            }
        );

    /// <summary>
    /// Names a survivor by template, the person as such. A SurvivorId like Mara stands for a place
    /// in the village, and Replace can put another person into it.
    /// </summary>
    public static TemplateId Person(string name) => new($"json/survivors/Survivor_{name}");

    public static Call LevelUp(string name, bool rush = false) =>
        new(
            "LevelUpSurvivor",
            new
            {
                survivorTemplateId = Person(name),
                isRushLevelUpSurvivor = rush ? 1 : 0,
                buyResources = 0,
            }
        );

    public static Call Recover(string name, GameTime time = default) =>
        new("RecoverSurvivor", new { recoverGameTime = time, survivorTemplateId = Person(name) });

    /// <summary>An empty id is a free bed, and an empty name leaves the place empty.</summary>
    public static Call Replace(params (SurvivorId Old, string New)[] places) =>
        new(
            "ReplaceSurvivor",
            new
            {
                survivor = places
                    .Index()
                    .ToDictionary(
                        place => place.Index,
                        place => new ReplaceSurvivorConfig
                        {
                            survivorId = place.Item.Old,
                            templateId = place.Item.New.Length == 0 ? TemplateId.Empty : Person(place.Item.New),
                        }
                    ),
            }
        );

    /// <summary>
    /// The weapon is given by its id but its bearer by template, so the call can also name somebody
    /// who isn't in the village.
    /// </summary>
    public static Call Equip(WeaponId weaponId, string survivor) =>
        new("EquipWeapon", new { weaponId, survivorTemplateId = Person(survivor) });

    public static Call UpgradeWeapon(WeaponId weaponId) => new("UpgradeWeapon", new { weaponId });

    public static Call Dismantle(WeaponId weaponId) => new("DismantleWeapon", new { weaponId });

    public static Call MoveGear(ConsumableClass consumableClass, ConsumableSlotId consumableSlotId) =>
        new("MoveConsumableInSlot", new { consumableClass, consumableSlotId });

    public static Call UpgradeGear(ConsumableClass consumableClass) =>
        new("UpgradeConsumable", new { consumableClass });

    /// <summary>Puts the first mission, which costs nothing, into the first slot.</summary>
    public static void OfferMission(PlayerConfig player, VillageConfig village)
    {
        // The slot must already be in the village; only its contents are altered here. The next
        // roll is put off until Evening, so the mission isn't due for replacement during the day.
        var slot = village.mission.slots[MissionSlot];
        (slot.unlocked, slot.missionId, slot.nextRollGameTime) = (true, Errand, Evening);
        // Moves the counter past the id just used, from 1 to 2, so that the next mission to be
        // created doesn't overwrite this one.
        village.mission.index = Errand.value + 1;
        // The two lists are empty and not null: nothing is to be won but experience, and nobody
        // has been sent yet.
        village.mission.missions[Errand] = new()
        {
            missionId = Errand,
            missionTemplateId = new("json/missions/Mission_Scout"),
            difficulty = new("json/missionDifficulties/Difficulty_1"),
            availableUntil = Evening,
            experienceGain = 10,
            rewardLootIds = [],
            assignedSurvivorIds = [],
        };
    }

    /// <summary>
    /// Sends survivors on the mission that OfferMission has put up. With no ids the array is empty,
    /// which makes a mission for nobody.
    /// </summary>
    public static Call StartMission(GameTime startGameTime = default, params SurvivorId[] assignedSurvivorIds) =>
        StartMission(Errand, startGameTime, assignedSurvivorIds);

    /// <summary>
    /// The general form, for missions with another id. The expected result is left blank, so the
    /// tests don't predict an outcome.
    /// </summary>
    public static Call StartMission(
        MissionId missionId,
        GameTime startGameTime,
        params SurvivorId[] assignedSurvivorIds
    ) =>
        new(
            "StartMission",
            new
            {
                startGameTime,
                missionId,
                assignedSurvivorIds,
                expectedResult = new ExpectedMissionResultInfo(),
                buyResources = 0,
            }
        );

    /// <summary>
    /// Falls back to Errand when no mission is named. A rushed end may keep the time at zero, while
    /// an ordinary one needs a time at which the mission is over.
    /// </summary>
    public static Call FinishMission(GameTime endGameTime = default, bool rush = false, MissionId? missionId = null) =>
        new(
            "FinishMission",
            new
            {
                endGameTime,
                missionId = missionId ?? Errand,
                isRushMission = rush ? 1 : 0,
            }
        );

    public static Call BuySlot(TemplateId slotTemplateId) =>
        new("BuyMissionSlot", new { slotTemplateId, gameTime = GameTime.Zero });

    public static Call CompleteQuest(QuestId questId, GameTime gameTime = default) =>
        new("CompleteFinishedQuest", new { questId, gameTime });

    /// <summary>Lets the day's clock run, as a player does who leaves the night's result.</summary>
    public static Call BeginDay(long utcSeconds) => SaveSetting(DayClockRules.GoesOnKey, (int)utcSeconds);

    /// <summary>
    /// Saves one whole number under the key. The keys to be deleted travel in the same call, as an
    /// empty array when none are given.
    /// </summary>
    public static Call SaveSetting(string key, int value, params string[] deletedKeys) =>
        new("SavePlayerSettings", new { settings = new PlayerViewSettings { ints = { [key] = value } }, deletedKeys });
}

/// <summary>The text of a reply, read as the client reads it.</summary>
sealed record Answer(string Text)
{
    /// <summary>
    /// The name of the first field in the error object, such as BadRequest, or null when the reply
    /// has no error.
    /// </summary>
    public string? Error => JsonNode.Parse(Text)!["error"]?.AsObject().First().Key;

    /// <summary>
    /// Keeps the order and the duplicates of the reply, so a test can check the sequence of its
    /// records.
    /// </summary>
    public string[] Types => [.. Records.Select(record => (string)record!["type"]!)];

    /// <summary>
    /// Needs the reply to RequestAccount, whose one record holds all three documents.
    /// </summary>
    public (PlayerConfig Player, VillageConfig Village, PlayerViewSettings Settings) Account =>
        (
            Document<PlayerConfig>("player"),
            Document<VillageConfig>("village"),
            Document<PlayerViewSettings>("settings")
        );

    /// <summary>
    /// The community data lies beside the live response and not among its records, so it has a path
    /// of its own.
    /// </summary>
    public CommunityData Community =>
        Json.Deserialize<CommunityData>(JsonNode.Parse(Text)!["scriptData"]!["communityData"]!.ToJsonString());

    /// <summary>
    /// Each record has a type and a content. A reply without a live response, such as a plain
    /// error, throws here.
    /// </summary>
    JsonArray Records => JsonNode.Parse(Text)!["scriptData"]!["liveResponse"]!["response"]!.AsArray();

    /// <summary>
    /// Single demands exactly one record of the type: none or two fail the test at once. All is
    /// there for types that may come several times or not at all.
    /// </summary>
    public JsonNode Content(string type) => Records.Single(record => (string)record!["type"]! == type)!["content"]!;

    /// <summary>
    /// Finds the record by the class's own name, so T must be called exactly as the type in the
    /// reply.
    /// </summary>
    public T Get<T>() => Json.Deserialize<T>(Content(typeof(T).Name).ToJsonString());

    public IEnumerable<T> All<T>() =>
        Records
            .Where(record => (string)record!["type"]! == typeof(T).Name)
            .Select(record => Json.Deserialize<T>(record!["content"]!.ToJsonString()));

    /// <summary>
    /// The document is a string that holds JSON itself. It therefore has to be taken out as a
    /// string first and read a second time.
    /// </summary>
    T Document<T>(string name) => Json.Deserialize<T>((string)Content("RequestAccountResponse")[name]!);
}
