using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Newcomer;

/// <summary>What one player does differently from another.</summary>
/// <param name="PauseSeconds">Between two touches.</param>
/// <param name="HeedsHints">Whether he goes back when a hint says that something should be done first.</param>
/// <param name="IsHasty">Whether he skips time when nothing is left to do, and pays for it when no charge is left.</param>
/// <param name="AsksFromBelow">Whether he asks for the way to the lowest quest of the list first.</param>
public sealed record PlayingHabits(
    float PauseSeconds = 0.4f,
    bool HeedsHints = true,
    bool IsHasty = true,
    bool AsksFromBelow = false
);

/// <summary>
/// Plays as a newcomer would who only does what the game says: what its hands show, its hints advise and "Show me" leads
/// to. At night he fights as the first one has taught him.
/// </summary>
/// <param name="script">Whose touches it makes.</param>
public sealed class GuidedPlayer(PlayScript script, DioramaContexts contexts, PlayingHabits habits)
{
    const float NightPatienceSeconds = 120;
    const float PatienceSeconds = 60;
    const float ReadingSeconds = 0.6f;
    const float ThrowSeconds = 0.5f;
    const int MostFramesToRest = 60;

    /// <summary>How long he leaves alone what the game had no way to.</summary>
    const float WaitSeconds = 45;

    /// <summary>Who has less doesn't pay for a skip of time.</summary>
    const int GoldToKeep = 60;

    /// <summary>How long after a blow to the house he still sees it as attacked.</summary>
    const float AlarmSeconds = 4;

    /// <summary>A day lasts ten minutes, and a night that is lost four times not even an hour.</summary>
    const float LongestDaySeconds = 90 * 60;

    const string Skip = "TimeSkipPopup.Pannel_Resize.Timeskip_Layout.TimeSkip_Energy.Skip_With_Energy_Button.button";
    const string PaidSkip = "TimeSkipPopup.Pannel_Resize.Timeskip_Layout.Skip_Button.button";
    const string CloseSkip = "TimeSkipPopup.Pannel_Resize.Button_Close.button";
    const string Retry = "GameOverMenu.Panel_Resize.Retry_Button.button";
    const string Skill = "SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.By_Night.Skill_Button.button";
    const string AcceptDefeat = "GameOverMenu.Panel_Resize.Accept_Button.button";

    /// <summary>What comes up by itself, or after something is done, and how a player goes on from it.</summary>
    static readonly string[] onward =
    [
        "Rank_Menu.Panel_Resize.Collect_Button.button",
        "LootCaseMenu.NextButton",
        "New_Survivor_UI.Click_To_Continue_Button.button",
        "DailyLoginRewardUI.Claim_Button.button",
        "LimitedChallengeRewardView.Collect_Button.button",
        "BackendPopup.Panel_Resize.Submit_Button.button",
        "Buy_PopUp.Dark_Background.Click_To_Continue_Button.button",
        "SurvivorInfoMenu.Level_Up_Screen.OK_Button.button",
        "Mission_Completed.Finish_Button.button",
        "HUD_Day.Notices.Welcome.Welcome_Button.button",
        "Bundle_PopUp.Panel_Resize.Button_Close.button",
        "RepairVillage_PopUp.Panel_Resize.Repair_Button.button",
        "BuyResources_PopUp.Pannel_Resize.Buy_Button.button",
        "HUD_Night.Night_Finished.Collect_All_Button.button",
        "NightResultContinue.button",
        "NightResultMenu.Start_Day_Button.button",
        "Night_Completed_Screen.Appear.StartDayDefeat_Button.button",
        "CompetitiveSeasonCompletion.Collect_Button.button",
        "Start_Screen.Prepare_For_Fight.Ready Button.button",
    ];

    /// <summary>From the evening's village into the fight, the last step first.</summary>
    static readonly string[] intoTheNight =
    [
        "Night_Preparation.Button_Group.Start_Button.button",
        "Worldmap.Prepare_Button.button",
        "HUD_Day.Element_Content.Bottom_Right.Map_Button.button",
    ];

    static readonly ConsumableClass[] otherGear =
    [
        ConsumableClass.Molotov,
        ConsumableClass.Flash,
        ConsumableClass.Flare,
        ConsumableClass.Turret,
    ];

