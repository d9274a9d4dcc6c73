/*
 * Draws a popup of challenge templates and two buttons that leave the work to the action context:
 * a press creates one action entity, and the page neither waits for a result nor shows one. The
 * template list is fetched on the first draw and then kept by the tab.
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
        challengesBalanceValues ??= Singletons.BalanceValuesProvider.GetChallenges();
        var templates = challengesBalanceValues.templateIds ?? [];
        challengeSelection = GUIHelper.DrawArrayPopup("Challenge", challengeSelection, templates);
        // With no templates the index 0 is not below the length 0, so a press creates nothing.
        if (Gui.Button("Load Challenge") && challengeSelection < templates.Length)
            Actions.CreateEntity().AddLoadChallengeAction(templates[challengeSelection]);
        if (Gui.Button("Start loaded Challenge"))
            Actions.CreateEntity().IsStartChallengeAction = true;
    }
}
