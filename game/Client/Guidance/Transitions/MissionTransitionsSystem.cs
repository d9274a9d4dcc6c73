/*
 * Makes and removes the steps that start, finish, rush and speed up missions, and those that lead
 * into the night. Apart from the last class, each one hands a group, a matcher and extra triggers
 * to CreateTransitionsSystem, whose ExecuteOnce destroys the members of unwanted keys and calls
 * Create for a wanted key without members. ChangeStartNightTransitionsSystem instead rewrites
 * steps that CreateStartNightTransitionsSystem has made, so it does nothing until those exist.
 * What it puts in their place keeps their group and key, so that the maker still finds and removes
 * it.
 */
using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// KeyOf and ClickCard read the Mission component without a check, so the matcher given by a
/// subclass has to guarantee it. With MissionId as the key, two missions of one template get
/// separate sets.
/// </summary>
public abstract class MissionTransitionsSystem(
    DioramaContexts contexts,
    StateGroupType group,
    IMatcher<CoreEntity> matcher,
    params ICollector[] more
) : CreateTransitionsSystem<CoreEntity>(contexts, group, contexts.Contexts.core, matcher, more)
{
    protected UIStateEntity Menu => States.Screen(UIStateType.MissionMenu);

    protected override object KeyOf(CoreEntity mission) => mission.Mission.MissionId;

    /// <summary>
    /// The control name is the same for whichever mission is passed. Only the query by MissionId
    /// ties the click to one card.
    /// </summary>
    protected static void ClickCard(UIStateEntity step, string control, CoreEntity mission) =>
        step.Click(control, QueryType.Mission, mission.Mission.MissionId, IdentifierType.MissionId);
}

/// <summary>
/// The GameTime trigger is needed because an offer can go stale without any change to the mission
/// itself. With a MaxGameTime of 100 and a Duration of 30, the steps stay at a GameTime of 70 (70 +
/// 30 &lt;= 100) and go at 71, unless EndOfDayFinish is set.
/// </summary>
public sealed class CreateStartMissionTransitionsSystem(DioramaContexts contexts)
    : MissionTransitionsSystem(
        contexts,
        StateGroupType.StartMission,
        CoreMatcher.AllOf(CoreMatcher.AvailableMission, CoreMatcher.Mission).NoneOf(CoreMatcher.ActiveMission),
        contexts.Contexts.core.CreateCollector(CoreMatcher.Evening.AddedOrRemoved()),
        contexts.Contexts.core.CreateCollector(CoreMatcher.GameTime.Added())
    )
{
    // No time passes in the evening. Whoever sets out then is only back in time for gold.
    protected override bool IsPossible => Core.EveningEntity is null;

    // The hand sends nobody away who would be missing at night.
    protected override bool Serves(CoreEntity mission) =>
        Core is { HasGameTime: true, HasMaxGameTime: true }
        && mission.AvailableMission is var offer
        && (offer.EndOfDayFinish || Core.GameTime.Value + offer.Duration <= Core.MaxGameTime.Value);

    /// <summary>
    /// The path runs from the menu to assign, on to withBar, by a drag to assigned, and by the
    /// confirming click back to the menu.
    /// </summary>
    protected override void Create(CoreEntity mission, StepSet set)
    {
        var id = mission.Mission.MissionId;
        var assign = set.State(UIStateType.AssignMissionSurvivor, QueryType.Mission, id);
        var withBar = set.State(UIStateType.AssignMissionSurvivorSurvivorBar, QueryType.Mission, id);
        var assigned = set.State(UIStateType.AssignedMissionSurvivor, QueryType.Mission, id);

        // The same control leads both ways between assign and withBar, so there is a way on
        // whether or not the bar is showing.
        set.Step(assign, withBar).Click(StepExtensions.SurvivorBar);
        set.Step(withBar, assign).Click(StepExtensions.SurvivorBar);
        ClickCard(set.Step(Menu, assign), "MissionMenuItemUI.button", mission);
        // The drag is no plain click, so it is built as a bare entity and not through set.Step. It
        // names its two ends by state id.
        var drag = States.CreateEntity();
        drag.AddBestIntelligenceStatSurvivorTransition(
            withBar.id,
            assigned.id,
            StepExtensions.SurvivorCard,
            new() { id = StepExtensions.ScoutsPlace },
            new() { id = StepExtensions.DraggedSurvivor }
        );
        // The group has to be added by hand here. Without it the base class would not find the
        // drag among the members of the set, and it would outlive the mission.
        drag.AddStateGroup(set.Group, set.Key);
        set.Step(assigned, Menu)
            .Click(StepExtensions.ConfirmBuilder)
            .Changes(new TransitionGameStateStartMission(mission.Mission.MissionTemplateId));
    }
}

