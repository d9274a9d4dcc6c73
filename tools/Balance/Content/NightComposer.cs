using static Balance.Enemies;

namespace Balance;

/// <summary>Makes the nights after those written by hand: ever larger crowds, each night in a mixture of its own.</summary>
static class NightComposer
{
    const int SmallestGroup = 3;

    /// <summary>The enemies of the last and largest wave, if all of them were walkers, and what each night adds.</summary>
    const int FirstCrowd = 100;
    const double CrowdGrowth = 1.01;

    /// <param name="Name">Its forecast is the text <c>NightTheme_Name</c>.</param>
    /// <param name="Body">The larger half of each wave.</param>
    /// <param name="Companies">One of them in turn follows the body a little later, from another side.</param>
    sealed record Mixture(string Name, Enemy Body, params Enemy[] Companies)
    {
        /// <summary>The enemies that lead the last two waves.</summary>
        public Enemy[] Bosses { get; init; } = [];

        /// <summary>Whether the last two waves come at the same time.</summary>
        public bool ComesTogether { get; init; }
    }

    /// <summary>New kinds come one at a time, until the last night; every fifth night has bosses.</summary>
    static readonly Mixture[] Mixtures =
    [
        new("Torches", Zombie, Angry, Fanatic),
        new("Bears", Zombie, Dog, Bear),
        new("Storm", Dog, Angry, Zombie),
        new("Song", Zombie, Angry, Diva) { Bosses = [Crow] },
        new("Boss", Angry, Spitter, Dog) { Bosses = [Charger, Brute] },
        new("Ghosts", Zombie, Angry, Ghost),
        new("Fuses", Zombie, Spitter, Exploder),
        new("Bandits", Zombie, Dog, Bandit),
        new("Hidden", Zombie, Shadow, Ghost, Camo),
        new("Chief", Zombie, Bandit, Angry) { Bosses = [Bear, Brute] },
        new("Pack", Dog, Bear, Dog),
        new("Acid", Angry, Spitter, Spitter) { Bosses = [Crow] },
        new("Hail", Zombie, Crow, Angry),
        new("Choir", Zombie, Nurse, Diva, Fanatic),
        new("Horns", Zombie, Exploder, Dog) { Bosses = [Charger, Charger] },
        new("Wings", Angry, Ghost, Crow),
        new("Siege", Zombie, Bandit, Exploder),
        new("Raid", Zombie, Alpha, Dog, Bandit),
        new("Stampede", Dog, Charger, Fanatic),
        new("Parade", Zombie, Bear, Diva) { Bosses = [Charger, Brute] },
        new("Wards", Zombie, Nurse, Fanatic, Bear),
        new("Cellars", Dog, Nurse, Bandit, Exploder),
        new("Thunder", Dog, Furnace, Shadow, Angry) { ComesTogether = true },
        new("Embers", Zombie, Furnace, Dog),
        new("Bells", Angry, Spitter, Alpha) { Bosses = [Bellringer, Bellringer] },
        new("Mist", Zombie, Ghost, Nurse, Shadow),
        new("Barrels", Angry, Drum, Bandit, Exploder),
        new("Kennels", Dog, Alpha, Bear, Crow) { ComesTogether = true },
        new("Doors", Zombie, Doorman, Spitter, Fanatic),
        new("Feast", Angry, Furnace, Drum) { Bosses = [Charger, Bellringer] },
        new("Steps", Zombie, Shadow, Doorman, Camo),
        new("Pyres", Angry, Pyre, Crow, Dog),
        new("Ice", Zombie, Doorman, Diva, Ghost),
        new("Ravens", Zombie, Raven, Furnace, Crow),
        new("Procession", Angry, Fanatic, Doorman) { Bosses = [Pyre, Bellringer] },
        new("Snow", Zombie, Alpha, Furnace, Bandit),
        new("Feathers", Angry, Raven, Ghost, Crow),
        new("Dens", Dog, FrostBear, Alpha, Bear),
        new("Smoke", Zombie, Pyre, Furnace, Drum) { ComesTogether = true },
        new("Avalanche", Angry, FrostBear, Nurse) { Bosses = [Bellringer, Brute] },
        new("Whiteout", Zombie, Shadow, Raven, Doorman),
        new("Lullaby", Zombie, Nurse, Diva, Drum),
        new("Scopes", Zombie, Marksman, Doorman, Bandit),
        new("Ashes", Dog, Furnace, Pyre, Fanatic) { ComesTogether = true },
        new("Gallows", Angry, Marksman, Shadow) { Bosses = [Pyre, Pyre] },
        new("Drifts", Zombie, FrostBear, Raven, Alpha),
        new("Sappers", Angry, Drum, Marksman, Exploder),
        new("Hunt", Dog, Alpha, FrostBear, Raven) { ComesTogether = true },
        new("Vigil", Zombie, Nurse, Doorman, Marksman),
        new("Last", Angry, Wisp, FrostBear, Marksman, Doorman) { Bosses = [Pyre, Bellringer], ComesTogether = true },
    ];

