namespace Balance;

/// <summary>One night played with several seeds. Health and length are means; the crowd is the smallest of all runs.</summary>
public sealed record NightSummary(int Wins, int Runs, float MainHealthLeft, int Seconds, int Crowd)
{
    public bool AlwaysWon => Wins == Runs;

    /// <summary>The wins and what is left of the main building.</summary>
    public override string ToString() => $"{Wins}/{Runs} {MainHealthLeft * 100, 3:0}%";
}

/// <summary>The night of one day, fought by the game's own simulation.</summary>
public sealed class SimulatedNight(BalanceTree tree, int day, int difficulty = 0)
{
    // Nights are played side by side, and a provider belongs to one thread.
    readonly BalanceValuesProvider balance = new(new MemoryBalanceSource(tree.Documents));

    /// <summary>The runs that never ended.</summary>
    public List<string> Stalls { get; } = [];

    /// <summary>Leaves the account as it was.</summary>
    public NightSummary Play(Account evening, Effort effort, int seeds) =>
        Sum(Curve.Table(seeds, seed => PlayOnce(evening.Copy(), effort, seed + 1)));

    /// <summary>Plays only until most of the runs are won or lost. Leaves the account as it was.</summary>
    public NightSummary Decide(Account evening, Effort effort, int seeds)
    {
        var outcomes = new List<NightOutcome>();
        for (var wins = 0; 2 * wins <= seeds && 2 * (outcomes.Count - wins) < seeds; wins += outcomes[^1].Won ? 1 : 0)
            outcomes.Add(PlayOnce(evening.Copy(), effort, outcomes.Count + 1));
        return Sum(outcomes);
    }

    static NightSummary Sum(IReadOnlyCollection<NightOutcome> outcomes) =>
        new(
            outcomes.Count(outcome => outcome.Won),
            outcomes.Count,
            outcomes.Average(outcome => outcome.MainHealthLeft),
            (int)outcomes.Average(outcome => outcome.Ticks) / Tuning.TicksPerSecond,
            outcomes.Min(outcome => outcome.Crowd)
        );

    NightOutcome PlayOnce(Account evening, Effort effort, int seed)
    {
        // The date decides how far out the enemies appear.
        evening.Village.day!.number = day;
        evening.Village.day.dayStartUtcSeconds = (int)SteppedSimulation.StartUtcSeconds;

        var world = new SteppedSimulation(balance, seed);
        world.LogIn(evening.Player, evening.Village);
        try
        {
            return new NightDriver(world).Play(day, effort, difficulty);
        }
        catch (TimeoutException stall)
        {
            Stalls.Add($"with seed {seed}: {stall.Message}");
            return default;
        }
    }
}
