/*
 * Sets or clears the mark that the loaded player likes a village, on the meta entity found by the
 * command's village id. Both systems write a fixed value instead of toggling, so a repeated
 * command changes nothing more.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(LikeVillageSystem), typeof(UnLikeVillageSystem))]
public sealed partial class VillageReactionFeature : Feature;

sealed class LikeVillageSystem(CommandContext commands, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.LikeVillageCommand)
{
    /// <summary>
    /// The assignment runs only if the lookup found an entity, so an unknown village id marks
    /// nothing.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        log.Require(
            command,
            meta.TryGetEntityWithVillageId(command.LikeVillageCommand.VillageId)
        )?.IsLoadedPlayerLikedVillage = true;
}

sealed class UnLikeVillageSystem(CommandContext commands, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.UnLikeVillageCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        log.Require(
            command,
            meta.TryGetEntityWithVillageId(command.UnLikeVillageCommand.VillageId)
        )?.IsLoadedPlayerLikedVillage = false;
}
