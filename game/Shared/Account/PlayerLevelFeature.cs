/*
 * Turns enough experience into a pending reward and a level-up command. Both systems share the
 * test in CompletedPlayerLevelSystem and differ in Complete. The reward system has to run first,
 * because the other one lowers the experience that both test. The level itself changes later, when
 * PlayerLevelUpSystem handles the command.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(AddPendingPlayerLevelRewardOnLevelUpSystem), typeof(LevelUpPlayerOnEnoughExperienceGainedSystem))]
public sealed partial class PlayerLevelFeature : Feature;

/// <summary>Acts when the player has the experience that completes a level. A large gain climbs one level a tick.</summary>
abstract class CompletedPlayerLevelSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Level, MetaMatcher.Experience))
{
    protected sealed override void ExecuteOnEach(MetaEntity entity)
    {
        // Other players' entities are passed over. A level without a balance entry gives null and
        // completes nothing.
        if (
            entity.IsLoadedPlayer
            && context.Balance.TryGetPlayerLevel(entity.Level.Value) is { } level
            && ExperienceRules.CanLevelUp(level, entity.Experience.Value)
        )
            Complete(entity, level);
    }

    protected abstract void Complete(MetaEntity player, PlayerLevel level);
}

sealed class AddPendingPlayerLevelRewardOnLevelUpSystem(CoreContext core, MetaContext meta)
    : CompletedPlayerLevelSystem(meta)
{
    protected override void Complete(MetaEntity player, PlayerLevel level)
    {
        // The reward carries the level just completed, not the next one, and needs the player's
        // entity to exist in the core context.
        var reward = core.CreateEntity();
        reward.AddPendingPlayerLevelReward(core.PlayerId.Value, player.Level.Value);
        reward.AddDependency(core.PlayerIdEntity!.id);
    }
}

sealed class LevelUpPlayerOnEnoughExperienceGainedSystem(
    MetaContext meta,
    CommandContext commands,
    IExperienceService experience
) : CompletedPlayerLevelSystem(meta)
{
    protected override void Complete(MetaEntity player, PlayerLevel level)
    {
        // Experience beyond the need is kept: 130 with 100 needed leaves 30 towards the next
        // level.
        experience.ReplaceExperience(player, player.Experience.Value - level.expNeededForLevelUp);
        // The level is still the completed one here, so a player at level 4 asks for 5.
        commands.CreateEntity().AddPlayerLevelUpCommand(player.Level.Value + 1);
    }
}
