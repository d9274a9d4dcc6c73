namespace Balance;

/// <summary>Plays one night at difficulty 0 with the automatic defence, and leaves the account as it was.</summary>
public interface INightRunner
{
    NightResult Play(Account evening, TemplateId night, bool throwsGrenades, int seed);
}

/// <param name="MainHealthLeft">The share of the main building's health, 0 to 1.</param>
public sealed record NightResult(bool Won, float MainHealthLeft, int Ticks);

/// <summary>One night played with several seeds. Health and length are means.</summary>
public sealed record NightSummary(int Wins, int Runs, float MainHealthLeft, int Seconds)
{
    public bool AlwaysWon => Wins == Runs;

    public static NightSummary Of(
        INightRunner runner,
        Account evening,
        TemplateId night,
        bool throwsGrenades,
        int seeds
    )
    {
        var results = Curve.Table(seeds, seed => runner.Play(evening, night, throwsGrenades, seed + 1));
        return new(
            results.Count(result => result.Won),
            seeds,
            results.Average(result => result.MainHealthLeft),
            (int)results.Average(result => result.Ticks) / Tuning.TicksPerSecond
        );
    }
}