    public static NightPlan Compose(int number)
    {
        var dice = new Random(number);
        var composed = number - FirstNights.Plans.Length - 1;
        var mixture = Mixtures[composed % Mixtures.Length];
        var largest = FirstCrowd * Math.Pow(CrowdGrowth, composed) * Price(Zombie);

        var side = (Side)dice.Next(4);
        var waves = new Wave[Math.Min(3 + number / 20, 5)];
        for (var i = 0; i < waves.Length; i++)
        {
            side = AnotherSide(side);
            var purse = largest * double.Lerp(0.4, 1, i / (waves.Length - 1.0));
            var body = Buy(mixture.Body, purse * 0.7, side);
            var company = Buy(mixture.Companies[i % mixture.Companies.Length], purse * 0.3, AnotherSide(side));
            var boss = mixture.Bosses.ElementAtOrDefault(i - waves.Length + mixture.Bosses.Length);
            waves[i] = new(
                i == 0 ? 60
                    : IsTogether(i) ? 0
                    : 180,
                boss is null ? body : body.LedBy(boss, 2 + number / 15),
                company.After(90)
            )
            {
                ComesTogether = IsTogether(i),
            };
        }
        return new(waves) { Comment = $"NightTheme_{mixture.Name}", Prize = Prizes.GetValueOrDefault(number) };

        bool IsTogether(int wave) => mixture.ComesTogether && wave == waves.Length - 1;

        Side AnotherSide(Side last) => (Side)(((int)last + 1 + dice.Next(3)) % 4);

        static Group Buy(Enemy enemy, double purse, Side from) =>
            Group.Of(Math.Max(SmallestGroup, (int)Math.Round(purse / Price(enemy))), enemy, from);
    }

    /// <summary>
    /// The bosses guard weapons that are better than those on sale by then, and each holds another one. Those who join
    /// after the tenth night have been out there for a while; who comes after the last bed is taken is for the player to
    /// choose.
    /// </summary>
    public static readonly IReadOnlyDictionary<int, string> Prizes = new Dictionary<int, string>
    {
        [15] = "pistol_3",
        [20] = "shotgun_3",
        [25] = "assault_4",
        [27] = "Survivor_Cole",
        [30] = "sniper_4",
        [35] = "heavy_4",
        [37] = "Survivor_Ines",
        [40] = "pistol_5",
        [45] = "shotgun_5",
        [47] = "Survivor_Tove",
        [50] = "assault_5",
        [55] = "sniper_5",
        [57] = "Survivor_Ruth",
        [60] = "heavy_5",
    };

    static double Price(Enemy enemy)
    {
        // An exploder strikes once; a quarter of that stands for its damage per second.
        var damagePerSecond =
            enemy.Type == UnitType.Exploder
                ? enemy.Damage / 4.0
                : enemy.Damage * (double)Tuning.TicksPerSecond / enemy.Cooldown;
        // The quick, the hidden and those who strike from afar reach the walls, so they are worth more than their figures.
        return (0.2 * enemy.Health + 0.5 * damagePerSecond)
            * enemy.Worth
            * enemy.Type switch
            {
                UnitType.Zombie => 1,
                UnitType.Camo => 2,
                UnitType.Dog => 1.2,
                _ => 1.3,
            };
    }
}
