/*
 * Reacts to a new day, win or village by updating UI state and the village's power requirement.
 * When a Day appears in the Core context, one system leaves survivor movement mode and another
 * sets the first day's banner, with a flag in the UI context so that it happens once. A third
 * system derives the next night's power rating from the selected story's current day and stores it
 * on the village entity.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(DisableInSurvivorMovementModeOnDayStartSystem))]
public sealed partial class DayUIFeature : Feature;

public sealed class DisableInSurvivorMovementModeOnDayStartSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day) => ui.IsInSurvivorMovementMode = false;
}

[Children(typeof(ShowStartDayUIWhenInitialDayIsSetSystem))]
public sealed partial class StartDayUIFeature : Feature;

/// <summary>The banner of the day that is loaded. Later days get theirs from the action that starts them.</summary>
public sealed class ShowStartDayUIWhenInitialDayIsSetSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day)
    {
        // A village in need of repair leaves the flag unset, so a Day added later can still bring
        // the banner. Without a village entity the comparison is false and the banner goes ahead.
        if (ui.IsInitialDayHasBeenSet || Core.VillageEntity?.IsVillageNeedsRepair == true)
            return;
        ui.ReplaceStartDayUI(Core.HasDate ? Core.Date.Day : 0);
        ui.IsInitialDayHasBeenSet = true;
    }
}

[Children(typeof(UpdatePowerRatingRequirementSystem))]
public sealed partial class DayMapFeature : Feature;

/// <summary>The power that the story's next night asks for.</summary>
public sealed class UpdatePowerRatingRequirementSystem(
    CoreContext core,
    MetaContext meta,
    UIContext ui,
    IStoryService stories,
    IPowerRatingService powerRating
)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Win.Added(), CoreMatcher.Village.Added()),
        meta.CreateCollector(MetaMatcher.CurrentDay.Added()),
        ui.CreateCollector(UIMatcher.AllOf(UIMatcher.NightPreparationInfo, UIMatcher.Destroy).Added())
    )
{
    protected override void ExecuteOnce()
    {
        // If any of the three is missing, the requirement already on the village stays as it is.
        if (
            core.VillageEntity is not { } village
            || meta.SelectedStoryEntity is not { } story
            || meta.TryGetEntityWithCurrentDayOfStory(story.id) is not { } day
        )
            return;

        // Only a story of the Difficulties type gets an index from its stars; others use 0. A day
        // without a star count is looked up with 0 stars.
        var difficulty = meta.TryGetEntityWithVillageId(village.Village.VillageId)
            is { HasStorySetup: true, StorySetup.StoryType: StoryType.Difficulties }
            ? stories.StarCountToNextDifficultyIndex(day.HasStarCount ? day.StarCount.Value : 0)
            : 0;
        village.ReplaceNightPowerRatingRequirement(
            powerRating.GetPowerRatingRequirement(day.DayTemplateId.Value, difficulty, meta.Balance)
        );
    }
}
