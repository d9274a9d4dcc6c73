/*
 * Brings a loaded player or village from a server reply into the game. In both cases the meta
 * context is filled first and a load command is created last, so its handler can count on the meta
 * data being there. For a village, the configs of the owner's known villages are removed before
 * the new one is written. The order of the children therefore matters.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(CreateOrReplacePlayerMetaOnResponseSystem), typeof(CreateLoadPlayerCommandOnResponseSystem))]
public sealed partial class LoadPlayerResponseFeature : Feature;

sealed class CreateOrReplacePlayerMetaOnResponseSystem(
    CommandContext commands,
    MetaContext meta,
    IMetaPlayerService players,
    IExperienceService experience
) : CommandSystem(commands, CommandMatcher.LoadPlayerResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var saved = command.LoadPlayerResponseCommand.value.player;
        // Creates the player on a first load and replaces it on later ones, so repeated replies go
        // through the same call.
        players.CreateOrReplacePlayerMeta(
            meta,
            new(saved._id),
            saved.portraits,
            saved.emojis,
            saved.displayName,
            saved.oldSubscription,
            saved.clanId,
            saved.creationDate,
            experience,
            saved.level,
            saved.mainVillageId,
            saved.AdFreeModeUnlocked
        );
    }
}

/// <summary>
/// Passes on the whole player config, unlike the village's load command, which holds just an
/// identifier.
/// </summary>
sealed class CreateLoadPlayerCommandOnResponseSystem(CommandContext commands)
    : CommandSystem(commands, CommandMatcher.LoadPlayerResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        Commands.CreateEntity().AddLoadPlayerCommand(command.LoadPlayerResponseCommand.value.player);
}

[Children(
    typeof(CleanupOldVillageMetaOnResponseSystem),
    typeof(CreateOrReplaceVillageMetaOnResponseSystem),
    typeof(CreateLoadVillageCommandOnResponseSystem)
)]
public sealed partial class LoadVillageResponseFeature : Feature;

sealed class CleanupOldVillageMetaOnResponseSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.LoadVillageResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // An owner not yet in the meta context has no earlier villages to clean up, so the reply
        // passes through untouched.
        if (
            meta.TryGetEntityWithPlayerId(command.LoadVillageResponseCommand.value.village.GetOwnerPlayerId())
            is not { } owner
        )
            return;

        // Only the config is taken off; the village entities stay. This has to come before
        // CreateOrReplaceVillageMeta, or it would strip the config just loaded.
        foreach (var village in meta.GetEntitiesWithVillageOwnedByPlayer(owner.id))
            if (village.HasVillageConfig)
                village.RemoveVillageConfig();
    }
}

sealed class CreateOrReplaceVillageMetaOnResponseSystem(
    CommandContext commands,
    MetaContext meta,
    IMetaVillageService villages
) : CommandSystem(commands, CommandMatcher.LoadVillageResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.LoadVillageResponseCommand.value;
        // The survivors' config may be null here and is handed on as it is.
        villages.CreateOrReplaceVillageMeta(meta, reply.village, reply.survivorsConfig);
    }
}

sealed class CreateLoadVillageCommandOnResponseSystem(CommandContext commands)
    : CommandSystem(commands, CommandMatcher.LoadVillageResponseCommand)
{
    /// <summary>
    /// Carries just the village's _id, so the village data itself has to reach the game through the
    /// meta context.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        Commands.CreateEntity().AddLoadVillageCommand(new(command.LoadVillageResponseCommand.value.village._id));
}
