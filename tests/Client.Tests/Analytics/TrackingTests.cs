using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class TrackingTests
{
    [Fact]
    public void WhatThePlayerDoesIsReportedInItsOrder()
    {
        using var client = new TestClient(options: "--debug").Loaded();

        client.BuildField(new(23, 16), Acting.Mara);
        var site = client.Core.GetGroup(CoreMatcher.Construction).Single();
        client.SkipTo(site.Construction.BuildEndTime.AddSeconds(1));
        client.Act(action => action.AddFinishConstructionAction(site.id, client.Now));
        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.LeaveNightResult();
        client.StartNight();
        client.StartFight();
        client.LoseFight();
        client.Wait(1);

        var events = ReadEvents();
        Assert.Equal("gameStarted", NameOf(events[0]));
        Assert.All(events, happened => Assert.Equal("clientVersion", happened.Last().Key));
        var known = new HashSet<string>();
        foreach (var happened in events)
        {
            if (happened["baseId"] is { } id)
                known.Add((string)id!);
            if (happened["parentId"] is { } parent)
                Assert.Contains((string)parent!, known);
        }
        Assert.Equal(
            [
                "clientAuthenticationSuccess",
                "startBuildingConstruction",
                "skipTimeByCurrency",
                "finishBuildingConstruction",
                "skipTimeByCurrency",
                "startNight",
                "nightWin",
                "startDay",
                "skipTimeByCurrency",
                "startNight",
                "nightLoose",
            ],
            events
                .Where(happened => happened.ContainsKey("baseId"))
                .Select(NameOf)
                .Where(name => name is not "playerLevelUp")
        );
        Assert.Equal(
            Find("startBuildingConstruction")["buildingId"]!.ToJsonString(),
            Find("finishBuildingConstruction")["buildingId"]!.ToJsonString()
        );

        JsonObject Find(string name) => events.Single(happened => NameOf(happened) == name);
    }

    [Fact]
    public void ThePlainGameRecordsNothing()
    {
        using var client = TestClient.Start();

        Assert.False(Directory.Exists(Path.Combine(EngineApplication.DataFolder, "Analytics")));
    }

    static string NameOf(JsonObject happened) => (string)happened["event"]!;

    static List<JsonObject> ReadEvents() =>
        [
            .. File.ReadLines(Path.Combine(EngineApplication.DataFolder, "Analytics", "events.jsonl"))
                .Select(line => JsonNode.Parse(line)!.AsObject()),
        ];
}
