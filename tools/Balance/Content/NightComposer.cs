using static Balance.Enemies;

namespace Balance;

/// <summary>Makes the nights after those written by hand: ever larger crowds, in twenty mixtures that take turns.</summary>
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
    }

    /// <summary>The first round brings a new kind every other night; every fifth night has bosses.</summary>
    static readonly Mixture[] Mixtures =
    [
        new("Torches", Zombie, Angry, Fanatic),
        new("Bears", Zombie, Dog, Bear),
        new("Storm", Dog, Angry, Zombie),
        new("Song", Zombie, Angry, Diva),
        new("Boss", Angry, Spitter, Dog) { Bosses = [Charger, Brute] },
        new("Ghosts", Zombie, Angry, Ghost),
        new("Fuses", Zombie, Spitter, Exploder),
        new("Bandits", Zombie, Dog, Bandit),
        new("Hidden", Angry, Ghost, Camo),
        new("Chief", Zombie, Bandit, Angry) { Bosses = [Bear, Brute] },
        new("Pack", Dog, Bear, Dog),
        new("Acid", Angry, Spitter, Spitter),
        new("Hail", Zombie, Crow, Angry),
        new("Choir", Zombie, Diva, Fanatic),
        new("Horns", Zombie, Exploder, Dog) { Bosses = [Charger, Charger] },
        new("Wings", Angry, Ghost, Crow),
        new("Siege", Zombie, Bandit, Exploder),
        new("Raid", Angry, Dog, Bandit),
        new("Stampede", Dog, Charger, Fanatic),
        new("Parade", Zombie, Bear, Diva) { Bosses = [Charger, Brute] },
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
                i == 0 ? 60 : 180,
                boss is null ? body : body.LedBy(boss, 2 + number / 15),
                company.After(90)
            );
        }
        return new(waves) { Comment = $"NightTheme_{mixture.Name}", Prize = PrizeOf(number) };

        Side AnotherSide(Side last) => (Side)(((int)last + 1 + dice.Next(3)) % 4);

        static Group Buy(Enemy enemy, double purse, Side from) =>
            Group.Of(Math.Max(SmallestGroup, (int)Math.Round(purse / Price(enemy))), enemy, from);
    }

    /// <summary>The bosses guard the better weapons, one family after the other.</summary>
    static string? PrizeOf(int number)
    {
        if (!Nights.IsBossNight(number))
            return null;

        var (round, family) = Math.DivRem((number - FirstNights.Plans.Length) / 5 - 1, Weapons.Common.Length);
        return $"{Weapons.Common[family].Name}_{Math.Min(round + 2, Weapons.Qualities)}";
    }

    static double Price(Enemy enemy)
    {
        // An exploder strikes once; a quarter of that stands for its damage per second.
        var damagePerSecond =
            enemy == Exploder ? enemy.Damage / 4.0 : enemy.Damage * (double)Tuning.TicksPerSecond / enemy.Cooldown;
        // The quick, the hidden and those who strike from afar reach the walls, so they are worth more than their figures.
        return (0.2 * enemy.Health + 0.5 * damagePerSecond)
            * enemy.Type switch
            {
                UnitType.Zombie => 1,
                UnitType.Camo => 2,
                UnitType.Dog => 1.2,
                _ => 1.3,
            };
    }
}
