/*
 * Takes the marker's move from a night's result to the map. A win or defeat in the story creates
 * one animation entity with the day left and the day to reach, and it is saved to the player
 * settings at once, so that it can be loaded after a restart. When the map comes into view, a won
 * animation is flagged as playing, which clears the saved mark and looks up the two buttons to
 * move between. It ends when it is flagged as played, or when the map goes out of view.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The marker on the story's map moves on after a win and falls back after a defeat, even across a restart.</summary>
[Children(
    typeof(CreateNightProgressAnimationWonSystem),
    typeof(CreateNightProgressAnimationDefeatSystem),
    typeof(SaveNightProgressAnimationInPrefsSystem),
    typeof(LoadSavedNightProgressAnimationSystem),
    typeof(ClearSavedNightProgressAnimationSystem),
    typeof(PlayNightProgressAnimationWonSystem),
    typeof(OnPlayNightProgressAnimationWonSystem),
    typeof(ClearNightProgressAnimationWonSystem),
    typeof(DestroyNightProgressAnimationSystem)
)]
public sealed partial class NightProgressAnimationFeature : Feature;

static class NightProgress
{
    const string NightButton = "Night_Selection_Map_EntryUI.Next_Night_Button.button";

    /// <summary>
    /// Saving, loading and clearing share these keys. A changed key loses an animation that was
    /// saved under the old one.
    /// </summary>
    public const string HasKey = "HasNightProgressAnimation";
    public const string LastDayKey = "NightProgressAnimationLastDayNumber";
    public const string NextDayKey = "NightProgressAnimationNextDayNumber";
    public const string WonKey = "NightProgressAnimationWon";

    public static IMatcher<UIEntity> Playing { get; } =
        UIMatcher.AllOf(UIMatcher.NightProgressAnimation, UIMatcher.PlayNightProgressAnimation);
    public static IMatcher<UIEntity> Played { get; } =
        UIMatcher.AllOf(UIMatcher.NightProgressAnimation, UIMatcher.NightProgressAnimationPlayed);
    /// <summary>
    /// Both parts are needed: a night menu that exists but is not active does not start the
    /// animation.
    /// </summary>
    public static IMatcher<UIEntity> MapInView { get; } = UIMatcher.AllOf(UIMatcher.NightMenu, UIMatcher.UIMenuActive);

    /// <summary>
    /// Null when no story is selected or the story has no day of that number.
    /// </summary>
    public static EntityInteractableUIId<MetaEntityId>? ButtonOf(MetaContext meta, int dayNumber) =>
        meta.SelectedStoryEntity is { } story && meta.TryGetEntityWithDayOfStory(story.id, dayNumber) is { } day
            ? new(NightButton, day.id)
            : null;

    /// <summary>Ends the last animation, so that the next gets an entity of its own. Gives the night's place in the story.</summary>
    public static int? Restart(UIContext ui, MetaContext meta, NightId night)
    {
        if (ui.NightProgressAnimationEntity is { } old)
        {
            old.IsDestroy = true;
            // Marking for destruction does not yet take the component away. Without this line the
            // old entity would still be found as the current animation, and the replacement that
            // follows would write to it.
            old.RemoveNightProgressAnimation();
        }
        // Null when the night belongs to no day of a story; the old animation has been ended even
        // so.
        return meta.TryGetEntityWithDayTemplateId(new(night.value)) is { HasDayOfStory: true } day
            ? day.DayOfStory.Index
            : null;
    }
}

public sealed class CreateNightProgressAnimationWonSystem(CoreContext core, UIContext ui, MetaContext meta)
    : AddedSystem(core, CoreMatcher.Win)
{
    protected override void ExecuteOnEach(CoreEntity outcome)
    {
        // The type is checked first because Restart ends the running animation, which a raid must
        // not do. A win on day 4 gives a move from 4 to 5.
        if (
            outcome.Win.NightType == NightTypes.Story
            && NightProgress.Restart(ui, meta, outcome.Win.NightId) is { } day
        )
            ui.ReplaceNightProgressAnimation(day, day + 1, newWon: true);
    }
}

public sealed class CreateNightProgressAnimationDefeatSystem(
    CoreContext core,
    UIContext ui,
    MetaContext meta,
    IMilestoneService milestones
) : AddedSystem(core, CoreMatcher.Defeat)
{
    protected override void ExecuteOnEach(CoreEntity outcome)
    {
        // The target is the milestone before the lost night, so the marker can fall back by more
        // than one day.
        if (
            outcome.Defeat.NightType == NightTypes.Story
            && NightProgress.Restart(ui, meta, outcome.Defeat.NightId) is { } day
        )
            ui.ReplaceNightProgressAnimation(day, milestones.GetMilestoneBeforeNight(day), newWon: false);
    }
}

public sealed class SaveNightProgressAnimationInPrefsSystem(UIContext ui, IPlayerSettingsService settings)
    : UIAddedSystem(ui, UIMatcher.NightProgressAnimation)
{
    protected override void ExecuteOnEach(UIEntity animation)
    {
        // Runs for each new animation, including one just loaded, which only writes the same
        // values again.
        settings.Change(NightProgress.HasKey, true);
        settings.Change(NightProgress.LastDayKey, animation.NightProgressAnimation.LastDayNumber);
        settings.Change(NightProgress.NextDayKey, animation.NightProgressAnimation.NextDayNumber);
        settings.Change(NightProgress.WonKey, animation.NightProgressAnimation.Won);
    }
}

public sealed class LoadSavedNightProgressAnimationSystem(
    UIContext ui,
    PlayerSettingContext playerSettings,
    IPlayerSettingsService settings
) : ChangeSystem(playerSettings.CreateCollector(PlayerSettingMatcher.PlayerSettingsLoaded.Added()))
{
    protected override void ExecuteOnce()
    {
        // The mark decides whether the other values count, since they stay in the settings after
        // it has been cleared.
        if (settings.Get(NightProgress.HasKey, false))
            ui.ReplaceNightProgressAnimation(
                settings.Get(NightProgress.LastDayKey, 0),
                settings.Get(NightProgress.NextDayKey, 0),
                settings.Get(NightProgress.WonKey, false)
            );
    }
}

/// <summary>A defeat's animation is never flagged as playing, and would come again at every start.</summary>
public sealed class ClearSavedNightProgressAnimationSystem(UIContext ui, IPlayerSettingsService settings)
    : ChangeSystem(ui.CreateCollector(NightProgress.Playing.Added(), NightProgress.Played.Added()))
{
    /// <summary>
    /// Clearing when play begins, not when it ends, means that a restart in the middle does not
    /// show the move again.
    /// </summary>
    protected override void ExecuteOnce() => settings.Change(NightProgress.HasKey, false);
}

public sealed class PlayNightProgressAnimationWonSystem(UIContext ui) : UIAddedSystem(ui, NightProgress.MapInView)
{
    protected override void ExecuteOnEach(UIEntity menu)
    {
        // An animation already flagged is left alone, so that it does not begin anew each time the
        // menu becomes active.
        if (
            UI.NightProgressAnimationEntity
            is not { NightProgressAnimation.Won: true, HasPlayNightProgressAnimation: false } animation
        )
            return;
        UI.ReplacePlayNightProgressAnimation(animation, true);
        // Ties the animation to the menu that shows it.
        animation.ReplaceDependency(menu.id);
    }
}

public sealed class OnPlayNightProgressAnimationWonSystem(UIContext ui, MetaContext meta)
    : UIAddedSystem(ui, NightProgress.Playing)
{
    protected override void ExecuteOnEach(UIEntity entity)
    {
        var animation = entity.NightProgressAnimation;
        if (!animation.Won)
            return;

        // Both ends must have a button. If day 9 was won and the story has no day 10, the second
        // lookup gives null and the animation counts as played at once.
        if (
            NightProgress.ButtonOf(meta, animation.LastDayNumber) is { } from
            && NightProgress.ButtonOf(meta, animation.NextDayNumber) is { } to
        )
            entity.ReplaceFromToAnimateIds(from, to);
        else
            // After the story's last night the marker has nowhere to go.
            entity.IsNightProgressAnimationPlayed = true;
    }
}

public sealed class ClearNightProgressAnimationWonSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(NightProgress.MapInView.Removed()))
{
    protected override void ExecuteOnce()
    {
        // Only a won animation that has begun ends here. One that has not been shown yet waits for
        // the next time the map is in view.
        if (
            ui.NightProgressAnimationEntity is
            { NightProgressAnimation.Won: true, HasPlayNightProgressAnimation: true } animation
        )
            animation.IsDestroy = true;
    }
}

public sealed class DestroyNightProgressAnimationSystem(UIContext ui) : UIOneShotSystem(ui, NightProgress.Played);
