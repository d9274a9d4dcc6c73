namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Adds a text to reports. Each registers with the <see cref="CrashReports"/> of its own object.</summary>
public interface IReportProvider
{
    /// <param name="isAutomatic">An exception has made the report, and no tester.</param>
    bool IsUsedFor(bool isAutomatic);
    string Provide(string title, string message);
}

public abstract class ReportProvider : DioramaBehaviour, IReportProvider
{
    CrashReports? report;

    public abstract bool IsUsedFor(bool isAutomatic);
    public abstract string Provide(string title, string message);

    protected override void OnEnable()
    {
        report = Get<CrashReports>();
        report?.Providers.Add(this);
    }

    protected override void OnDisable()
    {
        report?.Providers.Remove(this);
        report = null;
    }
}
