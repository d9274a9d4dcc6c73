/*
 * Runs the facade's server operations, and the web layer beneath them, mostly against a
 * LoopbackServer. NewRun points the Test environment at that server, a helper starts a request,
 * and run.Ask runs frames until the callback comes. The tests then compare what the caller got
 * with what the server received. Perform turns the differing callbacks into one string, so that a
 * single table can cover the operations, while Send goes past the facade to reach redirects,
 * timeouts and packed answers.
 */
using System.IO.Compression;
using System.Net;
using System.Text;
using System.Text.Json.Nodes;
using static Parley.ParleyConnectResponseCode;

namespace Parley.Tests;

public class ParleyServerAPITests
{
    const string Key = "opensesame";
    /// <summary>
    /// These members follow an operation's own in the body. The leading space lets the text be
    /// appended to a row's members, and Trim removes it where a row has none, as for the showcase.
    /// </summary>
    const string Common = " language sdk_version key model platform game_engine render_pipeline";

    static readonly ParleyCampaign campaign = new ParleyCampaignInternal(
        new JsonObject { ["campaign_id"] = "c1", ["end_date"] = "2099-01-01 00:00:00" }
    );

    /// <summary>
    /// Static fields are set in the order of the text, so this has to stay below the campaign that
    /// it is given.
    /// </summary>
    static readonly IParleyReward reward = new ParleyCampaignRewardInternal(
        campaign,
        new JsonObject { ["campaign_id"] = "c1" }
    );

    /// <summary>Operation, path, the body's own members in order, the answer's data, and what is made of them.</summary>
    public static TheoryData<string, string, string, string, string> Operations =>
        new()
        {
            { "showcase", "/prize_distribution/wren/campaign_showcase", "", """[{"campaign_id":"c1"}]""", "c1" },
            { "campaigns", "/prize_distribution/wren/campaigns", "user_id", """[{"campaign_id":"c1"},5]""", "bob c1" },
            { "campaign", "/prize_distribution/wren/prize_campaign", "user_id", """{"campaign_id":"c1"}""", "bob c1" },
            { "claim", "/prize_distribution/wren/prize", "user_id campaign_id", """{"prize_name":"Hat"}""", "Hat" },
            { "history", "/prize_distribution/wren/prize_history", "user_id", """[{"campaign_id":"c1"}]""", "c1" },
            { "email", "/prize_redemption/redemption_email", "user_id campaign_id email", "null", "True" },
            {
                "qr",
                "/prize_redemption/redemption_qr_code",
                "user_id campaign_id generate_code",
                """{"png_code":"iVB"}""",
                "iVB"
            },
            { "clear", "/prize_distribution/wren/user_credentials", "user_id user_reset", "null", "True" },
            {
                "notifications",
                "/notifications/game_api",
                "user_id notification_types",
                """[{"notification_id":"n1"}]""",
                "n1"
            },
            { "take", "/prize_distribution/wren/in_game_rewards", "user_id campaign_ids", "null", "True" },
            { "refresh", "/notifications/redemption", "user_id", "null", "True" },
            {
                "ads",
                "/ad_distribution/in_game_ads",
                "user_id texture_ids",
                """[{"texture_id":"t1","texture_surfaces":[{"surface_asset":{"campaign_id":"c1"}}]}]""",
                "bob t1 c1 0.04 False 0 True 50"
            },
            { "events", "/notifications/analytics/in_game_ads_impressions", "user_id events", "null", "True" },
        };

    /// <summary>
    /// The requests are made for "ann" but the answer names "bob", so a row that expects "bob"
    /// proves that the user comes from the answer. The stray 5 in the campaigns row must be
    /// skipped, since Perform accepts exactly one campaign.
    /// </summary>
    [Theory]
    [MemberData(nameof(Operations))]
    public void EachOperationSendsItsMembersAndReadsItsRecord(
        string operation,
        string path,
        string members,
        string data,
        string expected
    )
    {
        // With three dollar signs only triple braces insert a value, and the braces of the JSON
        // can stay as they are. The same envelope, ad settings included, serves the whole table.
        using var server = new LoopbackServer(_ =>
            LoopbackServer.Json(
                $$$"""{"response_code":"I_OK","message":"fine","data":{{{data}}},"user_id":"bob","session_id":"s1","ad_settings":{"min_screen_area":"0.04","max_angle":50}}"""
            )
        );
        using var run = NewRun(server);
        ParleyWeb.LogFlags = ParleyWebLogFlags.Everything;

        Assert.Equal(expected, Perform(run, operation));

        var request = Assert.Single(server.Requests);
        Assert.Equal(("POST", path), (request.Method, request.Path));
        var body = JsonNode.Parse(request.Body)!.AsObject();
        // Joining the names in the order of the body checks their order as well as their presence,
        // so moving a member in a request breaks this.
        Assert.Equal((members + Common).Trim(), string.Join(' ', body.Select(member => member.Key)));
        Assert.Equal(Key, (string?)body["key"]);
        // The key is known to have been in the body that was sent. The next check shows that
        // request data does reach the log, without which the absence of the key here would prove
        // nothing.
        Assert.DoesNotContain(run.Host.Log.Entries, entry => entry.ToString().Contains(Key));
        Assert.Contains(run.Host.Log.Entries, entry => entry.Message.Contains("\"language\":\"en\""));
    }

