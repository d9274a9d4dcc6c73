using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether a guard in the fight has a skill that only waits for a click. The automatic defence sets off none.</summary>
public sealed class ReadySkillUI : DioramaBehaviour
{
    // A guard has no target for a moment whenever an enemy falls. Without this, the advice would flicker.
    const float SecondsBetweenTargets = 2;

    static readonly IMatcher<CoreEntity> readyGuards = CoreMatcher.AllOf(
        CoreMatcher.SurvivorSkillActivable,
        CoreMatcher.AimTarget
    );

    public BoolViews isSkillReadyViews = new();

    float readyUntil;

    protected override void OnUpdate()
    {
        if (Core.GetGroup(readyGuards).count > 0)
            readyUntil = Time.Now + SecondsBetweenTargets;
        isSkillReadyViews.Value = Time.Now < readyUntil;
    }
}
