using static Balance.Enemies;

namespace Balance;

/// <summary>Makes the nights after those written by hand: a growing budget, spent on one of five themes.</summary>
static class NightComposer
{
    const int SmallestGroup = 3;
    const double NightsUntilLate = 12;

    /// <summary>Each wave is a main body and, a little later, one of the companies in turn.</summary>
    /// <param name="LateWeight">Scales the budget once the village has walls and towers, which stop some themes better than others.</param>
    sealed record Theme(string Name, double LateWeight, Enemy Body, params Enemy[] Companies);

    /// <summary>By the night's number modulo 5.</summary>
    static readonly Theme[] Themes =
    [
        new("Boss", 1.3, Angry, Spitter, Dog),
        new("Crowd", 1.45, Zombie, Angry, Zombie),
        new("Fast", 1.05, Dog, Fanatic, Angry),
        new("Ranged", 1.4, Zombie, Spitter, Exploder),
        new("Hidden", 0.8, Angry, Crow, Camo),
    ];

    public static NightPlan Compose(int number)
    {
        var theme = Themes[number % Themes.Length];
        var dice = new Random(number);
        var waveCount = Math.Min(3 + number / 10, 6);
        var shares = Curve.Table(waveCount, wave => 1 + 0.2 * wave);
        var composed = number - FirstNights.Plans.Length - 1;
        var weight = double.Lerp(1, theme.LateWeight, Math.Min(1, composed / NightsUntilLate));
        var budget = weight * Tuning.FirstBudget * Math.Pow(Tuning.BudgetGrowth, composed);

        var side = (Side)dice.Next(4);
        var waves = new Wave[waveCount];
        for (var i = 0; i < waveCount; i++)
        {
            side = AnotherSide(side);
            var purse = budget * shares[i] / shares.Sum();
            var boss = Nights.IsBossNight(number) && i >= waveCount - 2 ? (i == waveCount - 1 ? Brute : Charger) : null;
            var bossCount = 1 + number / 30;
            if (boss is not null)
                purse -= bossCount * Price(boss, number);

            var body = Buy(theme.Body, purse * 0.6, side);
            var company = Buy(theme.Companies[i % theme.Companies.Length], purse * 0.4, AnotherSide(side));
            waves[i] = new(i == 0 ? 60 : 180, boss is null ? body : body.LedBy(boss, bossCount), company.After(90));
        }
        return new(waves) { Comment = $"NightTheme_{theme.Name}", Prize = PrizeOf(number) };

        Side AnotherSide(Side last) => (Side)(((int)last + 1 + dice.Next(3)) % 4);

        Group Buy(Enemy enemy, double purse, Side from) =>
            Group.Of(Math.Max(SmallestGroup, (int)Math.Round(purse / Price(enemy, number))), enemy, from);
    }

    /// <summary>The bosses guard the better weapons, one family after the other.</summary>
    static string? PrizeOf(int number)
    {
        if (!Nights.IsBossNight(number))
            return null;

        var (round, family) = Math.DivRem((number - FirstNights.Plans.Length) / 5 - 1, Weapons.Common.Length);
        return $"{Weapons.Common[family].Name}_{Math.Min(round + 2, Weapons.Qualities)}";
    }

    static double Price(Enemy enemy, int number)
    {
        var strength = Nights.StrengthIn(number);
        // An exploder strikes once; a quarter of that stands for its damage per second.
        var damagePerSecond =
            enemy == Exploder ? enemy.Damage / 4.0 : enemy.Damage * (double)Tuning.TicksPerSecond / enemy.Cooldown;
        var price = 0.2 * enemy.Health * strength.healthMultiplier + 0.5 * damagePerSecond * strength.damageMultiplier;
        // The quick and the hidden reach the walls, so they are worth more than their figures.
        return price
            * enemy.Type switch
            {
                UnitType.Zombie => 1,
                UnitType.Camo => 2.2,
                UnitType.Dog => 1.5,
                _ => 1.2,
            };
    }
}
