using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        PlayerLevelUpSystem
        """
)]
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

        player.ReplacePreviousLevel(player.Level.Value);
        player.ReplaceLevel(levelUps.GetEntities().Max(command => command.PlayerLevelUpCommand.NextLevel));
    }
}

[Children(
    """
        UnlockPlayerPortraitOnUnlockPlayerPortraitCommandSystem
        SetPlayerPortraitOnSetPlayerPortraitCommandSystem
        """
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

        player.Portrait.Value.selected = command.SetPlayerPortraitCommand.TemplateId;
        player.ReplacePortrait(player.Portrait.Value);
    }
}

[Children(
    """
        UnlockEmojiCommandSystem
        """
)]
public sealed partial class EmojisFeature : Feature;

sealed class UnlockEmojiCommandSystem(CommandContext commands, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.UnlockEmojiCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        log.Require(command, meta.TryGetEntityWithEmojiShopItem(command.UnlockEmojiCommand.Value))?.IsUnlocked = true;
}

[Children(
    """
        ChangePlayerDisplayNameSystem
        """
)]
public sealed partial class ChangePlayerDisplayNameFeature : Feature;

sealed class ChangePlayerDisplayNameSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.ChangePlayerDisplayNameCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (core.HasPlayerName)
            core.ReplacePlayerName(
                core.PlayerName.UserName,
                command.ChangePlayerDisplayNameCommand.Value,
                core.PlayerName.ClaimedDisplayName
            );
    }
}

[Children(
    """
        GrantNewPlayerShieldSystem
        TryJoinCompetitiveSeasonSystem
        """
)]
public sealed partial class ClaimPlayerDisplayNameCommandFeature : Feature;

sealed class GrantNewPlayerShieldSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUtcTimeService time
) : CommandSystem(commands, CommandMatcher.ClaimPlayerDisplayNameCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (!core.HasPlayerName || core.PlayerName.ClaimedDisplayName)
            return;

        var (shieldEnd, guardEnd) = ShieldRules.Welcome(
            meta.HasVillageShield ? meta.VillageShield.ShieldEndUtcSeconds : 0,
            meta.HasVillageGuard ? meta.VillageGuard.GuardEndUtcSeconds : 0,
            meta.Balance.GetRaid(),
            time.NowInSeconds
        );
        meta.ReplaceVillageShield(shieldEnd);
        meta.ReplaceVillageGuard(guardEnd);
    }
}

sealed class TryJoinCompetitiveSeasonSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.ClaimPlayerDisplayNameCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            !core.HasPlayerName
            || core.PlayerName.ClaimedDisplayName
            || !meta.HasCurrentActiveCompetitiveSeason
            || meta.HasPartOfCompetitiveSeason
        )
            return;

        var season = meta.GetEntityWithId(meta.CurrentActiveCompetitiveSeason.Value);
        Commands.CreateEntity().AddJoinCompetitiveSeasonCommand(season.CompetitiveSeason.CompetitiveSeasonTemplateId);
    }
}
