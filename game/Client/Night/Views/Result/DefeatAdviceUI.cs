using Wrenfield.Dunmarrow.Diorama.Guidance;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>After a defeat, what would help most in the next fight.</summary>
public sealed class DefeatAdviceUI : DioramaBehaviour
{
    public StringViews adviceViews = new();

    protected override void OnEnable()
    {
        // A skill that nobody has used costs nothing.
        var isSkillUnused = Core.GetGroup(CoreMatcher.SurvivorSkillActivable).count > 0;
        adviceViews.Value =
            !isSkillUnused && Singletons.Client!.Improvements.List().FirstOrDefault(one => one.Worth > 0) is { } best
                ? string.Format(
                    Localization.Culture,
                    Localization.Translate($"Advice_{best.Kind}"),
                    Localization.Translate(best.Template.value)
                )
                : Localization.Translate("Label_DefeatAdvice");
    }
}
