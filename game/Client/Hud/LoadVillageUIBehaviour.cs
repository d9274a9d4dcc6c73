/*
 * Mirrors the stranger village flag of the UI context into a view, and turns a click into the
 * action that confirms the day's preparation. The click only raises that action; nothing here
 * starts the day itself.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class LoadVillageUIBehaviour : UIListenerBaseBehaviour, IStrangerVillageUIContextStateListener
{
    public BoolViews strangerVillageUIViews = new();

    public void IsStrangerVillageUIChanged(bool newValue) => strangerVillageUIViews.Value = newValue;

    protected override void BeforeInitialize() => strangerVillageUIViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddStrangerVillageUIContextStateListener(this);
}

public sealed class DayPreparationUIBehaviour : DioramaBehaviour
{
    public void OnStartDayClick() => NewAction().IsConfirmDayPreparationAction = true;
}
