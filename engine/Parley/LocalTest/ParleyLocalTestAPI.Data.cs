/*
 * Makes up the campaigns, rewards, history, notifications and ad textures that the local test
 * backend answers with. Each record starts as a JSON object and is wrapped in the matching data
 * class. The records build on each other: a campaign yields a reward, a reward yields a history
 * entry, and an entry with an unclaimed reward in the game yields notifications. Campaigns are
 * kept per user and numbered by one shared counter, while random choices come from the engine's
 * shared generator.
 */
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

// The records are made as a backend writes them and read by the same classes, so that both behave the same.
public sealed partial class ParleyLocalTestAPI
{
    public const string DefaultImageUrl = "content:art/parley/parcel_image_default.png";
    public const string DefaultVideoUrl = "content:art/parley/sample.webp";
    public const string DefaultRedemptionUrl = "https://example.com/";

    /// <summary>
    /// With these defaults a code has four groups of four characters and three separators, 19
    /// characters in all, in the form 7KQ2-M04X-9ZB1-C3D8.
    /// </summary>
    const int DefaultRedemptionCodePartCount = 4;
    const int DefaultRedemptionCodePartLength = 4;
    const string DefaultRedemptionCodePartSeparator = "-";

    /// <summary>
    /// The current UTC time as text. Each read asks the clock again, so two reads within one record
    /// can differ slightly.
    /// </summary>
    static string Now => DateTimeUtils.ParseDateTimeString(DateTimeUtils.UtcNow);
    /// <summary>
    /// True about half of the time. Each read is a new draw, so a result that is needed twice must
    /// be put in a local first.
    /// </summary>
    static bool Coin => EngineRandom.Shared.NextSingle() < 0.5f;

    /// <summary>Makes a random code: groups of digits and capital letters.</summary>
    public static string CreateRedemptionCode(
        int partCount = DefaultRedemptionCodePartCount,
        int partLength = DefaultRedemptionCodePartLength,
        string partSeparator = DefaultRedemptionCodePartSeparator
    ) =>
        string.Join(
            partSeparator,
            Enumerable
                .Range(0, partCount)
                .Select(_ => string.Concat(Enumerable.Range(0, partLength).Select(_ => CreateCodeCharacter())))
        );

    /// <summary>
    /// Draws the kind first and then the character, so digits and letters are equally common
    /// although there are fewer digits. A draw of 7 gives '7' or 'H'; the highest draws, 9 and 25,
    /// give '9' and 'Z'.
    /// </summary>
    static char CreateCodeCharacter() =>
        (char)(Coin ? '0' + EngineRandom.Shared.Next(10) : 'A' + EngineRandom.Shared.Next(26));

    /// <summary>
    /// Uses the engine's generator, like the other random values here, instead of Guid.NewGuid.
    /// </summary>
    static Guid CreateUuid()
    {
        var bytes = new byte[16];
        EngineRandom.Shared.NextBytes(bytes);
        // The marks of a random UUID: version 4, variant 1.
        (bytes[6], bytes[8]) = ((byte)(bytes[6] & 0x0F | 0x40), (byte)(bytes[8] & 0x3F | 0x80));
        // Big-endian order keeps the bytes in the order in which the text shows them. In the
        // default order bytes 6 and 7 would swap, and the version mark would land in the wrong
        // place. A byte 6 of 0xAB becomes 0x4B and shows as "4b" at the start of the third group.
        return new(bytes, bigEndian: true);
    }

