namespace Balance;

enum Side
{
    East,
    North,
    West,
    South,
    SouthWall,
    FenceSide,
    All,
}

/// <summary>Enemies that appear together, <paramref name="Delay"/> ticks after their wave begins.</summary>
sealed record Group(Side Side, Enemy[] Enemies, int Delay = 0)
{
    public Group After(int ticks) => this with { Delay = ticks };

    /// <summary>Loot rides on the enemies, one piece each, so a boss never stands alone in its group.</summary>
    public Group LedBy(Enemy boss, int count = 1) =>
        this with
        {
            Enemies = [.. Enumerable.Repeat(boss, count), .. Enemies],
        };

    public static Group Of(int count, Enemy enemy, Side side) => new(side, [.. Enumerable.Repeat(enemy, count)]);
}

/// <summary>Begins <paramref name="Delay"/> ticks after the wave before it has died.</summary>
sealed record Wave(int Delay, params Group[] Groups)
{
    /// <summary>Whether it begins together with the wave before, and not after it has died.</summary>
    public bool ComesTogether { get; init; }
}

/// <summary>A night as a designer thinks of it.</summary>
sealed record NightPlan(params Wave[] Waves)
{
    /// <summary>The reward of the first win, where it is more than a bag.</summary>
    public string? Prize { get; init; }

    /// <summary>The text key of the forecast, where the night hasn't one of its own.</summary>
    public string? Comment { get; init; }
}
