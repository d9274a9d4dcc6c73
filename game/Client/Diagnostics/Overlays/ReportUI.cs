/*
 * Sends the tester's message, with the player's name and id and the e-mail address, to the first
 * CrashReports found in the scene, which writes the report to a folder.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A form in which a tester says what went wrong.</summary>
public sealed class ReportUI : DioramaBehaviour
{
    public InputField emailInputField = null!;
    public InputField messageInputField = null!;

    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;

    public void SendReport()
    {
        // A report without a message is not sent.
        if (messageInputField.Text == "")
            return;

        var player = Core.HasPlayerName ? Core.PlayerName.DisplayName : "";
        var id = Core.HasPlayerId ? Core.PlayerId.Value.value : "";
        SceneObject
            .FindAll<CrashReports>()
            .FirstOrDefault()
            ?.Send(
                "User Report",
                messageInputField.Text,
                $"{player}:{id} ({emailInputField.Text})",
                isAutomatic: false
            );
        // Cleared only after Send has returned, so the text survives if writing the report throws.
        // The e-mail address stays for the next report.
        messageInputField.Text = "";
    }

    public void SendAutoReport() { }

    public void CloseMenuPopUp() => Singletons.MenuService.CloseMenu_PopUp(true);
}