    /// <summary>
    /// The picture and film addresses can be read only from a ParleyCampaignInternal. A campaign of
    /// another class still gives a reward, but one without media.
    /// </summary>
    static ParleyCampaignReward CreateCampaignReward(ParleyCampaign campaign)
    {
        var name = campaign.campaignName;
        var media = campaign as ParleyCampaignInternal;
        // Kept in a local because both redemption flags depend on it. Email is allowed whenever a
        // visit is not, so at least one way is open: email only in half of the cases, visit only
        // in a quarter, both in a quarter.
        var allowsVisit = Coin;
        return new ParleyCampaignRewardInternal(
            campaign,
            new JsonObject
            {
                [ReturnValueKeys.CampaignId] = campaign.id,
                [ReturnValueKeys.PrizeName] = $"{name} Prize",
                [ReturnValueKeys.PrizeDescription] = $"{name} Prize Description",
                [ReturnValueKeys.WinningMessage] = $"{name} Winning Message",
                [ReturnValueKeys.RedemptionMethod] = campaign.redemptionMethod.ToString(),
                [ReturnValueKeys.RedemptionCode] = RedemptionUtils.IsCodeRedemptionMethod(campaign.redemptionMethod)
                    ? CreateRedemptionCode()
                    : ReturnValues.Null,
                [ReturnValueKeys.RedemptionUrl] = DefaultRedemptionUrl,
                [ReturnValueKeys.AlreadyClaimed] = ReturnValues.True,
                [ReturnValueKeys.PrizeImage] = media?.GetPromoImageURL() ?? ReturnValues.Null,
                [ReturnValueKeys.PrizeVideo] = media?.GetPromoVideoURL() ?? ReturnValues.Null,
                [ReturnValueKeys.PrizeVideoLooping] = ReturnValues.StringifyBool(media?.GetPromoVideoLooping() == true),
                [ReturnValueKeys.RedemptionSteps] = $"{name} Redemption Steps",
                [ReturnValueKeys.VisitRedemptionAllowed] = ReturnValues.StringifyBool(allowsVisit),
                [ReturnValueKeys.EmailRedemptionAllowed] = ReturnValues.StringifyBool(!allowsVisit || Coin),
            }
        );
    }

    /// <summary>
    /// Writes the reward and its campaign back into one flat record, as claimed now. The dates
    /// become text again, because the history class reads them from JSON as it would from a
    /// backend.
    /// </summary>
    static ParleyCampaignHistory CreateCampaignHistoryReward(ParleyCampaignReward reward)
    {
        var campaign = reward.campaign;
        var media = reward as ParleyCampaignRewardInternal;
        var json = new JsonObject
        {
            [ReturnValueKeys.CampaignId] = campaign.id,
            [ReturnValueKeys.TermsAndConditions] = reward.termsAndConditions,
            [ReturnValueKeys.RedemptionCode] = reward.redemptionCode,
            [ReturnValueKeys.ClaimTimestamp] = Now,
            [ReturnValueKeys.CampaignName] = campaign.campaignName,
            [ReturnValueKeys.PrizeName] = reward.prizeName,
            [ReturnValueKeys.PrizeDescription] = reward.prizeDescription,
            [ReturnValueKeys.WinningMessage] = reward.winningMessage,
            [ReturnValueKeys.RedemptionUrl] = reward.redemptionURL,
            [ReturnValueKeys.RedemptionMethod] = reward.redemptionMethod.ToString(),
            [ReturnValueKeys.StartDate] = DateTimeUtils.ParseDateTimeString(campaign.start),
            [ReturnValueKeys.EndDate] = DateTimeUtils.ParseDateTimeString(campaign.end),
            [ReturnValueKeys.PrizeImage] = media?.GetRewardImageURL() ?? ReturnValues.Null,
            [ReturnValueKeys.PrizeVideo] = media?.GetRewardVideoURL() ?? ReturnValues.Null,
            [ReturnValueKeys.PrizeVideoLooping] = ReturnValues.StringifyBool(media?.GetRewardVideoLooping() == true),
            [ReturnValueKeys.CampaignLogoImage] = DefaultImageUrl,
            [ReturnValueKeys.RedemptionSteps] = reward.redemptionSteps,
        };
        // The icon's address is available only from ParleyInGameCurrencyDataInternal. With no
        // currency, or one of another class, the entry is still made, but without the reward in
        // the game, and a warning says why.
        if (campaign.inGameRewardForRedemption is { } inGameReward)
        {
            if (inGameReward.currency is null)
                Log.Warning("Currency is null.");
            else if (inGameReward.currency is not ParleyInGameCurrencyDataInternal)
                Log.Warning("Currency has incorrect underlying type.");
            else
                json[ReturnValueKeys.InGameReward] = CreateInGameReward(inGameReward);
        }
        // Writes each known flag under its own key, false ones included, so that the reader finds
        // all of them.
        foreach (var (key, flag) in RedemptionUtils.DisplayFlags)
            json[key] = ReturnValues.StringifyBool(reward.redemptionDisplayFlags.HasFlag(flag));
        return new ParleyCampaignHistoryInternal(json);
    }

