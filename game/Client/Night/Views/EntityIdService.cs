using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Finds the buildings that views and menus ask for by their role.</summary>
public static class EntityIdService
{
    public static bool HasMainTarget => Core.MainTargetEntity is not null;

    public static CoreEntityId GetMainTarget() =>
        (Core.MainTargetEntity ?? throw new InvalidOperationException("There is no main target.")).id;

    public static CoreEntityId GetMainBuilding() =>
        Core.MainTargetEntity is { } target && IsOfClass(target, BuildingClass.MainBuilding)
            ? target.id
            : GetBuildingOfClass(BuildingClass.MainBuilding);

    /// <summary>Returns the village's building of that class; empty if there is none.</summary>
    public static CoreEntityId GetBuildingOfClass(BuildingClass buildingClass) =>
        Core.GetGroup(CoreMatcher.Building).FirstOrDefault(building => IsOfClass(building, buildingClass))?.id
        ?? default;

    static bool IsOfClass(CoreEntity entity, BuildingClass buildingClass) =>
        entity.IsBuilding && entity.BuildingTemplate.BuildingClass == buildingClass;
}
