using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Takes a picture and the log, asks what went wrong, and keeps it all in a folder of its own. If the studio has an issue
/// tracker, the report also goes there.
/// </summary>
public sealed class JiraReportWindow : DioramaBehaviour
{
    const string EmailKey = "Wrenfield.Dunmarrow.Diorama.Debug.Jira.Email";
    const string ScreenshotName = "screenshot.png";
    const string LogName = "log.txt";

    public JiraCreateTicketForm CreateTicketForm = null!;
    public JiraAuthenticationForm AuthenticationForm = null!;

    // Whoever reads the token could write in the tester's name, so it is in no file.
    string apiToken = "";
    string? folder;
    bool isSending;

    public bool HasAuthentication => Preferences.GetString(EmailKey) != "" && apiToken != "";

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

        // Letting go must not press what lies in the corner.
        EventSystem.Current.CancelGestures();
        var path = folder = CreateFolder();
        Try("picture", () => Screen.Capture().Save(Path.Combine(path, ScreenshotName)));
        Try("log", () => FileLogger.Instance?.CopyCurrentLogFile(path, LogName));
        OpenForm();
    }

    public void ConfirmAuthentication(string emailText, string apiTokenText)
    {
        Preferences.SetString(EmailKey, emailText);
        apiToken = apiTokenText;
        AuthenticationForm.Close();
        if (folder is not null)
            CreateTicketForm.Open();
    }

    public void CancelAuthentication()
    {
        AuthenticationForm.Close();
        if (folder is not null && HasAuthentication)
            CreateTicketForm.Open();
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
        var tracker = new IssueTracker(Site, Preferences.GetString(EmailKey), apiToken);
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

    static void Try(string name, Action save)
    {
        try
        {
            save();
        }
        catch (Exception exception)
        {
            Log.Warning($"The report has no {name}: {exception.Message}");
        }
    }

    void OpenForm()
    {
        if (HasAuthentication || Site == "")
            CreateTicketForm.Open();
        else
            AuthenticationForm.Open();
    }

    void Finish(string outcome)
    {
        Log.Info(outcome);
        (isSending, folder) = (false, null);
    }
}
