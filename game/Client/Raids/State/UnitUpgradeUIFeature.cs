/*
 * Tells the interface whether buildings at home unlock training and upgrades, and keeps the rush
 * price of the upgrade queue current. HomeBuildingSystem reacts to buildings that come, go or
 * finish construction, and each subclass writes the answer to its own UI flag.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(UnlockUnitTrainingSystem))]
public sealed partial class UnitTrainingUIFeature : Feature;

[Children(typeof(UnlockUnitUpgradeSystem), typeof(UpdateUnitUpgradeQueueTotalRushCostsSystem))]
public sealed partial class UnitUpgradeUIFeature : Feature;

/// <summary>Tells what the buildings at home allow. Another village on the board changes nothing.</summary>
abstract class HomeBuildingSystem(CoreContext core, BuildingClass kind)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.BuildingTemplate.AddedOrRemoved(), CoreMatcher.Construction.Removed())
    )
{
    protected abstract void Unlock(bool isBuilt);

    protected sealed override void ExecuteOnce()
    {
        // One finished building is enough: a single camp under construction gives false, a second
        // one that stands gives true. Away from home Unlock is not called, so the flag keeps its
        // last value.
        if (HUDDayUIBehaviour.IsAtHome)
            Unlock(core.AllOfClass(kind).Any(building => !building.HasConstruction));
    }
}

sealed class UnlockUnitTrainingSystem(CoreContext core, UIContext ui) : HomeBuildingSystem(core, BuildingClass.ArmyCamp)
{
    protected override void Unlock(bool isBuilt) => ui.IsUnitTrainingUnlocked = isBuilt;
}

sealed class UnlockUnitUpgradeSystem(CoreContext core, UIContext ui)
    : HomeBuildingSystem(core, BuildingClass.CloneLaboratory)
{
    protected override void Unlock(bool isBuilt) => ui.IsUnitUpgradeUnlocked = isBuilt;
}

/// <summary>
/// Brings the price for finishing all upgrades at once up to date, since it goes down with every second.
/// </summary>
sealed class UpdateUnitUpgradeQueueTotalRushCostsSystem(
    MetaContext meta,
    CoreContext core,
    ICurrenciesAndResourcesService wallet
) : ChangeSystem(meta.CreateCollector(MetaMatcher.UnitUpgradeQueue), core.CreateCollector(CoreMatcher.GameTime))
{
    protected override void ExecuteOnce()
    {
        // The price needs both the queue's end time and the current time, so it is left alone
        // until both exist.
        if (meta.UnitUpgradeQueueEntity is { HasStartEndGameTime: true } queue && core.HasGameTime)
            queue.ReplaceUnitUpgradeQueueTotalRushCosts(
                wallet.GetRequiredCostsForRushUnitUpgrade(queue.StartEndGameTime.EndGameTime, core.GameTime.Value, meta)
            );
    }
}
