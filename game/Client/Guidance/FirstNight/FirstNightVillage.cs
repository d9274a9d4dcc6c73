namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

/// <summary>What the script of the first night knows of the village that each new player begins with.</summary>
static class FirstNightVillage
{
    public const int EastSpot = 0;
    public const int SouthSpot = 3;

    const string Spot = "SurvivorSpotUI.SurvivorSpotBone.EventTrigger";

    public static CoreEntity First(this CoreContext core, BuildingClass family) =>
        core.GetEntitiesWithBuildingTemplate(family).First(building => building.IsBuilding);

    public static CoreEntity HouseSpot(this CoreContext core, int index) =>
        core.SpotsOf(core.First(BuildingClass.MainBuilding)).First(spot => spot.SurvivorSpot.SpotId.spotIndex == index);

    /// <summary>Whether somebody stands on that spot of the house, and isn't still on the way.</summary>
    public static bool IsGuarded(this CoreContext core, int houseSpot) =>
        core.OccupantOf(core.HouseSpot(houseSpot)) is { HasMoveDelay: false };

    /// <summary>Returns how many of the wave's enemies are still to be beaten. The first wave is 1.</summary>
    public static int CountLeftOfWave(this CoreContext core, int number)
    {
        var spawned = core.NightEntity is { HasTotalWavesSpawned: true } night ? night.TotalWavesSpawned.Count : 0;
        if (spawned != number)
            return spawned > number ? 0 : int.MaxValue;

        return
            core.GetGroup(CoreMatcher.WaveKilledCounter).FirstOrDefault(wave => !wave.IsDead)
                is { WaveKilledCounter: var count }
            ? count.MaxEnemiesToKill - count.Value
            : 0;
    }

    public static UIEntity ShowDragHand(this UIContext ui, CoreEntity fromSpot, CoreEntity toSpot) =>
        ui.ShowDragHand(
            new EntityInteractableUIId<CoreEntityId>(Spot, fromSpot.id),
            new EntityInteractableUIId<CoreEntityId>(Spot, toSpot.id)
        );

    public static UIEntity ShowDragHand(this UIContext ui, IInteractableUIId from, IInteractableUIId to)
    {
        var hand = ui.CreateEntity();
        hand.AddFromToAnimateIds(from, to);
        hand.IsTutorialDragHandTarget = true;
        return hand;
    }
}
