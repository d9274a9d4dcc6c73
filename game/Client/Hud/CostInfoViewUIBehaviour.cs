/*
 * Keeps the player's holdings in one Income and checks them against every cost line whenever a
 * part changes. Initialize subscribes to the currencies state and the village storage; gold and
 * gems belong to the currencies entity, so their listeners are attached later, in
 * IsPlayerCurrenciesChanged, once that entity can be found.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether the player can pay all lines of a price.</summary>
public sealed class CostInfoViewUIBehaviour
    : UIListenerBaseBehaviour,
        IPlayerCurrenciesContextStateListener,
        IGoldStateListener,
        IGemStateListener,
        ICurrentVillageStorageIncomeUniqueAnyStateListener
{
    public List<CostInfoView> costInfoViews = [];
    public BoolViews enoughResourcesViews = new();

    Income owned;

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        if (Core.PlayerCurrenciesEntity is not { } purse)
            return;
        listener?.ReplaceGoldStateListener(purse.id, this);
        listener?.ReplaceGemStateListener(purse.id, this);
    }

    /// <summary>
    /// Swaps in the new gold and keeps gems and resources: holding 50 gold and 3 gems, a call with
    /// 80 compares 80 and 3.
    /// </summary>
    public void GoldChanged(int newAmount) => Compare(owned with { currency = new(newAmount, owned.currency.gem) });

    public void GoldRemoved() { }

    public void GemChanged(int newAmount) => Compare(owned with { currency = new(owned.currency.gold, newAmount) });

    public void GemRemoved() { }

    public void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        Compare(owned with { resource = newValue.resource });

    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) { }

    protected override void BeforeInitialize()
    {
        owned = default;
        costInfoViews.ForEach(line => line.Clear());
        enoughResourcesViews.Clear();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddPlayerCurrenciesContextStateListener(this);
        listener.AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
    }

    void Compare(Income newOwned)
    {
        owned = newOwned;
        // Having exactly the amount is enough, and an empty list gives true, since TrueForAll
        // finds no line that fails.
        enoughResourcesViews.Value = costInfoViews.TrueForAll(line =>
            owned.AmountOf(line.RawValue.identifier) >= line.RawValue.amount
        );
    }
}
