/*
 * Applies level-up commands to the loaded player, handling those of one run together; with no
 * loaded player they change nothing.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(PlayerLevelUpSystem))]
public sealed partial class PlayerLevelFeature : Feature;

sealed class PlayerLevelUpSystem(CommandContext commands, MetaContext meta)
    : ContextReactiveSystem<CommandEntity, CommandContext>(commands)
{
    readonly IGroup<CommandEntity> levelUps = commands.GetGroup(CommandMatcher.PlayerLevelUpCommand);

    protected override IMatcher<CommandEntity> Matcher => CommandMatcher.PlayerLevelUpCommand;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnce()
    {
        if (meta.LoadedPlayerEntity is not { } player)
            return;

        // Must come before the level is replaced, or the old value is lost. At level 4, commands
        // for 5 and 6 give previous level 4 and level 6.
        player.ReplacePreviousLevel(player.Level.Value);
        player.ReplaceLevel(levelUps.GetEntities().Max(command => command.PlayerLevelUpCommand.NextLevel));
    }
}
