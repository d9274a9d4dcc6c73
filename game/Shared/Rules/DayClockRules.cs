namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// What the game makes a player read costs him no time of the day: the day's clock stands meanwhile. The client tells
/// the server when, in UTC seconds among the settings that it saves. That call is sent in order with all others.
/// </summary>
public static class DayClockRules
{
    public const string StopsKey = "dayStopsUtcSeconds";
    public const string GoesOnKey = "dayGoesOnUtcSeconds";

    /// <summary>A day whose clock has stood began so much later.</summary>
    public static int DayStartAfterStop(int dayStartUtcSeconds, long stoppedUtcSeconds, long goesOnUtcSeconds) =>
        dayStartUtcSeconds + (int)Math.Max(goesOnUtcSeconds - stoppedUtcSeconds, 0);
}
