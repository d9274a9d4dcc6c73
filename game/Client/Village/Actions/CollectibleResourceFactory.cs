namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets what the player has earned fly from a control to its counter.</summary>
public interface ICollectibleResourceFactory
{
    void CreateCollectable(Income income, IInteractableUIId fromId);
    void CreateCollectable(CurrencyConfig currencies, IInteractableUIId fromId);
    void CreateCollectable(ResourceConfig resources, IInteractableUIId fromId);

    /// <summary>
    /// Lets an amount fly from a control. Returns null if nothing flies: for no amount, or when either end is not on
    /// the screen.
    /// </summary>
    UIEntity? CreateCollectable(RewardObjectType type, int amount, IInteractableUIId fromId);

    /// <summary>
    /// Lets a price fly the other way, from its counters to a place of the board where the site is yet to appear. Such
    /// a flight has a negative amount, and knows no control but its counter.
    /// </summary>
    void CreatePayment(Costs price, Vector2 boardPosition);
}

public sealed class CollectibleResourceFactory(UIContext ui, ButtonContext buttons) : ICollectibleResourceFactory
{
    public void CreateCollectable(Income income, IInteractableUIId fromId)
    {
        foreach (var (type, amount) in PartsOf(income.currency, income.resource))
            CreateCollectable(type, amount, fromId);
    }

    public void CreateCollectable(CurrencyConfig currencies, IInteractableUIId fromId) =>
        CreateCollectable(new Income(currencies, default), fromId);

    public void CreateCollectable(ResourceConfig resources, IInteractableUIId fromId) =>
        CreateCollectable(new Income(default, resources), fromId);

    public UIEntity? CreateCollectable(RewardObjectType type, int amount, IInteractableUIId fromId)
    {
        if (amount < 1)
            return null;

        var sources = buttons.GetEntitiesWithInteractableUI(fromId).Where(control => !control.IsDestroy).ToList();
        if (sources.Count > 1)
            throw new ArgumentException(
                $"CreateCollectable: There are zero or multiple interactableIds existing for the fromId, fromId: {fromId}! fromInteractableUIsCount: {sources.Count}, type: {type}, amount: {amount}"
            );

        return sources is [var source] && CounterOf(type) is { } counter
            ? CreateFlight(type, amount, Vector2.Zero, source.id, counter.id)
            : null;
    }

    public void CreatePayment(Costs price, Vector2 boardPosition)
    {
        foreach (var (type, amount) in PartsOf(price.currency, price.resource))
        {
            if (amount > 0 && CounterOf(type) is { } counter)
                CreateFlight(type, -amount, boardPosition, counter.id, counter.id);
        }
    }

    // Weapon parts never fly.
    static (RewardObjectType, int)[] PartsOf(CurrencyConfig currencies, ResourceConfig resources) =>
        [
            (RewardObjectType.Gold, currencies.gold),
            (RewardObjectType.Gems, currencies.gem),
            (RewardObjectType.Ammo, resources.ammo),
            (RewardObjectType.Food, resources.food),
            (RewardObjectType.Metal, resources.metal),
            (RewardObjectType.Stone, resources.stone),
            (RewardObjectType.Wire, resources.wire),
            (RewardObjectType.Wood, resources.wood),
        ];

    ButtonEntity? CounterOf(RewardObjectType type) =>
        buttons
            .GetEntitiesWithInteractableUI(new CollectableInteractableUIId(type))
            .FirstOrDefault(control => control.InteractableUI.InteractableUI.IsInteractable());

    UIEntity CreateFlight(RewardObjectType type, int amount, Vector2 place, ButtonEntityId from, ButtonEntityId to)
    {
        var flight = ui.CreateEntity();
        flight.AddCollectableResourceInfo(type, amount, place);
        flight.AddFromToAnimate(from, to);
        return flight;
    }
}
