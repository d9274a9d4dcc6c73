namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Finds the nights that count as milestones. Only the client asks.</summary>
public interface IMilestoneService
{
    /// <summary>The last milestone before that night; 0 when there is none.</summary>
    int GetMilestoneBeforeNight(int nightNumber);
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
            if (day.IsMilestone && day.DayOfStory.Index < nightNumber)
                last = Math.Max(last, day.DayOfStory.Index);
        }

        return last;
    }
}
