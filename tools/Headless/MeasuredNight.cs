namespace Wrenfield.Dunmarrow.Headless;

/// <summary>Plays the same night several times in one simulation: to warm up, to measure, and to find the slow features.</summary>
static class MeasuredNight
{
    /// <summary>The warm-up lets the pools grow to what the night needs.</summary>
    const int WarmUps = 2;
    const int SlowestFeatures = 8;

    public static void Play(FixedVillage village, int day, int units, Report report)
    {
        for (var i = 0; i < WarmUps; i++)
        {
            village.BeginNight(day, units);
            village.Night.Fight(Effort.Full);
            village.StartOver();
        }

        village.BeginNight(day, units);
        var (core, ticks) = (village.World.Core, 0);
        var (meter, run) = (default(Meter), default(Measurement));
        Action read = () =>
        {
            // The tick of the outcome is left out: it writes the night's result, a record for the server.
            if (!core.HasWin && !core.HasDefeat)
                run = meter.Stop(++ticks);
        };
        meter = Meter.Start();
        var outcome = village.Night.Fight(Effort.Full, afterTick: read);
        report.Add("result", outcome.Won ? "won" : "lost");
        report.Add(run, village.World);

        village.StartOver();
        village.BeginNight(day, units);
        ReportSlowestFeatures(village, report);
    }

    // Timing each system takes time itself, so this has a night of its own.
    static void ReportSlowestFeatures(FixedVillage village, Report report)
    {
        var (simulation, timings) = (village.World.Simulation, new SystemTimings());
        simulation.MeasureWith(timings);
        village.Night.Fight(Effort.Full);

        var total = simulation.Children.Sum(context => timings[context].Ticks);
        var features = simulation.Children.OfType<Systems>().SelectMany(context => context.Children);
        foreach (var feature in features.OrderByDescending(each => timings[each]).Take(SlowestFeatures))
        {
            // Two contexts may each have a feature of the same name.
            var name = string.Join('.', feature.GetType().FullName!.Split('.', '+')[^2..]);
            report.Add(name, $"{100 * timings[feature].Ticks / total} %");
        }
    }
}
