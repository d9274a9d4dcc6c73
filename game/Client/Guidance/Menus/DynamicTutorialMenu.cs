/*
 * Shows a hint and carries out the player's answer to it. Init copies the arguments into the views
 * and starts listening, and CleanUp undoes both. In between, the menu keeps the id of an action
 * that the hint may have interrupted: one answer confirms and requeues it, the other destroys it.
 * A suggested source of goods is kept as an entity, so that the camera can go there when the menu
 * is cleaned up.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A hint for a player who hesitates. An action that it interrupted goes on or is dropped with his answer.</summary>
public sealed class DynamicTutorialMenu
    : UIMenu<DynamicTutorialMenuArgs>,
        IDynamicTutorialCloseAnyStateListener,
        ISlotIndexStateListener
{
    const float Zoom = 6.5f;

    public StringViews mainCategory = new();
    public TemplateIdViews suggestedBuilding = new();
    public TemplateIdViews suggestedSurvivor = new();
    public TemplateIdViews suggestedWeapon = new();
    public TemplateIdViews suggestedGatherable = new();
    public BoolViews missionAvailable = new();
    public BoolViews hasConstructionOrUpgradeToFinish = new();
    public BoolViews hasMissionToFinish = new();
    public BoolViews holdsAnAction = new();
    public TriggerViews canCloseTutorial = new();
    public IntViews panelIndex = new();
    public IntViews survivorPanelCount = new();

    /// <summary>
    /// Empty when the hint interrupted nothing. Kept as an id and looked up with each answer, since
    /// the action may no longer exist by then.
    /// </summary>
    ActionEntityId action = ActionEntityId.Empty;
    CoreEntity? gatherable;
    IListenerHandle? listener;

    public override void Init(DynamicTutorialMenuArgs args)
    {
        // The time to read can be over by now. The listener then hears so at once, and asks whether an action waits.
        action = args.ActionEntityId;
        ListenerHandles.Take(ref listener).AddDynamicTutorialCloseAnyStateListener(this);
        mainCategory.Value = $"{args.MainCategory}";
        suggestedBuilding.Value = args.SuggestedBuilding;
        suggestedSurvivor.Value = args.SuggestedSurvivor;
        suggestedWeapon.Value = args.SuggestedWeapon;
        gatherable = args.SuggestedGatherableEntity;
        hasConstructionOrUpgradeToFinish.Value = args.ConstructionOrUpgradeFinished;
        hasMissionToFinish.Value = args.MissionsFinished;
        // The entity can lack a building template, and the view then gets the empty one.
        suggestedGatherable.Value = gatherable is { HasBuildingTemplate: true }
            ? gatherable.BuildingTemplate.TemplateId
            : TemplateId.Empty;
        holdsAnAction.Value = !action.IsEmpty();
        missionAvailable.Value = args.MissionsAvailable;
        // Without a survivor the panel views stay unset, and no slot is listened to.
        if (args.SuggestedUpgradableSurvivor is not { } survivor)
            return;

        listener!.AddSlotIndexStateListener(survivor.id, this);
        // Taken and empty slots both count, so 4 survivors and 2 empty slots make 6 panels.
        survivorPanelCount.Value = Core.GetGroup(
            CoreMatcher.AnyOf(CoreMatcher.ActiveSurvivor, CoreMatcher.EmptySurvivorSlot)
        ).count;
    }

    public void IsDynamicTutorialCloseChanged(UIEntityId entityId, bool newValue)
    {
        // Only the change to true matters; the trigger isn't taken back.
        if (newValue)
            canCloseTutorial.Trigger();
    }

    /// <summary>
    /// Panels count from 1, so slot 0 gives panel 1.
    /// </summary>
    public void SlotIndexChanged(int newValue) => panelIndex.Value = newValue + 1;

    public void SlotIndexRemoved() => panelIndex.Clear();

    public void IgnoreTutorialAndTimeSkip()
    {
        if (DioramaContexts.SharedInstance.Action.TryGetEntityWithId(action) is { } waiting)
        {
            // Has to be set before the requeue, so that the action already carries the player's
            // consent when it is handled again.
            waiting.IsDynamicTutorialSystemConfirmed = true;
            Singletons.ActionService.EnableAndRequeue(waiting);
        }
        CloseMenu();
    }

    public void AcceptTutorialAndGoBack()
    {
        if (DioramaContexts.SharedInstance.Action.TryGetEntityWithId(action) is { } waiting)
            Singletons.ActionService.DisableAndDestroy(waiting);
        // The pop-up below still offers the skip that the player has just decided against, so that is cancelled too.
        NewAction().IsCancelSkipTimeAction = true;
        CloseMenu();
    }

    /// <summary>Lets the next touch close the hint, unless an action waits for the player's word.</summary>
    public void StopIgnoreInput()
    {
        if (action.IsEmpty())
            UI.DynamicTutorialMenuEntity?.IsIgnoreInput = false;
    }

    /// <summary>
    /// Sends the wish as an action of its own. It neither answers the waiting action nor closes the
    /// menu.
    /// </summary>
    public void SetIgnoreLowNightRating() => NewAction().IsIgnoreFutureLowPowerRatingTutorialAction = true;

    protected override void CleanUp()
    {
        // Gives back the handle taken in Init, which covers both the close listener and the slot
        // listener.
        ListenerHandles.Return(ref listener);
        // The board or the source's transform can be gone by now, and then there is nothing to
        // move to. The player's answer plays no part here: the source is selected after either
        // one.
        if (Core.HasGameBoard && gatherable is { HasTransform: true })
        {
            Singletons.Camera.LerpToEntity(gatherable.id, Zoom);
            gatherable.IsSelected = true;
        }
        // Templates go back to the empty value that Init also uses for no suggestion, while the
        // other views are cleared.
        suggestedBuilding.Value =
            suggestedSurvivor.Value =
            suggestedWeapon.Value =
            suggestedGatherable.Value =
                TemplateId.Empty;
        Views.Clear(
            missionAvailable,
            hasMissionToFinish,
            hasConstructionOrUpgradeToFinish,
            holdsAnAction,
            canCloseTutorial,
            panelIndex,
            survivorPanelCount
        );
        (gatherable, action) = (null, ActionEntityId.Empty);
    }
}
