/*
 * Checks what a player sees of another's village and what she leaves behind there. Both tests run
 * on one server and switch the caller: LogIn() speaks for Ann, LogIn with Bea's device speaks for
 * Bea, and later calls use the tokens of the last login. Ann's ids are therefore loaded before Bea
 * logs in, and the local functions build their requests from them.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>Two players who know each other: Ann, who stays at home, and Bea, who visits her.</summary>
public sealed class VisitTests
{
    static readonly TemplateId Hello = new("json/emojis/Emoji_Hello");
    static readonly TemplateId Thanks = new("json/emojis/Emoji_Thanks");

    [Fact]
    public async Task AVisitorSeesTheVillageAndLeavesOneLikeAndOneEmoji()
    {
        await using var server = await TestServer.Start();
        var (ann, home, _) = await server.Load();
        await server.Send(Name("Änne"));
        await server.LogIn("beas-device");
        var bea = (await server.Load()).Player._id;
        await server.Send(Name("Bea"));

        // The query has a leading space, a small umlaut and a capital N, yet must find "Änne": the
        // search trims, ignores case and is content with the start of a name.
        var found = await server.Send(
            new Call(
                "SearchPlayer",
                new
                {
                    searchQuery = " äN",
                    skip = 0,
                    limit = 9999,
                }
            )
        );
        Assert.Equal([ann._id], found.Get<SearchPlayerResponse>().playerIds);
        var village = (await server.Send(Request(ann._id))).Get<RequestVillageResponse>();
        Assert.Equal((home._id, false), (village.village._id, village.loadedPlayerLikedVillage));
        Assert.Equal(home.survivor.survivors.Count, village.strangerSurvivorConfigs.Length);

        // Whom a request names as the actor doesn't matter.
        await server.Send(React(Hello), React(Thanks), Like("LikeVillage"), Like("LikeVillage"));
        Assert.True((await server.Send(Request(ann._id))).Get<RequestVillageResponse>().loadedPlayerLikedVillage);

        await server.LogIn();
        var reactions = (await server.Send(Reactions())).Get<RequestVillageReactionsResponse>();
        // Two likes count as one, and the second emoji replaces the first, so one reaction is left
        // and it is Thanks.
        Assert.Equal((1, 1, 1), (reactions.totalNumberOfLikes, reactions.totalNumberOfReactions, reactions.nextIndex));
        Assert.Equal(Thanks, reactions.reactions[new(bea)]);
        var mails = await server.Send(new Call("GetMails", new { limit = 10, skip = 0 }));
        var newest = mails.Get<GetMailsResponse>().mailIds[0];
        var mail = mails.Community.mailInfos![newest].mailBody;
        // Two reactions were sent, but one mail of this type may exist. It shows the later emoji,
        // as the next check proves.
        Assert.Single(mails.Community.mailInfos.Values, info => info.mailBody.type == mail.type);
        Assert.Equal((new(bea), Thanks), (mail.actorPlayerId, mail.emojiTemplateId));
        Assert.Equal("Bea", mails.Community.publicPlayerInfos![new(bea)].displayName);

        await server.LogIn("beas-device");
        await server.Send(Like("UnLikeVillage"));
        var profile = await server.Send(new Call("GetPlayerProfile", new { requestedPlayerId = ann._id }));
        var info = profile.Get<GetPlayerProfileResponse>().publicPlayerInfo;
        // Taking back the like leaves the emoji alone: likes go from 1 to 0 while reactions stay
        // at 1.
        Assert.Equal((0, 1), (info.totalAmountOfVillageLikes, info.totalAmountOfVillageReactions));
        var parts = info.trophiesDetails;
        // The three ratings must add up to the trophies shown, so a new source of trophies needs a
        // part of its own in this sum.
        Assert.Equal(
            info.trophies,
            parts.buildingsPowerRating + parts.allSurvivorsPowerRating + parts.allEquippedWeaponsPowerRating
        );

        Call Like(string call) => new(call, new { villageId = home._id, actorPlayerId = ann._id });
        Call React(TemplateId emojiTemplateId) =>
            new(
                "ReactToVillage",
                new
                {
                    villageId = home._id,
                    actorPlayerId = ann._id,
                    emojiTemplateId,
                }
            );
        Call Reactions() =>
            new(
                "RequestVillageReactions",
                new
                {
                    villageId = home._id,
                    currentIndex = 0,
                    amountOfItemsToFetch = 10,
                }
            );
    }

    [Fact]
    public async Task TheVillageOfTheBestNightStaysAsItWas()
    {
        await using var server = await TestServer.Start();
        var ann = (await server.Load()).Player._id;
        await server.Send(Skip(Evening), StartNight(), FinishNight(new() { won = true }));
        // Loaded after the won night and before the tower is turned, so it holds the state that
        // the record must keep. Turning the tower afterwards makes the record and the current
        // village differ in one visible value.
        var best = (await server.Load()).Village;
        await server.Send(Rotate(Tower));

        await server.LogIn("beas-device");
        Assert.Equal(best.building.buildings[Tower].rotated, await IsTurned(VillageType.Record));
        Assert.NotEqual(best.building.buildings[Tower].rotated, await IsTurned(VillageType.Current));
        // She has played through no season's end, so there is no other village to show.
        Assert.Equal(await IsTurned(VillageType.Current), await IsTurned(VillageType.PreviousCompetitiveSeason));

        // Asks as whoever is logged in, here Bea, and reads the one flag by which the kinds of
        // village are told apart.
        async Task<bool> IsTurned(VillageType type) =>
            (await server.Send(Request(ann, type)))
                .Get<RequestVillageResponse>()
                .village.building.buildings[Tower]
                .rotated;
    }

    static Call Name(string name) => new("ClaimPlayerDisplayName", new { name });

    static Call Request(string ownerPlayerId, VillageType requestVillageType = VillageType.Current) =>
        new(
            "RequestVillage",
            new
            {
                ownerPlayerId,
                villageId = "",
                requestVillageType,
            }
        );
}
