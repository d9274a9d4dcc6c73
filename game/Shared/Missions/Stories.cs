/*
 * Builds the entities of a story and answers questions about its days, stars and milestones.
 * StoryFactory creates a story once, with one entity per day, and has the story service put each
 * day into a pack. Depending on its type, a story either counts stars on its days or marks some of
 * them as milestones. StoryService reads the stars or the day index to decide on first-time
 * rewards, and MilestoneService searches the selected story's days for the last milestone.
 */
namespace Wrenfield.Dunmarrow.DMShared;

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
        // A repeated call returns the story as it stands; its days aren't rebuilt from the
        // template.
        if (metaContext.TryGetEntityWithStoryTemplateId(storyTemplateId) is { } existing)
            return existing;

        var template = balanceValuesProvider.GetStory(storyTemplateId);
        // Decided before an entity is created, so an unknown type throws without leaving a
        // half-built story.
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
            // With packs of fifteen, day 17 gets pack 1 and place 2, as both count from 0. The
            // first day that needs a pack creates it.
            day.AddPartOfDayPack(
                storyService.GetOrCreateDayPack(metaContext, story.id, index).id,
                storyService.GetIndexWithinDayPack(index)
            );
            day.AddDependency(story.id);
            if (hasStars)
                day.AddStarCount(0);
        }

        if (!hasStars)
        {
            // Runs after the loop because it looks the days up by index; a milestone beyond the
            // story's last day is skipped.
            foreach (var milestone in balanceValuesProvider.GetNightMilestones().milestones)
                metaContext.TryGetEntityWithDayOfStory(story.id, milestone.nightIndex)?.IsMilestone = true;
        }

        return story;
    }
}

public sealed class StoryService : IStoryService
{
    /// <summary>Each difficulty beaten is worth a star.</summary>
    public const int StarsPerDay = 3;

    const int DaysPerPack = 15;

    public static TemplateId TutorialNightTemplateId => FixedIds.TutorialNight;
    public static NightId TutorialNightId => new(FixedIds.TutorialNight.value);

    public static int GetDayPackIndex(int dayNumber) => dayNumber / DaysPerPack;

    public int GetIndexWithinDayPack(int dayNumber) => dayNumber % DaysPerPack;

    /// <summary>
    /// The highest beaten difficulty decides, not the number beaten: false, false, true gives 3,
    /// and all false gives 0.
    /// </summary>
    public int DifficultiesToStarCount(bool[] difficulties) =>
        difficulties.Length == StarsPerDay
            ? Array.LastIndexOf(difficulties, true) + 1
            : throw new ArgumentException($"Expected 3 difficulties, got {difficulties.Length} instead.");

    public int DifficultyIndexToStarCount(int difficultyIndex)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(difficultyIndex, StarsPerDay);
        return difficultyIndex + 1;
    }

    /// <summary>
    /// Stars 0, 1 and 2 lead to the index of the same number; 3 stays at index 2, the last
    /// difficulty.
    /// </summary>
    public int StarCountToNextDifficultyIndex(int starCount) =>
        starCount is >= 0 and <= StarsPerDay
            ? Math.Min(starCount, StarsPerDay - 1)
            : throw new ArgumentException($"Expected start count between 0 and 3, got {starCount} instead.");

    public MetaEntity GetOrCreateDayPack(MetaContext metaContext, MetaEntityId storyEntityId, int dayNumber)
    {
        var index = GetDayPackIndex(dayNumber);
        if (metaContext.TryGetEntityWithDayPackOfStory(storyEntityId, index) is { } existing)
            return existing;

        var pack = metaContext.CreateEntity();
        pack.AddDayPack(storyEntityId, index);
        pack.AddDependency(storyEntityId);
        return pack;
    }

    public StoryType GetCurrentStoryType(MetaContext metaContext, CoreContext coreContext) =>
        metaContext.GetEntityWithVillageId(coreContext.Village.VillageId).StorySetup.StoryType;

    public bool IsFirstTimeRewardAvailable(
        MetaContext metaContext,
        CoreContext coreContext,
        NightBalanceData nightBalanceData,
        TemplateId nightTemplateId,
        int difficulty,
        int longestStreak
    ) =>
        metaContext.TryGetEntityWithDayTemplateId(nightTemplateId) is { } day
        && GetCurrentStoryType(metaContext, coreContext) switch
        {
            StoryType.Difficulties or StoryType.Replay => difficulty >= day.StarCount.Value
                && nightBalanceData.difficulties.ElementAtOrDefault(difficulty)
                    is { firstTimeRewardLootIds.Count: > 0 },
            StoryType.Checkpoint => nightTemplateId == TutorialNightTemplateId || day.DayOfStory.Index >= longestStreak,
            _ => false,
        };
}

public sealed class MilestoneService(MetaContext meta) : IMilestoneService
{
    public int GetMilestoneBeforeNight(int nightNumber)
    {
        if (meta.SelectedStoryEntity is not { } story)
            return 0;

        var last = 0;
        foreach (var day in meta.GetEntitiesWithDayOfStory(story.id))
        {
            // Strictly before: with milestones at 4 and 9, night 9 gives 4 and night 10 gives 9.
            // Night 4 gives 0, the same as when no story is selected.
            if (day.IsMilestone && day.DayOfStory.Index < nightNumber)
                last = Math.Max(last, day.DayOfStory.Index);
        }

        return last;
    }
}
