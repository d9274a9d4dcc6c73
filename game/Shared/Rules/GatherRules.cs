namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Felling trees and breaking rocks. Who gathers changes neither the time nor the income.</summary>
public static class GatherRules
{
    /// <summary>
    /// Whether the player may gather it. Only the lower end of the template's level range counts.
    /// </summary>
    public static bool IsLevelReached(BuildingBalanceValues template, int playerLevel) =>
        playerLevel >= template.meta.playerLevelRequirement.minLevel;

    public static GameTime GetEndTime(BuildingBalanceValues template, GameTime start) =>
        new(start.seconds + template.meta.gatherDurationSeconds);

    public static Income GetIncome(BuildingBalanceValues template) => template.meta.gatherIncome;
}
