/*
 * Animates the level bar by treating level and experience as one number, whose whole part is the
 * level and whose fraction fills the bar. OnEnable fixes the start, and OnUpdate moves from there
 * towards the player's present progress.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Fills the player's level bar from where it stood at nightfall, over as many levels as were gained.</summary>
public sealed class NightExperienceUI : DioramaBehaviour
{
    const float Seconds = 1.4f;

    public float delay;
    public Image fill = null!;
    public IntViews levelViews = new();
    public TriggerViews levelGainedViews = new();

    float startedAt;
    float from;

    /// <summary>The level, with the way to the next as its fraction.</summary>
    static float ProgressOf(int level, float experience) =>
        Meta.Balance.TryGetPlayerLevel(level) is { expNeededForLevelUp: > 0 and var needed }
            ? level + Math.Min(experience / needed, 0.999f)
            : level;

    static float Now =>
        Meta.LoadedPlayerEntity is { HasLevel: true, HasExperience: true } player
            ? ProgressOf(player.Level.Value, player.Experience.Value)
            : 0;

    protected override void OnEnable()
    {
        // Lies in the future while the delay runs; the clamp in OnUpdate then yields 0 and the bar
        // rests at its start.
        startedAt = Time.UnscaledNow + delay;
        from = UI.HasNightStatistics
            ? ProgressOf(UI.NightStatistics.PlayerLevelAtNightStart, UI.NightStatistics.PlayerExperienceAtNightStart)
            : Now;
        levelViews.Value = (int)from;
    }

    protected override void OnUpdate()
    {
        // The target is read anew on each update, so experience credited during the animation
        // still counts.
        var shown = float.Lerp(
            from,
            Now,
            Ease.OutCubic.Apply(Math.Clamp((Time.UnscaledNow - startedAt) / Seconds, 0, 1))
        );
        // A progress of 4.75 fills three quarters of the bar. At the highest level the bar stands
        // full instead.
        fill.FillAmount =
            Meta.LoadedPlayerEntity is { IsMaxLevel: true } player && shown >= player.Level.Value ? 1 : shown % 1;
        // Several levels passed within one update give a single trigger.
        if ((int)shown <= levelViews.Value)
            return;
        levelViews.Value = (int)shown;
        levelGainedViews.Trigger();
    }
}
