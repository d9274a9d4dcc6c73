/*
 * Draws a name field and a value field, whose texts this object keeps from frame to frame, and
 * stores the pair as a string preference when the button is used, with a log line.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SetPlayerPrefCheat() : ClientCheatRow("Set Player Pref String")
{
    string playerPrefNameInput = "";
    string playerPrefValueInput = "";

    public override void RenderCheat()
    {
        playerPrefNameInput = Gui.TextField(playerPrefNameInput, width: 150);
        playerPrefValueInput = Gui.TextField(playerPrefValueInput, width: 150);
        Button("Set Player Pref String (Name, Value)", Store);
    }

    void Store()
    {
        Preferences.SetString(playerPrefNameInput, playerPrefValueInput);
        Log.Info($"Set player pref: {playerPrefNameInput} to: {playerPrefValueInput}");
    }
}
