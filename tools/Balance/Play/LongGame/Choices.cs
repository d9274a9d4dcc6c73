namespace Balance;

/// <summary>
/// What a player buys and takes along decides his nights, and no choice is always the best. Of several runs, most of them
/// decide whether a night is won.
/// </summary>
sealed class Choices(BalanceTree tree, Range nights, int seeds)
{
    /// <summary>The first ten nights keep to what a newcomer can do.</summary>
    const int FirstNight = 11;
    const int Decade = 10;

    /// <summary>At least so many of the fifty nights must be lost by somebody who chose wrongly.</summary>
    const int LeastLost = 15;

    /// <summary>
    /// From this night on, Auto alone is judged at the highest difficulty too. The lowest keeps to what those can win who
    /// come with an older save, and so without the better guns that bosses guard.
    /// </summary>
    const int FirstMildNight = 21;

    /// <summary>A thing is missed if so much less of the main building's health is left without it.</summary>
    const float Missed = 0.1f;

    const int MostLostInARow = 2;

    sealed record Fight(int Night, string Who, Account Evening, Effort Effort)
    {
        public int Difficulty { get; init; }
        public NightSummary Result { get; set; } = null!;
        public bool IsWon => 2 * Result.Wins > Result.Runs;
    }

    readonly int[] numbers =
    [
        .. Enumerable
            .Range(FirstNight, Tuning.Nights - FirstNight + 1)
            .Where(night => night >= nights.Start.Value && night <= nights.End.Value),
    ];

    public Verdict Judge()
    {
        var reference = new ReferencePlayer(tree).PlayAllDays();
        var players = Enum.GetValues<Spending>()
            .SelectMany(first =>
                Fights(first.ToString(), new ReferencePlayer(tree) { First = first }.PlayAllDays(), Effort.Full)
            )
            .ToList();
        var alone = Fights("alone", reference, Effort.AutoDefence)
            .ConvertAll(fight => fight with { Difficulty = fight.Night < FirstMildNight ? 0 : Nights.Nightmare });
        // Things are left at home on boss nights. At the lowest difficulty a village that has everything could do without any
        // single one of them, so that is tried at the highest.
        var complete = Fights("everything", reference, Effort.Full)
            .FindAll(fight => Nights.IsBossNight(fight.Night))
            .ConvertAll(fight =>
                fight with
                {
                    Evening = fight.Evening.WithAllGear(tree),
                    Difficulty = Nights.Nightmare,
                }
            );
        var lacking = complete.ConvertAll(fight => (With: fight, Without: LeaveOut(fight)));

        Parallel.ForEach(
            [.. players, .. alone, .. complete, .. lacking.SelectMany(pair => pair.Without)],
            Cores.All,
            fight =>
                fight.Result = new SimulatedNight(tree, fight.Night - 1, fight.Difficulty).Decide(
                    fight.Evening,
                    fight.Effort,
                    seeds
                )
        );

        var notes = numbers
            .Select(night =>
                $"{night, 3}  {string.Join("  ", players.Concat(alone).Where(fight => fight.Night == night).Select(fight => $"{fight.Who} {fight.Result}"))}"
            )
            .ToList();
        var broken = new List<string>();
        Compare(players, broken);
        WatchAlone(alone, broken);
        LookForMissed(lacking, notes, broken);
        return new("Choices", notes, broken);
    }

    List<Fight> Fights(string who, IReadOnlyList<PlayedDay> days, Effort effort) =>
        [.. numbers.Select(night => new Fight(night, who, days[night - 1].Evening, effort))];

    void Compare(List<Fight> players, List<string> broken)
    {
        var perNight = players.GroupBy(fight => fight.Night).ToList();
        broken.AddRange(
            perNight.Where(night => !night.Any(fight => fight.IsWon)).Select(night => $"nobody wins night {night.Key}")
        );

        // Fewer nights than fifty are a trial, and may lack some of those that are lost.
        var lost = perNight.Count(night => night.Any(fight => fight.IsWon) && night.Any(fight => !fight.IsWon));
        if (lost * (Tuning.Nights - FirstNight + 1) < LeastLost * numbers.Length)
            broken.Add($"a wrong choice loses only {lost} of {numbers.Length} nights");

        foreach (var (who, count) in perNight.Select(Best).OfType<string>().CountBy(who => who))
        {
            if (2 * count > numbers.Length)
                broken.Add($"who puts {who} first is the best on {count} of {numbers.Length} nights");
        }
    }

