namespace Balance;

/// <summary>What a player can put first, so that it decides his nights.</summary>
enum Spending
{
    /// <summary>The upgrades of weapons.</summary>
    Guns,

    /// <summary>Towers, bunkers and fences.</summary>
    Towers,
    Traps,

    /// <summary>What is thrown into the night, and the research for it.</summary>
    Gear,

    /// <summary>The training of survivors.</summary>
    People,
}
