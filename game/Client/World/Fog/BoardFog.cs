using Murk;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Brings the fog of its object in at night, and thinly by day to show where the village's light ends.</summary>
public sealed class BoardFog : DioramaBehaviour
{
    public float atNight = 0.6f;
    public float byDay = 0.3f;

    /// <summary>
    /// The strength in the base editor. There the fog stands for the night, over a board in daylight.
    /// </summary>
    public float inEditor = 0.6f;
    public float fadeSeconds = 1;

    protected override void OnUpdate()
    {
        var ui = DioramaContexts.SharedInstance.UI;
        var wanted =
            DayPhases.Now == DayPhase.Night ? atNight
            : ui.IsFogOfWar ? (ui.IsBaseEditorMenu ? inEditor : byDay)
            : 0;
        var (fog, step) = (Get<FogOfWar>()!, atNight * Time.UnscaledDelta / fadeSeconds);
        fog.fogColor = fog.fogColor.WithAlpha(fog.fogColor.A + Math.Clamp(wanted - fog.fogColor.A, -step, step));
    }
}
