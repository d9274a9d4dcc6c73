/*
 * Shows how much food a survivor has eaten, for as long as the survivor's entity carries that
 * component. The listener fills and clears the views, and removing the component ends the display.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class FoodConsumptionView : CoreEntityStateView, IFoodConsumedStateListener
{
    public IntViews FoodConsumedCountViews = new();
    public BoolViews HasFoodConsumedViews = new();

    /// <summary>Forgets the meal. The animation that shows it calls this at its end.</summary>
    public void RemoveFoodConsumed()
    {
        // The survivor or the meal may already be gone when this is called; then there is nothing
        // to remove.
        if (Core.TryGetEntityWithId(RawValue) is { HasFoodConsumed: true } survivor)
            survivor.RemoveFoodConsumed();
    }

    /// <summary>
    /// The flag is set whatever the count, so even 0 is shown as a meal.
    /// </summary>
    public void FoodConsumedChanged(int newValue) =>
        (FoodConsumedCountViews.Value, HasFoodConsumedViews.Value) = (newValue, true);

    public void FoodConsumedRemoved() => Views.Clear(FoodConsumedCountViews, HasFoodConsumedViews);

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceFoodConsumedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        FoodConsumedRemoved();
    }
}
