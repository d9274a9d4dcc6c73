/*
 * Puts the story back to the day named in a reset command. The date is set back if the loaded
 * village isn't a stranger's, the mark of the current day moves to the checkpoint, and unlocked
 * days after it are locked again.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(ResetCheckpointSystem))]
public sealed partial class CheckpointCommandFeature : Feature;

sealed class ResetCheckpointSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.CheckpointResetCommand)
{
    static readonly IMatcher<MetaEntity> unlockedDays = MetaMatcher.AllOf(
        MetaMatcher.DayOfStory,
        MetaMatcher.DayUnlocked
    );

    protected override void ExecuteOnEach(CommandEntity command)
    {
        var checkpoint = command.CheckpointResetCommand.resetDayNumber;
        if (core.VillageEntity is { IsStrangerVillage: false })
            core.ReplaceDate(checkpoint);
        // The old mark goes before the loop sets the new one. If the checkpoint is the current day
        // already, the loop simply marks it again.
        if (meta.SelectedStoryEntity is { } story)
            meta.TryGetEntityWithCurrentDayOfStory(story.id)?.IsCurrentDay = false;

        // With a checkpoint of 3 and days 1 to 5 unlocked, days 4 and 5 are locked, day 3 becomes
        // current, and days 1 and 2 stay as they are.
        foreach (var day in meta.GetEntities(unlockedDays))
        {
            if (day.DayOfStory.Index > checkpoint)
                day.IsDayUnlocked = false;
            else if (day.DayOfStory.Index == checkpoint)
                day.IsCurrentDay = true;
        }
    }
}
