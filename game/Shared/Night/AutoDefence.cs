namespace Wrenfield.Dunmarrow.DMShared;

public static class AutoDefence
{
    public static bool IsAutoDefending(this CoreContext core) => core.AutoDefendEntity is { AutoDefend.Enabled: true };

    /// <summary>Nobody is sent into a building that is about to fall, unless the night falls with it.</summary>
    internal static bool IsWorthManning(this CoreContext core, CoreEntity spot) =>
        spot.IsSafeSurvivorSpot
        || core.BuildingOf(spot) is null or { BuildingTemplate.BuildingClass: BuildingClass.MainBuilding };

    /// <summary>
    /// Sets how often the automatic defence thinks, and below which health of the main building it defends that first.
    /// </summary>
    public static void TuneAutoDefence(this CoreEntity defence, AutoDefendAIBalanceValues values)
    {
        defence.ReplaceAutoDefendAITicks(values.defendAITick);
        defence.ReplaceAutoDefendAICurrentTick(values.defendAITick);
        defence.IsFocusMainBuildingEnabled = values.mainBuildingFocusEnabled;
        if (values.mainBuildingFocusEnabled)
            defence.ReplaceDefendAIFocusMainBuildingHPThreshold(values.mainBuildingFocusHpThreshold);
    }
}