    /// <summary>
    /// Tolerates a missing currency: the name and icon are then null, but the currency object
    /// itself is still written.
    /// </summary>
    static JsonObject CreateInGameReward(ParleyInGameRewardData reward) =>
        CreateInGameReward(
            reward.campaignId,
            reward.campaignName,
            reward.currency?.name,
            (reward.currency as ParleyInGameCurrencyDataInternal)?.GetIconUrl(),
            reward.currencyAmount
        );

    /// <summary>
    /// Shared by campaigns, history and notifications, so the reward has one shape in all three. It
    /// must build a new object on each call, since a JSON node can have only one parent and adding
    /// it to a second one throws.
    /// </summary>
    static JsonObject CreateInGameReward(
        string? campaignId,
        string? campaignName,
        string? currencyName,
        string? currencyIconUrl,
        int amount
    ) =>
        new()
        {
            [ReturnValueKeys.CampaignId] = campaignId,
            [ReturnValueKeys.CampaignName] = campaignName,
            [ReturnValueKeys.Currency] = new JsonObject
            {
                [ReturnValueKeys.CurrencyName] = currencyName,
                [ReturnValueKeys.CurrencyImage] = currencyIconUrl,
            },
            [ReturnValueKeys.CurrencyAmount] = amount,
        };

    /// <summary>
    /// The id depends only on the campaign, as in TestCampaign_3_RewardNotification, so asking
    /// again before the reward is claimed gives the same id with new times.
    /// </summary>
    static ParleyNotificationData CreateInGameRewardNotification(ParleyInGameRewardData inGameReward)
    {
        var data = CreateInGameReward(inGameReward);
        // Added here and not in the shared shape, since only a notification carries it.
        // CreateNotifications reads it back to mark the history entry.
        data[ReturnValueKeys.RedemptionConfirmedTimestamp] = Now;
        return new ParleyNotificationDataInternal(
            new JsonObject
            {
                [ReturnValueKeys.NotificationId] = $"{inGameReward.campaignId}_RewardNotification",
                [ReturnValueKeys.NotificationType] = nameof(ParleyNotificationType.IN_GAME_REWARD),
                [ReturnValueKeys.NotificationTimestamp] = Now,
                [ReturnValueKeys.NotificationData] = data,
            }
        );
    }

    /// <summary>
    /// Numbers from 0 to count - 1 on each call, apart from the counter that CreateCampaign uses,
    /// so the ids repeat between calls. A count of 0 gives an empty list.
    /// </summary>
    static List<ParleyCampaignShowcaseData> CreateCampaignShowcase(int count) =>
        [
            .. Enumerable
                .Range(0, count)
                .Select(i => new ParleyCampaignShowcaseDataInternal(
                    new JsonObject
                    {
                        [ReturnValueKeys.CampaignId] = $"TestCampaign_{i}",
                        [ReturnValueKeys.CampaignName] = $"Test Campaign {i}",
                        [ReturnValueKeys.CampaignPromoImage] = DefaultImageUrl,
                    }
                )),
        ];

    /// <summary>
    /// No configured textures means an empty list, not null. Each region of a texture becomes one
    /// surface in the same order, and the given session id goes into each record.
    /// </summary>
    List<ParleyInGameAdTextureInfoData> CreateInGameAdTextureInfosForResponse(
        string sessionId,
        List<string>? textureIdFilter
    ) =>
        [
            .. (InGameAdTextureInfos ?? [])
                .Where(info => Allows(textureIdFilter, info.TextureId))
                .Select(info => new ParleyInGameAdTextureInfoDataInternal(
                    sessionId,
                    new JsonObject
                    {
                        [ReturnValueKeys.TextureId] = info.TextureId,
                        [ReturnValueKeys.TextureWidth] = info.TextureSize.X,
                        [ReturnValueKeys.TextureHeight] = info.TextureSize.Y,
                        [ReturnValueKeys.TextureSurfaces] = new JsonArray([
                            .. info.TextureRegions.Select(region => new JsonObject
                            {
                                [ReturnValueKeys.SurfacePositionX] = region.X,
                                [ReturnValueKeys.SurfacePositionY] = region.Y,
                                [ReturnValueKeys.SurfaceWidth] = region.Width,
                                [ReturnValueKeys.SurfaceHeight] = region.Height,
                            }),
                        ]),
                    },
                    ParleyInGameAdType.LocalTest
                )),
        ];

