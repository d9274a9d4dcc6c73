using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Whether the guards defend by themselves. It follows the setting, which has each press at once. The simulation learns
/// of it in its next tick, and a paused night has none.
/// </summary>
public sealed class AutoDefendUI : DioramaBehaviour
{
    public BoolViews AutoDefendEnabeldViews = new();

    static bool IsWanted => Singletons.PlayerSettingsService?.Get("AutoDefend", false) == true;

    public void ToggleAutoDefend() => NewAction().AddAutoDefendAction(!IsWanted);

    protected override void OnEnable() => OnUpdate();

    protected override void OnUpdate() => AutoDefendEnabeldViews.Value = IsWanted;
}
