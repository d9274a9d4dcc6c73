/*
 * Holds the rules that turn day numbers into packs, difficulties into stars and stars into the
 * next difficulty, and decides whether a night still has its first-time reward. The service keeps
 * no state: packs live in the meta context and are created on first request, and the current story
 * type is read from the village's setup.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IStoryService
{
    int DifficultiesToStarCount(bool[] difficulties);
    int DifficultyIndexToStarCount(int difficultyIndex);
    int StarCountToNextDifficultyIndex(int starCount);

    /// <summary>The pack of the story to which a day belongs. Fifteen days make a pack.</summary>
    MetaEntity GetOrCreateDayPack(MetaContext metaContext, MetaEntityId storyEntityId, int dayNumber);

    int GetIndexWithinDayPack(int dayNumber);
    StoryType GetCurrentStoryType(MetaContext metaContext, CoreContext coreContext);

    bool IsFirstTimeRewardAvailable(
        MetaContext metaContext,
        CoreContext coreContext,
        NightBalanceData nightBalanceData,
        TemplateId nightTemplateId,
        int difficulty,
        int longestStreak
    );
}

public sealed class StoryService : IStoryService
{
    /// <summary>Each difficulty beaten is worth a star.</summary>
    public const int StarsPerDay = 3;

    const int DaysPerPack = 15;

    public static TemplateId TutorialNightTemplateId => FixedIds.TutorialNight;
    public static NightId TutorialNightId => new(FixedIds.TutorialNight.value);

    /// <summary>
    /// Day numbers count from 0: 14 is in pack 0 and 15 opens pack 1.
    /// </summary>
    public static int GetDayPackIndex(int dayNumber) => dayNumber / DaysPerPack;

    public int GetIndexWithinDayPack(int dayNumber) => dayNumber % DaysPerPack;

    /// <summary>
    /// Array.LastIndexOf returns -1 when nothing is beaten, so adding 1 gives 0 stars.
    /// </summary>
    public int DifficultiesToStarCount(bool[] difficulties) =>
        difficulties.Length == StarsPerDay
            ? Array.LastIndexOf(difficulties, true) + 1
            : throw new ArgumentException($"Expected 3 difficulties, got {difficulties.Length} instead.");

    /// <summary>
    /// Indices 0 to 2 give 1 to 3 stars; 3 or more throws.
    /// </summary>
    public int DifficultyIndexToStarCount(int difficultyIndex)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(difficultyIndex, StarsPerDay);
        return difficultyIndex + 1;
    }

    public int StarCountToNextDifficultyIndex(int starCount) =>
        starCount is >= 0 and <= StarsPerDay
            ? Math.Min(starCount, StarsPerDay - 1)
            : throw new ArgumentException($"Expected start count between 0 and 3, got {starCount} instead.");

    /// <summary>
    /// Days 15 to 29 of a story share one pack, and the first of them to ask creates it. The lookup
    /// by story and index prevents duplicates.
    /// </summary>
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

    /// <summary>
    /// False for a night with no day entity. In stories with stars the difficulty must not be
    /// beaten yet, so at one star 0 fails and 1 can pass, and it must exist and list some loot. In
    /// checkpoint stories the tutorial night qualifies whatever the streak, and other nights do
    /// from the longest streak on: at a streak of 5, index 5 passes and 4 does not.
    /// </summary>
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