    /// <summary>
    /// Makes a notification for each prize whose reward in the game is still owed. A prize counts as redeemed from its
    /// first notification on.
    /// </summary>
    List<ParleyNotificationData> CreateNotifications(string userId)
    {
        var notifications = new List<ParleyNotificationData>();
        foreach (var item in HistoryOf(userId))
        {
            // Skips prizes without a reward in the game and those already claimed. An unclaimed
            // one is reported again on each request.
            if (item is not { inGameRewardForRedemption: { } reward, inGameRewardForRedemptionClaimed: false })
                continue;

            var notification = CreateInGameRewardNotification(reward);
            notifications.Add(notification);
            // Only the first notification sets the time; later ones leave it, so the entry keeps
            // the moment of its first redemption. The time is taken from the notification itself
            // so that both agree exactly.
            if (!item.redemptionConfirmed && notification.data is ParleyInGameRewardNotificationData data)
                item.redemptionConfirmedTimestamp = data.redemptionConfirmedTimestamp;
        }
        return notifications;
    }

    /// <summary>
    /// Brings the user's list to exactly the configured length and returns the stored list itself,
    /// not a copy, so what a caller removes from it is gone for the next request too.
    /// </summary>
    List<ParleyCampaign> FillCampaigns(string userId)
    {
        if (!_currentCampaignsByUserId.TryGetValue(userId, out var campaigns))
            _currentCampaignsByUserId[userId] = campaigns = [];
        while (campaigns.Count < RequestCampaignsCampaignCount)
            campaigns.Add(CreateCampaign());
        // After the loop the list is at least long enough, so the count is never negative. With a
        // target of 3, a list of 5 loses its last two, and a list of 3 loses none. The oldest
        // campaigns stay.
        campaigns.RemoveRange(RequestCampaignsCampaignCount, campaigns.Count - RequestCampaignsCampaignCount);
        return campaigns;
    }

    /// <summary>
    /// The counter rises before use and is shared by all users, so two users do not get campaigns
    /// with the same id.
    /// </summary>
    ParleyCampaign CreateCampaign()
    {
        var random = EngineRandom.Shared;
        var number = ++_campaignNumber;
        var method = random.GetItems(Enum.GetValues<ParleyRedemptionMethod>(), 1)[0];
        var (id, name) = ($"TestCampaign_{number}", $"Test Campaign {number} ({method})");
        var json = new JsonObject
        {
            [ReturnValueKeys.CampaignId] = id,
            [ReturnValueKeys.CampaignName] = name,
            [ReturnValueKeys.TermsAndConditions] = $"Test Campaign {number} Terms and Conditions",
            [ReturnValueKeys.CampaignDescription] = $"Test Campaign {number} Description",
            [ReturnValueKeys.StartDate] = InDays(random.Next(-10, 0)),
            [ReturnValueKeys.EndDate] = InDays(random.Next(1, 11)),
            [ReturnValueKeys.RedemptionMethod] = method.ToString(),
            [ReturnValueKeys.CampaignBoxImage] = DefaultImageUrl,
        };
        // Campaigns redeemed by QR code never get a reward in the game; of the others, about half
        // do, with 10 to 9999 coins.
        if (!RedemptionUtils.IsQRCodeRedemptionMethod(method) && Coin)
        {
            json[ReturnValueKeys.InGameReward] = CreateInGameReward(
                id,
                name,
                "Coins",
                DefaultImageUrl,
                random.Next(10, 10000)
            );
        }
        // Drawn once, so that the address and the looping flag agree. The picture is set in either
        // case, so a campaign without a film still has something to show.
        var hasVideo = !Coin;
        json[ReturnValueKeys.CampaignPromoImage] = DefaultImageUrl;
        json[ReturnValueKeys.CampaignPromoVideo] = hasVideo ? DefaultVideoUrl : ReturnValues.Null;
        json[ReturnValueKeys.CampaignPromoVideoLooping] = ReturnValues.StringifyBool(hasVideo);
        return new ParleyCampaignInternal(json);

        static string InDays(int days) => DateTimeUtils.ParseDateTimeString(DateTimeUtils.UtcNow.AddDays(days));
    }
}
