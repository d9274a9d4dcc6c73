/*
 * Compares the table of server calls with the client's message classes, its reply types, its
 * generated requests and the traffic of a played game. The reflection tests need no login and look
 * at declarations only. The long test prepares a village and sends its messages through Play,
 * which checks request, reply and account against the row of each call. Those messages depend on
 * each other's results, so their order matters. The set of played calls finally shows whether a
 * call of class A was left out.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

/// <summary>Holds client and server to <c>docs/tables/server-calls.json</c>.</summary>
public sealed class TableOfCallsTests
{
    /// <summary>
    /// Must stay above Table, since static initializers run in the order of the text and Table
    /// reads this one. The field's name hides the File class, hence the full System.IO.File.
    /// </summary>
    static readonly JsonNode File = JsonNode.Parse(
        System.IO.File.ReadAllText(Path.Combine(ContentFolder.Root, "../docs/tables/server-calls.json"))
    )!;

    /// <summary>
    /// Two rows with the same id make ToDictionary throw, and then no test of this class can run.
    /// </summary>
    static readonly Dictionary<string, JsonNode> Table = File["calls"]!
        .AsArray()
        .ToDictionary(call => (string)call!["id"]!, call => call!);

    static readonly SurvivorId Mara = new(1);
    static readonly SurvivorId Odell = new(2);
    static readonly BuildingId Main = new(1);
    static readonly BuildingId Tower = new(2);
    static readonly BuildingId Fence = new(3);
    static readonly BuildingId Crate = new(43);
    /// <summary>
    /// Prepare adds the bank under the village's next free index and WorkADay builds the plant
    /// after it. Another building added before them would shift both ids.
    /// </summary>
    static readonly BuildingId Bank = new(64);
    static readonly BuildingId Plant = new(65);

    /// <summary>
    /// Holds Authenticate from the start because no Play call sends it. Play adds the rest, and the
    /// set is compared with the table once both days are over.
    /// </summary>
    readonly HashSet<string> played = ["Authenticate"];

    [Fact]
    public void EveryCallHasItsClassAndItsManners()
    {
        using var game = new ConnectedClient(logIn: false);
        // The instances are made without running a constructor, so EventKey,
        // ResponseErrorBehaviour and IsDurable must not depend on anything a constructor sets. Two
        // classes with the same EventKey make ToDictionary throw.
        var classes = typeof(IClient)
            .Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(NakamaTypeNamedLogEventMessage)))
            .Select(type =>
                (NakamaTypeNamedLogEventMessage)
                    System.Runtime.CompilerServices.RuntimeHelpers.GetUninitializedObject(type)
            )
            .ToDictionary(message => message.EventKey);

        // Logins and Google's receipt are requests of their own kind; the test store brings its own calls.
        Assert.All(Table.Keys.Except(classes.Keys), id =>
            Assert.Matches("^(Authenticate$|GooglePlayBuy|FakeStore)", id)
        );
        // The opposite direction of the check above: there a row without a class fails unless its
        // name is excepted, here a class without a row fails.
        Assert.All(classes, each =>
        {
            Assert.True(Table.ContainsKey(each.Key), $"docs/tables/server-calls.json needs a row for {each.Key}.");
            var onError = each.Value.ResponseErrorBehaviour switch
            {
                MessageResponseErrorBehaviour.Ignore => "ignore",
                MessageResponseErrorBehaviour.LogError => "log",
                MessageResponseErrorBehaviour.HandleError => "show",
                _ => "restart",
            };
            var row = Table[each.Key];
            // The key stands on both sides only so that a failed comparison shows which call it
            // was.
            Assert.Equal(
                (each.Key, (bool)row["durable"]!, (string)row["onError"]!),
                (each.Key, each.Value.IsDurable, onError)
            );
        });
    }

    [Fact]
    public void TheClientTakesEachReply()
    {
        using var game = new ConnectedClient(logIn: false);
        // Goes through the listed names rather than real replies, so calls that no test plays are
        // covered too.
        Assert.All(Table, row =>
            Assert.All(row.Value["reply"]!.AsArray().Select(name => (string)name!), name =>
                Assert.True(
                    game.Services.ResponseProvider.TryGetResponseType(name) is not null,
                    $"{row.Key} answers {name}, which the client skips. Declare an [EventMessage] component that derives"
                        + " from it, or correct the name in docs/tables/server-calls.json."
                )
            )
        );
    }

    [Fact]
    public void EachGeneratedRequestHasTheFieldsOfItsRecord()
    {
        var records = typeof(IClient)
            .Assembly.GetTypes()
            .Where(type => type.IsDefined(typeof(SimpleMessageAttribute), inherit: false));
        // Assert.All passes on an empty collection, so without this line the test would succeed if
        // the attribute were no longer found on any type.
        Assert.NotEmpty(records);
        Assert.All(records, record =>
        {
            // Cuts the suffix off to get the table's id: a record named SkipTimeMessageArgs would
            // give SkipTime. A record with another ending would yield a wrong id, and the lookup
            // would throw.
            var id = record.Name[..^"MessageArgs".Length];
            // DeepEquals compares arrays element by element, so the row must list the fields in
            // the order in which reflection returns them. The failure message prints the finished
            // JSON, ready for the table.
            var request = new JsonArray([.. record.GetFields().Select(DescribeField)]);
            Assert.True(
                JsonNode.DeepEquals(request, Table[id]["request"]),
                $"""In docs/tables/server-calls.json the row of {id} needs "request": {request.ToJsonString()}"""
            );
        });
    }

    /// <summary>
    /// Plays a won night, a lost one that is retried, and a second loss that is accepted. The
    /// repair comes after the defeat, and each call finds the account as the one before left it.
    /// </summary>
    [Fact]
    public void TheCallsOfTwoDaysAreSentAndAnsweredAsListed()
    {
        using var game = new ConnectedClient(Prepare);
        // Lets the fence be built in no time, for the instant upgrade in WorkADay.
        game.Balance.GetBuilding(Building("Fence_01")).meta.buildDurationSeconds = 0;
        Load(game);
        WorkADay(game);
        FightANight(game, won: true);
        FightANight(game, won: false);
        Play(game, new AdFreeModeUnlockedMessage(game.Client), changes: false);
        Play(game, new RetryNightMessage(game.Client, false));
        FightANight(game, won: false);
        Play(game, new AcceptDefeatMessage(game.Client));
        Play(game, new RepairVillageMessage(game.Client), changes: null);
        Play(game, new ConfirmStarvationMessage(game.Client, new(99)), changes: false);
        Play(game, new RequestMissionForSlotsMessage(game.Client, default), changes: null);
        // Read afresh because the calls before may have altered the slots; First throws if none is
        // unlocked.
        var slot = game.LoadAccount().village.mission.slots.First(each => each.Value.unlocked).Key;
        Play(game, new ReRollMissionForSlotMessage(game.Client, slot, isRushSlot: true, default));

        // A new row of class A fails here until one of the steps above plays it.
        Assert.Empty(Table.Where(call => (string)call.Value["class"]! == "A").Select(call => call.Key).Except(played));
        Assert.Empty(game.Host.Log.Errors);
    }

    [Fact]
    public void WhatLeavesByItselfInANewVillageIsMarkedAndOfTheFirstClass()
    {
        const string sending = "Sending nakama message ";
        using var client = TestClient.Start();
        client.Wait(60);

        // Takes the text behind the marker and cuts "Message" off its end, so SkipTimeMessage
        // would become SkipTime. Intersect drops names that the table lacks and leaves each call
        // once.
        string[] sent =
        [
            .. client
                .Log.Where(line => line.Contains(sending))
                .Select(line => line.Split(sending)[1][..^"Message".Length])
                .Intersect(Table.Keys),
        ];
        // Guards the check below, which would pass if nothing had been sent or the wording of the
        // log had changed.
        Assert.NotEmpty(sent);
        Assert.All(sent, id =>
            Assert.Equal((true, "A"), (Table[id]["sentByItself"] is not null, (string)Table[id]["class"]!))
        );
    }

    /// <summary>
    /// A bool field gets a third member, as in {"name": "rotate", "type": "bool", "wire": "1/0"}.
    /// Play looks for that member to check how the value is really sent.
    /// </summary>
    static JsonObject DescribeField(FieldInfo field)
    {
        var description = new JsonObject { ["name"] = field.Name, ["type"] = NameOf(field.FieldType) };
        if (field.FieldType == typeof(bool))
            description["wire"] = "1/0";
        return description;
    }

    /// <summary>
    /// Calls itself for the elements of arrays and for keys and values, so a Dictionary&lt;string,
    /// int[]&gt; becomes "map string to int[]". Generic types without exactly two arguments fall
    /// through to their plain type name.
    /// </summary>
    static string NameOf(Type type) =>
        type == typeof(bool) ? "bool"
        : type == typeof(int) ? "int"
        : type == typeof(long) ? "long"
        : type == typeof(string) ? "string"
        : type.IsArray ? $"{NameOf(type.GetElementType()!)}[]"
        : type.GetGenericArguments() is [var key, var value] ? $"map {NameOf(key)} to {NameOf(value)}"
        : type.Name;

    static TemplateId Building(string name) => new($"json/buildings/Building_{name}");

    /// <summary>
    /// Sets up what the later steps rely on: currency for rushing and buying, a player level, a
    /// bank to harvest and a tower in mid-upgrade.
    /// </summary>
    static void Prepare(PlayerConfig player, VillageConfig village)
    {
        var balance = TestWorld.ReadBalance();
        player.currency = new() { gold = 100_000, gem = 1000 };
        player.level.level = 10;
        // Play expects the requests for resources to change the account, so the village starts
        // without wood.
        village.resource.wood = 0;
        village.building.buildings[Main].templateId = Building("MainBuilding_03");
        // The index is read before it is raised, so the bank gets the free id and the next
        // building the one after it.
        village.building.buildings[new(village.building.index++)] = BuildRules.CreateBuilding(
            Building("Bank_00"),
            balance.GetBuilding(Building("Bank_00")),
            new(23, 13),
            false,
            0
        );

        // The tower is being upgraded, but its builder has left it.
        village.building.buildings[Tower].buildAction = BuildRules.CreateAction(
            BuildActionType.Upgrade,
            default,
            new(500),
            SurvivorId.Empty
        );
    }

    /// <summary>
    /// Covers the calls around loading, settings, season and reports. Most of them only read or
    /// report, so Play is told that the account stays the same.
    /// </summary>
    void Load(ConnectedClient game)
    {
        var client = game.Client;
        // Kept in a variable because GetLiveResponseMessage below asks by the RequestId of this
        // very message, which must have been sent by then.
        var settings = new SavePlayerSettingsMessage(client, new() { ints = { ["Seen"] = 3 } }, []);
        var season = new TemplateId("json/competitiveSeasons/Season_01");
        game.Balance.GetCompetitiveSeason(season)!.endUtcSeconds = int.MaxValue;
        Play(game, new RequestAccountMessage(client, null, null), changes: false);
        Play(game, new RequestServerTimeMessage(client, null, null), changes: false);
        Play(game, settings);
        Play(
            game,
            new GetLiveResponseMessage(client, client.SessionId, settings.RequestId, false, _ => { }),
            changes: false
        );
        Play(game, new GetStoryProgressMessage(client, game.LoadAccount().village.days, true), changes: false);
        Play(game, new GetLatestMailTimestampMessage(client), changes: false);
        Play(game, new EnsureConsumableSlotsMessage(client), changes: null);
        // Comes before the join, when there is no season to leave, so the account must not change.
        // The league id read further down exists only once the join has succeeded.
        Play(game, new LeaveCompetitiveSeasonMessage(client), changes: false);
        Play(game, new JoinCompetitiveSeasonMessage(client, season));
        Play(
            game,
            new GetLeagueInfoMessage(client, game.LoadAccount().player.activeCompetitiveSeason!.leagueId, false),
            changes: false
        );
        Play(game, new ErrorReportMessage(client, new CanNotReachBackendError(null)), changes: false);
        Play(game, new LogExceptionMessage(client, ExceptionInfo.From("Fault: text", "")), changes: false);
        Play(game, new LogMemoryWarningMessage(client, 900, 1024), changes: false);
    }

    /// <summary>
    /// Follows buildings through their stages: the plant must be finished before it can be moved,
    /// harvested or upgraded, and resources are requested before the work that uses them.
    /// </summary>
    void WorkADay(ConnectedClient game)
    {
        var (client, utc, now) = (game.Client, game.Utc, GameTime.Zero);
        // Fills the place that Prepare left empty in the tower's upgrade. The next call finishes
        // that upgrade, after which Mara can build the plant.
        Play(game, new AssignNewSurvivorMessage(client, utc, now, Tower, Mara, PausableActivityType.Upgrade));
        Play(game, new FinishUpgradeMessage(client, utc, now, Tower, isRushBuilding: true));
        Play(game, new RequestResourcesForBuildingMessage(client, Building("Plant_00"), Mara));
        Play(
            game,
            new BuildBuildingMessage(
                client,
                game.Services.Build,
                utc,
                now,
                Building("Plant_00"),
                new(23, 21),
                Mara,
                false,
                default
            )
        );
        Play(game, new FinishBuildingMessage(client, utc, now, Plant, isRushBuilding: true));
        Play(game, new MoveBuildingMessage(client, Plant, new(23, 22), rotate: false));
        Play(game, new RotateBuildingMessage(client, Plant));
        Play(game, new RequestResourcesForBuildingUpgradeMessage(client, Fence, SurvivorId.Empty));
        Play(game, new UpgradeInstantBuildingMessage(client, utc, now, Fence));
        Play(game, new RequestResourcesForBuildingMessage(client, Building("Flag_00"), SurvivorId.Empty));
        Play(game, new BuyBuildingMessage(client, utc, now, Building("Flag_00"), new(20, 24), false));
        Play(game, new StartGatherBuildingMessage(client, utc, now, Crate, Odell));
        Play(game, new FinishGatherBuildingMessage(client, utc, now, Crate, isRushBuilding: true));
        Play(game, new HarvestRealtimeBuildingMessage(client, utc, now, Bank));
        Play(game, new RearrangeSurvivorsMessage(client, new(0, Main), new(0, Tower)));
        // Arguments are evaluated from left to right, so the message skips from zero to 10,000,
        // and the assignment leaves the new time in place for the harvest and the upgrade below.
        Play(game, new SkipTimeMessage(client, utc, now, now = new(10_000)));
        Play(game, new HarvestBuildingMessage(client, now, new() { [Plant] = new(new ResourceConfig { food = 5 }) }));
        Play(game, new RequestResourcesForBuildingUpgradeMessage(client, Plant, Mara));
        Play(game, new UpgradeBuildingMessage(client, utc, now, Plant, Mara));
    }

    /// <summary>
    /// Skips to dusk, starts the night that the story has for the current day and reports its
    /// result. Day and village are read before the skip, so all three messages speak of the same
    /// day.
    /// </summary>
    void FightANight(ConnectedClient game, bool won)
    {
        var (client, village) = (game.Client, game.LoadAccount().village);
        var day = village.day!;
        var dusk = new GameTime(GameTimeRules.EndOfDay(day.gameTimeOffset, game.Balance.GetGameTimeBalanceValues()));
        var night = game.Balance.GetStory(village.days).days[day.number].night;
        // Whether the skip alters the account depends on the time already reached, so no change is
        // demanded or ruled out.
        Play(game, new SkipTimeByEnergyMessage(client, game.Utc, default, dusk), changes: null);
        Play(
            game,
            new StartNightMessage(
                client,
                new() { [Odell] = new(0, Main) },
                night,
                0,
                village.days,
                day.number,
                dusk,
                buyResources: true,
                adWatched: false
            )
        );
        Play(
            game,
            new FinishNightMessage(
                client,
                new()
                {
                    won = won,
                    killedUnits = 3,
                    playerExperience = 1,
                },
                0
            )
        );
    }

    /// <param name="changes">Whether the account is another afterwards; null where that depends on the data.</param>
    void Play(ConnectedClient game, NakamaTypeNamedLogEventMessage message, bool? changes = true)
    {
        // The account is kept as text, so the comparison after the call isn't affected by objects
        // that change in place. A call without a row throws here, before anything is sent.
        var (row, before) = (Table[message.EventKey], Json.Serialize(game.LoadAccount()));
        played.Add(message.EventKey);

        Assert.True(game.Send(message) == MessageState.Success, $"{message.EventKey}: {game.Line.LastReply}");
        var (request, reply) = (game.Line.Requests.Last(), game.Line.LastReply);
        var after = Json.Serialize(game.LoadAccount());

        var fields = row["request"]!.AsArray();
        // Compares names and order: the fields of the row must lie between "platform" and
        // "scriptData". A missing, additional or moved member fails.
        Assert.Equal(
            [
                "@class",
                "eventKey",
                "platform",
                .. fields.Select(field => (string)field!["name"]!),
                "scriptData",
                "requestId",
            ],
            request.Select(member => member.Key)
        );
        // Demands a JSON number exactly where the row says "1/0". A true sent for such a field
        // fails, as does a number where the row names another form.
        foreach (var flag in fields.Where(field => field!["wire"] is not null))
            Assert.Equal(
                (string)flag!["wire"]! == "1/0",
                request[(string)flag["name"]!]!.GetValueKind() == JsonValueKind.Number
            );

        var listed = row["reply"]!.AsArray().Select(name => (string)name!).ToList();
        // A reply without a live response counts as an empty list, which any row allows.
        var records = (JsonNode.Parse(reply)!["scriptData"]?["liveResponse"]?["response"]?.AsArray() ?? [])
            .Select(record => (string)record!["type"]!)
            // News come with whichever call is the first after the account was loaded, so no call lists them.
            .Where(name => !((string)File["afterLoad"]!).Contains(name))
            .Distinct()
            .ToList();
        // Intersect keeps the order of the row. With A, B, C listed, a reply of A, C passes, while
        // C, A fails because the intersection is A, C; an unlisted record fails as well.
        Assert.True(
            listed.Intersect(records).SequenceEqual(records),
            $"{message.EventKey} answers {string.Join(", ", records)}"
        );
        Assert.All(records, name => Assert.NotNull(game.Services.ResponseProvider.TryGetResponseType(name)));
        Assert.True(
            changes is null || changes == (before != after),
            $"{message.EventKey} should change the account: {changes}"
        );
        // Only durable calls that did or may change the account go on to be sent twice.
        if (!message.IsDurable || changes == false)
            return;

        // Sends the same message object again, as after a lost answer. The reply must be the same
        // text, the command count must stand still and the account must stay as the first sending
        // left it.
        var commands = game.Services.CommandContext.count;
        game.Client.SendMessage(message);
        game.RunUntil(() => message.State == MessageState.Success);
        Assert.Equal(reply, game.Line.LastReply);
        Assert.Equal(commands, game.Services.CommandContext.count);
        Assert.Equal(after, Json.Serialize(game.LoadAccount()));
    }
}