    /// <summary>Buttons of the display that lead to gifts, and the badges that say so.</summary>
    static readonly (string Button, string Badge)[] gifts =
    [
        ("HUD_Day.Element_Content.Top Left.Level_Rewards_Button.button", "Level_Rewards_Button"),
        ("HUD_Day.Element_Content.Top_Right.Login_Gift_Button.button", "Login_Gift_Button.New"),
        ("HUD_Day.Element_Content.Top_Right.Challenge_Button.button", "Challenge_Button.Count"),
    ];

    readonly Dictionary<(string Step, Income Owned), float> secondsAt = [];
    readonly Dictionary<MetaEntityId, (float Time, int Progress)> asked = [];

    /// <summary>Of the gifts. A badge may stay for what can't be taken yet.</summary>
    readonly HashSet<string> lookedAt = [];
    MetaEntityId lastMovedIn;
    string? ignoredStep;
    bool hasBeenGiven;
    bool hasJustLost;
    float houseHealth;
    float houseHitAt = float.MinValue;
    bool takesPictures;
    int pictures;

    /// <summary>How often he has lost a night.</summary>
    public int Defeats { get; private set; }

    /// <summary>A real player stops playing after more.</summary>
    public int MostDefeats { get; init; } = 1;

    /// <summary>
    /// Hears where the game leads nowhere. If this returns, he goes his own way from there.
    /// </summary>
    public Action<string> DeadEnd { get; init; } = problem => throw new ScriptException(problem);

    /// <summary>Hears the key of each sentence that the guide says.</summary>
    public Action<string> Heard { get; init; } = _ => { };

    /// <summary>Hears of each thing that he does.</summary>
    public Action<string> Did { get; init; } = _ => { };

