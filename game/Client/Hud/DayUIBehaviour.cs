using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DayUIBehaviour : UIListenerBaseBehaviour, IDateContextStateListener
{
    public IntViews dayViews = new();

    public void DateChanged(int newDay) => dayViews.Value = newDay;

    public void DateRemoved() => dayViews.Clear();

    public override void CleanUp() => dayViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddDateContextStateListener(this);
}
