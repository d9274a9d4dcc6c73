/*
 * Passes a typed league or rating bracket path to the client cheats, which carry out the change;
 * the tab itself keeps just the two texts. Without client cheats the page stays empty.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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
            // The arguments have the shape of a typed command, the name first and then its value:
            // "/cle" followed by "json/league/League_01". The text goes in as typed, without a
            // check here.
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