/// <summary>
/// Any one of the three outcomes is enough to match, so success and failure share the same steps.
/// </summary>
public sealed class CreateFinishMissionTransitionsSystem(DioramaContexts contexts)
    : MissionTransitionsSystem(
        contexts,
        StateGroupType.FinishMission,
        CoreMatcher
            .AllOf(CoreMatcher.Mission)
            .AnyOf(CoreMatcher.MissionFinished, CoreMatcher.MissionSuccessful, CoreMatcher.MissionFailed),
        Time(contexts)
    )
{
    /// <summary>
    /// While time is frozen, ExecuteOnce returns before it adds or removes anything. The Time
    /// collector also fires when the freeze ends, and that run catches up with what changed
    /// meanwhile.
    /// </summary>
    protected override bool IsWaiting => Core.IsFreezeTime;

    protected override void Create(CoreEntity mission, StepSet set)
    {
        var complete = set.State(UIStateType.CompleteMission, QueryType.Mission, mission.Mission.MissionId);
        var open = set.Step(Menu, complete);
        ClickCard(open, "MissionMenuItemUI.button", mission);
        // The change hangs on the click that opens the result, not on the way back, so the mission
        // counts as finished once its card is pressed.
        open.Changes(new TransitionGameStateFinishMission(mission.Mission.MissionTemplateId));
        set.Step(complete, Menu);
    }
}

/// <summary>
/// There are two ways into the rush popup, from the card of a survivor on the mission and from the
/// mission's own card. Both end in the menu, with the same change of game state as an ordinary
/// finish.
/// </summary>
public sealed class CreateRushMissionTransitionsSystem(DioramaContexts contexts)
    : MissionTransitionsSystem(contexts, StateGroupType.RushMission, RunningWork.Mission, Time(contexts))
{
    protected override bool IsWaiting => Core.IsFreezeTime;

    protected override void Create(CoreEntity mission, StepSet set)
    {
        var id = mission.Mission.MissionId;
        var rush = set.State(UIStateType.RushMissionMenu, QueryType.Mission, id);
        // If nobody is found on the mission, or the first one found has no Survivor component,
        // only the way over the mission card is made.
        if (Core.GetEntitiesWithOnMission(id).FirstOrDefault() is { HasSurvivor: true } scout)
            set.Step(States.Screen(UIStateType.HUDDaySurvivorBar), rush).ClickRush(scout.Survivor.SurvivorId);
        ClickCard(set.Step(Menu, rush), "MissionMenuItemUI.Speed Ups.Rush_Mission_Button.button", mission);
        set.Step(rush, Menu)
            .Click("RushMission_PopUp.Panel_Resize.Button_Rush.button")
            .Changes(new TransitionGameStateFinishMission(mission.Mission.MissionTemplateId));
    }
}

/// <summary>
/// Makes the steps that speed up a mission by a film. The button for that is hidden where no films are offered.
/// </summary>
public sealed class CreateSpeedUpMissionTransitionsSystem(DioramaContexts contexts)
    : MissionTransitionsSystem(contexts, StateGroupType.SpeedUpMission, RunningWork.Mission, Time(contexts))
{
    const int Priority = 99;

    protected override bool IsWaiting => Core.IsFreezeTime;
    /// <summary>
    /// When this is false, ExecuteOnce wants no keys at all, so steps that already exist are
    /// destroyed as well. An amount of 1 is enough, 0 is not.
    /// </summary>
    protected override bool IsPossible =>
        RewardedFilm.IsOffered && Core is { HasEnergyMissionSpeedUp: true, EnergyMissionSpeedUp.Value.amount: > 0 };

    /// <summary>
    /// The step begins and ends in the menu, as the click opens no other screen and only changes
    /// the game state.
    /// </summary>
    protected override void Create(CoreEntity mission, StepSet set)
    {
        var speedUp = set.Step(Menu, Menu);
        ClickCard(
            speedUp,
            "MissionSlotMenuItemUI.Slot_Unlocked.Slot_HasMission.Speed Ups.SpeedUp_Ad_Button.button",
            mission
        );
        speedUp.Changes(new TransitionGameStateSpeedUpMission(mission.Mission.MissionTemplateId), Priority);
    }
}

