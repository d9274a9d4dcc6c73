using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DayUIBehaviour : UIListenerBaseBehaviour, IDateContextStateListener
{
    public IntViews dayViews = new();

    /// <summary>Whether no night is left that would be the day's own. The date then stays as it is.</summary>
    public BoolViews isStoryWonViews = new();

    public void DateChanged(int newDay) =>
        (dayViews.Value, isStoryWonViews.Value) = (newDay, NightRules.IsStoryWon(ViewContexts.Meta.Balance, newDay));

    public void DateRemoved() => CleanUp();

    public override void CleanUp() => Views.Clear(dayViews, isStoryWonViews);

    protected override void Initialize(IListenerHandle listener) => listener.AddDateContextStateListener(this);
}
