/*
 * Feeds counters for village resources, gold and gems, and a check whether a price can be paid. In
 * each behaviour BeforeInitialize clears the views and Initialize registers the listeners, whose
 * callbacks then write the values. The village counters share one base that picks a single
 * resource out of an Income; food and ammo add their consumption to it. Gold and gems take two
 * steps: a context listener reports the currencies, and only then is the amount listened to on
 * that entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How much of one resource the village has, and how much it can store.</summary>
public abstract class VillageResourceUIBehaviour(ResourceType resource)
    : UIListenerBaseBehaviour,
        ICurrentVillageStorageIncomeUniqueAnyStateListener,
        IMaxVillageStorageIncomeUniqueAnyStateListener
{
    public FloatViews amountViews = new();
    public FloatViews maxViews = new();

    /// <summary>
    /// The Income covers several resources, and the one given to the constructor is picked out.
    /// Virtual so that the food counter can check its warning after each change.
    /// </summary>
    public virtual void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        amountViews.Value = newValue.resource[resource];

    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => amountViews.Clear();

    public void MaxVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        maxViews.Value = newValue.resource[resource];

    public void MaxVillageStorageIncomeRemoved(CoreEntityId entityId) { }

    /// <summary>
    /// The food and ammo counters override this without calling it and list these two views again,
    /// so a view added here must be added there as well.
    /// </summary>
    protected override void BeforeInitialize() => Views.Clear(amountViews, maxViews);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
        listener.AddMaxVillageStorageIncomeUniqueAnyStateListener(this);
    }
}

public sealed class VillageWoodUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Wood);

public sealed class VillageStoneUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Stone);

public sealed class VillageWireUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Wire);

public sealed class VillageMetalUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Metal);

public sealed class VillageWeaponPartsUIBehaviour() : VillageResourceUIBehaviour(ResourceType.WeaponParts)
{
    /// <summary>
    /// Writes the same view as the storage callback of the base, so whichever comes last is shown.
    /// </summary>
    public void WeaponPartsChanged(int amount) => amountViews.Value = amount;

    public void MaxWeaponPartsChanged(int amount) => maxViews.Value = amount;
}

public sealed class VillageFoodUIBehaviour()
    : VillageResourceUIBehaviour(ResourceType.Food),
        IFoodConsumptionContextStateListener
{
    public FloatViews foodConsumption = new();
    public BoolViews starvationWarning = new();

    public override void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue)
    {
        // The base must store the new amount first, because ShowWarning compares against the view.
        base.CurrentVillageStorageIncomeChanged(entityId, newValue);
        ShowWarning();
    }

    public void FoodConsumptionChanged(int newValue)
    {
        foodConsumption.Value = newValue;
        // Either value can change alone, so both callbacks check the warning.
        ShowWarning();
    }

    /// <summary>
    /// The warning is cleared too, as it rests on the consumption that has just gone.
    /// </summary>
    public void FoodConsumptionRemoved() => Views.Clear(foodConsumption, starvationWarning);

    protected override void BeforeInitialize() =>
        Views.Clear(amountViews, maxViews, foodConsumption, starvationWarning);

    protected override void Initialize(IListenerHandle listener)
    {
        // Registers the storage listeners; without this call the amount and the maximum would stay
        // empty.
        base.Initialize(listener);
        listener.AddFoodConsumptionContextStateListener(this);
    }

    /// <summary>
    /// Strictly greater: a consumption of 10 with 10 in store gives no warning, 11 does.
    /// </summary>
    void ShowWarning() => starvationWarning.Value = foodConsumption.Value > amountViews.Value;
}

public sealed class VillageAmmoUIBehaviour()
    : VillageResourceUIBehaviour(ResourceType.Ammo),
        IAmmoConsumptionContextStateListener
{
    public FloatViews ammoConsumptionViews = new();

    public void AmmoConsumptionChanged(int newValue) => ammoConsumptionViews.Value = newValue;

    public void AmmoConsumptionRemoved() => ammoConsumptionViews.Clear();

    /// <summary>
    /// Replaces the clearing of the base, so the two inherited views are named here too.
    /// </summary>
    protected override void BeforeInitialize() => Views.Clear(amountViews, maxViews, ammoConsumptionViews);

    protected override void Initialize(IListenerHandle listener)
    {
        // Keeps the storage listeners of the base next to the one for consumption.
        base.Initialize(listener);
        listener.AddAmmoConsumptionContextStateListener(this);
    }
}

public sealed class PlayerCurrenciesGoldUIBehaviour
    : UIListenerBaseBehaviour,
        IPlayerCurrenciesContextStateListener,
        IGoldStateListener
{
    public FloatViews goldViews = new();

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        // The flag passed in is not used; what counts is whether the entity exists. Replace keeps
        // repeated reports from adding a second gold listener.
        if (Core.PlayerCurrenciesEntity is { } purse)
            listener?.ReplaceGoldStateListener(purse.id, this);
    }

    public void GoldChanged(int newAmount) => goldViews.Value = newAmount;

    public void GoldRemoved() { }

    protected override void BeforeInitialize() => goldViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddPlayerCurrenciesContextStateListener(this);
}

public sealed class PlayerCurrenciesGemUIBehaviour
    : UIListenerBaseBehaviour,
        IPlayerCurrenciesContextStateListener,
        IGemStateListener
{
    public FloatViews gemViews = new();

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        // Gems are kept on the same entity as gold, so this waits for it in the same way; without
        // the entity no listener is set.
        if (Core.PlayerCurrenciesEntity is { } purse)
            listener?.ReplaceGemStateListener(purse.id, this);
    }

    public void GemChanged(int newAmount) => gemViews.Value = newAmount;

    public void GemRemoved() => gemViews.Clear();

    protected override void BeforeInitialize() => gemViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddPlayerCurrenciesContextStateListener(this);
}

/// <summary>Whether the player can pay all lines of a price.</summary>
public sealed class CostInfoViewUIBehaviour : UIListenerBaseBehaviour, IOwnPlayerIncomeContextStateListener
{
    /// <summary>
    /// The lines of the price. Their identifiers and amounts are read each time the income changes.
    /// </summary>
    public List<CostInfoView> costInfoViews = [];
    public BoolViews enoughResourcesViews = new();

    /// <summary>
    /// Having exactly the price is enough: 50 owned covers a line of 50, 49 does not. One line that
    /// falls short makes the whole false, and a list without lines counts as payable.
    /// </summary>
    public void OwnPlayerIncomeChanged(Income newIncome) =>
        enoughResourcesViews.Value = costInfoViews.TrueForAll(line =>
            newIncome.AmountOf(line.RawValue.identifier) >= line.RawValue.amount
        );

    public void OwnPlayerIncomeRemoved() { }

    protected override void BeforeInitialize()
    {
        // The lines are cleared along with the result, so a price has to be set on them after this
        // has run.
        costInfoViews.ForEach(line => line.Clear());
        enoughResourcesViews.Clear();
    }

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddOwnPlayerIncomeContextStateListener(this);
}
