using Wrenfield.Dunmarrow.Diorama.Guidance;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>After a defeat, what would help most in the next try: the player is back in the evening then.</summary>
public sealed class DefeatAdviceUI : DioramaBehaviour
{
    public StringViews adviceViews = new();

    protected override void OnEnable()
    {
        // More guards, guards in the right places and a skill that nobody has used cost nothing.
        adviceViews.Value =
            Core.GetGroup(CoreMatcher.ActiveSurvivor)
                .Any(survivor => !survivor.IsAssignedForNight && SurvivorService.CanStandGuard(Meta, survivor))
                ? Localization.Translate("Advice_Sleepers")
            : UI is { HasMostDamagedHomeSide: true, MostDamagedHomeSide.WasUnguarded: true }
                ? Localization.Translate("Advice_OpenSide")
            : Core.GetGroup(CoreMatcher.SurvivorSkillActivable).count == 0
            && Singletons.Client!.Improvements.ListForNow().FirstOrDefault(one => one.Worth > 0) is { } best
                ? string.Format(
                    Localization.Culture,
                    Localization.Translate($"Advice_{best.Kind}"),
                    Localization.Translate(best.Template.value)
                )
            : Localization.Translate("Label_DefeatAdvice");
    }
}
