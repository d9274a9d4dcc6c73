using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// For views that show a price, and need to hear that the player has more or less to pay it with. It follows the purse
/// and the stores themselves, since what is derived from them waits for a tick, and a paused night has none.
/// </summary>
public sealed class PurseWatch(Action changed)
    : IPlayerCurrenciesContextStateListener,
        IGoldStateListener,
        IGemStateListener,
        ICurrentVillageStorageIncomeUniqueAnyStateListener
{
    IListenerHandle? listener;

    public void ListenOn(IListenerHandle listener)
    {
        this.listener = listener;
        listener.AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
        listener.AddPlayerCurrenciesContextStateListener(this);
    }

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        if (ViewContexts.Core.PlayerCurrenciesEntity is { } purse)
        {
            listener?.ReplaceGoldStateListener(purse.id, this);
            listener?.ReplaceGemStateListener(purse.id, this);
        }
        changed();
    }

    public void GoldChanged(int newAmount) => changed();

    public void GoldRemoved() => changed();

    public void GemChanged(int newAmount) => changed();

    public void GemRemoved() => changed();

    public void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) => changed();

    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => changed();
}
