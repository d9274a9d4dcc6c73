/*
 * Checks how rewards that are owed to a player survive until the backend confirms them. The first
 * test drives the claim file directly, with a "uid" line opening a player's block and "cid" lines
 * listing that player's claims. The second goes through the sample's reward handler, with the
 * network failing at first and then working.
 */
using System.Text.Json.Nodes;

namespace Parley.Tests;

public class InGameRewardTests
{
    [Fact]
    public void PendingClaimsAreKeptInAFile()
    {
        using var run = new ParleyRun();
        var file = Path.Combine(EngineApplication.DataFolder, "claims");
        // Two lines can't be used and give one warning each: the claim "lost" comes before any
        // player, and "what" has no known form.
        File.WriteAllText(file, "cid\tlost\nuid\tMara\ncid\tc1\nwhat\ncid\tc2\n");
        var cache = new SamplePendingClaimCache();
        cache.Init(file);
        Assert.Equal(["c1", "c2"], cache.PendingClaimsByUserId!["Mara"]);
        Assert.Equal(2, run.Host.Log.Warnings.Count);

        // Only "c3" is new here. The claim that is already listed and the null add nothing.
        cache.AddPendingClaims("Mara", ["c2", null, "c3"]);
        cache.AddPendingClaims("Joe", ["c1"]);
        cache.RemovePendingClaims("Mara", ["c1"]);
        // Joe's claims are passed in just as the cache exposes them, so the removal must cope with
        // a list that it may be changing itself. A player without claims vanishes from the file
        // and the dictionary.
        cache.RemovePendingClaims("Joe", cache.PendingClaimsByUserId["Joe"]);
        Assert.Equal("uid\tMara\ncid\tc2\ncid\tc3\n", File.ReadAllText(file));
        Assert.Equal(["Mara"], cache.PendingClaimsByUserId.Keys);
    }

    [Fact]
    public void RewardsAreShownOneByOneAndClaimedUntilThatIsConfirmed()
    {
        using var run = new SampleRun();
        var handler = run.Find<SampleInGameRewardHandler>();
        // Every request fails from here on, which keeps the claims pending and lets the file be
        // checked.
        run.Connect.LocalTestAPI.NetworkErrorProbability = 1;
        handler.NotifyReward("Mara", Reward("c1"));
        // The same reward again brings no second pop-up: the first press of Back leads straight to
        // c2.
        handler.NotifyReward("Mara", Reward("c1"));
        handler.NotifyReward("Mara", Reward("c2"));
        run.Wait();
        Assert.Equal("Thank you for taking part in “Name of c1”! This is yours:", Message());

        run.PressBack();
        Assert.Equal("Thank you for taking part in “Name of c2”! This is yours:", Message());
        run.PressBack();
        Assert.Empty(ParleyPopups.Popups);
        var file = Path.Combine(EngineApplication.DataFolder, "ParleyPendingClaims.idb");
        Assert.Equal("uid\tMara\ncid\tc1\ncid\tc2\n", File.ReadAllText(file));

        run.Connect.LocalTestAPI.NetworkErrorProbability = 0;
        // In these 122 × 30 = 3660 frames the pending claims are sent again and confirmed, which
        // empties the file but doesn't delete it.
        run.Wait(122);
        Assert.Equal("", File.ReadAllText(file));
    }

    static string Message() => SceneObject.Find("Message")!.Get<Label>()!.Text;

    static ParleyInGameRewardDataInternal Reward(string id) =>
        new(
            new JsonObject
            {
                ["campaign_id"] = id,
                ["campaign_name"] = $"Name of {id}",
                ["currency"] = new JsonObject { ["currency_name"] = "Coins" },
                ["currency_amount"] = 1200,
            }
        );
}
