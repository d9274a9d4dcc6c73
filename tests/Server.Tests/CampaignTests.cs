/*
 * Syncs lists of campaign ids and end times to a test server and checks the quests that the stored
 * player then holds. A sync has to come first, because reward updates name a campaign by its id
 * and collecting needs the questId that the sync created. Progress is written straight into the
 * stored player, and the gold is compared before and after collecting.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

public sealed class CampaignTests
{
    /// <summary>
    /// Seconds since 1970, which lands in the year 2096, so such a campaign is still running, while
    /// an end of 5 is long past.
    /// </summary>
    const long Later = 4_000_000_000;

    [Fact]
    public async Task EachRunningCampaignHasOneQuestAndNoMoreThanTen()
    {
        await using var server = await TestServer.Start((player, _) => player.quest.quests.Clear());

        // Four entries deal two quests: "over" has ended and the second "hats" repeats an id.
        var dealt = await server.Send(Sync(("hats", Later), ("over", 5), ("hats", Later), ("boots", Later)));
        Assert.Equal([nameof(NewQuestResponse), nameof(NewQuestResponse)], dealt.Types);
        var hats = (await Campaigns())["hats"];
        Assert.Equal((FixedIds.CampaignQuest, 3, 0), (hats.currentQuest, hats.goalAmount, hats.currentAmount));
        Assert.Equal(QuestRewardType.Parley, server.Balance.GetQuest(hats.currentQuest).rewardType);

        Assert.Empty((await server.Send(Sync(("hats", Later)))).Types);
        // The same questId shows that "hats" was kept and not dealt anew; "boots", missing from
        // this list, has lost its quest.
        Assert.Equal(hats.questId, Assert.Single(await Campaigns()).Value.questId);
        await server.Send(Sync([.. Enumerable.Range(0, 20).Select(i => ($"campaign {i}", Later))]));
        Assert.Equal(10, (await Campaigns()).Count);

        // ToDictionary throws on a repeated key, so two quests for one campaign fail here too.
        async Task<Dictionary<string, QuestConfig>> Campaigns() =>
            (await server.Load())
                .Player.quest.quests.Values.Where(quest => !string.IsNullOrEmpty(quest.parleyCampaignId))
                .ToDictionary(quest => quest.parleyCampaignId);
    }

    [Fact]
    public async Task AQuestOfACampaignPaysOnceWhenItIsDone()
    {
        await using var server = await TestServer.Start((player, _) => player.quest.quests.Clear());
        await server.Send(Sync(("hats", Later)));
        var id = (await Quest()).questId;

        // The name is stored, but the client can't mark its own reward as collected.
        await server.Send(Update("hats", new() { name = "A hat", isCollected = true }));
        Assert.Equal(("A hat", false), ((await Quest()).parleyReward.name, (await Quest()).parleyReward.isCollected));
        Assert.Equal("BadRequest", (await server.Try(Update("hats", new() { name = new('x', 3000) }))).Error);
        Assert.Equal("NotAllowed", (await server.Try(Update("boots", new()))).Error);

        Assert.Equal("NotFinished", (await server.Try(Collect(id))).Error);
        // Reaches the goal of 3 without playing. Even then the ordinary CompleteQuest is refused.
        await server.Edit((player, _) => player.quest.quests[id].currentAmount = 3);
        Assert.Equal("NotAllowed", (await server.Try(CompleteQuest(id))).Error);
        var gold = (await server.Load()).Player.currency.gold;
        var paid = (await server.Send(Collect(id))).Get<RewardResponse>().loots.Single().rewardBags.Single().amount;
        // Repeating the call is answered without a second reward.
        Assert.Empty((await server.Send(Collect(id))).Types);

        // A campaign that comes back after a while doesn't pay a second time either.
        await server.Send(Sync());
        Assert.Empty((await server.Send(Sync(("hats", Later)))).Types);
        Assert.Equal((gold + paid, 15), ((await server.Load()).Player.currency.gold, paid));

        async Task<QuestConfig> Quest() =>
            (await server.Load()).Player.quest.quests.Values.Single(quest => quest.parleyCampaignId == "hats");
    }

    [Fact]
    public async Task WithoutAPublisherACampaignHasNoQuest()
    {
        await using var server = await TestServer.Start(configure: settings => settings with { HasCampaigns = false });

        Assert.Empty((await server.Send(Sync(("hats", Later)))).Types);
    }

    static Call Sync(params (string Id, long End)[] campaigns) =>
        new(
            "SyncParleyCampaigns",
            new { parleyCampaigns = campaigns.Select(one => new { campaignId = one.Id, endTimeUtcSeconds = one.End }) }
        );

    static Call Update(string parleyCampaignId, ParleyRewardConfig parleyReward) =>
        new("UpdateParleyReward", new { parleyCampaignId, parleyReward });

    static Call Collect(QuestId questId) => new("CollectParleyQuest", new { questId });
}
