using static Parley.ParleyConnectResponseCode;

namespace Parley.Tests;

public class ParleyLocalTestAPITests
{
    [Fact]
    public void APrizeIsClaimedAndItsRewardInTheGameIsReportedUntilItIsTaken()
    {
        using var run = new ParleyRun();
        // An empty user id asks for a new user, whose id of 32 characters comes back and is needed
        // for the requests below.
        var (user, campaigns) = RequestCampaigns(run, "");
        Assert.Equal(32, user.Length);
        Assert.Equal(["TestCampaign_1", "TestCampaign_2", "TestCampaign_3", "TestCampaign_4", "TestCampaign_5"], Ids());

        // Prizes are claimed until one of them gives something in the game.
        ParleyCampaign claimed;
        // A claim clears the facade's current campaigns, so they are requested anew in each round.
        // The answer again holds five, without the one just claimed. The loop leaves the first
        // campaign with a reward in the game in claimed.
        do
        {
            claimed = campaigns[0];
            var reward = run.Ask<ParleyCampaignReward?>(done =>
                run.Connect.ClaimCampaignPrize(user, claimed, (prize, _, _) => done(prize))
            );
            Assert.Equal($"{claimed.campaignName} Prize", reward!.prizeName);
            Assert.Equal(reward, run.Connect.CurrentReward);
            Assert.Null(run.Connect.CurrentCampaigns);
            campaigns = RequestCampaigns(run, user).Campaigns;
            Assert.Equal(5, campaigns.Count);
            Assert.DoesNotContain(claimed, campaigns);
        } while (claimed.inGameRewardForRedemption is null);

        var history = run.Ask<List<ParleyCampaignHistory>?>(done =>
            run.Connect.RequestCampaignHistory(user, (items, _, _) => done(items))
        );
        // Exactly one item can match, because the loop stopped at the first such reward.
        var item = Assert.Single(history!, one => one.inGameRewardForRedemption is not null);
        Assert.False(item.inGameRewardForRedemptionClaimable);
        // Asking for notifications is what makes the reward claimable. The history item changes
        // with it, without being requested again, so the checks before and after must keep this
        // order.
        Assert.Equal($"{claimed.id}_RewardNotification", Assert.Single(Notifications()).id);
        Assert.True(item.inGameRewardForRedemptionClaimable);

        run.Ask<ParleyConnectResponseCode>(done =>
            run.Connect.ClaimInGameRewards(user, [claimed.id!], (_, _, code, _) => done(code))
        );
        Assert.True(item.inGameRewardForRedemptionClaimed);
        Assert.Empty(Notifications());
        Assert.Empty(run.Host.Log.Errors);

        IEnumerable<string?> Ids() => campaigns.Select(campaign => campaign.id);

        List<ParleyNotificationData> Notifications() =>
            run.Ask<List<ParleyNotificationData>?>(done =>
                run.Connect.RequestNotifications(user, null, (_, found, _, _) => done(found))
            )!;
    }

    [Fact]
    public void SingleRequestsGoOneAtATimeAndOthersBesideThem()
    {
        using var run = new ParleyRun();
        var answers = new List<string>();
        run.Connect.RequestCampaigns("ann", (_, _, code, _) => answers.Add($"campaigns {code}"));
        Assert.True(run.Connect.networkActive);
        run.Connect.RequestCampaignHistory("ann", (_, code, _) => answers.Add($"history {code}"));
        run.Connect.RequestInGameAds("ann", ParleyInGameAdType.Server, ["TestSquare"], (_, textures, code, _) =>
            answers.Add($"ads {code} {textures!.Single().textureSize.X}")
        );
        // The refusal is given during the call itself, before a frame has run. The ads request is
        // neither refused nor answered yet.
        Assert.Equal(["history EBusyTryAgain"], answers);

        run.Host.Run(frames: 5);
        Assert.Equal(["history EBusyTryAgain", "campaigns IOk", "ads IOk 512"], answers);
        Assert.False(run.Connect.networkActive);
    }

    [Fact]
    public void ARequestThatIsNotInOrderSaysWhy()
    {
        using var run = new ParleyRun();
        var api = run.Connect.LocalTestAPI;
        Assert.Equal(EInvalidUserId, Code(() => api.ClearRewards("")));
        Assert.Equal(ECampaignNull, Code(() => api.ClaimCampaignPrize("ann", null)));
        Assert.Equal(IUserDoesNotExist, Code(() => api.RequestCampaignHistory("ann")));
        // The user is unknown here too, but the answer names the campaign id.
        Assert.Equal(EInvalidCampaignId, Code(() => api.RequestRedemptionEmail("ann", "x", "ann@example.com")));

        api.RequestCampaignsCampaignCount = -1;
        Assert.Equal(INoCampaigns, Code(() => api.RequestCampaigns("ann")));
        api.NetworkErrorProbability = 1;
        // Even when the network is sure to fail, an empty user id is reported first. The
        // probability is set last because valid requests fail from here on.
        Assert.Equal(EInvalidUserId, Code(() => api.RefreshRedemptions("")));
        Assert.Equal(ENetworkError, Code(() => api.RefreshRedemptions("ann")));

        // Takes a function and not a task, so that the request starts inside the host that runs
        // its frames.
        ParleyConnectResponseCode Code<T>(Func<Task<ParleyAPIResponse<T>>> request) =>
            run.Ask<ParleyConnectResponseCode>(done =>
                run.Host.RunAsync(async () => done((await request()).ResponseCode))
            );
    }

    /// <summary>
    /// Returns the user from the answer, which differs from the argument when that is empty, and a
    /// list of its own with the campaigns.
    /// </summary>
    static (string User, List<ParleyCampaign> Campaigns) RequestCampaigns(ParleyRun run, string user) =>
        run.Ask<(string, List<ParleyCampaign>)>(done =>
            run.Connect.RequestCampaigns(user, (campaigns, answered, _, _) => done((answered!, [.. campaigns!])))
        );
}
