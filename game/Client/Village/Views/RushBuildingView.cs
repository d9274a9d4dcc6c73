/*
 * Shows what it costs to finish the running job of a building at once. Changes to the remaining
 * time of construction, upgrade or gathering all lead to ShowPrice, which reads the entity anew
 * and doesn't use the value of the event.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The price of finishing at once whichever job runs at the building.</summary>
public sealed class RushBuildingView
    : CoreEntityStateView,
        IRemainingConstructionTimeStateListener,
        IRemainingUpgradeTimeStateListener,
        IRemainingGatherResourceTimeStateListener
{
    public CostsViews rushBuildingCostsViews = new();

    CoreEntityId buildingId;

    public void RemainingConstructionTimeChanged(GameTime newValue) => ShowPrice();

    /// <summary>
    /// Asks again instead of clearing, because another job may still have time left at the same
    /// building.
    /// </summary>
    public void RemainingConstructionTimeRemoved() => ShowPrice();

    public void RemainingUpgradeTimeChanged(GameTime newValue) => ShowPrice();

    public void RemainingUpgradeTimeRemoved() => ShowPrice();

    public void RemainingGatherResourceTimeChanged(GameTime newValue) => ShowPrice();

    public void RemainingGatherResourceTimeRemoved() => ShowPrice();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // The id is stored before anything is registered, so that ShowPrice has the right building
        // from the first event on.
        base.InitializeListener(buildingId = identifier, listener);
        listener.AddRemainingConstructionTimeStateListener(identifier, this);
        listener.AddRemainingUpgradeTimeStateListener(identifier, this);
        listener.AddRemainingGatherResourceTimeStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        rushBuildingCostsViews.Clear();
    }

    void ShowPrice()
    {
        // The first match wins: construction, then upgrade, then gathering. With an upgrade and a
        // gathering both running, the price is that of the upgrade. A missing entity or one
        // without a job gives null, and so an empty price.
        GameTime? left = Core.TryGetEntityWithId(buildingId) switch
        {
            { HasRemainingConstructionTime: true } site => site.RemainingConstructionTime.Value,
            { HasRemainingUpgradeTime: true } building => building.RemainingUpgradeTime.Value,
            { HasRemainingGatherResourceTime: true } resource => resource.RemainingGatherResourceTime.Value,
            _ => null,
        };
        rushBuildingCostsViews.Value = left is { } time
            ? Singletons.CurrenciesAndResourcesService.GetRequiredCostForRushBuilding(time, GameTime.Zero, Meta)
            : Costs.Empty;
    }
}