    /// <summary>Who does better than all others; nobody if two do equally well, to a hundredth.</summary>
    static string? Best(IEnumerable<Fight> night)
    {
        var best = night
            .GroupBy(fight => (fight.IsWon, Health: MathF.Round(fight.Result.MainHealthLeft, 2)))
            .MaxBy(group => group.Key)!;
        return best.Count() == 1 ? best.First().Who : null;
    }

    static void WatchAlone(List<Fight> alone, List<string> broken)
    {
        foreach (
            var decade in alone.GroupBy(fight => (fight.Night - 1) / Decade).Where(nights => nights.Count() == Decade)
        )
        {
            var wins = decade.Count(fight => fight.IsWon);
            if (4 * wins is < Decade or > 3 * Decade)
                broken.Add($"Auto alone wins {wins} of the nights {decade.First().Night} to {decade.Last().Night}");
        }

        var inARow = 0;
        foreach (var fight in alone)
        {
            inARow = fight.Result.Wins == 0 ? inARow + 1 : 0;
            if (inARow == MostLostInARow + 1)
                broken.Add($"Auto alone surely loses {inARow} nights in a row, up to {fight.Night}");
        }
    }

    static void LookForMissed(List<(Fight With, List<Fight> Without)> lacking, List<string> notes, List<string> broken)
    {
        foreach (
            var thing in lacking
                .SelectMany(pair => pair.Without.Select(without => (pair.With, Without: without)))
                .GroupBy(pair => pair.Without.Who)
        )
        {
            var wins = thing.Count(pair => pair.With.IsWon);
            var lost = thing.Count(pair => pair.With.IsWon && !pair.Without.IsWon);
            var worst = thing.MaxBy(pair => pair.With.Result.MainHealthLeft - pair.Without.Result.MainHealthLeft);
            var most = worst.With.Result.MainHealthLeft - worst.Without.Result.MainHealthLeft;
            notes.Add(
                $"without {thing.Key} he loses {lost} of {wins} nights, and most health on night {worst.With.Night}: {most:P0}"
            );
            if (lost == 0 && most < Missed)
                broken.Add($"nobody misses {thing.Key}");
            if (2 * lost > wins)
                broken.Add($"nearly all depends on {thing.Key}");
        }
    }

    /// <summary>The same evening again and again, each time without one kind of trap, gear, guarded building or one person.</summary>
    List<Fight> LeaveOut(Fight complete)
    {
        var evening = complete.Evening;
        var kinds = evening
            .Buildings.Values.Select(building => tree.Building(building.templateId).meta)
            .Where(meta =>
                meta.buildingClass != BuildingClass.MainBuilding && (meta.hasTriggerableEffect || meta.spotCount > 0)
            )
            .Select(meta => meta.buildingClass)
            .Distinct();
        var gear = evening.Village.consumable.consumables.Where(item => item.Value.amount > 0).Select(item => item.Key);
        var people = evening.Village.survivor.survivors.Values.Select(person => person.templateId);
        return
        [
            .. kinds.Select(kind => Without(kind.ToString(), account => Demolish(account, kind))),
            .. gear.Select(kind =>
                Without(kind.ToString(), account => account.Village.consumable.consumables[kind].amount = 0)
            ),
            .. people.Select(person => Without(Id.Item(person), account =>
                {
                    var people = account.Village.survivor.survivors;
                    people.Remove(people.First(entry => entry.Value.templateId == person).Key);
                })),
        ];

        Fight Without(string what, Action<Account> takeAway)
        {
            var account = evening.Copy();
            takeAway(account);
            return complete with { Who = what, Evening = account };
        }
    }

    /// <summary>Removes all buildings of a kind. Their guards go to spots that are free.</summary>
    void Demolish(Account account, BuildingClass kind)
    {
        foreach (var (id, building) in account.Buildings.ToList())
        {
            if (tree.Building(building.templateId).meta.buildingClass != kind)
                continue;

            account.Buildings.Remove(id);
            foreach (
                var guard in account
                    .Village.survivor.survivors.Values.Where(guard => guard.stationedInSpotId.buildingId == id)
                    .ToList()
            )
                guard.stationedInSpotId = account.FreeSpot(tree);
        }
    }
}
