/*
 * Feeds the resource, gold and gem counters and the check whether a price can be paid. Each
 * resource counter is a thin subclass that hands its ResourceType to a shared base, which picks
 * that entry out of the village's stored and maximum Income and writes it to Amount and Max. Food
 * and ammo also listen for consumption and raise a warning when it exceeds the store. Gold and
 * gems live on the currencies entity, so those classes first listen for that state and attach the
 * amount listener when the entity is found.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows how much of one resource the village has, and how much it can store.</summary>
public abstract class VillageResourceUIBehaviour(ResourceType resource)
    : UIListenerBaseBehaviour,
        ICurrentVillageStorageIncomeUniqueAnyStateListener,
        IMaxVillageStorageIncomeUniqueAnyStateListener
{
    /// <summary>
    /// Subclasses publish this same object under a name of their own, so what the base writes here
    /// reaches the views bound there.
    /// </summary>
    protected FloatViews Amount { get; } = new();
    protected FloatViews Max { get; } = new();

    public virtual void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        Amount.Value = newValue.resource[resource];

    /// <summary>
    /// Does nothing here, so the last amount stays; food and ammo override it to clear the count.
    /// </summary>
    public virtual void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) { }

    public void MaxVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        Max.Value = newValue.resource[resource];

    public void MaxVillageStorageIncomeRemoved(CoreEntityId entityId) { }

    /// <summary>
    /// Overrides that don't call this one must clear Amount and Max themselves, as food and ammo
    /// do.
    /// </summary>
    protected override void BeforeInitialize() => Views.Clear(Amount, Max);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
        listener.AddMaxVillageStorageIncomeUniqueAnyStateListener(this);
    }
}

public sealed class VillageWoodUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Wood)
{
    [SceneField]
    public FloatViews woodViews => Amount;

    [SceneField]
    public FloatViews maxWoodViews => Max;
}

public sealed class VillageStoneUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Stone)
{
    [SceneField]
    public FloatViews stoneViews => Amount;

    [SceneField]
    public FloatViews maxStoneViews => Max;
}

public sealed class VillageWireUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Wire)
{
    [SceneField]
    public FloatViews wireViews => Amount;

    [SceneField]
    public FloatViews maxWireViews => Max;
}

public sealed class VillageMetalUIBehaviour() : VillageResourceUIBehaviour(ResourceType.Metal)
{
    [SceneField]
    public FloatViews metalViews => Amount;

    [SceneField]
    public FloatViews maxMetalViews => Max;
}

public sealed class VillageWeaponPartsUIBehaviour() : VillageResourceUIBehaviour(ResourceType.WeaponParts)
{
    [SceneField]
    public FloatViews weaponPartsViews => Amount;

    [SceneField]
    public FloatViews maxWeaponPartsViews => Max;

    public void WeaponPartsChanged(int amount) => Amount.Value = amount;

    public void WeaponPartsRemoved() { }

    public void MaxWeaponPartsChanged(int amount) => Max.Value = amount;

    public void MaxWeaponPartsRemoved() { }
}

public sealed class VillageFoodUIBehaviour()
    : VillageResourceUIBehaviour(ResourceType.Food),
        IFoodConsumptionContextStateListener
{
    public FloatViews foodConsumption = new();
    public BoolViews starvationWarning = new();

    /// <summary>
    /// The last reported food, kept for ShowWarning, which has to run on a change of either the
    /// store or the consumption.
    /// </summary>
    int currentFood;

    [SceneField]
    public FloatViews foodViews => Amount;

    [SceneField]
    public FloatViews maxFoodViews => Max;

    public override void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue)
    {
        base.CurrentVillageStorageIncomeChanged(entityId, newValue);
        currentFood = newValue.resource.food;
        ShowWarning();
    }

    public override void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => Amount.Clear();

    public void FoodConsumptionChanged(int newValue)
    {
        foodConsumption.Value = newValue;
        ShowWarning();
    }

    /// <summary>
    /// Without a consumption there is nothing to compare, so the warning goes together with the
    /// number.
    /// </summary>
    public void FoodConsumptionRemoved() => Views.Clear(foodConsumption, starvationWarning);

    protected override void BeforeInitialize()
    {
        Views.Clear(Amount, Max, foodConsumption, starvationWarning);
        currentFood = 0;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        // The base subscribes to the stored and maximum Income; without this call only consumption
        // would arrive.
        base.Initialize(listener);
        listener.AddFoodConsumptionContextStateListener(this);
    }

    /// <summary>
    /// Strictly greater: a consumption of 12 with 12 food gives no warning, with 11 food it does.
    /// </summary>
    void ShowWarning() => starvationWarning.Value = foodConsumption.Value > currentFood;
}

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
        base.CurrentVillageStorageIncomeChanged(entityId, newValue);
        // Must follow the base call, which writes Amount: ShowWarning reads the ammo back from
        // that view through ammoViews.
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
    /// There is no separate ammo number to reset, because the warning compares the views' own
    /// values.
    /// </summary>
    protected override void BeforeInitialize() => Views.Clear(Amount, Max, ammoConsumptionViews, shortageWarning);

    protected override void Initialize(IListenerHandle listener)
    {
        base.Initialize(listener);
        listener.AddAmmoConsumptionContextStateListener(this);
    }

    void ShowWarning() => shortageWarning.Value = ammoConsumptionViews.Value > ammoViews.Value;
}

public sealed class PlayerCurrenciesGoldUIBehaviour
    : UIListenerBaseBehaviour,
        IPlayerCurrenciesContextStateListener,
        IGoldStateListener
{
    public FloatViews goldViews = new();

    /// <summary>
    /// Ignores newValue and looks for the entity instead; while there is none, nothing is attached.
    /// The state can change more than once, so the gold listener is replaced, not added.
    /// </summary>
    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        if (Core.PlayerCurrenciesEntity is { } purse)
            listener?.ReplaceGoldStateListener(purse.id, this);
    }

    public void GoldChanged(int newAmount) => goldViews.Value = newAmount;

    /// <summary>
    /// The last gold amount stays on show after a removal, until BeforeInitialize clears it or a
    /// new one comes.
    /// </summary>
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
        if (Core.PlayerCurrenciesEntity is { } purse)
            listener?.ReplaceGemStateListener(purse.id, this);
    }

    public void GemChanged(int newAmount) => gemViews.Value = newAmount;

    /// <summary>
    /// Unlike gold, gems are blanked as soon as the amount is removed.
    /// </summary>
    public void GemRemoved() => gemViews.Clear();

    protected override void BeforeInitialize() => gemViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddPlayerCurrenciesContextStateListener(this);
}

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

    /// <summary>
    /// Everything the player holds as last reported, merged from three callbacks that each know
    /// only one part.
    /// </summary>
    Income owned;

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        if (Core.PlayerCurrenciesEntity is not { } purse)
            return;
        // Both listeners hang on the purse entity's id, so they are set here rather than in
        // Initialize, where that entity may not exist yet.
        listener?.ReplaceGoldStateListener(purse.id, this);
        listener?.ReplaceGemStateListener(purse.id, this);
    }

    public void GoldChanged(int newAmount) => Compare(owned with { currency = new(newAmount, owned.currency.gem) });

    public void GoldRemoved() { }

    public void GemChanged(int newAmount) => Compare(owned with { currency = new(owned.currency.gold, newAmount) });

    public void GemRemoved() { }

    /// <summary>
    /// Takes only the resource part; the currency held in owned stays, as gold and gems are
    /// reported elsewhere.
    /// </summary>
    public void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        Compare(owned with { resource = newValue.resource });

    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) { }

    protected override void BeforeInitialize()
    {
        // Starts from nothing, so no amount from an earlier use of this behaviour enters the next
        // comparison.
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
        // One short line makes the whole price unpayable: with 100 wood and 5 gems owned, lines of
        // 100 wood and 6 gems give false.
        enoughResourcesViews.Value = costInfoViews.TrueForAll(line =>
            owned.AmountOf(line.RawValue.identifier) >= line.RawValue.amount
        );
    }
}
