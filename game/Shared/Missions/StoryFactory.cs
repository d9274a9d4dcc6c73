/*
 * Creates a story's entity together with its days and day packs, or returns the one that already
 * exists for the template. Dependencies tie the parts together: the story depends on the village,
 * and its days depend on the story. Star counts and milestones exclude each other, decided by the
 * story type.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IStoryFactory
{
    MetaEntity Create(
        MetaContext metaContext,
        TemplateId storyTemplateId,
        IStoryService storyService,
        IBalanceValuesProvider balanceValuesProvider,
        MetaEntityId villageEntityId
    );
}

public sealed class StoryFactory : IStoryFactory
{
    public MetaEntity Create(
        MetaContext metaContext,
        TemplateId storyTemplateId,
        IStoryService storyService,
        IBalanceValuesProvider balanceValuesProvider,
        MetaEntityId villageEntityId
    )
    {
        if (metaContext.TryGetEntityWithStoryTemplateId(storyTemplateId) is { } existing)
            return existing;

        var template = balanceValuesProvider.GetStory(storyTemplateId);
        var hasStars = template.storyType switch
        {
            StoryType.Checkpoint => false,
            StoryType.Difficulties or StoryType.Replay => true,
            var type => throw new ArgumentOutOfRangeException(nameof(storyTemplateId), type, "Unknown story type."),
        };

        var story = metaContext.CreateEntity();
        story.AddStoryTemplateId(storyTemplateId);
        story.AddDependency(villageEntityId);
        foreach (var (index, setup) in template.days.Index())
        {
            var day = metaContext.CreateEntity();
            day.AddDayOfStory(story.id, index);
            day.AddDayTemplateId(setup.night);
            day.AddPartOfDayPack(
                storyService.GetOrCreateDayPack(metaContext, story.id, index).id,
                storyService.GetIndexWithinDayPack(index)
            );
            day.AddDependency(story.id);
            // Days of a checkpoint story get no StarCount, so code that reads it must know the
            // story type first.
            if (hasStars)
                day.AddStarCount(0);
        }

        if (!hasStars)
        {
            // The milestone list isn't specific to this story; entries are matched by the day's
            // index, and an index with no day is passed over.
            foreach (var milestone in balanceValuesProvider.GetNightMilestones().milestones)
                metaContext.TryGetEntityWithDayOfStory(story.id, milestone.nightIndex)?.IsMilestone = true;
        }

        return story;
    }
}
