/*
 * Mirrors whether the survivor panel is active into bool views, which are emptied before
 * initialization and then follow the context state that Initialize registers for.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorPanelActiveView : UIListenerBaseBehaviour, ISurvivorPanelActiveContextStateListener
{
    public BoolViews isSurvivorPanelActiveViews = new();

    public void IsSurvivorPanelActiveChanged(bool newValue) => isSurvivorPanelActiveViews.Value = newValue;

    protected override void BeforeInitialize() => isSurvivorPanelActiveViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddSurvivorPanelActiveContextStateListener(this);
}
