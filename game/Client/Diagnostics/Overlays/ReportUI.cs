namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A form in which a tester says what went wrong.</summary>
public sealed class ReportUI : DioramaBehaviour
{
    public InputField emailInputField = null!;
    public InputField messageInputField = null!;

    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;

    public void SendReport()
    {
        if (messageInputField.Text == "")
            return;

        var player = Core.HasPlayerName ? Core.PlayerName.DisplayName : "";
        var id = Core.HasPlayerId ? Core.PlayerId.Value.value : "";
        UserReport.Save("User Report", messageInputField.Text, $"{player}:{id} ({emailInputField.Text})");
        messageInputField.Text = "";
    }

    public void SendAutoReport() { }

    public void CloseMenuPopUp() => Singletons.MenuService.CloseMenu_PopUp(true);
}

/// <summary>Stands in for a crash-report service: reports stay in a folder of their own in the data folder.</summary>
static class UserReport
{
    public static void Save(string title, string message, string user)
    {
        var folder = JiraReportWindow.CreateFolder();
        File.WriteAllText(Path.Combine(folder, "report.txt"), $"{title}\n{user}\n\n{message}\n");
        Log.Info($"The report is in {folder}.");
    }
}
