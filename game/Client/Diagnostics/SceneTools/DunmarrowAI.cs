using Wrenfield.Dunmarrow.Diorama.Interface;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A bot that plays: it presses what the lessons point at, closes what pops up, leaves each night to the guards, and
/// looks for a quest when nothing else is left to do.
/// </summary>
public sealed class DunmarrowAI : DioramaBehaviour, IUpdatable
{
    const int Finger = -1;
    const float SmoothingSeconds = 0.5f;
    const float ArrivalDistance = 10;
    const float QuestThreshold = 1;

    static readonly string[] overlayInteractableIds =
    [
        "Tutorial_Guide.button",
        "Notification_PopUp.Panel_Resize.Close_Button.button",
        "Buy_PopUp.Dark_Background.Click_To_Continue_Button.button",
        "RateGame_PopUp.Panel_Resize.Like_Game.Yes_Button.button",
        "RateGame_PopUp.Panel_Resize.Review_Game.No_Thanks_Button.button",
        "Rank_Menu.Panel_Resize.Button_Close.button",
        "BackendPopup.Panel_Resize.Submit_Button.button",
        "DynamicTutorialMenu.Panel_Resize.Skip_Button.button",
    ];

    static readonly string[] priorityInteractableIds =
    [
        "Start_Screen.Prepare_For_Fight.Ready Button.button",
        "NightResultContinue.button",
        "GameOverMenu.Panel_Resize.Accept_Button.button",
        "Night_Completed_Screen.Appear.StartDayDefeat_Button.button",
        "RepairVillage_PopUp.Panel_Resize.Repair_Button.button",
        "NightResultMenu.Start_Day_Button.button",
        "LootCaseMenu.NextButton",
        "SurvivorInfoMenu.Level_Up_Screen.OK_Button.button",
        "Mission_Completed.Finish_Button.button",
        "New_Survivor_UI.Click_To_Continue_Button.button",
        "HUD_Day.Notices.Welcome.Welcome_Button.button",
        "Bundle_Popup.Pannel_Resize_Bundle.Special_Offer_Button.button",
        "StarvationPopup.Panel_Resize.Confirm_Button.button",
        "ConstructionUI.SurvivorSpotBone.Button_Layout.OkButton.button",
        "BuildingUpgradeUI.SurvivorSpotBone.Button_Layout.OkButton.button",
        "HarvestableUI.UI_Object_Offset.UI_Object_Bone.SpotHarvestButton.button",
    ];

    /// <summary>Shows where the bot is about to press.</summary>
    public SceneObject Pointer = null!;
    public Animator? ClickAnimator;
    public Canvas? PointerCanvas;
    public AiMode aiMode;

    /// <summary>Seconds between two presses.</summary>
    public float delay = 1.5f;

    float currentDelay = 1;
    float currentQuestCountdown = 0.5f;
    UIEntityId pendingDropTutorialHandEntityId = UIEntityId.Empty;
    PointerEventData pendingPointerEvent = new();
    InputEntityId touchEntityId = InputEntityId.Empty;
    Vector3 pointerVelocity;

    public enum AiMode
    {
        /// <summary>The pointer glides.</summary>
        HumanLike,

        /// <summary>The pointer jumps.</summary>
        Instant,
    }

    static DioramaContexts Contexts => DioramaContexts.SharedInstance;
    static InputContext Input => Contexts.Input;
    static CoreContext Core => Contexts.Contexts.core;

    // After a reload the remembered id may belong to another entity, so it only counts if that is a touch made by code.
    InputEntity? HeldTouch => Input.TryGetEntityWithId(touchEntityId) is { IsCustomTouch: true } touch ? touch : null;

    void IUpdatable.DoUpdate()
    {
        currentDelay -= Time.Delta;
        var questCountdown = currentQuestCountdown;
        currentQuestCountdown = QuestThreshold;
        if (Singletons.ECS?.DioramaContexts is null || Camera.Main is null)
            return;

        var isBusy =
            EndTap()
            || Press(overlayInteractableIds.Select(FindPressable).FirstOrDefault(control => control is not null))
            || CloseHint()
            || ContinueDrag()
            || Press(FindClickHandTarget())
            || BeginDrag()
            || Press(ChooseControl());
        if (!isBusy)
            SeekQuest(questCountdown);
    }

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable()
    {
        UpdateManager.RemoveSafeUpdateListener(this);

        // The guard is dropped here, because a night runs slowly for as long as one is held.
        if (!pendingDropTutorialHandEntityId.IsEmpty() && Singletons.ECS?.DioramaContexts is not null)
            EndDrag();
    }

    static IInteractableUI? Find(ButtonEntityId id) =>
        Contexts.Button.TryGetEntityWithId(id) is { HasInteractableUI: true } control
            ? control.InteractableUI.InteractableUI
            : null;

