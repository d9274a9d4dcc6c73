/*
 * Feeds hand-written JSON to the records for prizes, advertisements and showcases, and checks what
 * they make of missing, odd or broken values. The last test follows notifications from a claimed
 * prize through polling, resetting and stopping. Tests that look at the log or talk to the facade
 * start a ParleyRun first, and its Ask turns a callback into a return value.
 */
using System.Text.Json.Nodes;

namespace Parley.Tests;

public class RecordTests
{
    /// <summary>
    /// Method names are matched by case: "qr_code" is not recognised and gives URL_CODE, as a
    /// missing method does. Display flags start from Everything, and a "false" takes one away.
    /// Timestamps are read with and without milliseconds. A reward with an amount of 5 and a
    /// confirmation is claimable.
    /// </summary>
    [Theory]
    [InlineData("""{"redemption_method":"QR_CODE"}""", "QR_CODE Everything")]
    [InlineData("""{"redemption_method":"qr_code","email_redemption_allowed":"false"}""", "URL_CODE Visit")]
    [InlineData("""{"redemption_confirmed_timestamp":"2024-05-01 12:30:45.123"}""", "URL_CODE Everything confirmed")]
    [InlineData(
        """{"in_game_reward":{"currency":{},"currency_amount":5},"redemption_confirmed_timestamp":"2024-05-01 12:30:45"}""",
        "URL_CODE Everything confirmed claimable"
    )]
    [InlineData("""{"in_game_reward":{"currency":{},"currency_amount":0}}""", "URL_CODE Everything")]
    public void AHistoryEntryReadsWhatIsThere(string json, string expected)
    {
        var item = new ParleyCampaignHistoryInternal(JsonNode.Parse(json)!);
        Assert.Equal(
            expected,
            $"{item.redemptionMethod} {item.redemptionDisplayFlags}"
                + (item.redemptionConfirmed ? " confirmed" : "")
                + (item.inGameRewardForRedemptionClaimable ? " claimable" : "")
        );
    }

    /// <summary>
    /// Empty and "null" entries of the list are passed over, so the first row tells only u1. The
    /// single address u2 counts only when the list yields nothing. "NULL" as a picture means none.
    /// A test texture gets a name made of width, height and index, whether these come as numbers or
    /// as texts.
    /// </summary>
    [Theory]
    [InlineData("""{"impression_urls":["","null","u1"],"impression_url":"u2","asset_image":"a"}""", "a u1")]
    [InlineData("""{"impression_urls":[],"impression_url":"u2","asset_image":"NULL"}""", " u2")]
    [InlineData(
        """{"use_test_texture":"true","test_texture_width":512,"test_texture_height":"256","test_texture_index":3}""",
        "TestTexture_512x256_3 "
    )]
    public void AnAdvertisementKnowsItsPictureAndWhomToTell(string json, string expected)
    {
        var asset = new ParleyInGameAdAssetDataInternal("s", JsonNode.Parse(json)!);
        Assert.Equal(expected, $"{asset.GetImageURL()} {string.Join(' ', asset.GetImpressionURLs())}");
        // The surface ids "s" and "t" differ, so a match rests on the content and not on the
        // surface.
        Assert.True(asset.Matches(new ParleyInGameAdAssetDataInternal("t", JsonNode.Parse(json)!)));
        Assert.False(asset.Matches(null));
    }

    [Fact]
    public void AnAdvertisementThatCannotBeReadLeavesItsSurfaceToTheOthers()
    {
        using var run = new ParleyRun();
        // The first asset is a text where an object is expected. It costs one logged error and is
        // left out, and the second is still read.
        var json = JsonNode.Parse("""{"texture_surfaces":[{"surface_assets":["broken",{"campaign_id":"C"}]}]}""")!;
        var texture = new ParleyInGameAdTextureInfoDataInternal("s", json, ParleyInGameAdType.Server);
        Assert.Equal("C", Assert.Single(Assert.Single(texture.surfaces).assets).campaignId);
        Assert.Single(run.Host.Log.Errors);
    }

    [Fact]
    public void AShowcaseWithoutAPictureAsksForNone()
    {
        using var run = new ParleyRun();
        var campaign = new ParleyCampaignShowcaseDataInternal(JsonNode.Parse("""{"campaign_promo_image":"null"}""")!);
        var answers = new List<Texture?>();
        // No frame runs between this call and the check, so the null answer must come during the
        // call itself.
        campaign.GetTexture("", (_, texture) => answers.Add(texture));
        Assert.Equal([null], answers);
        Assert.Empty(run.Host.Log.Errors);
    }

    [Fact]
    public void NotificationsAreReportedOnceEvery30Seconds()
    {
        using var run = new ParleyRun();
        var api = run.Connect.LocalTestAPI;
        var polled = new List<string?>();
        // Prizes are claimed until one of them gives something in the game.
        string? owed = null;
        while (owed is null)
        {
            var campaign = run.Ask<ParleyCampaign>(done =>
                run.Connect.RequestCampaign("ann", (one, _, _, _) => done(one!))
            );
            // The outcome of the claim is ignored, as done only reports that it has ended. Whether
            // a reward is owed is read from the campaign afterwards.
            run.Ask<bool>(done => run.Connect.ClaimCampaignPrize("ann", campaign, (_, _, _) => done(true)));
            owed = campaign.inGameRewardForRedemption?.campaignId;
        }

        Start(StartPollingNotificationsFlags.None);
        // Ten frames are a third of a second, so the first poll doesn't wait for the interval to
        // pass.
        run.Host.Run(frames: 10);
        Assert.Equal([$"{owed}_RewardNotification"], polled);
        // 30 frames make a second, so this is a full interval of 30 seconds. The notification is
        // known by now and isn't reported again.
        run.Host.Run(frames: 30 * 30);
        Assert.Single(polled);
        // With the reset flag the same notification counts as new, which makes the second entry.
        Start(StartPollingNotificationsFlags.ResetPreviouslyPolledNotifications);
        run.Host.Run(frames: 10);
        Assert.Equal(2, polled.Count);

        run.Connect.StopPollingNotifications("ann");
        run.Connect.ResetPreviouslyPolledNotifications("ann");
        // 31 seconds are longer than one interval. The reset would let the notification through
        // once more, so the count stays at 2 only because polling has stopped.
        run.Host.Run(frames: 31 * 30);
        Assert.Equal(2, polled.Count);
        Assert.Equal(
            "Attempted to poll every 10 seconds. Clamping to every 30 seconds.",
            run.Host.Log.Warnings[0].Message
        );

        void Start(StartPollingNotificationsFlags flags) =>
            run.Connect.StartPollingNotifications(
                "ann",
                [ParleyNotificationType.IN_GAME_REWARD],
                10,
                flags,
                (_, found) => polled.AddRange(found.Select(one => one.id))
            );
    }
}
