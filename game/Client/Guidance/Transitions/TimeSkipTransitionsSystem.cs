using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// Makes the steps for work that a skip of time can bring to its end, while there are skips and the day lasts.
/// </summary>
public abstract class TimeSkipTransitionsSystem(
    DioramaContexts contexts,
    IUIStateService steps,
    StateGroupType group,
    IMatcher<CoreEntity> matcher,
    Func<CoreEntity, (GameTime End, ITransitionStateChange Change)> skip
)
    : CreateTransitionsSystem<CoreEntity>(
        contexts,
        group,
        contexts.Contexts.core,
        matcher,
        contexts.Contexts.core.CreateCollector(CoreMatcher.Day.AddedOrRemoved()),
        contexts.Contexts.core.CreateCollector(CoreMatcher.Evening.AddedOrRemoved()),
        contexts.Contexts.core.CreateCollector(CoreMatcher.EnergyTimeSkip.Added()),
        Time(contexts)
    )
{
    protected override bool IsWaiting => Core.IsFreezeTime;

    // The evening ends before the night does, and how far to skip is only known in the morning.
    protected override bool IsPossible =>
        Core
            is {
                IsDay: true,
                EveningEntity: null,
                HasEnergyTimeSkip: true,
                EnergyTimeSkip.Amount: > 0,
                HasMaxGameTime: true
            };

    protected override object KeyOf(CoreEntity work) =>
        work.HasMission ? work.Mission.MissionId : work.BuildingTemplate.BuildingId;

    protected override void Create(CoreEntity work, StepSet set)
    {
        var (end, change) = skip(work);
        if (end.seconds <= Core.MaxGameTime.Value.seconds)
            steps.CreateTimeSkipStateSlide(set.Group, set.Key, change, end);
        else
            steps.CreateTimeSkipStateSlide(set.Group, set.Key, change, 1f);
    }
}

public sealed class CreateTimeSkipConstructionTransitionsSystem(DioramaContexts contexts, IUIStateService steps)
    : TimeSkipTransitionsSystem(contexts, steps, StateGroupType.TimeSkipConstruction, RunningWork.Construction, site =>
        (
            site.Construction.BuildEndTime,
            new TransitionGameStateSkipTimeForConstruction(site.BuildingTemplate.BuildingClass)
        )
    );

public sealed class CreateTimeSkipUpgradeBuildingTransitionsSystem(DioramaContexts contexts, IUIStateService steps)
    : TimeSkipTransitionsSystem(
        contexts,
        steps,
        StateGroupType.TimeSkipUpgradeBuilding,
        RunningWork.Upgrade,
        building =>
            (
                building.Upgrade.EndUpgrade,
                new TransitionGameStateSkipTimeForUpgrade(building.BuildingTemplate.BuildingId)
            )
    );

public sealed class CreateTimeSkipMissionTransitionsSystem(DioramaContexts contexts, IUIStateService steps)
    : TimeSkipTransitionsSystem(contexts, steps, StateGroupType.TimeSkipMission, RunningWork.Mission, mission =>
        (mission.ActiveMission.EndTime, new TransitionGameStateSkipTimeForMission(mission.Mission.MissionTemplateId))
    );

/// <summary>
/// Makes the steps for skipping the time until the night. They stand all day, also without a skip left.
/// </summary>
public sealed class CreateTimeSkipToNightTransitionsSystem(DioramaContexts contexts, IUIStateService steps)
    : CreateTransitionsSystem<CoreEntity>(
        contexts,
        StateGroupType.TimeSkipToNight,
        contexts.Contexts.core,
        CoreMatcher.MaxGameTime,
        contexts.Contexts.core.CreateCollector(CoreMatcher.Evening.AddedOrRemoved()),
        Time(contexts)
    )
{
    protected override bool IsWaiting => Core.IsFreezeTime;
    protected override bool IsPossible => Core.EveningEntity is null;

    protected override object KeyOf(CoreEntity day) => 0;

    protected override void Create(CoreEntity day, StepSet set)
    {
        steps.CreateTimeSkipStateSlide(set.Group, set.Key, new TransitionGameStateSkipTimeForNight(), 1f);

        // Whoever has opened the map of nights meanwhile needn't close it again: its button asks for the same skip.
        var popup = States.GetEntitiesWithStateGroupQuery(set.Group, set.Key).First(member => member.HasState);
        set.Step(States.Screen(UIStateType.CampaignNightMenu), popup).Click("Worldmap.Prepare_Button.button");
    }
}
