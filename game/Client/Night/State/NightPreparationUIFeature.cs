/*
 * Builds the preparation screen from one entity, the preparation info. When it appears, the menu
 * is opened and a list entry is made for each survivor; the flag set on the menu then brings the
 * gear slots. Entries and menu depend on the info, and the slots depend on the menu. While the
 * screen is open, changes in availability update the entries and the largest number of guards.
 * When the combat pools are ready, the info and the night menu are destroyed.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The list of guards and the gear slots before a night. All of it ends with the entity that describes the preparation.</summary>
[Children(
    typeof(FlagAssignedSurvivorInfosWithDestroyOnAssignSurvivorInfoSystem),
    typeof(CreateAssignedSurvivorInfosForAssignSurvivorInfoOfNightPreparationSystem),
    typeof(CreateNightPreparationUIForNightPreparationInfoSystem),
    typeof(NightPreparationConsumablesFeature),
    typeof(UpdateAssignedSurvivorInfosOnAvailableForNightSystem),
    typeof(UpdateAssignSurvivorInfoMaxAmountOnAvailableForNightSystem),
    typeof(UpdateVillageTotalPowerRatingOnNightPreparationUIAddedOrRemovedSystem),
    typeof(FlagNightPreparationInfoWithDestroySystem)
)]
public sealed partial class NightPreparationUIFeature : Feature;

/// <summary>
/// Comes before the system that creates the entries. The other way round, it would mark the new
/// list for destruction along with the old one.
/// </summary>
public sealed class FlagAssignedSurvivorInfosWithDestroyOnAssignSurvivorInfoSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.AssignSurvivorInfo, UIMatcher.NightPreparationInfo))
{
    readonly IGroup<UIEntity> entries = ui.GetGroup(UIMatcher.NightPreparationAssignable);

    protected override void ExecuteOnEach(UIEntity info)
    {
        foreach (var entry in entries)
            entry.IsDestroy = true;
    }
}

public sealed class CreateAssignedSurvivorInfosForAssignSurvivorInfoOfNightPreparationSystem(
    UIContext ui,
    CoreContext core
) : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.AssignSurvivorInfo, UIMatcher.NightPreparationInfo))
{
    readonly IGroup<CoreEntity> survivors = core.GetGroup(CoreMatcher.Survivor);

    /// <summary>
    /// Also runs when the amounts on the info are replaced, so the whole list is built again then.
    /// The order counts from 0 as the group yields the survivors: three of them get 0, 1 and 2.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity info)
    {
        var order = 0;
        foreach (var survivor in survivors)
        {
            var entry = UI.CreateEntity();
            entry.AddAssignedSurvivorInfo(survivor.Survivor.SurvivorId);
            entry.AddNightPreparationAssignable(order++);
            entry.AddDependency(info.id);
            entry.IsAssigned = survivor.IsAvailableForNight;
        }
    }
}

public sealed class CreateNightPreparationUIForNightPreparationInfoSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.NightPreparationInfo)
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        // The info can be replaced while the screen is open, and that must not open a second one.
        if (UI.IsNightPreparationUI)
            return;

        // The menu has to exist as soon as this call returns, because the next lines use its
        // entity without a check.
        menus.OpenNight_Preparation();
        // This flag is what the gear slot systems wait for.
        UI.Night_PreparationEntity!.IsNightPreparationUI = true;
        UI.Night_PreparationEntity.ReplaceDependency(info.id);
    }
}

[Children(
    typeof(AddActiveNightPreparationConsumableSlotsOnNightPreparationUISystem),
    typeof(AddInactiveNightPreparationConsumableSlotsOnNightPreparationUISystem)
)]
public sealed partial class NightPreparationConsumablesFeature : Feature;

public sealed class AddActiveNightPreparationConsumableSlotsOnNightPreparationUISystem(UIContext ui, CoreContext core)
    : UIAddedSystem(ui, UIMatcher.NightPreparationUI)
{
    readonly IGroup<CoreEntity> unlocked = core.GetGroup(CoreMatcher.ConsumableSlot);

    protected override void ExecuteOnEach(UIEntity menu)
    {
        foreach (var gearSlot in unlocked)
        {
            var slot = UI.CreateEntity();
            slot.IsNightPreparationConsumableSlot = true;
            // Only an unlocked slot refers to a gear slot's entity. The locked ones lack this
            // component, and that tells the two apart.
            slot.AddNightPreparationConsumableActiveSlot(gearSlot.id);
            slot.AddDependency(menu.id);
        }
    }
}

public sealed class AddInactiveNightPreparationConsumableSlotsOnNightPreparationUISystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta
) : UIAddedSystem(ui, UIMatcher.NightPreparationUI)
{
    readonly IGroup<CoreEntity> unlocked = core.GetGroup(CoreMatcher.ConsumableSlot);

    protected override void ExecuteOnEach(UIEntity menu)
    {
        // Starts where the unlocked slots end: with two unlocked out of five, i runs from 2 to 4
        // and three locked slots are added. If all are unlocked, none is.
        for (var i = unlocked.count; i < meta.Balance.GetConsumableSlots().slots.Length; i++)
        {
            var slot = UI.CreateEntity();
            slot.IsNightPreparationConsumableSlot = true;
            slot.AddDependency(menu.id);
        }
    }
}

public sealed class UpdateAssignedSurvivorInfosOnAvailableForNightSystem(CoreContext core, UIContext ui)
    : ChangedSystem(core, CoreMatcher.AvailableForNight)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (!survivor.HasSurvivor)
            return;
        // Entries are changed in place, so the list keeps its order while the player picks guards.
        foreach (var entry in ui.GetEntitiesWithAssignedSurvivorInfo(survivor.Survivor.SurvivorId))
            entry.IsAssigned = survivor.IsAvailableForNight;
    }
}

public sealed class UpdateAssignSurvivorInfoMaxAmountOnAvailableForNightSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.AvailableForNight, CoreMatcher.Survivor))
{
    readonly IGroup<CoreEntity> survivors = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.ActiveSurvivor)
    );
    readonly IGroup<CoreEntity> spots = core.GetGroup(CoreMatcher.SurvivorSpot);

    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // Nothing is done without an open preparation, or when the maximum already covers all
        // active survivors. Otherwise the smallest of three limits counts: with a maximum of 3,
        // five active survivors, four spots and a limit of 6, it becomes 4.
        if (
            ui.NightPreparationInfoEntity is not { HasAssignSurvivorInfo: true, AssignSurvivorInfo: var amounts } info
            || amounts.MaxAmount >= survivors.count
        )
            return;

        // The amounts are only replaced when they change, because that builds the list anew, under the player's finger.
        var max = Math.Min(survivors.count, Math.Min(spots.count, Core.SurvivorMaxCount.Value));
        if (max != amounts.MaxAmount)
            info.ReplaceAssignSurvivorInfo(amounts.MinAmount, max);
    }
}

/// <summary>
/// Tells all who follow the village's power that it has changed, since other survivors count while the preparation is
/// open.
/// </summary>
public sealed class UpdateVillageTotalPowerRatingOnNightPreparationUIAddedOrRemovedSystem(
    UIContext ui,
    CoreContext core
) : ChangeSystem(ui.CreateCollector(UIMatcher.NightPreparationUI.AddedOrRemoved()))
{
    protected override void ExecuteOnce()
    {
        // The same value is written back on purpose, since the replacement itself is the signal.
        // Skipping it because nothing differs would leave the followers without news.
        if (core.VillageEntity is { HasCorePowerRating: true } village)
            village.ReplaceCorePowerRating(village.CorePowerRating.Value);
    }
}

public sealed class FlagNightPreparationInfoWithDestroySystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.CombatPoolsReady)
{
    protected override void ExecuteOnEach(UIEntity ready)
    {
        // Waiting for the pools keeps the preparation open until the fight can be shown.
        UI.NightPreparationInfoEntity?.IsDestroy = true;
        UI.NightMenuEntity?.IsDestroy = true;
    }
}
