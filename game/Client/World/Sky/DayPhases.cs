namespace Wrenfield.Dunmarrow.Diorama;

public enum DayPhase
{
    Day,
    Evening,
    Night,
}

public static class DayPhases
{
    /// <summary>The present phase of the day; null while no village is loaded.</summary>
    public static DayPhase? Now =>
        DioramaContexts.SharedInstance.Contexts.core switch
        {
            { HasVillage: false } => null,
            { HasNight: true }
            or { HasRaid: true }
            or { HasWin: true, IsDay: false }
            or { HasDefeat: true, IsDay: false } => DayPhase.Night,
            { EveningEntity: not null } => DayPhase.Evening,
            _ => DayPhase.Day,
        };
}
