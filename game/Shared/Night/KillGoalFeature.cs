/*
 * Answers each claim command with a new RewardResponseCommand whose single loot holds the claimed
 * bag and takes its id from the bag's item template. Nothing is credited here; that is left to the
 * handling of the response.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

/// <summary>Turns a claimed kill goal into its reward.</summary>
[Unlisted("The game does without it.")]
public sealed class KillGoalFeature(CommandContext commands)
    : Feature(new CollectKillGoalRewardCommandSystem(commands));

sealed class CollectKillGoalRewardCommandSystem(CommandContext commands)
    : CommandSystem(commands, CommandMatcher.CollectKillGoalRewardCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var bag = command.CollectKillGoalRewardCommand.Bag;
        Commands
            .CreateEntity()
            .AddRewardResponseCommand(new() { loots = [new() { id = bag.itemId.templateId, rewardBags = [bag] }] });
    }
}
