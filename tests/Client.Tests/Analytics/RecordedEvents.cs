/*
 * Keeps the records given to the analytics interface in a list, so a test can check the names, the
 * order or a text rendering of them. Start and Upload do nothing, so nothing leaves the process
 * and no call to Start is needed before Record.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>A service that only remembers what it is told.</summary>
sealed class RecordedEvents : IAnalyticsKit
{
    public List<AnalyticsRecord> Events { get; } = [];
    public string? Refused { get; set; }
    public string Names => string.Join(' ', Events.Select(happened => happened.Name));

    public string PushNotificationToken { get; set; } = "";
    public string AndroidRegistrationId { get; set; } = "";

    public void Start(string key, string secret, string userId) { }

    public void Upload() { }

    public void Record(AnalyticsRecord happened)
    {
        // The check comes before the add, so a refused record throws and leaves no trace in
        // Events.
        if (happened.Name == Refused)
            throw new IOException("Refused.");
        Events.Add(happened);
    }

    /// <summary>A line for each event. An id is "#", and its parts have to repeat it.</summary>
    public override string ToString()
    {
        // Shared by both local functions and not reset between events, so a later event that
        // repeats the latest baseId also shows "#".
        var id = "";
        return string.Concat(Events.Select(happened => $"{Describe(happened)}\n"));

        string Describe(AnalyticsRecord happened)
        {
            var details = happened.Where(detail => detail.Name != "clientVersion").Select(Show);
            return $"{happened.Name}: {string.Join(", ", details)}".TrimEnd(' ', ':');
        }

        string Show((string Name, object? Value) detail)
        {
            // Set before the switch runs, so the baseId itself already prints as "#". With baseId
            // "x1", a nested or later parentId "x1" prints "parentId #", while "x2" stays
            // readable.
            if (detail.Name == "baseId")
                id = (string)detail.Value!;
            return detail.Value switch
            {
                AnalyticsRecord part => $"{detail.Name} {{{Describe(part)}}}",
                string text when text == id && id != "" => $"{detail.Name} #",
                var value => string.Create(CultureInfo.InvariantCulture, $"{detail.Name} {value}"),
            };
        }
    }
}
