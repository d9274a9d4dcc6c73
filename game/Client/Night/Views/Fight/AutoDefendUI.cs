using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class AutoDefendUI : UIListenerBaseBehaviour, IAutoDefendContextStateListener
{
    public BoolViews AutoDefendEnabeldViews = new();

    public void ToggleAutoDefend() => NewAction().AddAutoDefendAction(!(Core.HasAutoDefend && Core.AutoDefend.Enabled));

    public void AutoDefendChanged(bool newEnabled) => AutoDefendEnabeldViews.Value = newEnabled;

    public void AutoDefendRemoved() => AutoDefendEnabeldViews.Clear();

    protected override void BeforeInitialize() => AutoDefendRemoved();

    protected override void Initialize(IListenerHandle listener) => listener.AddAutoDefendContextStateListener(this);
}
