using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

[Children(typeof(GlobalTimedLockSystem))]
public sealed partial class GlobalLockedFeature : Feature;

public sealed class GlobalTimedLockSystem(ButtonContext buttons, InputContext input) : IExecuteSystem
{
    public void Execute()
    {
        if (buttons.HasGlobalTimedLocked && buttons.GlobalTimedLocked.EndTickCount < input.TickCount.Count)
            buttons.RemoveGlobalTimedLocked();
        if (buttons.IsGlobalLocked != buttons.HasGlobalTimedLocked)
            buttons.IsGlobalLocked = buttons.HasGlobalTimedLocked;
    }
}

[Children(typeof(FocusSystem))]
public sealed partial class UIFocusFeature : Feature;

/// <summary>
/// Locks all controls but those of a forced step. A player who can't take the step must never be shut in: then the hand
/// shows the way, and nothing is locked.
/// </summary>
public sealed class FocusSystem(DioramaContexts contexts, ICurrenciesAndResourcesService wallet) : IExecuteSystem
{
    readonly StepPrices prices = new(contexts, wallet);
    readonly ButtonContext buttons = contexts.Button;
    readonly IGroup<ButtonEntity> foci = contexts.Button.GetGroup(
        ButtonMatcher.AllOf(ButtonMatcher.UIFocus).NoneOf(ButtonMatcher.Destroy)
    );
    readonly IGroup<ButtonEntity> controls = contexts.Button.GetGroup(ButtonMatcher.InteractableUI);

    // The hand takes the best survivor for the work. The player may send another, and change his mind until he confirms.
    static readonly HashSet<string> choiceOfSurvivors =
    [
        StepExtensions.SurvivorCard,
        StepExtensions.DraggedSurvivor,
        StepExtensions.BuildersPlace,
        StepExtensions.ScoutsPlace,
    ];

    /// <summary>A quest's line on the display of the day opens the same list as the button beside it.</summary>
    const string QuestButton = "HUD_Day.Quest.Quest Button.button";
    const string QuestLine = "QuestTracker.Open_Button.button";

    bool isLocking;

    public void Execute()
    {
        var lockAll = buttons.IsGlobalLocked;
        var lockOthers = !lockAll && foci.count > 0 && foci.All(CanBeFollowed) && IsGoalAtHand();
        if (!lockAll && !lockOthers && !isLocking)
            return;

        isLocking = lockAll || lockOthers;
        var choosesSurvivor = lockOthers && foci.Any(IsChoiceOfSurvivor);
        var opensQuests =
            lockOthers && foci.Any(focus => focus.UIFocus.ID is BasicInteractableUIId { value: QuestButton });
        foreach (var control in controls)
            control.IsUILocked = lockAll || (lockOthers && !IsOfStep(control.InteractableUI.ID));

        bool IsOfStep(IInteractableUIId id) =>
            buttons.GetEntitiesWithUIFocus(id).Count > 0
            || (choosesSurvivor && id is BasicInteractableUIId { value: var path } && choiceOfSurvivors.Contains(path))
            || (opensQuests && id is BasicInteractableUIId { value: QuestLine });
    }

    static bool IsChoiceOfSurvivor(ButtonEntity focus) =>
        focus.UIFocus.ID
            is BasicInteractableUIId
            {
                value: StepExtensions.BuildersPlace or StepExtensions.ScoutsPlace or StepExtensions.ConfirmBuilder
            };

    // Whether the player can do what a focus asks for. What is dragged needn't be there yet.
    bool CanBeFollowed(ButtonEntity focus)
    {
        var query = focus.HasDependency ? buttons.TryGetEntityWithId(focus.Dependency.ParentEntityId) : null;
        return query
                is {
                    IsTutorialHandQuery: false,
                    HasTutorialDragHandFromQuery: false,
                    HasTutorialDragHandToQuery: false,
                    HasSliderDragHandQuery: false
                }
            || buttons.GetEntitiesWithInteractableUI(focus.UIFocus.ID).Any(NamedControls.CanBePressed);
    }

    /// <summary>
    /// Whether the goal can be reached at once. While a newcomer waits to be welcomed, time must pass or the night be made
    /// ready, the player may do other things as well.
    /// </summary>
    bool IsGoalAtHand()
    {
        if (contexts.UI.IsNewSurvivorRewardUI)
            return false;
        if (contexts.UIState.TargetTransitionEntity is not { HasStateGroup: true } goal)
            return true;

        // Whoever was placing another building when the lesson began may finish that, or drop it.
        if (
            contexts.UI.HasPurchaseBuildingInfo
            && !contexts.UI.PurchaseBuildingInfo.TemplateId.Equals(goal.StateGroup.GroupObject)
        )
            return false;

        return goal.StateGroup.Type switch
        {
            StateGroupType.BuildingShopItem
            or StateGroupType.UpgradeBuilding
            or StateGroupType.StartMission
            or StateGroupType.SurvivorUpgrade => prices.Of(goal) is { } price && wallet.CanAfford(price),
            // What waits on the board is out of sight on the way into the night. Whoever goes there may go on.
            StateGroupType.FinishConstruction
            or StateGroupType.FinishUpgrade
            or StateGroupType.FinishGather
            or StateGroupType.FinishMission
            or StateGroupType.HarvestBuilding => contexts.UI.HUD_DayEntity is { IsUIMenuActive: true },
            StateGroupType.GatherBuilding
            or StateGroupType.EquipWeapon
            or StateGroupType.DismantleWeapon
            or StateGroupType.StartQuestTutorial => true,
            // All else takes time, or costs gems, which nobody must be pushed to spend. A reward can wait.
            _ => false,
        };
    }
}

/// <summary>
/// Shows the texts that controls can bring. Each is shown once, when its control is focused for a quest.
/// </summary>
public sealed class GuideOnFocusSystem(DioramaContexts contexts)
    : EntityReactiveSystem<ButtonEntity, ButtonContext>(contexts.Button)
{
    protected override IMatcher<ButtonEntity> Matcher => ButtonMatcher.UIFocus;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(ButtonEntity focus)
    {
        if (contexts.Contexts.meta.ActiveTutorialQuestEntity is not { HasQuestTemplateId: true } quest)
            return;

        foreach (var control in context.GetEntitiesWithInteractableUI(focus.UIFocus.ID))
        {
            foreach (var guide in control.InteractableUI.InteractableUI.QuestGuides)
            {
                if (guide.questTemplateId == quest.QuestTemplateId.Value)
                    SayOnce(guide.guideLocaText, contexts);
            }
        }
    }

    /// <summary>Says a sentence, unless it was already said on the way that is shown.</summary>
    public static void SayOnce(string text, DioramaContexts contexts)
    {
        if (contexts.Button.TryGetEntityWithFocusGuideTriggered(text) is not null)
            return;

        contexts.UI.CreateEntity().AddTutorialGuide(text, "");
        contexts.Button.CreateEntity().AddFocusGuideTriggered(text);
    }
}

public sealed class RemoveGuideTriggeredSystem(MetaContext meta, ButtonContext buttons)
    : ContextReactiveSystem<MetaEntity, MetaContext>(meta)
{
    readonly IGroup<ButtonEntity> shown = buttons.GetGroup(ButtonMatcher.FocusGuideTriggered);

    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.ActiveTutorialQuest;
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    protected override void ExecuteOnce()
    {
        foreach (var guide in shown)
            guide.IsDestroy = true;
    }
}
