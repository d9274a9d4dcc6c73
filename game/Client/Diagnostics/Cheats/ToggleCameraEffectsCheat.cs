/*
 * Switches the main camera's vignette and the fog of war objects, inactive ones included, on or
 * off together. The row goes by its own flag, which starts as true, and doesn't read the effects'
 * state.
 */
using Murk;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ToggleCameraEffectsCheat() : ClientCheatRow("Toggle Camera Effects")
{
    bool areCameraEffectsEnabled = true;

    public override void RenderCheat()
    {
        Button(Name, Toggle);
        Gui.Label($"Camera Effects Enabled: {areCameraEffectsEnabled}");
    }

    void Toggle()
    {
        areCameraEffectsEnabled = !areCameraEffectsEnabled;
        DioramaBehaviour?[] effects =
        [
            Camera.Main?.SceneObject.Get<Vignette>(),
            .. SceneObject.FindAll<FogOfWar>(includeInactive: true),
        ];
        foreach (var effect in effects)
            effect?.Enabled = areCameraEffectsEnabled;
    }
}
