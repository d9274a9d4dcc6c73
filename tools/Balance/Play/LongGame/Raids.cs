namespace Balance;

/// <summary>
/// A raid on an equal is worth its troops, and takes more than one raider. On some mornings the reference player attacks
/// his own village, from all sides, each time with a full camp of walkers.
/// </summary>
static class Raids
{
    const int LeastSidesWon = 10;

    /// <summary>Before this day a village holds too little.</summary>
    const int FirstPayDay = 12;

    static readonly int[] mornings = [8, 12, 20, 33, 45];

    public static Verdict Judge(BalanceTree tree)
    {
        var account = NewAccount.Make(tree, withTutorialNight: false);
        var (player, walker) = (new ReferencePlayer(tree, account), tree.Provider.GetUnit(Enemies.Zombie.TemplateId));
        var (notes, broken) = (new List<string>(), new List<string>());
        foreach (var day in mornings)
        {
            while (account.Village.day!.number < day - 1)
                player.PlayDay();

            var count = RaidChecks.CampPlaces(tree, VillageRules.GetMainBuildingLevel(account.Village, tree.Provider));
            var raids = AttackFromAllSides(tree, account.Copy(), count);
            var (won, loot) = (raids.Count(raid => raid.Stars > 0), raids.Average(raid => raid.Loot.TotalAmount()));
            var food = UnitRules.GetTrainingCosts(walker, count).resource.food;
            notes.Add(
                $"{day, 3}  {count} walkers, for {food} food, win from {won} of {raids.Count} sides, destroy {raids.Average(raid => raid.DestroyRate):P0} and bring {loot:0}"
            );
            if (won < LeastSidesWon)
                broken.Add($"on day {day}, a full camp wins from {won} sides only");
            if (day >= FirstPayDay && loot < food)
                broken.Add($"on day {day}, a full camp brings {loot:0} and has eaten {food}");
            if (AttackFromAllSides(tree, account.Copy(), count: 1).Exists(raid => raid.Stars > 0))
                broken.Add($"on day {day}, a single walker wins");
        }
        return new("Raids", notes, broken);
    }

    static List<(ResourceConfig Loot, float DestroyRate, int Stars)> AttackFromAllSides(
        BalanceTree tree,
        Account home,
        int count
    )
    {
        // The simulation would take a village with the raider's own ids for his own, and its guard for one of his people.
        (home.Village._id, home.Village.ownerPlayerId) = ("equal", new("equal"));
        var guards = RaidRules.LeaveUnattended(home.Village, home.Player, tree.Provider);
        var raid = new SimulatedRaid(tree, home.Village, guards);
        return
        [
            .. Enumerable
                .Range(0, SimulatedRaid.Sides)
                .AsParallel()
                .AsOrdered()
                .Select(side => raid.Play(Enemies.Zombie.TemplateId, count, seed: 1, side)),
        ];
    }
}
