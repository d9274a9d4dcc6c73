/*
 * Supplies the texts that CrashReports adds to a report. While enabled, a provider stands in the
 * list of the CrashReports on its own object; Send asks each one there whether it is used for this
 * kind of report, and calls Provide only if so. One provider reads log files, the other walks the
 * entities of the core context by reflection.
 */
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class ReportProvider : DioramaBehaviour, IReportProvider
{
    /// <summary>
    /// Remembered from OnEnable, so that OnDisable removes the provider from the very list it was
    /// added to. Null if the object has no CrashReports, and then nothing is registered.
    /// </summary>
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

/// <summary>Gives the logs of this run and of the one before.</summary>
public sealed class LogReportProvider : ReportProvider
{
    public override bool IsUsedFor(bool isAutomatic) => !isAutomatic;

    public override string Provide(string title, string message)
    {
        if (FileLogger.Instance is not { } logger)
            return "FileLogger is inactive.\r\n";

        var previous = Path.Combine(FileLogger.LogFolderPath, FileLogger.PreviousFileName);
        return $"CurrentLog: \r\n{logger.ReadLogFile()}\r\nPreviousLog: \r\n{(File.Exists(previous) ? File.ReadAllText(previous) : "")}\r\n";
    }
}

/// <summary>Gives all that is in the village, entity by entity. That is much, so reports do without it for now.</summary>
public sealed class TesselReportProvider : ReportProvider
{
    public static string ProvideContextData(CoreContext context)
    {
        // The body is built first, because the heading that precedes it needs the number of
        // components.
        var (body, components) = (new StringBuilder(), 0);
        foreach (var entity in context.GetEntities())
        {
            body.Append(CultureInfo.InvariantCulture, $"\r\n\r\nEntity #{entity.creationIndex}");
            foreach (var component in entity.GetComponents())
            {
                components++;
                body.Append("\r\n\t").Append(component.GetType().Name);
                // Lists public instance fields only, so properties and private state don't appear.
                // A field that is null leaves its name with nothing after the colon.
                foreach (var field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
                    body.Append("\r\n\t\t").Append(field.Name).Append(": ").Append(field.GetValue(component));
            }
        }
        return $"CoreContext, Entities: {context.count}, Components: {components}{body}";
    }

    /// <summary>
    /// Keeps Send from calling Provide. ProvideContextData can still be called directly.
    /// </summary>
    public override bool IsUsedFor(bool isAutomatic) => false;

    public override string Provide(string title, string message) => ProvideContextData(Singletons.ECS.Contexts.core);
}
