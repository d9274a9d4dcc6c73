namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The traps that the player sets off.</summary>
public static class ClickTraps
{
    /// <summary>Those that a click sets off now. After its last use a trap is still ready, but active no more.</summary>
    public static IMatcher<CoreEntity> Waiting { get; } =
        CoreMatcher.AllOf(
            CoreMatcher.Building,
            CoreMatcher.TriggerableByInput,
            CoreMatcher.EffectTriggerActive,
            CoreMatcher.EffectTriggerReady,
            CoreMatcher.EffectTemplate
        );
}