    /// <summary>A control that has faded or is covered is still there, but nobody could press it.</summary>
    static IInteractableUI? FindPressable(string id) =>
        Contexts.Button.FindControl(id)?.InteractableUI.InteractableUI is { } control
        && control.IsInteractable()
        && control is SceneElement element
        && ControlIds.PressPoint(element.SceneObject) is not null
            ? control
            : null;

    static IInteractableUI? FindClickHandTarget() =>
        Contexts.UI.GetGroup(UIMatcher.TutorialClickHand).FirstOrDefault() is { } hand
            ? Contexts.Button.FindControl(hand.TutorialClickHand.TargetEntityId)?.InteractableUI.InteractableUI
            : null;

    static IInteractableUI? ChooseControl()
    {
        foreach (var id in priorityInteractableIds)
        {
            if (FindPressable(id) is { } control)
                return control;
        }
        if (!Core.IsCombat)
            return null;
        if (
            Core is not { HasAutoDefend: true, AutoDefend.Enabled: true }
            && FindPressable("HUD_Night.Autoplay_Canvas.Autoplay_Button.button") is { } autoplay
        )
            return autoplay;
        if (Core.IsPause && FindPressable("HUD_Night.Bottom_Left.Play_and_Pause_Button.button") is { } play)
            return play;

        var isFast = Input
            .GetGroup(InputMatcher.SimulationTimeModifier)
            .Any(entity => entity.SimulationTimeModifier is { Type: ModifierType.Multiply, Value: >= 2 });
        return isFast ? null : FindPressable("HUD_Night.Bottom_Left.Faster_Button.button");
    }

    /// <summary>Any touch closes a hint, but a bot's presses are none.</summary>
    static bool CloseHint()
    {
        if (Contexts.UI.DynamicTutorialMenuEntity is not { IsIgnoreInput: false })
            return false;
        Singletons.MenuService.CloseDynamicTutorialMenu();
        return true;
    }

    /// <summary>
    /// Presses the control once the pointer has reached it, which may take many frames. Returns false only if there is
    /// nothing to press.
    /// </summary>
    bool Press(IInteractableUI? target)
    {
        if (target is null)
            return false;

        if (!MovePointerTo(target) || target is not IButton button || !TakeTurn())
            return true;

        ClickAnimator?.SetTrigger("Click");
        var position = ScreenPositionOf(target);

        // An enemy is pointed at like a control, but only a touch of the board reaches him.
        if (target is UnitView)
            BeginTouch(position);
        else
            button.Click(new() { PointerId = Finger, Position = position });
        return true;
    }

    bool TakeTurn()
    {
        if (currentDelay > 0)
            return false;
        currentDelay = delay;
        return true;
    }

    /// <summary>Moves the pointer towards the control, and returns whether it has arrived.</summary>
    bool MovePointerTo(IInteractableUI control)
    {
        var pointer = Pointer.Transform;
        var target = CanvasHelper.TranslatePositionFromCanvasToCanvas(
            control.WorldPosition,
            control.Canvas,
            PointerCanvas,
            pointer.Position.Z,
            Camera.Main!
        );
        pointer.Position = aiMode switch
        {
            AiMode.HumanLike => Spring.Step(
                pointer.Position,
                target,
                ref pointerVelocity,
                SmoothingSeconds,
                Time.Delta
            ),
            AiMode.Instant => target,
            var other => throw new InvalidOperationException($"{other} is no way to move."),
        };
        return Vector3.Distance(target, pointer.Position) < ArrivalDistance;
    }

    Vector2 ScreenPositionOfPointer() =>
        CanvasHelper.GetScreenPosition(
            Pointer.Transform.Position,
            PointerCanvas,
            Pointer.Transform.Position.Z,
            Camera.Main!
        );

    Vector2 ScreenPositionOf(IInteractableUI control) =>
        CanvasHelper.GetScreenPosition(
            control.WorldPosition,
            control.Canvas,
            Pointer.Transform.Position.Z,
            Camera.Main!
        );

    bool BeginDrag()
    {
        if (
            Contexts
                .UI.GetGroup(UIMatcher.AllOf(UIMatcher.TutorialDragHandTarget, UIMatcher.FromToAnimate))
                .FirstOrDefault()
                is not { } hand
            || Find(hand.FromToAnimate.From) is not { } dragged
        )
            return false;
        if (
            !MovePointerTo(dragged)
            || HeldTouch is not null
            || dragged is not SceneElement { SceneObject: var held }
            || !TakeTurn()
        )
            return true;

        var position = ScreenPositionOf(dragged);
        pendingPointerEvent = new()
        {
            PointerId = Finger,
            Position = position,
            PressPosition = position,
            Dragged = held,
        };
        EventSystem.Send<IPointerBeginDrag>(held, pendingPointerEvent, static (handler, pointer) =>
            handler.OnBeginDrag(pointer)
        );
        pendingDropTutorialHandEntityId = hand.id;

        // The board follows touches, not pointer events, so the drag gets a touch of its own. The touch is marked as
        // begun on a control; otherwise the house behind that control would take it over.
        var touch = BeginTouch(position);
        touch.HasTargetUI = touch.IsDragConsumed = true;
        return true;
    }

