using Murk;
using Wrenfield.Dunmarrow.Diorama.Interface;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Brings the fog of its object in at night, and by day to show where the village's light ends: thinly while the player
/// looks at a building site, and clearly when he asks for the night view.
/// </summary>
public sealed class BoardFog : DioramaBehaviour
{
    public float atNight = 0.6f;
    public float atSite = 0.3f;
    public float inNightView = 0.6f;
    public float fadeSeconds = 1;

    // The player can end the night view only at home, so it doesn't follow him to other villages.
    float ByDay =>
        !UI.IsFogOfWar || Core.IsSubVillage || Core.IsStrangerVillage ? 0
        : !UI.IsBaseEditorMenu && Core.GetGroup(ShowFogOfWarOnBuildingSelectionSystem.SelectedSite).count > 0 ? atSite
        : inNightView;

    protected override void OnUpdate()
    {
        var wanted = DayPhases.Now == DayPhase.Night ? atNight : ByDay;
        var (fog, step) = (Get<FogOfWar>()!, atNight * Time.UnscaledDelta / fadeSeconds);
        fog.fogColor = fog.fogColor.WithAlpha(fog.fogColor.A + Math.Clamp(wanted - fog.fogColor.A, -step, step));
    }
}
