namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Game time isn't counted: it follows from the clock and the second at which the day started. So a day goes on while
/// the game is closed, and a skip only moves its start. An offset is the village's and the day's added together.
/// </summary>
public static class GameTimeRules
{
    /// <summary>Game seconds in a real second.</summary>
    public static double DaySpeed(float villageFactor, GameTimeBalanceValues values) =>
        (float)(villageFactor * values.timeScale);

    /// <summary>The village's game time. It stops at the end of the day.</summary>
    public static int Now(
        long utcSeconds,
        long dayStartUtcSeconds,
        float villageFactor,
        int offset,
        GameTimeBalanceValues values
    )
    {
        var passed = DaySpeed(villageFactor, values) * (utcSeconds - dayStartUtcSeconds);
        return offset + (int)Math.Min(passed, values.maxSecondsPerDay);
    }

    public static int EndOfDay(int offset, GameTimeBalanceValues values) => offset + values.maxSecondsPerDay;

    /// <summary>The start moves by whole real seconds, rounded up so that a skip never falls short of its target.</summary>
    public static int DayStartAfterSkip(int dayStartUtcSeconds, int skippedGameSeconds, double daySpeed) =>
        skippedGameSeconds > 0 && daySpeed > 0
            ? dayStartUtcSeconds - (int)Math.Ceiling(skippedGameSeconds / daySpeed)
            : dayStartUtcSeconds;

    /// <summary>The price of a skip: that of the first step that is long enough, or of the last.</summary>
    public static Costs SkipPrice(long gameSeconds, TimeBalanceValues values)
    {
        foreach (var step in values.skipCosts)
        {
            if (step.maxSkipTime >= gameSeconds)
                return step.costs;
        }
        return values.skipCosts[^1].costs;
    }

    public static bool IsRecharging(int charges, TimeSkipByEnergyBalanceValues values) =>
        charges < values.rechargeLimit && charges < values.maxAmount;

    /// <summary>
    /// The charges that have come back: one for each full period since the start. At the limit, the period starts anew.
    /// </summary>
    public static (int Charges, long RechargeStart) Recharge(
        int charges,
        long rechargeStart,
        long utcSeconds,
        TimeSkipByEnergyBalanceValues values
    )
    {
        var period = Math.Max(values.rechargeTimeSeconds, 1);
        var earned = (utcSeconds - rechargeStart) / period;
        if (earned <= 0 || !IsRecharging(charges, values))
            return (charges, rechargeStart);

        return charges + earned >= values.rechargeLimit
            ? (values.rechargeLimit, utcSeconds)
            : (charges + (int)earned, rechargeStart + earned * period);
    }
}
