using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Whether the fight has help that only waits for the player: a guard's skill, or else a grenade. The automatic defence
/// uses neither.
/// </summary>
public sealed class ReadyHelpUI : DioramaBehaviour
{
    // A guard has no target for a moment whenever an enemy falls. Without this, the advice would flicker.
    const float SecondsBetweenTargets = 2;

    /// <summary>Guards whose skill would hit somebody now.</summary>
    public static readonly IMatcher<CoreEntity> ReadyGuards = CoreMatcher.AllOf(
        CoreMatcher.SurvivorSkillActivable,
        CoreMatcher.AimTarget
    );

    public BoolViews isSkillReadyViews = new();
    public BoolViews isGrenadeReadyViews = new();
    public BoolViews isNothingReadyViews = new();

    float readyUntil;

    static bool IsGrenadeReady =>
        Core.TryGetEntityWithConsumable(ConsumableClass.Grenade)
            is { HasConsumableEquippedInSlot: true, HasCurrentCooldown: false, ConsumableAmount.Value: > 0 };

    protected override void OnUpdate()
    {
        if (Core.GetGroup(ReadyGuards).count > 0)
            readyUntil = Time.Now + SecondsBetweenTargets;
        isSkillReadyViews.Value = Time.Now < readyUntil;
        isGrenadeReadyViews.Value = !isSkillReadyViews.Value && IsGrenadeReady;
        isNothingReadyViews.Value = !isSkillReadyViews.Value && !isGrenadeReadyViews.Value;
    }
}
