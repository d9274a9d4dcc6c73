/*
 * Carries out two player commands, one that unlocks an emoji of the shop and one that changes the
 * display name. Each has its own feature with a single system, which writes straight to the entity
 * holding the state.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(UnlockEmojiCommandSystem))]
public sealed partial class EmojisFeature : Feature;

sealed class UnlockEmojiCommandSystem(CommandContext commands, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.UnlockEmojiCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        log.Require(command, meta.TryGetEntityWithEmojiShopItem(command.UnlockEmojiCommand.Value))?.IsUnlocked = true;
}

[Children(typeof(ChangePlayerDisplayNameSystem))]
public sealed partial class ChangePlayerDisplayNameFeature : Feature;

sealed class ChangePlayerDisplayNameSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.ChangePlayerDisplayNameCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The component is replaced as a whole, so the user name and the claimed mark are passed
        // on unchanged.
        if (core.HasPlayerName)
            core.ReplacePlayerName(
                core.PlayerName.UserName,
                command.ChangePlayerDisplayNameCommand.Value,
                core.PlayerName.ClaimedDisplayName
            );
    }
}
