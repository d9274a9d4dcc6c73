using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Explains once what a glowing guard means: when the first skill is ready.</summary>
public sealed class FirstSkillUI : DioramaBehaviour
{
    public const string ExplainedKey = "SkillExplained";
    const float SecondsShown = 8;

    static readonly IMatcher<CoreEntity> GlowingGuards = CoreMatcher
        .AllOf(CoreMatcher.SurvivorSkillActivable)
        .NoneOf(CoreMatcher.Knockedout);

    public BoolViews isShownViews = new();

    float shownUntil;

    protected override void OnUpdate()
    {
        if (
            Core.GetGroup(ReadyHelpUI.ReadyGuards).count > 0
            && !Singletons.PlayerSettingsService.Get(ExplainedKey, false)
        )
        {
            Singletons.PlayerSettingsService.Change(ExplainedKey, true);
            shownUntil = Time.UnscaledNow + SecondsShown;
        }
        // Whoever has used the skill needs no explanation any more.
        isShownViews.Value = Time.UnscaledNow < shownUntil && Core.GetGroup(GlowingGuards).count > 0;
    }
}
