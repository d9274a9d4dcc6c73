/*
 * Opens a fight when a night or a raid begins and clears the player's selection whenever a fight
 * starts or ends. The two create systems supply only the trigger; the base class does the work for
 * both.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(CreateNightCombatSystem), typeof(CreateRaidCombatSystem), typeof(DeselectEntitiesSystem))]
public sealed partial class CombatFeature : Feature;

/// <summary>The fight lasts as long as the night or raid that began it.</summary>
abstract class CreateCombatSystem(CoreContext core, IMatcher<CoreEntity> trigger) : AddedSystem(core, trigger)
{
    protected sealed override void ExecuteOnEach(CoreEntity occasion)
    {
        Core.IsCombat = true;
        // Needs the flag set first, since that is what makes CombatEntity exist. The link to the
        // occasion ties the fight to its lifetime.
        Core.CombatEntity!.ReplaceDependency(occasion.id);
    }
}

sealed class CreateNightCombatSystem(CoreContext core) : CreateCombatSystem(core, CoreMatcher.Night);

sealed class CreateRaidCombatSystem(CoreContext core) : CreateCombatSystem(core, CoreMatcher.Raid);

sealed class DeselectEntitiesSystem(CoreContext core, CommandContext commands)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.AddedOrRemoved()))
{
    readonly IGroup<CoreEntity> selected = core.GetGroup(CoreMatcher.Selected);

    protected override void ExecuteOnce()
    {
        foreach (var entity in selected)
            commands.CreateEntity().AddDeselectCommand(entity.id);
    }
}
