/*
 * Keeps the limited challenge in step with the server: one meta entity for the challenge with the
 * player's score on it, plus entities for its rewards. The login answer and the later change
 * message both go through LimitedChallenges.Activate, which reuses the present challenge entity.
 * CreateLimitedChallengeRewardsSystem reacts to the same two commands and reads the entity
 * Activate wrote, so it has to stay behind both of those systems in the list. The last two systems
 * only update what is already there: the score, and the collected flags of one reward.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(ActiveLimitedChallengeResponseSystem),
    typeof(ActiveLimitedChallengeChangedMessageSystem),
    typeof(CreateLimitedChallengeRewardsSystem),
    typeof(LimitedChallengeScoreChangedResponseSystem),
    typeof(LimitedChallengeRewardCollectedSystem)
)]
public sealed partial class ActiveLimitedChallengeResponseFeature : Feature;

sealed class ActiveLimitedChallengeResponseSystem(
    CommandContext commands,
    MetaContext meta,
    IUtcTimeService time,
    ILog log
) : LoginCommandSystem(commands, CommandMatcher.CurrentActiveLimitedChallengeCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.CurrentActiveLimitedChallengeCommand;
        if (reply.activeLimitedChallenge is null)
            log.Debug("[ActiveLimitedChallenge]: There is no current active limited challenge at the moment");
        else
            LimitedChallenges.Activate(meta, reply.activeLimitedChallenge, reply.limitedChallenge, time);
    }
}

sealed class ActiveLimitedChallengeChangedMessageSystem(CommandContext commands, MetaContext meta, IUtcTimeService time)
    : LoginCommandSystem(commands, CommandMatcher.LimitedChallengeChangedMessageCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var message = command.LimitedChallengeChangedMessageCommand;
        // A message without a challenge leaves the present challenge entity as it stands.
        if (message.activeLimitedChallenge is not null)
            LimitedChallenges.Activate(meta, message.activeLimitedChallenge, message.limitedChallenge, time);
    }
}

sealed class CreateLimitedChallengeRewardsSystem(CommandContext commands, MetaContext meta)
    : LoginCommandSystem(
        commands,
        CommandMatcher.AnyOf(
            CommandMatcher.LimitedChallengeChangedMessageCommand,
            CommandMatcher.CurrentActiveLimitedChallengeCommand
        )
    )
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The matcher lets either command through, so the one that is present has to be picked;
        // reading a component the entity lacks would fail. The change message goes first if both
        // are there.
        var progress = command.HasLimitedChallengeChangedMessageCommand
            ? command.LimitedChallengeChangedMessageCommand.limitedChallenge
            : command.CurrentActiveLimitedChallengeCommand.limitedChallenge;
        if (progress is null || meta.ActiveLimitedChallengeEntity is not { } challenge)
            return;

        // Looked up by challenge id first, because a login command may be applied twice and must
        // not leave two of these.
        if (meta.TryGetEntityWithFirstLimitedChallengeRewardItemUI(challenge.id) is null)
            CreatePartOf(challenge).AddFirstLimitedChallengeRewardItemUI(challenge.id);

        var rewards = meta
            .Balance.GetLimitedChallenge(challenge.ActiveLimitedChallenge.LimitedChallengeTemplateId)
            .rewards;
        foreach (var (index, reward) in rewards.Index())
        {
            // A step is found by challenge id and index, so a repeated answer or a new challenge
            // overwrites it instead of adding a second one at the same index.
            var step = meta.TryGetEntityWithLimitedChallengeRewardCustom(challenge.id, index)
                ?? CreatePartOf(challenge);
            // An index past the end of collectedRewards gives the default value, so a reward the
            // server lists no state for starts with no flag set.
            step.ReplaceActiveLimitedChallengeReward(
                challenge.id,
                index,
                reward,
                progress.collectedRewards.ElementAtOrDefault(index)
            );
        }

        // The challenge entity is reused, so a longer predecessor leaves steps behind. Going from
        // 5 rewards to 3, indexes 3 and 4 are marked for removal and the loop stops at 5, where
        // nothing is found. This relies on the indexes having no gaps.
        for (
            var index = rewards.Length;
            meta.TryGetEntityWithLimitedChallengeRewardCustom(challenge.id, index) is { } surplus;
            index++
        )
            surplus.IsDestroy = true;
    }

    MetaEntity CreatePartOf(MetaEntity challenge)
    {
        var entity = meta.CreateEntity();
        entity.AddDependency(challenge.id);
        return entity;
    }
}

sealed class LimitedChallengeScoreChangedResponseSystem(CommandContext commands, MetaContext meta)
    : LoginCommandSystem(commands, CommandMatcher.LimitedChallengeScoreChangedCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The component is replaced whole, so the goldpass flag is read back from it and only the
        // score changes. A score that arrives while there is no challenge is dropped.
        if (meta.ActiveLimitedChallengePlayerConfigEntity is { } challenge)
            meta.ReplaceActiveLimitedChallengePlayerConfig(
                challenge,
                command.LimitedChallengeScoreChangedCommand.newScore,
                challenge.ActiveLimitedChallengePlayerConfig.HasGoldpassBought
            );
    }
}

sealed class LimitedChallengeRewardCollectedSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.CollectLimitedChallengeRewardCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var collect = command.CollectLimitedChallengeRewardCommand;
        if (
            meta.ActiveLimitedChallengeEntity is not { } challenge
            || meta.TryGetEntityWithLimitedChallengeRewardCustom(challenge.id, collect.RewardIndex) is not { } step
        )
            return;

        var state = step.ActiveLimitedChallengeReward;
        // The flags are joined bit by bit, so collecting one part keeps those collected before: 1
        // held and 2 sent gives 3. Sending the same flag again changes nothing.
        step.ReplaceActiveLimitedChallengeReward(
            challenge.id,
            collect.RewardIndex,
            state.Reward,
            state.IsCollected | collect.CollectFlags
        );
    }
}

/// <summary>
/// Works on answers to the login, which can arrive before the simulation is built: it also applies those it finds at
/// the start. Applying one twice must do no harm.
/// </summary>
abstract class LoginCommandSystem(CommandContext commands, IMatcher<CommandEntity> trigger)
    : CommandSystem(commands, trigger),
        IInitializeSystem
{
    public void Initialize()
    {
        foreach (var command in Commands.GetEntities(Matcher))
            ExecuteOnEach(command);
    }
}
