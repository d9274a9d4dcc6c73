namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Times and trophies of competitive seasons. Their brackets are the season record's own business.</summary>
public static class SeasonRules
{
    /// <summary>So many nights won in one UTC day earn the day's reward.</summary>
    public const int DailyWins = 3;

    public static long GetStart(CompetitiveSeasonBalanceValues season) => UpToFullMinute(season.startUtcSeconds);

    public static long GetEnd(CompetitiveSeasonBalanceValues season) => UpToFullMinute(season.endUtcSeconds);

    public static float GetTrophies(float powerRating, float activityBonus, float pvpBonus) =>
        activityBonus + powerRating + pvpBonus;

    static long UpToFullMinute(long utcSeconds) => (utcSeconds + 59) / 60 * 60;
}