    /// <summary>The answer with its status line, then the code and message that the caller gets.</summary>
    public static TheoryData<string, string, ParleyConnectResponseCode, string> Troubles =>
        new()
        {
            {
                "401 Unauthorized",
                """{"response_code":"E_INVALID_API_KEY","message":"who?"}""",
                EInvalidApiKey,
                "who?"
            },
            { "200 OK", """{"response_code":1012,"message":"slower"}""", ERateLimited, "slower" },
            { "200 OK", """{"response_code":"i_something_new"}""", IUnknown, "<null>" },
            { "200 OK", """{"response_code": """, EUnknown, "" },
            { "200 OK", "[]", EUnknown, "<null>" },
            { "503 Service Unavailable", "", EUnknown, "" },
        };

    /// <summary>
    /// An error status does not keep the body from being read, as the 401 row shows, and a code may
    /// come as a name or as a number. An unknown name that starts with i_ becomes IUnknown. Where
    /// the JSON can be read but has no message the caller gets the text "&lt;null&gt;", and where
    /// it cannot be read, or is empty, an empty message.
    /// </summary>
    [Theory]
    [MemberData(nameof(Troubles))]
    public void TroubleComesAsACode(string status, string body, ParleyConnectResponseCode code, string message)
    {
        using var server = new LoopbackServer(_ => LoopbackServer.Json(body, status));
        using var run = NewRun(server);

        Assert.Equal((code, message), RefreshRedemptions(run));
        // A failed request must also give up its turn, or later single requests would be refused
        // as busy.
        Assert.False(run.Connect.networkActive);
    }

    [Fact]
    public void ASecondSingleRequestIsRefusedWithoutBeingSent()
    {
        using var server = new LoopbackServer(_ => LoopbackServer.Json("""{"response_code":"I_OK"}"""));
        using var run = NewRun(server);
        var codes = new List<ParleyConnectResponseCode>();
        run.Connect.RefreshRedemptions("ann", (_, code, _) => codes.Add(code));
        run.Connect.ClearRewards("ann", (_, code, _) => codes.Add(code));
        run.Connect.ClaimInGameRewards("ann", [], (_, _, code, _) => codes.Add(code));
        run.Host.RunUntil(() => codes.Count == 3);

        // Three calls are made in a row and two reach the server. The refusal comes first in the
        // list because it does not wait for an answer, and the order of the two successes cannot
        // be told from their codes.
        Assert.Equal([EBusyTryAgain, IOk, IOk], codes);
        Assert.Equal(2, server.Requests.Count);
    }

    [Fact]
    public void WithoutAnAddressNothingIsSent()
    {
        using var run = new ParleyRun(ParleyEnvironment.Production, new() { productionAddress = "http://example.com" });

        // The plain http address is turned down before anything is sent. The caller only learns of
        // a network error, while the log names the reason.
        Assert.Equal((ENetworkError, "RefreshRedemptions failed due to a network error."), RefreshRedemptions(run));
        Assert.Contains(run.Host.Log.Errors, error => error.Message.Contains("neither an https address nor"));
    }

