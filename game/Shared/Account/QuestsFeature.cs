/*
 * Keeps derived quest and story state in step with entity changes. Progress of visible quests is
 * copied to the quests overview, and ended quests are removed through the quest factory. When star
 * counts change, the days of the selected story are summed into its total, and its current day may
 * move back to one with few stars.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(UpdateQuestsOverviewSystem), typeof(RemoveQuestSystem))]
public sealed partial class QuestsFeature : Feature;

sealed class UpdateQuestsOverviewSystem(MetaContext meta)
    : MetaAddedSystem(
        meta,
        MetaMatcher.AllOf(MetaMatcher.QuestProgress, MetaMatcher.Quest).NoneOf(MetaMatcher.HiddenQuest)
    )
{
    protected override void ExecuteOnEach(MetaEntity quest)
    {
        var amount = quest.QuestProgress.CurrentAmount;
        // Zero progress leaves the overview untouched. A recorded last progress wins over the
        // current amount: with current 5 and last 3, the overview gets 3.
        if (amount > 0)
            Meta.ReplaceQuestsOverview(
                quest.Quest.QuestId,
                quest.HasLastQuestProgress ? quest.LastQuestProgress.LastQuestProgressAmount : amount
            );
    }
}

sealed class RemoveQuestSystem(MetaContext meta, IQuestFactory quests)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.Ended))
{
    protected override void ExecuteOnEach(MetaEntity quest) => quests.RemoveQuest(Meta, quest.Quest.QuestId);
}

[Children(typeof(UpdateTotalStoryStarCountSystem), typeof(LeadBackForStarsSystem))]
public sealed partial class StoryFeature : Feature;

sealed class UpdateTotalStoryStarCountSystem(MetaContext meta)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.StarCount), meta.CreateCollector(MetaMatcher.SelectedStory))
{
    protected override void ExecuteOnce()
    {
        if (meta.SelectedStoryEntity is not { } story)
            return;

        var days = meta.GetEntitiesWithDayOfStory(story.id);
        var stars = 0;
        foreach (var day in days)
            stars += day.HasStarCount ? day.StarCount.Value : 0;
        // Days without a star count add 0 stars but still raise the maximum: days with 2, none and
        // 1 give 3 out of 3 * StarsPerDay.
        story.ReplaceTotalStarCount(stars, days.Count * StoryService.StarsPerDay);
    }
}

/// <summary>
/// Once every night is won, the story leads back to the first of those with the fewest stars. The last night, where it
/// would otherwise stay, is the hardest to win another star in.
/// </summary>
sealed class LeadBackForStarsSystem(MetaContext meta) : ChangeSystem(meta.CreateCollector(MetaMatcher.StarCount))
{
    protected override void ExecuteOnce()
    {
        // MinBy returns the first of equal minimums, so sorting by index first picks the earliest
        // day. A day without stars counts as 0 and becomes the minimum, which fails the pattern,
        // so nothing moves until each day has a star. Stars 3, 1, 1 lead to the second day; 3, 0,
        // 1 change nothing.
        if (
            meta.SelectedStoryEntity is not { } story
            || meta.GetEntitiesWithDayOfStory(story.id)
                .OrderBy(day => day.DayOfStory.Index)
                .MinBy(day => day.HasStarCount ? day.StarCount.Value : 0)
                is not { HasStarCount: true, StarCount.Value: > 0, IsCurrentDay: false } next
        )
            return;

        // The old day is cleared first, so that the story doesn't have two current days in
        // between.
        meta.TryGetEntityWithCurrentDayOfStory(story.id)?.IsCurrentDay = false;
        next.IsCurrentDay = true;
    }
}
