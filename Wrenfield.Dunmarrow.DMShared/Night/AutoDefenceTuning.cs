namespace Wrenfield.Dunmarrow.DMShared;

public static class AutoDefenceTuning
{
    /// <summary>Sets how often it thinks, and when it falls back on the main building.</summary>
    public static void TuneAutoDefence(this CoreEntity defence, AutoDefendAIBalanceValues values)
    {
        defence.ReplaceAutoDefendAITicks(values.defendAITick);
        defence.ReplaceAutoDefendAICurrentTick(values.defendAITick);
        defence.IsFocusMainBuildingEnabled = values.mainBuildingFocusEnabled;
        if (values.mainBuildingFocusEnabled)
            defence.ReplaceDefendAIFocusMainBuildingHPThreshold(values.mainBuildingFocusHpThreshold);
    }
}
