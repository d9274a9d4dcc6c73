/*
 * Shows the player's gold in two steps: the context listener tells of the currencies entity, and
 * the gold listener is then set on that entity's id. GoldChanged copies each amount into the view.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PlayerCurrenciesGoldUIBehaviour
    : UIListenerBaseBehaviour,
        IPlayerCurrenciesContextStateListener,
        IGoldStateListener
{
    public FloatViews goldViews = new();

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        // Nothing is attached while there is no entity to take the id from.
        if (Core.PlayerCurrenciesEntity is { } purse)
            listener?.ReplaceGoldStateListener(purse.id, this);
    }

    public void GoldChanged(int newAmount) => goldViews.Value = newAmount;

    public void GoldRemoved() { }

    protected override void BeforeInitialize() => goldViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddPlayerCurrenciesContextStateListener(this);
}
