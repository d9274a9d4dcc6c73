/*
 * Applies the server's answers about story progress and about which players stand on which day.
 * The shared base class wakes when an answer arrives or the village changes, and waits until the
 * player's own village is shown. It then flags each waiting answer for destruction and hands it to
 * Apply of the concrete system. Both systems get or create the story first and then update its day
 * entities.
 */
namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(typeof(UpdateDaysOnStoryProgressUpdateSystem), typeof(AssignPlayersToDaysOnProgressUpdateSystem))]
public sealed partial class StoryProgressUpdateFeature : Feature;

/// <summary>Applies answers about a story. They wait until the player's own village is shown.</summary>
abstract class StoryUpdateSystem(
    Contexts contexts,
    IMatcher<UpdateEntity> answer,
    IStoryFactory factory,
    IStoryService stories
) : ChangeSystem(contexts.update.CreateCollector(answer), contexts.core.CreateCollector(CoreMatcher.Village))
{
    /// <summary>
    /// The whole group is read, not just newly collected entities, because an answer may have
    /// arrived in an earlier run that returned early while another village was shown.
    /// </summary>
    readonly IGroup<UpdateEntity> answers = contexts.update.GetGroup(answer);

    protected CoreContext Core { get; } = contexts.core;
    protected MetaContext Meta { get; } = contexts.meta;
    protected IStoryService Stories => stories;

    protected abstract void Apply(UpdateEntity update);

    protected sealed override void ExecuteOnce()
    {
        if (!Core.HasVillage || Core.IsStrangerVillage)
            return;

        foreach (var update in answers)
        {
            // Flagged before it is applied, so an answer whose Apply throws is still marked to go.
            update.IsDestroy = true;
            Apply(update);
        }
    }

    /// <summary>
    /// The village shown in the core context must already have a meta entity, since its id is read
    /// without a check.
    /// </summary>
    protected MetaEntityId GetOrCreateStory(TemplateId templateId)
    {
        var village = Meta.GetEntityWithVillageId(Core.Village.VillageId);
        return factory.Create(Meta, templateId, stories, Meta.Balance, village.id).id;
    }
}

sealed class UpdateDaysOnStoryProgressUpdateSystem(Contexts contexts, IStoryFactory factory, IStoryService stories)
    : StoryUpdateSystem(contexts, UpdateMatcher.GetStoryProgressUpdate, factory, stories)
{
    protected override void Apply(UpdateEntity update)
    {
        var answer = update.GetStoryProgressUpdate;
        var story = GetOrCreateStory(answer.storyTemplateId);
        // In a Checkpoint story the core date decides, and SetStars isn't called, so star counts
        // stay untouched. Otherwise SetStars stores the stars and returns the reached day in one
        // go.
        var reached =
            Stories.GetCurrentStoryType(Meta, Core) == StoryType.Checkpoint ? Core.Date.Day : SetStars(answer);
        foreach (var day in Meta.GetEntitiesWithDayOfStory(story))
        {
            // Only unlocks: with reached 4, day 4 opens and day 5 keeps the state it had.
            if (day.DayOfStory.Index <= reached)
                day.IsDayUnlocked = true;
        }

        // If no day has the reached index, as with -1, the current day stays where it is.
        if (Meta.TryGetEntityWithDayOfStory(story, reached) is { IsCurrentDay: false } current)
        {
            Meta.TryGetEntityWithCurrentDayOfStory(story)?.IsCurrentDay = false;
            current.IsCurrentDay = true;
        }
    }

    /// <summary>Returns the last day that the answer names, or -1.</summary>
    int SetStars(GetStoryProgressResponse answer)
    {
        var last = -1;
        foreach (var night in answer.progress.Values)
        {
            // Nights without a day entity are skipped and don't count as reached. The answer needs
            // no order, since the maximum is kept: indices 2, 5, 3 return 5.
            if (Meta.TryGetEntityWithDayTemplateId(night.nightTemplateId) is not { } day)
                continue;

            day.ReplaceStarCount(Stories.DifficultiesToStarCount(night.difficulties));
            last = Math.Max(last, day.DayOfStory.Index);
        }

        return last;
    }
}

sealed class AssignPlayersToDaysOnProgressUpdateSystem(Contexts contexts, IStoryFactory factory, IStoryService stories)
    : StoryUpdateSystem(contexts, UpdateMatcher.StoryPlayerUpdate, factory, stories)
{
    protected override void Apply(UpdateEntity update)
    {
        var answer = update.StoryPlayerUpdate;
        var story = GetOrCreateStory(answer.storyTemplateId);
        // All days are emptied first, so players who moved on don't linger on an old day and an
        // occupied day below means one filled by this answer.
        foreach (var day in Meta.GetEntitiesWithDayOfStory(story))
        {
            if (day.HasDayPlayer)
                day.RemoveDayPlayer();
        }

        foreach (var (playerId, index) in answer.playerProgresses)
        {
            // A day holds one player: if two share an index, the first one enumerated stays. The
            // player's own entry and indices without a day are skipped.
            if (Meta.TryGetEntityWithDayOfStory(story, index) is { HasDayPlayer: false } day && !Meta.IsSelf(playerId))
                day.AddDayPlayer(Meta.GetOrCreatePlayer(playerId).id);
        }
    }
}
