using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Takes a picture and the log, asks what went wrong, and keeps it all in a folder of its own. If the studio has an issue
/// tracker, the report also goes there.
/// </summary>
public sealed class JiraReportWindow : DioramaBehaviour
{
    const string Keys = "Wrenfield.Dunmarrow.Diorama.Debug.Jira.";
    const string ScreenshotName = "screenshot.png";
    const string LogName = "log.txt";

    public JiraCreateTicketForm CreateTicketForm = null!;
    public JiraAuthenticationForm AuthenticationForm = null!;

    readonly PlayerPrefString jiraEmail = new(Keys + "Email");

    // The token is kept secret, because whoever reads it could write in the tester's name.
    readonly PlayerPrefString jiraApiToken = new(Keys + "ApiToken", isSecret: true);
    string? folder;
    string missing = "";
    bool isSending;

    public bool HasAuthentication => jiraEmail.Value != "" && jiraApiToken.Value != "";

    // Without a tracker a report stays on this machine, and nobody has to say who he is.
    bool MayWrite => HasAuthentication || Site == "";

    static string Site => Singletons.InitializationContext!.serviceFactory.Configuration.issueTracker;

    /// <summary>Makes the folder of a new report.</summary>
    public static string CreateFolder()
    {
        var time = DateTime.UtcNow.ToString("yyyy-MM-dd_HH-mm-ss-fff", CultureInfo.InvariantCulture);
        return Directory.CreateDirectory(Path.Combine(EngineApplication.DataFolder, "Reports", time)).FullName;
    }

    /// <summary>Does nothing while another report is being written or sent.</summary>
    public void StartReport()
    {
        if (folder is not null)
            return;

        // The press that opens the report is still held. Letting go must not press what lies in the corner.
        EventSystem.Current.CancelGestures();
        var path = folder = CreateFolder();
        missing = "";
        CreateTicketForm.Clear();
        Try("picture", () => Screen.Capture().Save(Path.Combine(path, ScreenshotName)));
        Try("log", () => FileLogger.Instance?.CopyCurrentLogFile(path, LogName));
        if (MayWrite)
            OpenTicket();
        else
            AuthenticationForm.Open();
    }

    public void ConfirmAuthentication(string emailText, string apiTokenText)
    {
        (jiraEmail.Value, jiraApiToken.Value) = (emailText, apiTokenText);
        AuthenticationForm.Close();
        if (folder is not null)
            OpenTicket();
    }

    public void CancelAuthentication()
    {
        AuthenticationForm.Close();
        if (folder is not null && MayWrite)
            OpenTicket();
        else
            folder = null;
    }

    public void EditAuthentication()
    {
        CreateTicketForm.Close();
        AuthenticationForm.Open();
    }

    public void CreateTicket(string titleText, string descriptionText)
    {
        if (isSending || folder is not { } path)
            return;

        CreateTicketForm.Close();
        File.WriteAllText(Path.Combine(path, "report.txt"), $"{titleText}\n\n{descriptionText}\n");
        Log.Info($"The report is in {path}.");
        if (Site == "")
        {
            folder = null;
            return;
        }

        isSending = true;
        var tracker = new IssueTracker(Site, jiraEmail.Value, jiraApiToken.Value);
        string[] files = [Path.Combine(path, ScreenshotName), Path.Combine(path, LogName)];
        Host.RunOnWorker<string>(
            () => tracker.Create(titleText, descriptionText, [.. files.Where(File.Exists)]),
            issue => Finish($"The report is issue {issue}."),
            failure => Finish($"The report couldn't be sent: {failure.Message}")
        );
    }

    public void CancelReport()
    {
        folder = null;
        CreateTicketForm.Close();
    }

    void Try(string name, Action save)
    {
        try
        {
            save();
        }
        catch (Exception exception)
        {
            missing += $"The report has no {name}. ";
            Log.Warning($"The report has no {name}: {exception.Message}");
        }
    }

    void OpenTicket()
    {
        CreateTicketForm.Open();
        CreateTicketForm.Output.Text = missing;
        CreateTicketForm.Output.SceneObject.SetActive(missing != "");
    }

    void Finish(string outcome)
    {
        Log.Info(outcome);
        (isSending, folder) = (false, null);
    }
}
