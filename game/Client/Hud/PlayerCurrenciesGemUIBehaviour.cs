/*
 * Shows the gems of the player's currencies entity. The context listener tells of that entity
 * first, and only then is there an id on which the gem listener can be set.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PlayerCurrenciesGemUIBehaviour
    : UIListenerBaseBehaviour,
        IPlayerCurrenciesContextStateListener,
        IGemStateListener
{
    public FloatViews gemViews = new();

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        // The entity itself is checked, not newValue, because its id is needed.
        if (Core.PlayerCurrenciesEntity is { } purse)
            listener?.ReplaceGemStateListener(purse.id, this);
    }

    public void GemChanged(int newAmount) => gemViews.Value = newAmount;

    public void GemRemoved() => gemViews.Clear();

    protected override void BeforeInitialize() => gemViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddPlayerCurrenciesContextStateListener(this);
}
