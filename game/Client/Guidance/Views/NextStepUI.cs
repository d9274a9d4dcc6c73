using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public enum NextStep
{
    None,
    FindAmmo,
    FindFood,
    FinishWork,
    FaceTheNight,
    PlantField,
    Gather,
    UpgradeHome,
    AddTower,
    BuildProducers,
    StartEarly,
}

/// <summary>
/// One sentence on what to do next: in the first days, and whenever the stores won't last the night. It locks nothing.
/// </summary>
public sealed class NextStepUI : DioramaBehaviour
{
    const int Days = 3;

    static readonly IMatcher<CoreEntity> finishedWork = CoreMatcher
        .AllOf(CoreMatcher.AssignedSurvivor)
        .AnyOf(CoreMatcher.ConstructionFinished, CoreMatcher.UpgradeFinished, CoreMatcher.GatherResourceFinished);

    public EnumViews stepViews = new();
    public BoolViews hasStepViews = new();

    NextStep shown;

    // The answer depends on too many components to listen to each.
    protected override void OnUpdate() => Show(Choose());

    static NextStep Choose()
    {
        if (Core is not { HasDate: true, HasCurrentVillageStorageIncome: true, MainTargetEntity: { } home })
            return NextStep.None;

        var stores = Core.CurrentVillageStorageIncome.Value.resource;
        if (Core.HasAmmoConsumption && stores.ammo < Core.AmmoConsumption.Value)
            return NextStep.FindAmmo;
        if (Core.HasFoodConsumption && stores.food < Core.FoodConsumption.Value)
            return NextStep.FindFood;
        // One voice at a time: a lesson has its hand and its own words.
        if (Core.Date.Day >= Days || Meta.IsActiveTutorialQuest)
            return NextStep.None;
        if (Core.GetGroup(CoreMatcher.Evening).count > 0)
            return NextStep.FaceTheNight;
        if (Core.GetGroup(finishedWork).count > 0)
            return NextStep.FinishWork;
        if (Count(BuildingClass.Plant) == 0)
            return NextStep.PlantField;
        if (Core.Date.Day == 0)
            return OnTheFirstDay();
        if (Meta.Balance.GetBuilding(home.BuildingTemplate.TemplateId).meta.level == 0)
            return home.HasUpgrade ? NextStep.None : NextStep.UpgradeHome;
        return Count(BuildingClass.Tower) < 2 ? NextStep.AddTower : NextStep.None;
    }

    static NextStep OnTheFirstDay()
    {
        if (Count(BuildingClass.Lumbermill) + Count(BuildingClass.AmmoFactory) > 0)
            return NextStep.StartEarly;
        return Core.GetGroup(CoreMatcher.Construction).count > Core.GetGroup(CoreMatcher.BeingGathered).count
            ? NextStep.Gather
            : NextStep.BuildProducers;
    }

    /// <summary>Sites count too.</summary>
    static int Count(BuildingClass kind)
    {
        var count = 0;
        foreach (var building in Core.GetGroup(CoreMatcher.BuildingTemplate))
        {
            if (building.BuildingTemplate.BuildingClass == kind && !building.HasBuildingPrototype)
                count++;
        }
        return count;
    }

    void Show(NextStep step)
    {
        if (step == shown)
            return;

        // Switching it off first lets each new sentence come in anew.
        (shown, hasStepViews.Value) = (step, false);
        if (step != NextStep.None)
            (stepViews.Value, hasStepViews.Value) = (step, true);
    }
}
