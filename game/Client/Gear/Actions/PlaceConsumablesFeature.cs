/*
 * Checks a request to place a consumable and, if it passes, creates the spawn command and plays
 * the throwing sound. Combat must be running and not paused, and the stock entity of that type
 * must exist and have no cooldown.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(SpawnConsumableOnValidPlaceConsumableSystem))]
public sealed partial class PlaceConsumablesFeature : Feature;

/// <summary>Throws a consumable at its place. With none in stock, one is bought on the spot.</summary>
sealed class SpawnConsumableOnValidPlaceConsumableSystem(
    ActionContext actions,
    CoreContext core,
    CommandContext commands,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.PlaceConsumableAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var place = action.PlaceConsumableAction;
        if (
            !core.IsCombat
            || core.IsPause
            || core.TryGetEntityWithConsumable(place.ConsumableType) is not { HasCurrentCooldown: false } stock
        )
            return;

        // With an amount of 0, the price must be known and affordable, and the purchase is ordered
        // before the throw that uses it. With 1 or more, only the throw is ordered. A refused
        // purchase returns before the sound.
        if (stock.ConsumableAmount.Value < 1)
        {
            if (!stock.HasCosts || !wallet.CanAfford(stock.Costs.Value))
                return;

            commands.CreateEntity().AddNightBuyConsumableCommand(place.ConsumableType);
        }
        commands.CreateEntity().AddSpawnConsumable(place.ConsumableType, place.Position);
        Audio.PlayAt("sfx_throw", BoardSpace.ToWorld(place.Position));
    }
}