    /// <summary>A redirect's status, then the method and body with which the request goes on, or what the answer says.</summary>
    [Theory]
    [InlineData(300, "Ambiguous redirect.")]
    [InlineData(301, "GET ")]
    [InlineData(302, "GET ")]
    [InlineData(303, "GET ")]
    [InlineData(304, "")]
    [InlineData(305, "Proxy not supported.")]
    [InlineData(306, "Invalid status code")]
    [InlineData(307, "POST {}")]
    [InlineData(308, "")]
    public void RedirectsAreFollowedAsTheyAsk(int status, string expected)
    {
        using var run = new ParleyRun();
        // The answering function needs the server's own address, which exists only after
        // construction. A using variable cannot be assigned later, so this plain one is captured
        // by the function and the one below takes care of disposal. No request comes before both
        // are set.
        LoopbackServer server = null!;
        using var _ = server = new(request =>
            request.Path == "/new"
                ? LoopbackServer.Json("there")
                : LoopbackServer.Json("", $"{status} Elsewhere", $"Location: {server.Address}/new\r\n")
        );

        var answer = Send(run, ParleyWebRequest.Post($"{server.Address}/old", "{}"));

        // Only these two texts stand for a redirect that is followed: 301, 302 and 303 go on as a
        // GET without a body, and 307 repeats the POST with its body. In the other rows the first
        // answer comes back unchanged in status. Any description contains the empty text, so for
        // 304 and 308 the status alone is checked.
        if (expected is "GET " or "POST {}")
        {
            Assert.Equal((200, "there"), (answer.StatusCode, answer.Data));
            Assert.Equal(expected, $"{server.Requests[1].Method} {server.Requests[1].Body}");
        }
        else
        {
            Assert.Equal(status, answer.StatusCode);
            Assert.Contains(expected, answer.StatusDescription);
        }
    }

    [Fact]
    public void TheKeyIsNotSentOnInClear()
    {
        // A 307 keeps method and body, and the body is where the key travels. That is why the POST
        // may not go from https to http, while the GET, which carries no body, may. The redirect
        // is built directly, without any network.
        using var answer = new HttpResponseMessage(HttpStatusCode.TemporaryRedirect);
        answer.Headers.Location = new("http://example.com/");

        var refusal = Assert.Throws<HttpRequestException>(() =>
            ParleyWebFramework.CreateRedirectRequest(ParleyWebRequest.Post("https://example.com/", "{}"), answer)
        );
        Assert.Equal("Redirect to an insecure address refused.", refusal.Message);
        Assert.NotNull(ParleyWebFramework.CreateRedirectRequest(ParleyWebRequest.Get("https://example.com/"), answer));
    }

    [Theory]
    [InlineData(ParleyWebFrameworkType.Parley, "Redirect limit exceeded.", "Timeout after 1 seconds")]
    [InlineData(ParleyWebFrameworkType.Diorama, "HTTP 302", "Request timeout")]
    public void BothWaysOfSendingKnowTheirLimits(ParleyWebFrameworkType type, string redirected, string silent)
    {
        using var run = new ParleyRun();
        ParleyWeb.SetFrameworkType(type);
        using var packed = new MemoryStream();
        // The inner block closes the gzip stream before the bytes are used, because its last part
        // is written on closing. The memory stream has to stay open for that.
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            gzip.Write("small"u8);
        using var server = new LoopbackServer(request =>
            request.Path switch
            {
                "/loop" => LoopbackServer.Json("", "302 Found", "Location: /loop\r\n"),
                "/gzip" =>
                [
                    .. Encoding.ASCII.GetBytes(
                        $"HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: {packed.Length}\r\n\r\n"
                    ),
                    .. packed.ToArray(),
                ],
                _ => null,
            }
        );

        Assert.Equal("small", Send(run, ParleyWebRequest.Get($"{server.Address}/gzip")).Data);
        // With no redirects allowed the first one is already too many. One framework reports the
        // limit and the other hands back the 302 itself.
        Assert.Contains(
            redirected,
            Send(run, ParleyWebRequest.Get($"{server.Address}/loop", maxRedirectCount: 0)).StatusDescription
        );
        // The path matches no case of the server, so the connection stays open without an answer
        // and only the timeout of one second ends the wait.
        var late = Send(run, ParleyWebRequest.Post($"{server.Address}/silent", "{}", timeoutSeconds: 1));
        Assert.True(late.IsNetworkError);
        Assert.Contains(silent, late.StatusDescription);
        Assert.StartsWith("Mozilla/5.0 (", server.Requests[0].Headers.Split("User-Agent: ")[1]);
    }

    /// <summary>
    /// Brackets and slashes have a meaning in a User-Agent header, so data must not bring its own.
    /// Brackets are dropped, a slash becomes a space, and dots and commas become underscores.
    /// Leading spaces go, but a trailing one stays.
    /// </summary>
    [Theory]
    [InlineData("  Android OS 8.1.0 ", "Android OS 8_1_0 ")]
    [InlineData("(x)", "x")]
    [InlineData("iPhone14,2", "iPhone14_2")]
    [InlineData("Debian GNU/Linux 12 (bookworm)", "Debian GNU Linux 12 bookworm")]
    public void TheUserAgentHoldsNoMarksOfItsOwn(string data, string expected) =>
        Assert.Equal(expected, ParleyUserAgent.CleanupUserAgentData(data));