/// <summary>
/// Asks for the evening, where CreateStartMissionTransitionsSystem asks for its absence, so one run
/// never wants both kinds of steps for the same state of the game.
/// </summary>
public sealed class CreateStartNightTransitionsSystem(DioramaContexts contexts)
    : CreateTransitionsSystem<MetaEntity>(
        contexts,
        StateGroupType.StartNight,
        contexts.Contexts.meta,
        MetaMatcher.AllOf(MetaMatcher.DayTemplateId, MetaMatcher.DayUnlocked),
        contexts.Contexts.core.CreateCollector(CoreMatcher.Evening.AddedOrRemoved())
    )
{
    public const string StartButton = "Night_Preparation.Button_Group.Start_Button.button";

    protected override bool IsPossible => Core.EveningEntity is not null;

    protected override object KeyOf(MetaEntity day) => day.DayTemplateId.Value;

    protected override void Create(MetaEntity day, StepSet set)
    {
        var night = day.DayTemplateId.Value;
        var preparation = set.State(UIStateType.NightPreparation, QueryType.Night, night);
        var map = States.Screen(UIStateType.CampaignNightMenu);
        // Without a way out, the shortest way back to finished work would lead through the night.
        set.Step(preparation, map).Click("Night_Preparation.Button_Close.button");
        set.Step(map, preparation)
            .Click(
                "Night_Selection_Map_EntryUI.Next_Night_Button.button",
                QueryType.Night,
                night,
                IdentifierType.TemplateId
            );
        // This direct way takes it that there is enough ammunition.
        // ChangeStartNightTransitionsSystem swaps it for the way over the offer when there is not.
        set.Step(preparation, States.Screen(UIStateType.HUDNight))
            .Click(StartButton)
            .Changes(new TransitionGameStateStartNight(night, isSurvivalNight: false));
    }
}

/// <summary>
/// Leads the way to the night over the offer to buy ammunition while there is too little of it. That can change while
/// the preparation is open: guards are sent to bed there, and gear is bought with ammunition.
/// </summary>
public sealed class ChangeStartNightTransitionsSystem(DioramaContexts contexts)
    : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    readonly UIStateContext states = contexts.UIState;

    /// <summary>
    /// Active tells when the preparation opens. The other two tell when the need or the stock
    /// changes while it is open.
    /// </summary>
    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.UIState.CreateCollector(UIStateMatcher.Active.Added()),
            contexts.Contexts.core.CreateCollector(
                CoreMatcher.AmmoConsumption.Added(),
                CoreMatcher.CurrentVillageStorageIncome.Added()
            ),
        ];

    protected override void ExecuteOnce()
    {
        if (
            !contexts.UI.HasNightPreparationInfo
            // The ammunition has been paid for by then, and what is left of it must not change the way.
            || contexts.Action.IsNightStarting()
            || states
                .GetEntitiesWithState(UIStateType.NightPreparation)
                .FirstOrDefault(state => state is { IsActive: true, IsDestroy: false })
                is not { } preparation
        )
            return;

        var core = contexts.Contexts.core;
        var night = contexts.UI.NightPreparationInfo.NightTemplateId;
        // The comparison is strict: with a consumption of 50, a stock of 49 leads to the offer and
        // a stock of 50 straight to the night.
        var mustBuy = core.CurrentVillageStorageIncome.Value.resource.ammo < core.AmmoConsumption.Value;

        var ways = states.GetEntitiesWithTransitionFrom(preparation.id).Where(way => !way.IsDestroy).ToList();
        // Nothing is done if the right way is already there, so repeated runs add no duplicates,
        // nor if there is no opposite way to replace.
        if (
            ways.Exists(way => Leads(way, mustBuy ? UIStateType.BuyAmmoForNight : UIStateType.HUDNight))
            || ways.Find(way => Leads(way, mustBuy ? UIStateType.HUDNight : UIStateType.BuyAmmoForNight)) is not { } old
        )
            return;

        // Taking over the group and key of the old step makes the new ones members of the same
        // set. The maker then sees the set as present and removes it whole when the evening ends.
        var set = new StepSet(states, old.StateGroup.Type, old.StateGroup.GroupObject);
        var (fight, start) = (states.Screen(UIStateType.HUDNight), new TransitionGameStateStartNight(night, false));
        if (mustBuy)
        {
            var buy = set.State(UIStateType.BuyAmmoForNight, QueryType.Night, night);
            set.Step(preparation, buy).Click(CreateStartNightTransitionsSystem.StartButton);
            set.Step(buy, preparation).Click("BuyResources_PopUp.Pannel_Resize.Button_Close.button");
            // The start of the night moves to the buying click, since that click leads directly
            // into the fight.
            set.Step(buy, fight).Click("BuyResources_PopUp.Pannel_Resize.Buy_Button.button").Changes(start);
        }
        else
        {
            // In this branch the old step leads to the offer, so its target is the state to
            // remove. The steps that leave the offer go too, or they would start from a state that
            // is gone.
            var buy = states.GetEntityWithId(old.Transition.To);
            buy.IsDestroy = true;
            foreach (var way in states.GetEntitiesWithTransitionFrom(buy.id))
                way.IsDestroy = true;
            set.Step(preparation, fight).Click(CreateStartNightTransitionsSystem.StartButton).Changes(start);
        }
        old.IsDestroy = true;
    }

    /// <summary>
    /// Compares the type of the target state, not its id, because each night has its own offer
    /// state.
    /// </summary>
    bool Leads(UIStateEntity way, UIStateType to) => states.GetEntityWithId(way.Transition.To).State.Type == to;
}
