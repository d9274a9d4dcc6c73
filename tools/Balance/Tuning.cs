namespace Balance;

/// <summary>The figures that turn the whole game. A family may override a growth in its own entry.</summary>
public static class Tuning
{
    /// <summary>Game seconds in a real second.</summary>
    public const int TimeScale = 120;
    public const int DaySeconds = 72_000;
    public const int TicksPerSecond = 30;
    public const int Nights = 60;

    // Per building level
    public const double CostGrowth = 1.9;
    public const double TimeGrowth = 1.35;
    public const double HealthGrowth = 1.3;
    public const double PowerGrowth = 1.5;
    public const double ProductionGrowth = 1.45;
    public const double StorageGrowth = 1.5;

    /// <summary>From this level on a price in wood brings a share of stone with it.</summary>
    public const int StoneFromLevel = 2;
    public const double StoneShare = 0.4;

    /// <summary>How the damage of a weapon grows with each quality.</summary>
    public const double WeaponGrowth = 1.3;

    /// <summary>The damage of enemies, as a share of the strength that their night has.</summary>
    public const float EnemyDamage = 0.8f;

    /// <summary>
    /// All enemies of the first night together bring this much experience. Each later night brings the amount below
    /// more.
    /// </summary>
    public const float FirstExperience = 66;
    public const float ExperiencePerNight = 45;

    /// <summary>
    /// Whether players begin with the scripted night. Scripts, tests and hosts always begin on the morning after it,
    /// in a village that holds what it would have brought.
    /// </summary>
    public static bool StartsWithTutorialNight => true;

    /// <summary>How many survivors the farmhouse sleeps. A cellar makes room for more.</summary>
    public const int StarterBeds = 3;

    /// <summary>
    /// Whether the reference player buys toolboxes, as any player can. The strengths of the nights were found without.
    /// </summary>
    public static bool ReferencePlayerBuysTools => false;
}
