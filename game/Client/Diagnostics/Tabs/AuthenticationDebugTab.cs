/*
 * Edits five login preferences under one key prefix. RenderPage fills the controls from the stored
 * values in each pass and writes the results back only if one of them was changed.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Preferences that let a developer log in as somebody else, or elsewhere.</summary>
public sealed class AuthenticationDebugTab : IDebugTab
{
    const string Keys = "Wrenfield/Gamesparks/";

    public string Name => "Auth";
    public bool IsEnabled => false;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        // The check has to enclose all five controls, since a change to a control outside it would
        // be drawn but not stored.
        GUIHelper.BeginChangeCheck();
        var fakePlayerId = Text("Fake player Id", "FakePlayerId");
        var usesFakePlayerId = Switch("Use Fake player Id", "UseFakePlayerId");
        var isFakeSession = Switch("Is Fake Session", "IsFakeSession");
        var overridesStage = Switch("Override Stage", "OverrideStage");
        var overrideStageId = Text("Override Stage Id", "OverrideStageId");
        if (!GUIHelper.EndChangeCheck())
            return;

        // One change stores all five values, the unchanged ones just as they were read.
        Preferences.SetString(Keys + "FakePlayerId", fakePlayerId);
        Preferences.SetInt(Keys + "UseFakePlayerId", usesFakePlayerId ? 1 : 0);
        Preferences.SetInt(Keys + "IsFakeSession", isFakeSession ? 1 : 0);
        Preferences.SetInt(Keys + "OverrideStage", overridesStage ? 1 : 0);
        Preferences.SetString(Keys + "OverrideStageId", overrideStageId);
    }

    static string Text(string label, string key)
    {
        using var row = Gui.Row();
        Gui.Label(label);
        return Gui.TextField(Preferences.GetString(Keys + key));
    }

    /// <summary>
    /// Switches are stored as 1 and 0, and any number other than 1 shows as off.
    /// </summary>
    static bool Switch(string label, string key) => Gui.Toggle(label, Preferences.GetInt(Keys + key) == 1);
}
