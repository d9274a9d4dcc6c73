/*
 * Checks that daily, level and advertisement rewards are paid once and that claiming again brings
 * nothing more. Each test starts its own server, prepares the player or the balance if needed and
 * then sends claims as calls. Where an amount matters the stored state is loaded too, because the
 * answer alone doesn't prove that anything was paid.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

public sealed class RewardTests
{
    static readonly Call Gift = new("ClaimDailyLoginReward");

    [Fact]
    public async Task TheCalendarGivesOneRewardEachUtcDayAndBeginsAnewAtItsEnd()
    {
        await using var server = await TestServer.Start((player, village) => village.resource.wood = 10);
        var calendar = server.Balance.GetDailyLogin().rewards;

        Assert.Equal("json/rewards/Reward_Wood_1", Assert.Single(await Claim()).id);
        Assert.Equal(100, (await server.Load()).Village.resource.wood);
        Assert.Equal("NotFinished", (await server.Try(Gift)).Error);

        // The next UTC day is soon enough, however late the last claim came.
        server.Clock.Advance(TimeSpan.FromSeconds(SecondsToMidnight() - 30));
        // The stored claim time moves to 30 seconds before midnight. Half a minute later a claim
        // must succeed, which it couldn't if 24 hours had to pass between two.
        await server.Edit((player, _) => player.dailyLogin.lastClaimedUtcSeconds = Now());
        Assert.Equal("NotFinished", (await server.Try(Gift)).Error);
        server.Clock.Advance(TimeSpan.FromSeconds(30));
        // The count now equals the length of the calendar, one past its last index, so the claim
        // has to start over at the first reward.
        await server.Edit((player, _) => player.dailyLogin.numberOfTimesRewarded = calendar.Length);
        Assert.Equal("json/rewards/Reward_Wood_1", Assert.Single(await Claim()).id);

        long Now() => server.Clock.GetUtcNow().ToUnixTimeSeconds();
        // The remainder is the time since midnight UTC: at 10:00 it is 36000, which leaves 50400
        // seconds.
        long SecondsToMidnight() => UtcTimeService.SecondsPerDay - Now() % UtcTimeService.SecondsPerDay;

        async Task<RewardData[]> Claim()
        {
            var answer = await server.Send(Gift);
            Assert.Equal([nameof(ClaimDailyLoginRewardResponse), nameof(RewardResponse)], answer.Types);
            return answer.Get<RewardResponse>().loots;
        }
    }

    [Fact]
    public async Task JustBeforeMidnightTomorrowsRewardIsGivenOnceToo()
    {
        await using var server = await TestServer.Start();
        var now = server.Clock.GetUtcNow();
        server.Clock.Advance(now.Date.AddDays(1).AddSeconds(-3) - now.DateTime);
        await server.LogIn();

        await server.Send(Gift);
        // Sent at 23:59:57, the second call takes the reward of the coming day. That is why the
        // claim an hour later, at 00:59:57, is still refused.
        await server.Send(Gift);
        Assert.Equal("NotFinished", (await server.Try(Gift)).Error);
        server.Clock.Advance(TimeSpan.FromHours(1));
        Assert.Equal("NotFinished", (await server.Try(Gift)).Error);
    }

    [Fact]
    public async Task EachLevelsRewardIsClaimedOnce()
    {
        await using var server = await TestServer.Start((player, _) => player.level.levelsToClaimReward = [1, 2]);
        var before = (await server.Load()).Player.currency;

        var reply = (await server.Send(Claim(1))).Get<ClaimPlayerLevelRewardResponse>();

        var (player, _, _) = await server.Load();
        Assert.Equal((1, 3), (reply.level, Assert.Single(reply.loots).rewardBags.Length));
        Assert.Equal((before.gold + 20, before.gem + 1), (player.currency.gold, player.currency.gem));
        Assert.Equal([2], player.level.levelsToClaimReward);
        // Unlike a daily claim, a repeated level claim isn't an error: the answer is just empty,
        // and the currency stays as it was.
        Assert.Empty((await server.Send(Claim(1))).Types);
        Assert.Equal(player.currency, (await server.Load()).Player.currency);

        static Call Claim(int level) => new("ClaimPlayerLevelReward", new { level });
    }

    [Fact]
    public async Task WhatAFilmAddsIsKeptBackUntilItWasWatched()
    {
        await using var server = await TestServer.Start(configure: settings =>
            settings with
            {
                HasAdvertisements = true,
            }
        );
        var (table, bag) = (new TemplateId("json/rewardLoot/Loot_Night"), new TemplateId("json/rewardBags/Bag_Gold"));
        var loot = server.Balance.GetRewardLoot(table).balanceValues;
        (loot.adReward, loot.rewards) = (true, [new() { id = bag, weight = 1 }]);
        server.Balance.GetDailyLogin().rewards[0].reward.templateId = new("json/rewards/Reward_Night_First");
        var before = (await server.Load()).Player.currency.gold;
        var film = new Call("ClaimAdReward");
        Assert.Equal("NotAllowed", (await server.Try(film)).Error);

        Assert.True((await server.Send(Gift)).Get<RewardResponse>().loots.Single().isAdReward);
        // The loot is announced but not yet paid. The film call adds it and uses up what was kept,
        // so a second one is refused.
        Assert.Equal(before, (await server.Load()).Player.currency.gold);
        var bags = (await server.Send(film)).Get<ClaimAdRewardResponse>().bags;

        Assert.Equal(before + bags.Single().amount, (await server.Load()).Player.currency.gold);
        Assert.Equal("NotAllowed", (await server.Try(film)).Error);
    }
}
