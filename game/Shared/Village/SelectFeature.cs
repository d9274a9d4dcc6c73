/*
 * Keeps the Selectable flag in step with day and night and carries the selection of survivors over
 * to their accounts. When a phase begins, four systems flip the entities whose flag doesn't suit
 * it, and two more serve entities that get their day or night mark while the phase is running.
 * Selecting or deselecting a survivor or its spot creates a command for the account. In a
 * stranger's village or a sub-village, buildings, constructions and ruins lose the flag as they
 * appear.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(RemoveSelectableFromNonSelectedAtDayEntitiesOnDaySystem),
    typeof(RemoveSelectableFromNonSelectedAtNightEntitiesOnNightSystem),
    typeof(AddSelectableToSelectedAtDayEntitiesOnDaySystem),
    typeof(AddSelectableToSelectedAtNightEntitiesOnNightSystem),
    typeof(AddSelectableOnSelectableAtDayAddedOnDaySystem),
    typeof(AddSelectableOnSelectableAtNightAddedOnNightSystem),
    typeof(SelectMetaSurvivorOnSpotOrSurvivorSelectedSystem),
    typeof(DeselectMetaSurvivorOnSurvivorOrSpotDeselectedSystem)
)]
public sealed partial class SelectFeature : Feature;

[Children(
    typeof(FlagBuildingsNotSelectableSystem),
    typeof(FlagConstructionsNotSelectableSystem),
    typeof(FlagRuinsNotSelectableSystem)
)]
public sealed partial class SelectableFeature : Feature;

/// <summary>
/// When a day or a night begins, some entities become selectable and others stop being so. This switches those whose
/// flag is wrong for the new phase.
/// </summary>
abstract class SwitchSelectableSystem(CoreContext core, IMatcher<CoreEntity> phase, IMatcher<CoreEntity> unsuited)
    : AddedSystem(core, phase)
{
    /// <summary>
    /// Subclasses must pass a matcher that finds only wrong flags, by either requiring or excluding
    /// Selectable, because the flag is simply inverted.
    /// </summary>
    readonly IGroup<CoreEntity> entities = core.GetGroup(unsuited);

    protected override void ExecuteOnEach(CoreEntity phase)
    {
        // At daybreak a selectable entity without SelectableAtDay goes from true to false, and one
        // with the mark but not the flag goes from false to true.
        foreach (var entity in entities)
            entity.IsSelectable = !entity.IsSelectable;
    }
}

/// <summary>
/// An entity with neither a day nor a night mark loses the flag here too.
/// </summary>
sealed class RemoveSelectableFromNonSelectedAtDayEntitiesOnDaySystem(CoreContext core)
    : SwitchSelectableSystem(
        core,
        CoreMatcher.Day,
        CoreMatcher.AllOf(CoreMatcher.Selectable).NoneOf(CoreMatcher.SelectableAtDay)
    );

sealed class RemoveSelectableFromNonSelectedAtNightEntitiesOnNightSystem(CoreContext core)
    : SwitchSelectableSystem(
        core,
        CoreMatcher.Night,
        CoreMatcher.AllOf(CoreMatcher.Selectable).NoneOf(CoreMatcher.SelectableAtNight)
    );

/// <summary>
/// Shares no entity with the system that removes the flag by day, since this group requires
/// SelectableAtDay and that one excludes it.
/// </summary>
sealed class AddSelectableToSelectedAtDayEntitiesOnDaySystem(CoreContext core)
    : SwitchSelectableSystem(
        core,
        CoreMatcher.Day,
        CoreMatcher.AllOf(CoreMatcher.SelectableAtDay).NoneOf(CoreMatcher.Selectable)
    );

sealed class AddSelectableToSelectedAtNightEntitiesOnNightSystem(CoreContext core)
    : SwitchSelectableSystem(
        core,
        CoreMatcher.Night,
        CoreMatcher.AllOf(CoreMatcher.SelectableAtNight).NoneOf(CoreMatcher.Selectable)
    );

sealed class AddSelectableOnSelectableAtDayAddedOnDaySystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.SelectableAtDay)
{
    /// <summary>
    /// Only ever adds the flag. A mark that arrives outside the day changes nothing, and the next
    /// daybreak switches the entity.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity entity) => entity.IsSelectable |= Core.IsDay;
}

sealed class AddSelectableOnSelectableAtNightAddedOnNightSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.SelectableAtNight)
{
    protected override void ExecuteOnEach(CoreEntity entity) => entity.IsSelectable |= Core.HasNight;
}

sealed class SelectMetaSurvivorOnSpotOrSurvivorSelectedSystem(
    CoreContext core,
    MetaContext meta,
    CommandContext commands
) : AddedSystem(core, CoreMatcher.Selected)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // A spot stands for the survivor in it, and an empty spot selects nobody.
        var survivor = entity.HasSurvivorSpot ? Core.OccupantOf(entity) : entity;
        // An account that is already selected gets no second command. The command carries the id
        // of the account, not that of the survivor entity.
        if (survivor is not null && meta.AccountOf(survivor) is { IsSelected: false } account)
            commands.CreateEntity().AddSelectMetaCommand(account.id);
    }
}

sealed class DeselectMetaSurvivorOnSurvivorOrSpotDeselectedSystem(
    CoreContext core,
    MetaContext meta,
    CommandContext commands
) : RemovedSystem(core, CoreMatcher.Selected)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        var survivor = entity.HasSurvivorSpot ? Core.OccupantOf(entity) : entity;
        // The survivor must be unselected itself. When the selection passes from a spot to the
        // survivor in it, the spot's removal leaves the account selected.
        if (survivor is { IsSelected: false } && meta.AccountOf(survivor) is { IsSelected: true } account)
            commands.CreateEntity().AddDeselectMetaCommand(account.id);
    }
}

abstract class LockInForeignVillageSystem(CoreContext core, IMatcher<CoreEntity> matcher) : AddedSystem(core, matcher)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // In any other village the flag stays as it was.
        if (Core.IsStrangerVillage || Core.IsSubVillage)
            entity.IsSelectable = false;
    }
}

sealed class FlagBuildingsNotSelectableSystem(CoreContext core)
    : LockInForeignVillageSystem(core, CoreMatcher.Building);

sealed class FlagConstructionsNotSelectableSystem(CoreContext core)
    : LockInForeignVillageSystem(core, CoreMatcher.Construction);

sealed class FlagRuinsNotSelectableSystem(CoreContext core) : LockInForeignVillageSystem(core, CoreMatcher.Ruin);
