/*
 * Sends cheats to a test server and compares the stored player and village, or the pushes, with
 * what each cheat should change. The Debug setting decides whether cheats are offered, so the
 * tests that use them start their server with it on. Bad keys and parameters must end in
 * BadRequest.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

public sealed class CheatTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task CheatsAreOfferedByADebugServerOnly(bool isDebugServer)
    {
        await using var server = await TestServer.Start(configure: settings => settings with { Debug = isDebugServer });

        // The request is answered on both kinds of server; without Debug the answer just lacks the
        // cheats and the balance ids.
        var offer = (await server.Try(new("RequestCheats"))).Get<RequestCheatsResponse>();

        Assert.Equal(isDebugServer, offer.cheats.ContainsKey("GrantAllSurvivorsExperience"));
        Assert.Equal(isDebugServer, offer.balanceValueIds.Length > 0);
    }

    [Fact]
    public async Task EachCheatChangesWhatItNames()
    {
        await using var server = await StartForDevelopers();
        var before = await server.Load();

        await server.Send(Cheat("GrantGold"), Cheat("GrantResources"), Cheat("GrantAllSurvivorsExperience"));
        var (player, village, _) = await server.Load();
        Assert.Equal(before.Player.currency.gold + 1000, player.currency.gold);
        Assert.True(village.resource.food > before.Village.resource.food);
        Assert.All(player.survivor.survivors.Values, survivor => Assert.True(survivor.level.experience > 0));

        await server.Send(Cheat("SetDay", 5), Cheat("SkipTutorial"));
        (player, village, _) = await server.Load();
        // SetDay raises the longest streak along with the village's day.
        Assert.Equal((5, 5), (village.day!.number, player.longestStreak.day));
        Assert.DoesNotContain(player.quest.quests.Values, quest =>
            !quest.currentQuest.IsEmpty() && server.Balance.GetQuest(quest.currentQuest).tutorial
        );

        await server.Send(Cheat("PlayTutorial"));
        // PlayTutorial leaves a player with another _id, so a new login comes before the next
        // Load.
        await server.LogIn();
        (player, village, _) = await server.Load();
        Assert.NotEqual(before.Player._id, player._id);
        Assert.NotNull(village.day!.nightInfo);
    }

    [Fact]
    public async Task ClockCheatsNeverTurnTimeBackAndTellTheClient()
    {
        await using var server = await StartForDevelopers();
        // These seconds pass at normal speed. Were the factor applied to them as well, the gain
        // would be 90 seconds instead of 30.
        server.Wait(20);

        await server.Send(Cheat("SetGameTimeFactor", 4));
        server.Wait(10);
        await server.Send(Cheat("SetGameTimeFactor", 1), Cheat("AddGameTimeOffset", 3600));

        // Ten seconds at four times the speed are worth thirty more.
        var told = server.Pushes.Where(push => push.Type == nameof(GameTimeOffsetResponse)).ToList();
        // One push for each of the three cheats, even for the two sent together.
        Assert.Equal(3, told.Count);
        var speed = GameTimeRules.DaySpeed(1, server.Balance.GetGameTimeBalanceValues());
        var (_, village, _) = await server.Load();
        Assert.Equal((1, 3600 + (int)(30 * speed)), (village.gameTimeConfig.factor, village.gameTimeConfig.offset));
    }

    /// <summary>
    /// The cases are an unknown key, a value for a cheat that takes none, a missing day, a negative
    /// day and an offset that would turn time back.
    /// </summary>
    [Theory]
    [InlineData("GrantEverything")]
    [InlineData("GrantGold", 5)]
    [InlineData("SetDay")]
    [InlineData("SetDay", -1)]
    [InlineData("AddGameTimeOffset", -3600)]
    public async Task WhatCannotBeMeantIsRefused(string cheat, params int[] values)
    {
        await using var server = await StartForDevelopers();

        Assert.Equal("BadRequest", (await server.Try(Cheat(cheat, values))).Error);
    }

    static Task<TestServer> StartForDevelopers() =>
        TestServer.Start(configure: settings => settings with { Debug = true });

    static Call Cheat(string key, params int[] values) => new("Cheat", new { cheatKey = key, cheatParams = values });
}