    /// <summary>
    /// The game's name turns up in the expected paths, as in /prize_distribution/wren/prize. The
    /// server has to exist first, because its address is part of the settings.
    /// </summary>
    static ParleyRun NewRun(LoopbackServer server) =>
        new(
            ParleyEnvironment.Test,
            new()
            {
                gameName = "wren",
                testAddress = server.Address,
                testKey = Key,
            }
        );

    /// <summary>
    /// The request is started through the host, whose frames Ask keeps running until the response
    /// is handed to done.
    /// </summary>
    static ParleyWebResponse Send(ParleyRun run, ParleyWebRequest request) =>
        run.Ask<ParleyWebResponse>(done =>
            run.Host.RunAsync(async () => done(await ParleyWeb.SendWebRequest(request)))
        );

    static (ParleyConnectResponseCode, string?) RefreshRedemptions(ParleyRun run) =>
        run.Ask<(ParleyConnectResponseCode, string?)>(done =>
            run.Connect.RefreshRedemptions("ann", (_, code, message) => done((code, message)))
        );

    /// <summary>
    /// Each case reduces its callback to the part that shows the answer was read. Operations that
    /// return no data give "True" for IOk instead. Single and the null-forgiving accesses make a
    /// missing or doubled record fail the test. A new row in the table needs a case here, or done
    /// is never called.
    /// </summary>
    static string? Perform(ParleyRun run, string operation)
    {
        var connect = run.Connect;
        return run.Ask<string?>(done =>
        {
            switch (operation)
            {
                case "showcase":
                    connect.RequestCampaignShowcase((found, _, _) => done(found!.Single().id));
                    break;
                case "campaigns":
                    connect.RequestCampaigns("ann", (found, user, _, _) => done($"{user} {found!.Single().id}"));
                    break;
                case "campaign":
                    connect.RequestCampaign("ann", (found, user, _, _) => done($"{user} {found!.id}"));
                    break;
                case "claim":
                    connect.ClaimCampaignPrize("ann", campaign, (prize, _, _) => done(prize!.prizeName));
                    break;
                case "history":
                    connect.RequestCampaignHistory("ann", (found, _, _) => done(found!.Single().id));
                    break;
                case "email":
                    connect.RequestRedemptionEmail("ann", "c1", "a@b.c", (_, _, _, code, _) => done($"{code == IOk}"));
                    break;
                case "qr":
                    // The third value here is the picture's text from png_code, not a response
                    // code as in the neighbouring cases.
                    connect.RequestQRCode("ann", reward, true, (_, _, code, _, _) => done(code));
                    break;
                case "clear":
                    connect.ClearRewards("ann", (_, code, _) => done($"{code == IOk}"));
                    break;
                case "notifications":
                    connect.RequestNotifications("ann", null, (_, found, _, _) => done(found!.Single().id));
                    break;
                case "take":
                    connect.ClaimInGameRewards("ann", ["c1"], (_, _, code, _) => done($"{code == IOk}"));
                    break;
                case "refresh":
                    connect.RefreshRedemptions("ann", (_, code, _) => done($"{code == IOk}"));
                    break;
                case "ads":
                    // The thresholds are read inside the callback, which shows that the answer's
                    // ad settings are already in force when the caller hears of the ads.
                    connect.RequestInGameAds("ann", ParleyInGameAdType.Server, ["t1"], (user, found, _, _) =>
                        done(
                            $"{user} {found!.Single().textureId} {found![0].surfaces[0].asset!.campaignId} {Thresholds()}"
                        )
                    );
                    break;
                case "events":
                    connect.SendInGameAdImpressionEvents("ann", [new("e1")], (_, _, code, _) => done($"{code == IOk}"));
                    break;
            }
        });
    }

    /// <summary>
    /// Takes the values from the tracker's static state. The answer gives the area as the text
    /// "0.04" and the angle as the number 50, and both are accepted. It has no distance, so that
    /// check is off with 0, which makes "0.04 False 0 True 50".
    /// </summary>
    static string Thresholds() =>
        string.Join(
            ' ',
            ParleyInGameAdImpressionTracker.ScreenTimeImpressionMinScreenArea,
            ParleyInGameAdImpressionTracker.ScreenTimeImpressionMaxDistanceEnabled,
            ParleyInGameAdImpressionTracker.ScreenTimeImpressionMaxDistance,
            ParleyInGameAdImpressionTracker.ScreenTimeImpressionMaxAngleEnabled,
            ParleyInGameAdImpressionTracker.ScreenTimeImpressionMaxAngle
        );
}
