namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ServerIsUnderMaintenanceError(MaintenanceConfig maintenance, DateTimeOffset? now = null)
    : ErrorMessageBase(
        ErrorMessageType.Maintenance,
        "ServerIsUnderMaintenance",
        ("RemainingTimeDurationInMinutes", MinutesLeft(maintenance, now ?? WallTime))
    )
{
    // Returns the minutes until the end of the maintenance. They count from the start of this minute, so that they
    // agree with a clock on the wall.
    static string MinutesLeft(MaintenanceConfig maintenance, DateTimeOffset now) =>
        ((maintenance.endInUtcSeconds - now.ToUnixTimeSeconds() + now.Second) / 60d).ToString(
            "0",
            Localization.Culture
        );
}
