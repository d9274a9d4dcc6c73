/*
 * Three independent pages for challenges, the competitive season and the inbox. The challenge and
 * inbox pages do no work themselves: a button creates an entity in the action context, for other
 * systems to handle. The season page calls the client cheats directly. None of them waits for a
 * result; they show what the contexts hold when they are drawn.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Loads a challenge and starts its night.</summary>
public sealed class ChallengesDebugTab : IDebugTab
{
    ChallengesSetupBalanceValues? challengesBalanceValues;
    int challengeSelection;

    public string Name => "Challenges";
    public bool IsEnabled => false;
    public int WindowWidth => 600;

    static ActionContext Actions => Singletons.ECS.DioramaContexts.Action;

    public void RenderPage()
    {
        // Fetched at the first drawing and kept for as long as this tab lives.
        challengesBalanceValues ??= Singletons.BalanceValuesProvider.GetChallenges();
        var templates = challengesBalanceValues.templateIds ?? [];
        challengeSelection = GUIHelper.DrawArrayPopup("Challenge", challengeSelection, templates);
        // The check covers an empty list: with no templates the selection 0 is not below the
        // length 0, so the press does nothing.
        if (Gui.Button("Load Challenge") && challengeSelection < templates.Length)
            Actions.CreateEntity().AddLoadChallengeAction(templates[challengeSelection]);
        if (Gui.Button("Start loaded Challenge"))
            Actions.CreateEntity().IsStartChallengeAction = true;
    }
}

/// <summary>Pretends that the player has another league or rating bracket.</summary>
public sealed class CompetitiveSeasonTab : IDebugTab
{
    string leagueString = "json/league/League_01";
    string ratingBracketString = "json/ratingBracket/RatingBracket_02";

    public string Name => "C.Season";
    public bool IsEnabled => false;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        if (Singletons.ClientCheats is not { } cheats)
            return;

        Gui.Label($"Competitive Season running: {Singletons.ECS.Contexts.meta.HasCurrentActiveCompetitiveSeason}");
        Gui.Label("!!This is only simulating a Competitive Season on the client!!");
        Gui.Space(10);
        using (Gui.Row())
        {
            leagueString = Gui.TextField(leagueString);
            // The cheat takes its input like a typed command split into words, with the command
            // word first and the argument second.
            if (Gui.Button("Change League"))
                cheats.ChangeLeague(["/cle", leagueString]);
        }
        using (Gui.Row())
        {
            ratingBracketString = Gui.TextField(ratingBracketString);
            if (Gui.Button("Change Rating Bracket Event"))
                cheats.ChangeRatingBracket(["/crb", ratingBracketString]);
        }
    }
}

/// <summary>The player's mails by title and id.</summary>
public sealed class InboxDebugTab : IDebugTab
{
    /// <summary>
    /// Asks for both components because each row reads both.
    /// </summary>
    readonly IMatcher<MetaEntity> cachedMailsMatcher = MetaMatcher.AllOf(MetaMatcher.MailId, MetaMatcher.MailInfo);

    public string Name => "Inbox";
    public bool IsEnabled => false;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        if (Gui.Button("Get Mails"))
            Singletons.ECS.DioramaContexts.Action.CreateEntity().AddGetMailsMessageAction(10, 0);
        // Lists the mails that are in the context now, independent of the button above.
        foreach (var mail in Singletons.ECS.Contexts.meta.GetGroup(cachedMailsMatcher).GetEntities())
        {
            using var row = Gui.Row();
            Gui.Label(mail.MailInfo.mailBody?.title ?? "");
            Gui.Label($"{mail.MailId.Value}");
        }
    }
}
