using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Plays as a newcomer would who taps away what the guide says, and only does what its hands show.</summary>
/// <param name="script">Whose touches it makes.</param>
sealed class GuidedPlayer(PlayScript script, DioramaContexts contexts)
{
    const float NightPatienceSeconds = 120;
    const float PatienceSeconds = 60;
    const float PauseSeconds = 0.4f;
    const float ReadingSeconds = 0.6f;
    const float ThrowSeconds = 0.5f;
    const int CrowdWorthAGrenade = 4;

    /// <summary>Of all the nights that he plays in a script. A real newcomer stops playing after more.</summary>
    const int MostDefeats = 1;
    const string Skip = "TimeSkipPopup.Pannel_Resize.Timeskip_Layout.TimeSkip_Energy.Skip_With_Energy_Button.button";
    const string PaidSkip = "TimeSkipPopup.Pannel_Resize.Timeskip_Layout.Skip_Button.button";
    const string CollectLevelReward = "Rank_Menu.Panel_Resize.Collect_Button.button";
    const string NextReward = "LootCaseMenu.NextButton";
    const string CloseSkip = "TimeSkipPopup.Pannel_Resize.Button_Close.button";

    // The buttons to press where no hand points. When the lessons are over, the guide is there for who asks: in his hints,
    // and with "Show me".
    static readonly string[] buttons =
    [
        "Start_Screen.Prepare_For_Fight.Ready Button.button",
        "HUD_Night.Autoplay_Canvas.Autoplay_Button.button",
        "NightResultContinue.button",
        "NightResultMenu.Start_Day_Button.button",
        "Start_Day_Button",
        "Night_Completed_Screen.Appear.StartDayDefeat_Button.button",
        "SurvivorInfoMenu.Level_Up_Screen.OK_Button.button",
        "Mission_Completed.Finish_Button.button",
        "HUD_Day.Notices.Welcome.Welcome_Button.button",
        "Collect_All_Button",
        Skip,
        PaidSkip,
        "GameOverMenu.Panel_Resize.Accept_Button.button",
        "RepairVillage_PopUp.Panel_Resize.Repair_Button.button",
        "Bundle_PopUp.Panel_Resize.Button_Close.button",
        "DynamicTutorialMenu.Panel_Resize.Back_Button.button",
        "SurvivorInfoMenu.Pannel_Resize.Header.Close_PopUp_Button.button",
        "SurvivorDetails.Close_Menu_FSM.button",
        "MissionMenu.Button_Close.button",
        "QuestSlotMenuItemUI.CollectButton",
        "QuestSlotMenuItemUI.HotlinkButton",
        "HUD_Day.Quest.Quest Button.button",
        "SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.By_Night.Skill_Button.button",
    ];

    float stuckSince;
    string lastStep = "";
    bool hasBeenGiven;
    bool hasJustLost;
    int defeats;
    bool takesPictures;
    int pictures;

    TutorialContext Tutorial => contexts.Tutorial;

    /// <summary>Follows the guide until the scripted night is won.</summary>
    /// <param name="withPictures">Of each thing that the night asks for, named by the step.</param>
    public void FollowNight(bool withPictures)
    {
        takesPictures = withPictures;
        script.WaitUntil(() => Tutorial.IsTutorial, () => "No scripted night has begun.");
        var (step, since) = (Tutorial.TutorialStep.Value, Time.UnscaledNow);
        while (Tutorial.HasTutorialStep)
        {
            TryFollow();
            script.Frame();
            if (!Tutorial.HasTutorialStep || Tutorial.TutorialStep.Value == step)
            {
                if (Time.UnscaledNow - since > NightPatienceSeconds)
                    throw new ScriptException($"The night hangs at {step}.");
                continue;
            }
            (step, since) = (Tutorial.TutorialStep.Value, Time.UnscaledNow);
        }
    }

    /// <param name="quest">A part of its template's name.</param>
    public void Until(string quest)
    {
        hasBeenGiven = false;
        Follow(() => IsDone(quest));
    }

    /// <param name="day">As the game counts, from 1.</param>
    public void UntilDay(int day) =>
        Follow(() => contexts.Contexts.core is { IsDay: true, HasDate: true } core && core.Date.Day + 1 >= day);

