/*
 * Runs a wait on the day's HUD entity and asks for a hint when it ends. The pause system holds the
 * wait while the player is busy, the timer's end opens the menu or sets FailedToOpen, and the
 * reset system starts a new wait after either, or after some progress in the game. While the menu
 * exists, game time is frozen, and a separate timer can ask for it to be closed. The systems share
 * their state through components on the HUD, the menu and the contexts, and don't call each other.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Gives a hint to a player who has done nothing useful for a while, and stops time while it is read.</summary>
[Children(
    typeof(DynamicTutorialCloseTimerStartSystem),
    typeof(DynamicTutorialCloseTimerEndedSystem),
    typeof(DynamicTutorialTogglePauseTimerSystem),
    typeof(OpenDynamicTutorialTimerEndedSystem),
    typeof(ResetDynamicTutorialTimerDynamicTutorialClosedSystem),
    typeof(DynamicTutorialToggleFreezeGameTimeSystem)
)]
public sealed partial class DynamicTutorialFeature : Feature;

public sealed class DynamicTutorialCloseTimerStartSystem(UIContext ui, IUtcTimeService utcTime)
    : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher => UIMatcher.DynamicTutorialCloseTimer;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(UIEntity timer)
    {
        // A timer that finds no menu gets neither a parent nor times.
        if (context.DynamicTutorialMenuEntity is not { } menu)
            return;

        timer.AddDependency(menu.id);
        long now = utcTime.NowInSeconds;
        // Counted in real time, because game time stands still as long as the menu is there. A
        // value of 5 set at second 1000 gives an end at 1005.
        timer.ReplaceStartEndRealTime(now, now + (int)timer.DynamicTutorialCloseTimer.value);
    }
}

public sealed class DynamicTutorialCloseTimerEndedSystem(UIContext ui) : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.Ended, UIMatcher.DynamicTutorialCloseTimer);
    protected override bool UseMatcherFilter => true;

    /// <summary>
    /// The menu may have gone before its timer ended; then there is nothing to close.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity timer) =>
        context.DynamicTutorialMenuEntity?.IsDynamicTutorialClose = true;
}

/// <summary>
/// Lets the time until the next hint run only while the player looks at the day and does nothing.
/// </summary>
public sealed class DynamicTutorialTogglePauseTimerSystem(DioramaContexts contexts)
    : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    readonly IGroup<CoreEntity> selected = contexts.Contexts.core.GetGroup(CoreMatcher.Selected);

    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.UI.CreateCollector(UIMatcher.UIMenuActive.AddedOrRemoved()),
            contexts.UI.CreateCollector(UIMatcher.TimeBarDrag.AddedOrRemoved()),
            contexts.Contexts.core.CreateCollector(CoreMatcher.Selected.AddedOrRemoved()),
        ];

    protected override void ExecuteOnce()
    {
        // With a survivor selected the pause keeps the value it had, whatever else has changed.
        // The same goes for a HUD whose wait is already over.
        if (selected.Any(entity => entity.HasSurvivor) || contexts.UI.HUD_DayEntity is not { IsEnded: false } hud)
            return;

        // One reason is enough to pause. With the day's screen active, nothing selected and the
        // time bar at rest, the wait runs; selecting one building stops it.
        hud.IsPause = !hud.IsUIMenuActive || selected.count > 0 || contexts.UI.IsTimeBarDrag;
    }
}

public sealed class OpenDynamicTutorialTimerEndedSystem(
    UIContext ui,
    IDynamicTutorialSystemService hints,
    GuidanceSwitch guidance
) : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher => UIMatcher.AllOf(UIMatcher.Ended, UIMatcher.HUD_Day);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(UIEntity hud)
    {
        // No new wait is needed here, since the removal of the open menu triggers the reset.
        if (context.DynamicTutorialMenuEntity is not null)
            return;

        // If the wait ends under another screen or with guidance off, the flag triggers the reset
        // system, so the player gets a fresh wait instead of a hint.
        if (hud.IsUIMenuActive && guidance.IsOn)
            hints.TryOpenDynamicTutorialMenu(ActionTriggers.FailSafeTimerEnded, ActionEntityId.Empty);
        else
            context.IsFailedToOpen = true;
    }
}

public sealed class ResetDynamicTutorialTimerDynamicTutorialClosedSystem(
    DioramaContexts contexts,
    IUtcTimeService utcTime
) : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.UI.CreateCollector(UIMatcher.DynamicTutorialMenu.Removed()),
            contexts.UI.CreateCollector(UIMatcher.HUD_Day.Added()),
            contexts.UI.CreateCollector(UIMatcher.FailedToOpen.Added()),
            contexts.Contexts.core.CreateCollector(CoreMatcher.Construction.Added()),
            contexts.Contexts.core.CreateCollector(CoreMatcher.Upgrade.Added()),
            contexts.Contexts.core.CreateCollector(CoreMatcher.ActiveMission.Added()),
            contexts.Contexts.meta.CreateCollector(MetaMatcher.ActiveTutorialQuest.Added()),
        ];

    protected override void ExecuteOnce()
    {
        var ui = contexts.UI;
        if (ui.HUD_DayEntity is { } hud && contexts.Contexts.meta.HasBalanceValuesProvider)
        {
            var setup = contexts.Contexts.meta.Balance.GetTutorial().dynamicTutorialSetup;
            // The count is kept on the HUD entity. With a limit of 3, a HUD that has shown 3 hints
            // gets no further wait, while a HUD without the component counts as having shown none.
            if (
                hud.HasDynamicTutorialAmountDisplayed
                && hud.DynamicTutorialAmountDisplayed.failSafeValue >= setup.maxFailsafeTutorialsPerGameDay
            )
                return;

            long now = utcTime.NowInSeconds;
            hud.ReplaceStartEndRealTime(now, now + setup.failsafeTimerSeconds);
        }
        // The reset listens for the flag being added, so it has to be cleared before another
        // failure can be noticed.
        ui.IsFailedToOpen = false;
    }
}

public sealed class DynamicTutorialToggleFreezeGameTimeSystem(UIContext ui, CoreContext core)
    : ContextReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher => UIMatcher.DynamicTutorialMenu;
    protected override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    /// <summary>
    /// Set from the menu's presence and not switched over, so several changes within one pass still
    /// end in the right value.
    /// </summary>
    protected override void ExecuteOnce() => core.IsFreezeTime = context.DynamicTutorialMenuEntity is not null;
}
