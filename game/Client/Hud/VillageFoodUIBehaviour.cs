/*
 * Shows the village's stored food beside its consumption and warns when the consumption is larger.
 * Store and consumption are reported separately, so each handler keeps its own figure and then has
 * the warning worked out again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class VillageFoodUIBehaviour()
    : VillageResourceUIBehaviour(ResourceType.Food),
        IFoodConsumptionContextStateListener
{
    public FloatViews foodConsumption = new();
    public BoolViews starvationWarning = new();

    /// <summary>
    /// The store as last reported, which ShowWarning compares with instead of reading the view. It
    /// starts from zero at each initialisation.
    /// </summary>
    int currentFood;

    [SceneField]
    public FloatViews foodViews => Amount;

    [SceneField]
    public FloatViews maxFoodViews => Max;

    public override void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue)
    {
        base.CurrentVillageStorageIncomeChanged(entityId, newValue);
        // Has to be set before ShowWarning, or the warning would lag one change behind.
        currentFood = newValue.resource.food;
        ShowWarning();
    }

    public override void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => Amount.Clear();

    public void FoodConsumptionChanged(int newValue)
    {
        foodConsumption.Value = newValue;
        ShowWarning();
    }

    public void FoodConsumptionRemoved() => Views.Clear(foodConsumption, starvationWarning);

    protected override void BeforeInitialize()
    {
        Views.Clear(Amount, Max, foodConsumption, starvationWarning);
        currentFood = 0;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        base.Initialize(listener);
        listener.AddFoodConsumptionContextStateListener(this);
    }

    /// <summary>
    /// A store of 30 covers a consumption of 30; the warning starts at 31.
    /// </summary>
    void ShowWarning() => starvationWarning.Value = foodConsumption.Value > currentFood;
}
