namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        UpdateMissionsSystem
        SetInitialRemainingMissionTimeSystem
        UpdateRemainingMissionTimeSystem
        MissionFinishedSystem
        """
)]
public sealed partial class MissionFeature : Feature;

/// <summary>Works on each member of a group whenever the game clock moves.</summary>
abstract class MissionClockSystem(CoreContext core, IMatcher<CoreEntity> matcher)
    : AddedSystem(core, CoreMatcher.GameTime)
{
    readonly IGroup<CoreEntity> missions = core.GetGroup(matcher);

    protected abstract void Update(CoreEntity mission, GameTime now);

    protected sealed override void ExecuteOnEach(CoreEntity clock)
    {
        foreach (var mission in missions)
            Update(mission, clock.GameTime.Value);
    }
}

sealed class UpdateMissionsSystem(CoreContext core)
    : MissionClockSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.AvailableMission, CoreMatcher.Mission).NoneOf(CoreMatcher.ActiveMission)
    )
{
    protected override void Update(CoreEntity offer, GameTime now)
    {
        // A negative time stands for an offer without an end.
        var until = offer.AvailableMission.AvailableUntil;
        if (!Core.IsFreezeTime && until >= GameTime.Zero && until <= now)
            offer.IsDestroy = true;
    }
}

sealed class SetInitialRemainingMissionTimeSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ActiveMission)
{
    protected override void ExecuteOnEach(CoreEntity mission)
    {
        if (!Core.HasGameTime)
            return;

        var remaining = mission.ActiveMission.EndTime - Core.GameTime.Value;
        mission.ReplaceRemainingMissionTime(GameTime.Max(remaining, GameTime.Zero));
        mission.IsMissionFinished = remaining <= GameTime.Zero;
    }
}

sealed class UpdateRemainingMissionTimeSystem(CoreContext core)
    : MissionClockSystem(core, CoreMatcher.AllOf(CoreMatcher.ActiveMission).NoneOf(CoreMatcher.MissionFinished))
{
    protected override void Update(CoreEntity mission, GameTime now) =>
        mission.ReplaceRemainingMissionTime(GameTime.Max(mission.ActiveMission.EndTime - now, GameTime.Zero));
}

sealed class MissionFinishedSystem(CoreContext core) : MissionClockSystem(core, CoreMatcher.ActiveMission)
{
    protected override void Update(CoreEntity mission, GameTime now) =>
        mission.IsMissionFinished = mission.ActiveMission.EndTime <= now;
}

[Children(
    """
        TryRefillMissionSpeedUpEnergySystem
        UpdateRemainingRealtimeSecondsForMissionSpeedUpRechargeSystem
        """
)]
public sealed partial class MissionSpeedUpCoreFeature : Feature;

sealed class TryRefillMissionSpeedUpEnergySystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.GameTime)
{
    protected override void ExecuteOnEach(CoreEntity clock)
    {
        if (Core.IsFreezeTime || Core.IsStrangerVillage || !Core.HasEnergyMissionSpeedUp)
            return;

        var energy = Core.EnergyMissionSpeedUp.Value;
        if (MissionRules.TryRefillSpeedUps(energy, clock.GameTime.Value, meta.Balance.GetMissionSpeedUp()) is { } full)
            Core.ReplaceEnergyMissionSpeedUp(full);
    }
}

/// <summary>
/// Counts down to new speed-ups for missions. The time is game time, whatever the component's name says.
/// </summary>
sealed class UpdateRemainingRealtimeSecondsForMissionSpeedUpRechargeSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.GameTime)
{
    protected override void ExecuteOnEach(CoreEntity clock)
    {
        if (Core.IsStrangerVillage || Core.EnergyMissionSpeedUpEntity is not { } energy)
            return;

        var remaining = energy.EnergyMissionSpeedUp.Value.resetGameTime - clock.GameTime.Value;
        energy.ReplaceRemainingRealTimeSeconds(Math.Max(remaining.seconds, 0));
    }
}

[Children(
    """
        UpdateMilestoneQuestsSystem
        """
)]
public sealed partial class QuestsFeature : Feature;

/// <summary>Milestones describe a state, so they are counted here. The server counts the quests that collect events.</summary>
sealed class UpdateMilestoneQuestsSystem(CoreContext core, MetaContext meta, IQuestFactory factory)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Date),
        core.CreateCollector(CoreMatcher.Building),
        core.CreateCollector(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Level)),
        core.CreateCollector(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Upgrade)),
        meta.CreateCollector(MetaMatcher.Quest),
        core.CreateCollector(CoreMatcher.MaxVillageWorkers),
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.Level)),
        meta.CreateCollector(MetaMatcher.EquippedBy),
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked))
    ),
        IMilestoneFacts
{
    readonly IGroup<MetaEntity> openQuests = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.QuestBalanceValues).NoneOf(MetaMatcher.QuestCompleted)
    );
    readonly IGroup<MetaEntity> survivors = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked).NoneOf(MetaMatcher.SurvivorLocked)
    );

    protected override void ExecuteOnce()
    {
        if (core.IsStrangerVillage)
            return;

        foreach (var quest in openQuests)
        {
            var values = quest.QuestBalanceValues.Value;
            if (values.type > QuestTypes.DismantleWeaponCollect)
                throw new ArgumentException($"{(int)values.type} is an invalid QuestTypes argument");

            var objective = quest.HasOverrideQuestObjective
                ? quest.OverrideQuestObjective.OverriddenQuestObjective
                : values.objectiveId;
            if (QuestRules.IsReached(values, objective, this))
                factory.UpdateQuestProgress(meta, quest.Quest.QuestId, completed: true);
            else if (QuestRules.Count(values, this) is > 0 and var amount)
                factory.UpdateQuestProgress(meta, quest.Quest.QuestId, amount);
        }
    }

    int IMilestoneFacts.Day => core.HasDate ? core.Date.Day : -1;

    int IMilestoneFacts.Workers => core.HasMaxVillageWorkers ? core.MaxVillageWorkers.Value : 0;

    int IMilestoneFacts.CountBuildings(QuestBalanceValues quest)
    {
        var count = 0;
        foreach (var building in core.GetEntitiesWithBuildingAndBuildingClass(quest.buildingClass))
        {
            if (QuestRules.CountsBuilding(quest, building.HasLevel ? building.Level.Value : 0, building.HasUpgrade))
                count++;
        }

        return count;
    }

    int IMilestoneFacts.CountSurvivors(int level)
    {
        var count = 0;
        foreach (var survivor in survivors)
        {
            if (HasLevel(survivor, level))
                count++;
        }

        return count;
    }

    bool IMilestoneFacts.HasLevel(TemplateId survivor, int level) =>
        HasLevel(meta.TryGetEntityWithSurvivorTemplate(survivor), level);

    bool IMilestoneFacts.IsWellArmed(TemplateId survivor) =>
        meta.TryGetEntityWithSurvivorTemplate(survivor) is { IsBetterWeaponAvailable: false };

    static bool HasLevel(MetaEntity? survivor, int level) =>
        survivor is { HasLevel: true } && survivor.Level.Value >= level;
}
