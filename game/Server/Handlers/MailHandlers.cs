/*
 * Reads the inbox page by page, and sends along what the client needs to show the mails: raid
 * summaries, profiles of the people named in them, and what ClanHandlers adds. GetMails ends by
 * running the timestamp call itself, so both answers travel in one reply.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The player's inbox.</summary>
static class MailHandlers
{
    public static readonly CallFamily Calls = new()
    {
        { GetMails, CallTraits.ReadOnly },
        { GetLatestMailTimestamp, CallTraits.ReadOnly },
    };

    const int MaxPageSize = 50;

    /// <summary>The time of the newest mail comes first: with the first page, the client notes what has been seen.</summary>
    public static void GetMails(CallContext call)
    {
        // A negative skip starts at the newest page's beginning, and a limit of 80 is cut to 50.
        // The totalCount below isn't cut, so the client can tell whether more pages follow.
        var mails = call.ReadMails(
                Math.Max(call.Request.Get<int>("skip"), 0),
                Math.Clamp(call.Request.Get<int>("limit"), 0, MaxPageSize)
            )
            .Select(mail => (Id: new MailId($"{mail.Id}"), mail.Body))
            .ToList();
        var community = call.Reply.Community;
        community.mailInfos = mails.ToDictionary(mail => mail.Id, mail => new MailInfo { mailBody = mail.Body });
        community.raidSummarys = mails
            .Where(mail => mail.Body.type == MailBodyTypes.RaidSummaryMail)
            .ToDictionary(mail => mail.Body.raidId, mail => call.Server.Raids.Open(mail.Body.raidId.value)!.summary!);
        // The raid summaries must be filled in before this, since attackers and defenders are read
        // from them.
        community.publicPlayerInfos = Profiles.Of(
            call,
            [
                .. mails.SelectMany(mail => (PlayerId[])[mail.Body.actorPlayerId, mail.Body.applicantPlayerId]),
                .. community.raidSummarys.Values.SelectMany(raid =>
                    (PlayerId[])[raid.attackerPlayerId, raid.defenderPlayerId]
                ),
            ]
        );

        ClanHandlers.DescribeMails(call, [.. mails.Select(mail => mail.Body)]);

        GetLatestMailTimestamp(call);
        call.Reply.Add(
            new GetMailsResponse { mailIds = [.. mails.Select(mail => mail.Id)], totalCount = call.MailCount }
        );
    }

    public static void GetLatestMailTimestamp(CallContext call) =>
        call.Reply.Add(new GetLatestMailTimestampResponse { latestMailTimestamp = (int)call.LatestMailTime });
}