    void Follow(Func<bool> isDone)
    {
        var clearTheWay = script.ClearTheWay;
        script.ClearTheWay = () =>
        {
            // Other stories close a gained level unread. Whoever follows the game takes what it offers him.
            if ((script.TryLocate(CollectLevelReward) ?? script.TryLocate(NextReward)) is { } reward)
                script.Tap(reward);
            else
                clearTheWay?.Invoke();
        };
        try
        {
            FollowGuide(isDone);
        }
        finally
        {
            script.ClearTheWay = clearTheWay;
        }
    }

    void FollowGuide(Func<bool> isDone)
    {
        stuckSince = Time.UnscaledNow;
        while (!isDone())
        {
            if (Describe() is var step && (step != lastStep || contexts.Contexts.core.HasNight))
                (lastStep, stuckSince) = (step, Time.UnscaledNow);
            if (Time.UnscaledNow - stuckSince > PatienceSeconds)
                throw new ScriptException($"For {PatienceSeconds} s nothing has come of: {step}");

            CountDefeats();
            script.ClearTheWay?.Invoke();
            Act();
            script.Wait(PauseSeconds);
        }
    }

    void CountDefeats()
    {
        var core = contexts.Contexts.core;
        if (core.HasDefeat && !hasJustLost && ++defeats > MostDefeats)
            throw new ScriptException(
                $"This is defeat number {defeats}, on day {core.Date.Day + 1}. A newcomer stops playing here."
            );
        hasJustLost = core.HasDefeat;
    }

    /// <summary>
    /// Makes one tap or drag as the guide asks. False if the guide is silent and no hand is shown.
    /// </summary>
    public bool TryFollow()
    {
        var drags = contexts.UI.GetGroup(UIMatcher.AllOf(UIMatcher.FromToAnimate, UIMatcher.TutorialDragHandTarget));
        if (contexts.UI.TutorialGuideDisplayedEntity is not null)
        {
            script.Wait(ReadingSeconds);
            TakePicture();
            script.Tap(script.Locate("Tutorial_Guide.button"));
        }
        else if (drags.FirstOrDefault() is { } drag)
        {
            if (Settled(drag.FromToAnimate.From) is { } from && drag.HasFromToAnimate)
            {
                TakePicture();
                script.Drag(from, () => PlaceOf(drag.HasFromToAnimate ? drag.FromToAnimate.To : default), 0.5f);
                script.Wait(ReadingSeconds);
            }
        }
        else if (contexts.UI.GetGroup(UIMatcher.TutorialClickHandTarget).FirstOrDefault() is { } hand)
        {
            if (Settled(hand.TutorialClickHandTarget.Value) is { } point)
                script.Tap(point);
        }
        else
        {
            return false;
        }
        return true;
    }

    public string Describe()
    {
        var (states, meta) = (contexts.UIState, contexts.Contexts.meta);
        var quest = meta.ActiveTutorialQuestEntity is { HasQuestTemplateId: true } active
            ? $"{active.QuestTemplateId.Value} {active.QuestProgress.CurrentAmount}"
            : "no quest";
        var screens = states.GetGroup(UIStateMatcher.Active).Select(state => state.State.Type).Distinct();
        return $"{quest}; goal {Name(states.TargetTransitionEntity)}; step {Name(states.ActiveTransitionEntity)}; on {string.Join(", ", screens)}";

        string Name(UIStateEntity? step)
        {
            if (step is not { HasTransition: true })
                return "none";
            var control =
                step.HasTransitionClickAction ? step.TransitionClickAction.Query.id
                : step.HasTransitionDragAction ? $"drag to {step.TransitionDragAction.QueryToDrag.id}"
                : step.HasTransitionSliderAction ? step.TransitionSliderAction.QuerySlider.id
                : "";
            return $"{TypeOf(step.Transition.From)}>{TypeOf(step.Transition.To)} {control}";
        }

        UIStateType? TypeOf(UIStateEntityId state) => states.TryGetEntityWithId(state)?.State.Type;
    }

