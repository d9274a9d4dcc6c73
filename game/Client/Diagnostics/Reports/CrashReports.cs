namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Stands in for a crash-report service: reports stay in a folder of their own in the data folder.</summary>
public sealed class CrashReports : DioramaBehaviour
{
    public List<IReportProvider> Providers { get; } = [];

    public void Send(string title, string message, string user, bool isAutomatic)
    {
        var texts = Providers
            .Where(provider => provider.IsUsedFor(isAutomatic))
            .Select(provider => $"{provider.GetType().FullName}\n{provider.Provide(title, message)}");
        var folder = JiraReportWindow.CreateFolder();
        File.WriteAllText(
            Path.Combine(folder, "report.txt"),
            $"{title}\n{user}\n\n{message}\n\n{string.Join('\n', texts)}"
        );
        Log.Info($"The report is in {folder}.");
    }
}
