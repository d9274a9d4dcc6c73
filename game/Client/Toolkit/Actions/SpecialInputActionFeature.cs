/*
 * Decides what a press of the back button does, and quits the application once a quit action
 * becomes active. The systems run in the listed order, and each tests the press in
 * ConsumingActionFilter. The one that accepts it acts and then ends the press, which clears
 * IsActive, so the matchers of the later systems no longer fit. The order is thus a priority: an
 * open dialog goes back before the night is paused, and a selection is cleared before the player
 * is asked to quit.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>
/// Each of these systems knows one meaning of a press of the back button. The first that has a use for the press takes
/// it.
/// </summary>
[Children(
    typeof(CloseApplicationDuringTutorialSystem),
    typeof(CloseActiveDialogSystem),
    typeof(TogglePauseDuringNightSystem),
    typeof(CancelPlacementSystem),
    typeof(DeselectOnBackSystem),
    typeof(CloseApplicationSystem)
)]
public sealed partial class SpecialInputActionFeature : Feature;

abstract class BackButtonSystem(DioramaContexts all, IActionService queue)
    : ConsumingActiveActionSystem(all.Action, queue)
{
    const string QuitQuestion = "json/confirmations/QuitApplication";

    /// <summary>
    /// Menus already marked for destruction are left out, so a closing menu can't take the press.
    /// </summary>
    readonly IGroup<UIEntity> activeMenus = all.UI.GetGroup(
        UIMatcher
            .AllOf(UIMatcher.UIMenuActive, UIMatcher.UIMenuConfig, UIMatcher.UIMenuReference)
            .NoneOf(UIMatcher.Destroy)
    );

    protected DioramaContexts All => all;
    protected override IMatcher<ActionEntity> ActionTypeMatcher => ActionMatcher.BackButtonPressedAction;

    /// <summary>
    /// Each stack of menus has an active one on its top. This is the one that was opened last.
    /// </summary>
    protected UIEntity? TopMenu => activeMenus.GetEntities().MaxBy(menu => menu.id.value);

    /// <summary>
    /// Only queues a quit action that needs confirmation. QuitApplicationSystem acts when that
    /// action becomes active.
    /// </summary>
    protected void AskToQuit()
    {
        var quit = context.CreateEntity();
        quit.IsQuitApplicationAction = true;
        quit.AddRequiresConfirmation(QuitQuestion);
    }
}

sealed class CloseApplicationDuringTutorialSystem(DioramaContexts all, IActionService queue)
    : BackButtonSystem(all, queue)
{
    protected override bool ConsumingActionFilter(ActionEntity press) =>
        All.Tutorial.IsTutorial && !All.Button.IsQuitPopupBlocked;

    protected override void ExecuteOn(ActionEntity press)
    {
        // A quit action that still exists means the question was already asked, so a second press
        // cancels it instead of asking twice.
        if (context.GetGroup(ActionMatcher.QuitApplicationAction).GetEntities() is [var asked, ..])
            context.CreateEntity().AddCancelAction(asked.id);
        else
            AskToQuit();
    }
}

sealed class CloseActiveDialogSystem(DioramaContexts all, IActionService queue) : BackButtonSystem(all, queue)
{
    /// <summary>
    /// Without any menu TopMenu is null, the comparison with true fails and the press passes on.
    /// ExecuteOn follows directly on this test, so it can rely on a top menu.
    /// </summary>
    protected override bool ConsumingActionFilter(ActionEntity press) =>
        !All.Button.IsBackBlocked && TopMenu?.UIMenuConfig.MenuConfig.canBackButtonBeUsed == true;

    protected override void ExecuteOn(ActionEntity press) => TopMenu!.UIMenuReference.UIMenu.GoBack();
}

sealed class TogglePauseDuringNightSystem(DioramaContexts all, IActionService queue) : BackButtonSystem(all, queue)
{
    protected override bool ConsumingActionFilter(ActionEntity press) => All.Contexts.core.HasNight;

    protected override void ExecuteOn(ActionEntity press)
    {
        // Both cases only queue an action. During a pause
        // IfCoreContextIsPausedActivateOldestActionSystem brings it up, as no ticks do.
        if (All.Contexts.core.IsPause)
            context.CreateEntity().IsUnpauseAction = true;
        else
            context.CreateEntity().IsPauseAction = true;
    }
}

sealed class CancelPlacementSystem(DioramaContexts all, IActionService queue) : BackButtonSystem(all, queue)
{
    protected override bool ConsumingActionFilter(ActionEntity press) =>
        !All.Button.IsBackBlocked && All.UI.HasPurchaseBuildingInfo && TopMenu == All.UI.HUD_DayEntity;

    protected override void ExecuteOn(ActionEntity press) =>
        context.CreateEntity().IsCancelPurchaseBuildingAction = true;
}

sealed class DeselectOnBackSystem(DioramaContexts all, IActionService queue) : BackButtonSystem(all, queue)
{
    readonly IGroup<CoreEntity> selected = all.Contexts.core.GetGroup(CoreMatcher.Selected);

    protected override bool ConsumingActionFilter(ActionEntity press) =>
        !All.Button.IsBackBlocked && selected.count > 0 && TopMenu == All.UI.HUD_DayEntity;

    protected override void ExecuteOn(ActionEntity press)
    {
        // The commands go to another context and the selection stays as it is during the loop, so
        // the group can be walked directly. Three selected entities give three commands.
        foreach (var entity in selected)
            All.Contexts.command.CreateEntity().AddDeselectCommand(entity.id);
    }
}

sealed class CloseApplicationSystem(DioramaContexts all, IActionService queue) : BackButtonSystem(all, queue)
{
    /// <summary>
    /// The null test matters: with no menu and no day HUD, both sides would be null and compare as
    /// equal.
    /// </summary>
    protected override bool ConsumingActionFilter(ActionEntity press) =>
        !All.Button.IsQuitPopupBlocked && TopMenu is { } top && top == All.UI.HUD_DayEntity;

    protected override void ExecuteOn(ActionEntity press) => AskToQuit();
}

[Children(typeof(QuitApplicationSystem))]
public sealed partial class QuitApplicationFeature : Feature;

/// <summary>
/// Asks nothing itself, so a quit action created without RequiresConfirmation quits as soon as it
/// is active.
/// </summary>
sealed class QuitApplicationSystem(ActionContext actions, IApplicationService application)
    : ActionSystem(actions, ActionMatcher.QuitApplicationAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => application.QuitApplication();
}