    // Whether the quest is done. One quest brings the next, so it may not be there yet.
    bool IsDone(string quest)
    {
        var isOpen = contexts
            .Contexts.meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.QuestTemplateId))
            .Any(other => other.QuestTemplateId.Value.value.Contains(quest) && !other.IsQuestCollected);
        hasBeenGiven |= isOpen;
        return hasBeenGiven && !isOpen;
    }

    void Act()
    {
        // The hand hides when no charge is left. The rest of the day then costs gold, or passes by itself.
        if (script.TryLocate(Skip) is null && (script.TryLocate(PaidSkip) ?? script.TryLocate(CloseSkip)) is { } way)
        {
            script.Tap(way);
            return;
        }
        if (TryFollow() || TryThrowGrenade() || buttons.FirstOrDefault(MayPress) is not { } button)
            return;

        if (script.TryLocate(button) is { } point)
            script.Tap(point);
    }

    /// <summary>
    /// Throws a grenade into the largest crowd of attackers that he sees, as the first night has taught him. When none is
    /// left, it costs gold.
    /// </summary>
    bool TryThrowGrenade()
    {
        var core = contexts.Contexts.core;
        if (
            !core.IsCombat
            || core.TryGetEntityWithConsumable(ConsumableClass.Grenade) is not { } grenade
            || SceneObject.FindAll<ConsumableView>().FirstOrDefault(view => view.RawValue == grenade.id)
                is not { IsUsable: true } button
            || ControlIds.PressPoint(button.SceneObject) is not { } from
        )
            return false;

        var attackers = core.GetGroup(
                CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.AimTarget).NoneOf(CoreMatcher.Dead)
            )
            .Select(enemy => enemy.Transform.Value.Position)
            .ToList();
        var (middle, size) = attackers
            .Where(IsInView)
            .Select(place => (place, Size: attackers.Count(other => IsHit(place, other))))
            .DefaultIfEmpty()
            .MaxBy(crowd => crowd.Size);
        if (size < CrowdWorthAGrenade)
            return false;

        script.Drag(from, () => OnScreen(middle), ThrowSeconds);
        return true;

        bool IsHit(DMShared.Vector2 place, DMShared.Vector2 other) =>
            DMShared.Vector2.Distance(place, other) <= grenade.Consumable.Radius;

        static bool IsInView(DMShared.Vector2 place) =>
            OnScreen(place) is var point
            && Screen.SafeArea.Contains(point)
            && !EventSystem.Current.IsOverInterface(point);

        static Vector2 OnScreen(DMShared.Vector2 place) => Camera.Main!.ToScreen(BoardSpace.ToWorld(place));
    }

    void TakePicture()
    {
        if (takesPictures)
            script.Commands["shot"]([$"{(int)Tutorial.TutorialStep.Value:00}-{pictures++}.png"]);
    }

    // Whether a button may be pressed. The automatic defence stays on from night to night; a press would switch it off.
    bool MayPress(string button) =>
        !(button.Contains("Autoplay") && contexts.Contexts.core.IsAutoDefending())
        && script.TryLocate(button) is not null;

    // Returns the place of a control that rests. A finger would miss what still slides in, or lies on a board that the
    // camera glides over.
    Vector2? Settled(ButtonEntityId id)
    {
        var before = PointOf(id);
        script.Frame();
        return PointOf(id) is { } point && before is { } old && Vector2.Distance(point, old) < 1 ? point : null;
    }

    // A slider is held by its handle: its middle can be too near to the goal for a drag.
    Vector2? PointOf(ButtonEntityId id) =>
        ControlOf(id) is WrenfieldSlider ? PlaceOf(id)
        : ControlOf(id) is SceneElement element ? ControlIds.PressPoint(element.SceneObject)
        : null;

    Vector2? PlaceOf(ButtonEntityId id) =>
        ControlOf(id) is { IsDestroyed: false } control
            ? control.Canvas is { Mode: not CanvasMode.World, Camera: null }
                ? new(control.WorldPosition.X, control.WorldPosition.Y)
                : (control.Canvas?.Camera ?? Camera.Main)?.ToScreen(control.WorldPosition)
            : null;

    IInteractableUI? ControlOf(ButtonEntityId id) =>
        contexts.Button.TryGetEntityWithId(id) is { HasInteractableUI: true } control
            ? control.InteractableUI.InteractableUI
            : null;
}
