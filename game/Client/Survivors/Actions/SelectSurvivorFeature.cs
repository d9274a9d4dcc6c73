/*
 * Turns the selection of survivors and sub-villages into commands. Those for the account name a
 * meta entity, those for the village a core entity. A survivor's template id goes straight into
 * the account's command, while a sub-village is known by its index and has to be looked up first.
 * Each deselect system mirrors its select system, so a change to one belongs in the other too.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(SelectSurvivorActionSystem),
    typeof(DeselectSurvivorActionSystem),
    typeof(SelectSubVillageActionSystem),
    typeof(DeselectSubVillageActionSystem)
)]
public sealed partial class SelectSurvivorFeature : Feature;

/// <summary>A survivor is selected on both sides: in the account, and in the village if he lives there.</summary>
sealed class SelectSurvivorActionSystem(ActionContext actions, CoreContext core, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.SelectSurvivorAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var survivor = action.SelectSurvivorAction.SurvivorTemplate;
        if (core.TryGetEntityWithActiveSurvivor(survivor) is { } villager)
            commands.CreateEntity().AddSelectCommand(villager.id);
        // This stands outside the condition: a villager gets two commands, a survivor who doesn't
        // live in the village just this one.
        commands.CreateEntity().AddSelectMetaCommand(survivor);
    }
}

sealed class DeselectSurvivorActionSystem(ActionContext actions, CoreContext core, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.DeselectSurvivorAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var survivor = action.DeselectSurvivorAction.SurvivorTemplate;
        if (core.TryGetEntityWithActiveSurvivor(survivor) is { } villager)
            commands.CreateEntity().AddDeselectCommand(villager.id);
        // A survivor who has left the village since he was selected still loses his mark in the
        // account.
        commands.CreateEntity().AddDeselectMetaCommand(survivor);
    }
}

sealed class SelectSubVillageActionSystem(ActionContext actions, MetaContext meta, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.SelectSubVillageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // An index without a sub-village gives no command.
        if (meta.TryGetEntityWithSubVillage(action.SelectSubVillageAction.SubVillageIndex) is { } village)
            commands.CreateEntity().AddSelectMetaCommand(village.id);
    }
}

sealed class DeselectSubVillageActionSystem(ActionContext actions, MetaContext meta, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.DeselectSubVillageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (meta.TryGetEntityWithSubVillage(action.DeselectSubVillageAction.SubVillageIndex) is { } village)
            commands.CreateEntity().AddDeselectMetaCommand(village.id);
    }
}