    static Income Owned => Singletons.CurrenciesAndResourcesService.GetOwnPlayerIncome();
    TutorialContext Tutorial => contexts.Tutorial;
    CoreContext Core => contexts.Contexts.core;
    UIContext UI => contexts.UI;
    List<DMShared.Vector2> Attackers =>
        [
            .. Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.AimTarget).NoneOf(CoreMatcher.Dead))
                .Select(enemy => enemy.Transform.Value.Position),
        ];
    bool IsAtHome => UI is { QuestMenuEntity: null, HUD_DayEntity.IsUIMenuActive: true };
    bool IsGuided =>
        UI.TutorialGuideDisplayedEntity is not null
        || UI.GetGroup(UIMatcher.TutorialClickHandTarget).count > 0
        || UI.GetGroup(UIMatcher.AllOf(UIMatcher.FromToAnimate, UIMatcher.TutorialDragHandTarget)).count > 0;

    /// <summary>Whether there is more to follow than what has led nowhere.</summary>
    bool IsLedOn => IsGuided && Describe() != ignoredStep;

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
        Play(() => IsDone(quest));
    }

    /// <param name="day">As the game counts, from 1.</param>
    public void UntilDay(int day) => Play(() => Core is { IsDay: true, HasDate: true } && Core.Date.Day + 1 >= day);

    /// <summary>Plays until a night is won, and the next morning has come.</summary>
    public void UntilMorning()
    {
        var hasWon = false;
        Play(() => (hasWon |= Core.HasWin) && Core.IsDay);
    }

    void Play(Func<bool> isDone)
    {
        var clearTheWay = script.ClearTheWay;
        // Other stories close a gained level unread. Whoever follows the game takes what it offers him.
        script.ClearTheWay = () => TryPress(onward);
        try
        {
            for (var start = Time.UnscaledNow; !isDone(); )
            {
                if (Time.UnscaledNow - start > LongestDaySeconds)
                    throw new ScriptException(
                        $"No next day comes. Enemies in the village: {Core.GetGroup(CoreMatcher.Unit).count}. {Describe()}"
                    );
                Act();
                script.Wait(habits.PauseSeconds);
            }
        }
        finally
        {
            script.ClearTheWay = clearTheWay;
        }
    }

    void Act()
    {
        CountDefeats();
        if (TryPress(onward) || TryHeedHint() || TrySkipTime() || TryFollowOn())
            return;
        if (Core.HasDefeat)
            GoOnAfterDefeat();
        else if (Core.HasNight)
            Fight();
        else if (!IsAtHome && UI.QuestMenuEntity is null)
            Leave();
        else if (!TryTakeGift() && !TryMoveIn() && !TryAsk())
            PassTime();
    }

    /// <summary>A hint holds up what he wanted to do and asks back, or else closes at a touch.</summary>
    bool TryHeedHint()
    {
        if (UI.DynamicTutorialMenuEntity is not { } hint)
            return false;

        var answer = habits.HeedsHints ? "Back" : "Skip";
        if (!TryPress([$"DynamicTutorialMenu.Panel_Resize.{answer}_Button.button"]) && !hint.IsIgnoreInput)
            script.Tap(Screen.Size * new Vector2(0.5f, 0.7f));
        return true;
    }

    /// <summary>The hand hides when no charge is left. The rest of the day then costs gold, or passes by itself.</summary>
    bool TrySkipTime()
    {
        if (script.TryLocate(CloseSkip) is not { } close)
            return false;

        if (TryPress([Skip]) || (habits.IsHasty && Owned.currency.gold > GoldToKeep && TryPress([PaidSkip])))
            return true;
        script.Tap(close);
        script.Wait(WaitSeconds);
        return true;
    }

    /// <summary>Does what the companion or a hand asks for, unless that has led nowhere before.</summary>
    bool TryFollowOn()
    {
        if (!IsGuided)
            return false;
        var (step, start) = (Describe(), Time.UnscaledNow);
        if (step == ignoredStep || !TryFollow())
            return false;
        if (Core.HasNight)
            return true;

        Did($"follows: {step}");
        // Some ways lead in a circle, so the time counts that he has spent at this step with these goods in all.
        var situation = (step, Owned);
        var seconds = secondsAt.GetValueOrDefault(situation) + Time.UnscaledNow - start + habits.PauseSeconds;
        secondsAt[situation] = seconds;
        if (seconds > PatienceSeconds)
        {
            ignoredStep = step;
            DeadEnd($"In {PatienceSeconds} s nothing has come of: {step}");
            Leave();
        }
        return true;
    }

    /// <summary>Takes what the display has a badge for.</summary>
    bool TryTakeGift()
    {
        foreach (var (button, badge) in gifts)
            if (
                !lookedAt.Contains(button)
                && ControlIds.Find(badge) is { ActiveInHierarchy: true }
                && TryPress([button])
            )
                return lookedAt.Add(button);
        return false;
    }

    /// <summary>Gives a free bed to somebody who waits outside the village.</summary>
    bool TryMoveIn()
    {
        if (Core.EveningEntity is not null || Core.GetGroup(CoreMatcher.EmptySurvivorSlot).count == 0)
            return false;
        var meta = contexts.Contexts.meta;
        var newcomer = meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked))
            .FirstOrDefault(person => Core.TryGetEntityWithActiveSurvivor(person.id) is null);
        if (newcomer is null || newcomer.id == lastMovedIn)
            return false;

        lastMovedIn = newcomer.id;

        script.Run(
            $"""
            tap SurvivorPanel.SurvivorPanelButton.Survivor_Switch_Button.button
            wait 1.5s
            tap card:{newcomer.SurvivorTemplate.TemplateId.value.Split('_')[^1]}
            wait 1s
            """
        );
        var bed = SceneObject.FindAll<AssignableSurvivorDetailsView>().First(bed => bed.isEmptySlot.Value);
        script.Run(
            $"""
            tap bed:{bed.Order + 1}
            wait 1s
            tap SurvivorDetails.Replace_Button.button
            """
        );
        return true;
    }

    /// <summary>Takes the reward of a quest, or asks for the way to one. What must wait is asked for again later.</summary>
    bool TryAsk()
    {
        if (UI.QuestMenuEntity is null)
        {
            if (!TryPress(["HUD_Day.Quest.Quest Button.button"]))
                return false;
            script.Wait(ReadingSeconds);
        }
        if (TryPress(["QuestSlotMenuItemUI.CollectButton"]))
            return true;

        var cards = SceneObject
            .FindAll<DioramaBehaviour>()
            .Where(control => control.ControlId == "QuestSlotMenuItemUI.HotlinkButton")
            .Select(control => (control.SceneObject, Quest: QuestOf(control)))
            .Where(card =>
                card.Quest is not null && MayAsk(card.Quest) && ControlIds.PressPoint(card.SceneObject) is not null
            )
            .ToList();
        if (cards.Count == 0)
        {
            Leave();
            return false;
        }
        var (button, quest) = habits.AsksFromBelow ? cards[^1] : cards[0];
        asked[quest!.id] = (Time.UnscaledNow, quest.QuestProgress.CurrentAmount);
        script.Tap(ControlIds.PressPoint(button)!.Value);
        for (var i = 0; i < 10 && !IsAnswered(); i++)
            script.Wait(0.5f);
        if (!IsAnswered())
            DeadEnd($"\"Show me\" is silent. {Describe()}");
        return true;

        MetaEntity? QuestOf(DioramaBehaviour control) =>
            control.GetInParents<QuestView>() is { } card
                ? contexts.Contexts.meta.TryGetEntityWithId(card.RawValue)
                : null;

        bool MayAsk(MetaEntity quest) =>
            !asked.TryGetValue(quest.id, out var last)
            || last.Progress != quest.QuestProgress.CurrentAmount
            || Time.UnscaledNow - last.Time > WaitSeconds;

        // Some buildings take in their harvests themselves, and the way ends when the quest gets on.
        bool IsAnswered() =>
            IsGuided
            || Core.HasNight
            || SceneObject.FindAll<ToastView>().Any(toast => toast.group.Alpha > 0)
            || quest is { HasQuestProgress: true } && quest.QuestProgress.CurrentAmount > asked[quest.id].Progress;
    }

    /// <summary>Nothing is left to do: he goes into the night, or waits for the evening.</summary>
    void PassTime()
    {
        if (Core.EveningEntity is not null)
        {
            for (var i = 0; i < 20 && !Core.HasNight && !IsLedOn; i++)
            {
                if (!TryHeedHint() && !TryPress(onward))
                    TryPress(intoTheNight);
                script.Wait(ReadingSeconds);
            }
            return;
        }
        for (var end = Time.UnscaledNow + WaitSeconds; Time.UnscaledNow < end; script.Wait(1))
            if (IsLedOn || UI.DynamicTutorialMenuEntity is not null || Core.EveningEntity is not null)
                return;
        if (habits.IsHasty)
            TryPress(["HUD_Day.TimeBar.Skip_To_End_Button.button"]);
    }

    /// <summary>Closes what is open when the game has nothing more to say there.</summary>
    void Leave()
    {
        script.Wait(1);
        // While the game loads, there is nothing to close, and the key would ask whether to quit.
        for (var i = 0; i < 6 && UI.HUD_DayEntity is not null && !IsAtHome && !Core.HasNight; i++)
        {
            script.Commands["key"](["Escape"]);
            script.Wait(1);
        }
    }

    void Fight()
    {
        if (
            !Core.IsCombat
            || (!Core.IsAutoDefending() && TryPress(["HUD_Night.Autoplay_Canvas.Autoplay_Button.button"]))
        )
            return;

        var health = Core.MainTargetEntity is { HasHealth: true } house ? house.Health.Value : 0;
        if (health < houseHealth)
            houseHitAt = Time.UnscaledNow;
        houseHealth = health;
        if (Attackers.Count == 0 || TryPress([Skill]))
            return;
        // Gear costs gold. Who has lost this night before spares none.
        if (Time.UnscaledNow - houseHitAt < AlarmSeconds)
            _ = TryThrow(ConsumableClass.Grenade) || (Defeats > 0 && otherGear.Any(TryThrow));
    }

    void CountDefeats()
    {
        if (Core.HasDefeat && !hasJustLost && ++Defeats > MostDefeats)
            throw new ScriptException(
                $"This is defeat number {Defeats}, on day {Core.Date.Day + 1}. A real player stops here."
            );
        hasJustLost = Core.HasDefeat;
    }

    /// <summary>One new try is free. After that he goes home and makes the village stronger.</summary>
    void GoOnAfterDefeat()
    {
        var isFree = SceneObject.FindAll<GameOverMenu>().Any(menu => menu.retryNightCosts.Value == Costs.Empty);
        TryPress([isFree ? Retry : AcceptDefeat]);
    }

    /// <summary>
    /// Makes one tap or drag as the guide asks. False if the guide is silent and no hand is shown.
    /// </summary>
    public bool TryFollow()
    {
        var drags = contexts.UI.GetGroup(UIMatcher.AllOf(UIMatcher.FromToAnimate, UIMatcher.TutorialDragHandTarget));
        if (contexts.UI.TutorialGuideDisplayedEntity is { } said)
        {
            Heard(said.TutorialGuide.LocaText);
            script.Wait(ReadingSeconds);
            TakePicture();
            script.Tap(script.Locate("Tutorial_Guide.button"));
            // The hand comes a moment after the words.
            script.Wait(ReadingSeconds);
        }
        else if (drags.FirstOrDefault() is { } drag)
        {
            if (Settled(drag.FromToAnimate.From) is { } from && drag.HasFromToAnimate)
            {
                TakePicture();
                // The goal can go while the finger is on its way to it.
                var to = from;
                script.Drag(
                    from,
                    () => to = (drag.HasFromToAnimate ? PlaceOf(drag.FromToAnimate.To) : null) ?? to,
                    0.5f
                );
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
            var thing = step.HasStateGroup ? step.StateGroup.GroupObject : null;
            return $"{TypeOf(step.Transition.From)}>{TypeOf(step.Transition.To)} {control} {thing}";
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

    /// <summary>
    /// Throws it into the largest crowd of attackers that he sees, as the first night has taught him. When none is left, it
    /// costs gold.
    /// </summary>
    bool TryThrow(ConsumableClass kind)
    {
        if (
            Core.TryGetEntityWithConsumable(kind) is not { } gear
            || SceneObject.FindAll<ConsumableView>().FirstOrDefault(view => view.RawValue == gear.id)
                is not { IsUsable: true } button
            || ControlIds.PressPoint(button.SceneObject) is not { } from
        )
            return false;

        var attackers = Attackers;
        var (middle, size) = attackers
            .Where(IsInView)
            .Select(place => (place, Size: attackers.Count(other => IsHit(place, other))))
            .DefaultIfEmpty()
            .MaxBy(crowd => crowd.Size);
        if (size == 0)
            return false;

        script.Drag(from, () => OnScreen(middle), ThrowSeconds);
        return true;

        bool IsHit(DMShared.Vector2 place, DMShared.Vector2 other) =>
            DMShared.Vector2.Distance(place, other) <= gear.Consumable.Radius;

        static bool IsInView(DMShared.Vector2 place) =>
            OnScreen(place) is var point
            && Screen.SafeArea.Contains(point)
            && !EventSystem.Current.IsOverInterface(point);

        static Vector2 OnScreen(DMShared.Vector2 place) => Camera.Main!.ToScreen(BoardSpace.ToWorld(place));
    }

    /// <summary>Presses the first of these controls that can be pressed.</summary>
    bool TryPress(IEnumerable<string> ids)
    {
        var controls = SceneObject
            .FindAll<DioramaBehaviour>()
            .Where(control => control is { ControlId: not null, Enabled: true })
            .ToLookup(control => control.ControlId);
        foreach (var control in ids.SelectMany(id => controls[id]))
        {
            if (ControlIds.PressPoint(control.SceneObject) is not { } point)
                continue;
            Did($"presses {control.ControlId}");
            script.Tap(point);
            return true;
        }
        return false;
    }

    void TakePicture()
    {
        if (takesPictures && Tutorial.HasTutorialStep)
            script.Commands["shot"]([$"{(int)Tutorial.TutorialStep.Value:00}-{pictures++}.png"]);
    }

    // Returns the place of a control when it rests. A finger would miss what still slides in, or lies on a board that the
    // camera glides over. While the camera follows somebody who walks, nothing rests, and he presses in passing.
    Vector2? Settled(ButtonEntityId id)
    {
        var place = PointOf(id);
        for (var frames = 0; frames < MostFramesToRest && place is { } before; frames++)
        {
            script.Frame();
            place = PointOf(id);
            if (place is { } point && Vector2.Distance(point, before) < 1)
                break;
        }
        return place;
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
