/*
 * Handles the commands that unlock or select a portrait for the loaded player. Both systems edit
 * the portrait value in place and hand it back through ReplacePortrait. Without a loaded player or
 * a portrait component the command has no effect.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(UnlockPlayerPortraitOnUnlockPlayerPortraitCommandSystem),
    typeof(SetPlayerPortraitOnSetPlayerPortraitCommandSystem)
)]
public sealed partial class PlayerPortraitCommandFeature : Feature;

sealed class UnlockPlayerPortraitOnUnlockPlayerPortraitCommandSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.UnlockPlayerPortraitCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (meta.LoadedPlayerEntity is not { HasPortrait: true } player)
            return;

        player.Portrait.Value.unlocked.Add(command.UnlockPlayerPortraitCommand.Value);
        // Looks redundant, as the value is the same one, but the Replace call is what makes
        // systems that watch Portrait run.
        player.ReplacePortrait(player.Portrait.Value);
    }
}

sealed class SetPlayerPortraitOnSetPlayerPortraitCommandSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.SetPlayerPortraitCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (meta.LoadedPlayerEntity is not { HasPortrait: true } player)
            return;

        // Replacing the portrait below also leads UpdatePlayerInfosOnPortraitChangedSystem to copy
        // this selection into the public info.
        player.Portrait.Value.selected = command.SetPlayerPortraitCommand.TemplateId;
        player.ReplacePortrait(player.Portrait.Value);
    }
}
