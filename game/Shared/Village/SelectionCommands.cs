/*
 * Carries out the commands that select and deselect, for core and meta entities alike. Selecting
 * only sets IsSelected on the target; a reactive system then clears the others on the same layer,
 * so a layer keeps one selected entity. The layer commands clear a whole layer without choosing a
 * new one.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(SelectEntityOnSelectCommandSystem),
    typeof(SelectMetaEntityOnSelectMetaCommandSystem),
    typeof(DeselectAllEntitiesWithSameLayerAsSelectedEntitySystem),
    typeof(DeselectAllEntitiesOnDeselectSelectedLayerCommandSystem),
    typeof(DeselectAllEntitiesOnDeselectMetaSelectedLayerCommandSystem),
    typeof(DeselectAllMetaEntitiesWithSameLayerAsMetaSelectedEntitySystem)
)]
public sealed partial class SelectFeature : Feature;

sealed class SelectEntityOnSelectCommandSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.SelectCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // A target that can't be selected changes nothing, so the earlier selection on its layer
        // stays.
        if (
            log.Require(command, core.TryGetEntityWithId(command.SelectCommand.TargetId)) is
            { IsSelectable: true } entity
        )
            entity.IsSelected = true;
    }
}

sealed class SelectMetaEntityOnSelectMetaCommandSystem(CommandContext commands, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.SelectMetaCommand)
{
    /// <summary>
    /// Meta entities are not asked whether they are selectable. An id that finds nothing is passed
    /// through Require and writes nothing.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        log.Require(command, meta.TryGetEntityWithId(command.SelectMetaCommand.TargetId))?.IsSelected = true;
}

/// <summary>Of several that were selected in one tick the last stays.</summary>
sealed class DeselectAllEntitiesWithSameLayerAsSelectedEntitySystem(CoreContext core)
    : ReactiveSystem<CoreEntity>(core.CreateCollector(CoreMatcher.Selected))
{
    /// <summary>
    /// Entities without a layer are left out, so they can stay selected beside others.
    /// </summary>
    protected override bool Filter(CoreEntity entity) => entity.IsSelected && entity.HasSelectedLayer;

    protected override void Execute(List<CoreEntity> selected)
    {
        // Goes from the newest to the oldest. If A and then B were selected on one layer, B comes
        // first and clears A, and A is skipped on its turn.
        for (var index = selected.Count - 1; index >= 0; index--)
        {
            // Filter ran before this loop, which may have deselected the entity since.
            if (selected[index] is not { IsSelected: true } winner)
                continue;

            foreach (var entity in core.GetEntitiesWithSelectedLayer(winner.SelectedLayer.Value))
                entity.IsSelected = entity == winner;
        }
    }
}

sealed class DeselectAllEntitiesOnDeselectSelectedLayerCommandSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.DeselectSelectedLayerCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Ends with nothing selected on this layer, and other layers are not touched.
        foreach (var entity in core.GetEntitiesWithSelectedLayer(command.DeselectSelectedLayerCommand.Value))
            entity.IsSelected = false;
    }
}

sealed class DeselectAllEntitiesOnDeselectMetaSelectedLayerCommandSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.DeselectMetaSelectedLayerCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Looks in the meta context only, so core entities keep their selection.
        foreach (var entity in meta.GetEntitiesWithSelectedLayer(command.DeselectMetaSelectedLayerCommand.Value))
            entity.IsSelected = false;
    }
}

sealed class DeselectAllMetaEntitiesWithSameLayerAsMetaSelectedEntitySystem(MetaContext meta)
    : ReactiveSystem<MetaEntity>(meta.CreateCollector(MetaMatcher.Selected))
{
    /// <summary>
    /// Deselecting changes Selected as well, and this check keeps such entities from being taken
    /// for a new choice.
    /// </summary>
    protected override bool Filter(MetaEntity entity) => entity.IsSelected && entity.HasSelectedLayer;

    protected override void Execute(List<MetaEntity> selected)
    {
        // Backwards for the same reason as in the core system: the entity latest in the list wins
        // its layer.
        for (var index = selected.Count - 1; index >= 0; index--)
        {
            if (selected[index] is not { IsSelected: true } winner)
                continue;

            // The winner is on this layer too, and the comparison keeps it selected while the rest
            // are cleared.
            foreach (var entity in meta.GetEntitiesWithSelectedLayer(winner.SelectedLayer.Value))
                entity.IsSelected = entity == winner;
        }
    }
}
