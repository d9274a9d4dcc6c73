/*
 * Creates UI entities that describe a flight from the control where something was earned to the
 * counter for its kind. The overloads split an income into currencies and resources, and those
 * into single amounts, which all end in the one method that decides whether anything flies.
 * BuildingCollectables adds shortcuts that start from a building's button. Nothing here changes
 * what the player owns.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets what the player has earned fly from a control to its counter.</summary>
public interface ICollectibleResourceFactory
{
    void CreateCollectable(Income income, IInteractableUIId fromId);
    void CreateCollectable(CurrencyConfig currencies, IInteractableUIId fromId);
    void CreateCollectable(ResourceConfig resources, IInteractableUIId fromId);

    /// <summary>Null if nothing flies: for no amount, or when either end is not on the screen.</summary>
    UIEntity? CreateCollectable(RewardObjectType type, int amount, IInteractableUIId fromId);
}

public sealed class CollectibleResourceFactory(UIContext ui, ButtonContext buttons) : ICollectibleResourceFactory
{
    public void CreateCollectable(Income income, IInteractableUIId fromId)
    {
        CreateCollectable(income.currency, fromId);
        CreateCollectable(income.resource, fromId);
    }

    /// <summary>
    /// Zero amounts need no check here, as the last overload drops them: 50 gold and 0 gems make
    /// one flight.
    /// </summary>
    public void CreateCollectable(CurrencyConfig currencies, IInteractableUIId fromId)
    {
        CreateCollectable(RewardObjectType.Gold, currencies.gold, fromId);
        CreateCollectable(RewardObjectType.Gems, currencies.gem, fromId);
    }

    // Weapon parts have no counter.
    public void CreateCollectable(ResourceConfig resources, IInteractableUIId fromId)
    {
        CreateCollectable(RewardObjectType.Ammo, resources.ammo, fromId);
        CreateCollectable(RewardObjectType.Food, resources.food, fromId);
        CreateCollectable(RewardObjectType.Metal, resources.metal, fromId);
        CreateCollectable(RewardObjectType.Stone, resources.stone, fromId);
        CreateCollectable(RewardObjectType.Wire, resources.wire, fromId);
        CreateCollectable(RewardObjectType.Wood, resources.wood, fromId);
    }

    /// <summary>
    /// The source may be any control with the id, but the counter must be interactable, so a
    /// blocked counter means no flight. If several controls match, the first is taken. Both ids are
    /// looked up by value, since the counter's id is made anew for each call.
    /// </summary>
    public UIEntity? CreateCollectable(RewardObjectType type, int amount, IInteractableUIId fromId)
    {
        var source = buttons.GetEntitiesWithInteractableUI(fromId).FirstOrDefault();
        var counter = buttons
            .GetEntitiesWithInteractableUI(new CollectableInteractableUIId(type))
            .FirstOrDefault(control => control.InteractableUI.InteractableUI.IsInteractable());
        if (amount < 1 || source is null || counter is null)
            return null;

        var flight = ui.CreateEntity();
        flight.AddCollectableResourceInfo(type, amount, Vector2.Zero);
        // Holds the ids of the two button entities and not the entities themselves, so a reader
        // has to look them up again.
        flight.AddFromToAnimate(source.id, counter.id);
        return flight;
    }
}

static class BuildingCollectables
{
    public static void FlyFrom(this ICollectibleResourceFactory flights, CoreEntity building, Income income) =>
        flights.CreateCollectable(income, ButtonOf(building));

    /// <summary>
    /// The cast cuts off the fraction: 12.7 becomes 12, and 0.9 becomes 0, for which nothing flies.
    /// </summary>
    public static void FlyExperienceFrom(this ICollectibleResourceFactory flights, CoreEntity building)
    {
        if (building.HasExperienceGain)
            flights.CreateCollectable(
                RewardObjectType.PlayerXP,
                (int)building.ExperienceGain.Value,
                ButtonOf(building)
            );
    }

    /// <summary>
    /// Must equal the id under which the building's button is registered, name and entity id alike.
    /// Otherwise the source isn't found and the flight is dropped without an error.
    /// </summary>
    static EntityInteractableUIId<CoreEntityId> ButtonOf(CoreEntity building) => new("SimpleBuilding", building.id);
}
