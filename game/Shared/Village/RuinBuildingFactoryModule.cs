namespace Wrenfield.Dunmarrow.DMShared;

sealed class RuinBuildingFactoryModule : IBuildingFactoryModule
{
    public bool Condition(BuildingConfig config) =>
        config.IsDestroyed() && config.Job() is null or BuildActionType.Upgrade;

    public void Build(in BuildingOrder order)
    {
        var ruin = order.Entity;
        ruin.IsRuin = true;
        ruin.SetLook(order.Template.view.ruinResource);

        // Kept for the rebuilt building, which would else lose its crop or be ready again after every bad night.
        if (!order.Core.IsPerishedVillage)
            order.AddProduction();
    }
}
