/*
 * Turns a flag into a trigger: true fires it, false does nothing, and clean-up clears it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivalNightUIBehaviour : UIListenerBaseBehaviour
{
    public TriggerViews SurvivalUITriggered = new();

    public void IsNightSurvivalUIChanged(bool value)
    {
        if (value)
            SurvivalUITriggered.Trigger();
    }

    public override void CleanUp() => SurvivalUITriggered.Clear();

    protected override void Initialize(IListenerHandle listener) { }
}
