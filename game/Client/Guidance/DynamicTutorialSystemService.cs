/*
 * Decides whether the moment deserves a hint and, if so, opens the hint menu. A request passes a
 * row of gates: the player's state, the daily limits kept on the HUD's day entity, the balance set
 * that fits day and trigger, and last the first category for which HintSearch finds something.
 * Only behind them does it requeue the causing action, drop the selection, open the menu, start
 * the close timer and count the hint.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama;

public interface IDynamicTutorialSystemService
{
    /// <summary>Shows a hint if one fits the moment. The action that caused it then waits for the player's answer.</summary>
    void TryOpenDynamicTutorialMenu(ActionTriggers actionTriggers, ActionEntityId actionEntityId);
}

public sealed class DynamicTutorialSystemService(
    DioramaContexts contexts,
    ICurrenciesAndResourcesService wallet,
    IUtcTimeService utcTime,
    IGameTimeService gameTime,
    IMenuService menus,
    IActionService actions,
    GoalSearch search
) : IDynamicTutorialSystemService
{
    CoreContext Core => contexts.Contexts.core;
    MetaContext Meta => contexts.Contexts.meta;
    UIContext UI => contexts.UI;

    /// <summary>
    /// A selected survivor doesn't count as busy, because the selection is dropped before a hint
    /// opens; any other selection does.
    /// </summary>
    bool IsPlayerBusy =>
        menus.IsUpdateInformationMenuOpen
        || menus.IsDynamicTutorialMenuOpen
        || contexts.Tutorial.IsTutorial
        || UI.GetGroup(UIMatcher.TutorialGuideDisplayed).count > 0
        || (Core.GetGroup(CoreMatcher.Selected).count > 0 && SelectedSurvivor is null);

    /// <summary>Whether a hand is shown, or will come back when what the player waits for is there.</summary>
    bool IsLed =>
        search.IsWaiting
        || UI.GetGroup(UIMatcher.TutorialClickHand).count > 0
        || UI.GetGroup(UIMatcher.TutorialDragHandTarget).count > 0;

    CoreEntity? SelectedSurvivor => Core.GetGroup(CoreMatcher.Selected).LastOrDefault(entity => entity.HasSurvivor);

    public void TryOpenDynamicTutorialMenu(ActionTriggers actionTriggers, ActionEntityId actionEntityId)
    {
        if (IsPlayerBusy || IsLed || !Core.HasDate || UI.HUD_DayEntity is not { } hud)
        {
            // Only this exit raises the flag. The ones below, for a spent limit or no fitting
            // hint, leave it as it is.
            UI.IsFailedToOpen = true;
            return;
        }

        var setup = Meta.Balance.GetTutorial().dynamicTutorialSetup;
        var isFailSafe = actionTriggers == ActionTriggers.FailSafeTimerEnded;
        var (failSafes, regulars) = hud.HasDynamicTutorialAmountDisplayed
            ? (
                hud.DynamicTutorialAmountDisplayed.failSafeValue,
                hud.DynamicTutorialAmountDisplayed.regularTutorialValue
            )
            : (0, 0);
        // The regular limit stops fail-safe hints too, but not the other way round. With limits of
        // 3 and 1, three regular hints end the day's hints, while one fail-safe hint still lets
        // regular ones through.
        if (
            regulars >= setup.maxTutorialsPerGameDay
            || (isFailSafe && failSafes >= setup.maxFailsafeTutorialsPerGameDay)
        )
            return;
        // The first fitting set wins. If its categories yield nothing, no later set is tried.
        if (Array.Find(setup.balanceValues, set => Fits(set, actionTriggers)) is not { } hints)
            return;

        // Select is lazy, so categories are searched in list order and the search ends at the
        // first hint.
        var search = new HintSearch(contexts, wallet, gameTime.CalculateGameTimeSeconds(Core, Meta, utcTime));
        if (
            hints.tutorialMainCategoryList.Select(search.TrySuggest).FirstOrDefault(found => found is not null)
            is not { } hint
        )
            return;

        if (contexts.Action.TryGetEntityWithId(actionEntityId) is { } cause)
            actions.DisableAndRequeue(cause);
        SelectedSurvivor?.IsSelected = false;
        Open(hint, actionEntityId, overNightPreparation: actionTriggers == ActionTriggers.StartNightWithLowPowerRating);
        UI.CreateEntity().AddDynamicTutorialCloseTimer(hints.timeBeforePlayerCanClose);
        // Exactly one counter rises: (1, 2) becomes (2, 2) after a fail-safe hint and (1, 3) after
        // another.
        hud.ReplaceDynamicTutorialAmountDisplayed(failSafes + (isFailSafe ? 1 : 0), regulars + (isFailSafe ? 0 : 1));
        // Needs the menu's entity, so this must stay behind Open.
        UI.DynamicTutorialMenuEntity!.IsIgnoreInput = true;
    }

    /// <summary>
    /// Both day bounds are inclusive: a set for days 2 to 4 fits on 2, 3 and 4.
    /// </summary>
    bool Fits(DynamicTutorialBalanceValues set, ActionTriggers triggers) =>
        set.minRequirement.day <= Core.Date.Day
        && Core.Date.Day <= set.maxRequirement.day
        && set.actionTriggers.HasFlag(triggers);

    void Open(DynamicTutorialMenuArgs hint, ActionEntityId action, bool overNightPreparation)
    {
        if (overNightPreparation)
            menus.OpenDynamicTutorialMenuAsChildOf(
                menus.Night_Preparation,
                hint.MainCategory,
                hint.SubCategories,
                hint.SuggestedBuilding,
                hint.SuggestedSurvivor,
                hint.SuggestedWeapon,
                hint.SuggestedGatherableEntity,
                hint.SuggestedUpgradableSurvivor,
                action,
                hint.ConstructionOrUpgradeFinished,
                hint.MissionsFinished,
                hint.MissionsAvailable
            );
        else
            menus.OpenDynamicTutorialMenu(
                hint.MainCategory,
                hint.SubCategories,
                hint.SuggestedBuilding,
                hint.SuggestedSurvivor,
                hint.SuggestedWeapon,
                hint.SuggestedGatherableEntity,
                hint.SuggestedUpgradableSurvivor,
                action,
                hint.ConstructionOrUpgradeFinished,
                hint.MissionsFinished,
                hint.MissionsAvailable
            );
    }
}
