/*
 * Shows the village's stored ammo beside its consumption and warns when the consumption is larger.
 * The two figures arrive through separate listeners, so each handler writes its own view and then
 * has ShowWarning compare both.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class VillageAmmoUIBehaviour()
    : VillageResourceUIBehaviour(ResourceType.Ammo),
        IAmmoConsumptionContextStateListener
{
    public FloatViews ammoConsumptionViews = new();

    /// <summary>Whether the store won't last the night.</summary>
    public BoolViews shortageWarning = new();

    [SceneField]
    public FloatViews ammoViews => Amount;

    [SceneField]
    public FloatViews maxAmmoViews => Max;

    public override void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue)
    {
        // Has to come before ShowWarning, which reads the new amount back through ammoViews.
        base.CurrentVillageStorageIncomeChanged(entityId, newValue);
        ShowWarning();
    }

    public override void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => Amount.Clear();

    public void AmmoConsumptionChanged(int newValue)
    {
        ammoConsumptionViews.Value = newValue;
        ShowWarning();
    }

    public void AmmoConsumptionRemoved() => Views.Clear(ammoConsumptionViews, shortageWarning);

    /// <summary>
    /// Replaces the base version without calling it, so Amount and Max are cleared here too.
    /// </summary>
    protected override void BeforeInitialize() => Views.Clear(Amount, Max, ammoConsumptionViews, shortageWarning);

    protected override void Initialize(IListenerHandle listener)
    {
        base.Initialize(listener);
        listener.AddAmmoConsumptionContextStateListener(this);
    }

    /// <summary>
    /// Equal amounts are enough: with 50 in store, a consumption of 50 gives no warning and 51
    /// does.
    /// </summary>
    void ShowWarning() => shortageWarning.Value = ammoConsumptionViews.Value > ammoViews.Value;
}