    bool ContinueDrag()
    {
        if (pendingDropTutorialHandEntityId.IsEmpty())
            return false;
        if (
            Contexts.UI.TryGetEntityWithId(pendingDropTutorialHandEntityId)
                is not { IsTutorialDragHandTarget: true, HasFromToAnimate: true } hand
            || Find(hand.FromToAnimate.To) is not { } target
        )
        {
            EndDrag();
            return false;
        }

        var hasArrived = MovePointerTo(target);
        pendingPointerEvent.Position = hasArrived ? ScreenPositionOf(target) : ScreenPositionOfPointer();
        EventSystem.Send<IPointerDrag>(pendingPointerEvent.Dragged, pendingPointerEvent, static (handler, pointer) =>
            handler.OnDrag(pointer)
        );
        HeldTouch?.ReplaceTouch(Finger, pendingPointerEvent.Position.Convert(), Input.Time.Value);
        if (!hasArrived || !TakeTurn())
            return true;

        (target as IDrop)?.Drop(pendingPointerEvent);
        EndDrag();
        return true;
    }

    void EndDrag()
    {
        pendingDropTutorialHandEntityId = UIEntityId.Empty;
        EventSystem.Send<IPointerEndDrag>(pendingPointerEvent.Dragged, pendingPointerEvent, static (handler, pointer) =>
            handler.OnEndDrag(pointer)
        );
        if (HeldTouch is { } touch)
            EndTouch(touch, pendingPointerEvent.Position);
    }

    /// <summary>Lifts the finger from the board in the frame after it has touched it.</summary>
    bool EndTap()
    {
        if (!pendingDropTutorialHandEntityId.IsEmpty() || HeldTouch is not { HasTouchEnd: false } touch)
            return false;

        EndTouch(touch, touch.TouchStart.ScreenPosition.Convert());
        return true;
    }

    InputEntity BeginTouch(Vector2 position)
    {
        var touch = Input.CreateEntity();
        touchEntityId = touch.id;
        touch.AddTouchStart(position.Convert(), Input.Time.Value);
        touch.AddTouch(Finger, position.Convert(), Input.Time.Value);
        touch.IsCustomTouch = true;
        return touch;
    }

    static void EndTouch(InputEntity touch, Vector2 position)
    {
        touch.AddTouchEnd(position.Convert(), Input.Time.Value);
        touch.ReplaceTouch(Finger, position.Convert(), Input.Time.Value);
        touch.IsDestroy = true;
    }

    /// <summary>Lets the guidance lead to a quest's reward or its lesson, once nothing else was to be done for a while.</summary>
    void SeekQuest(float countdown)
    {
        if (!Core.HasVillage)
            return;
        if (countdown - Time.Delta > 0)
        {
            currentQuestCountdown = countdown - Time.Delta;
            return;
        }

        var hasLesson = Contexts
            .Contexts.meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.QuestBalanceValues))
            .Any(quest => quest.QuestBalanceValues.Value.tutorial);

        // A way that no quest asks for may lead no further, as when the village can't pay for what a hint suggests.
        var states = Contexts.UIState;
        var isFree =
            states.TargetTransitionEntity is null
            || (
                Contexts.Contexts.meta.ActiveTutorialQuestEntity is null
                && states.ClickTutorialQuestTransitionEntity is null
            );
        if (isFree && !hasLesson && FindQuestStep() is { } step)
            states.ReplaceTargetTransition(step, true);
    }

    static UIStateEntity? FindQuestStep()
    {
        var steps = Contexts.UIState.GetGroup(
            UIStateMatcher.AllOf(UIStateMatcher.StateGroup, UIStateMatcher.Transition)
        );
        return steps.FirstOrDefault(step => step.StateGroup.Type == StateGroupType.FinishQuest)
            // Most of what quests ask for takes time, and no time passes in the evening. So the bot starts the night
            // before it looks for another quest.
            ?? steps.LastOrDefault(step =>
                step is { StateGroup.Type: StateGroupType.StartNight, HasTransitionStateChange: true }
            )
            ?? steps.FirstOrDefault(step => step.StateGroup.Type == StateGroupType.StartQuestTutorial);
    }
}
