/*
 * Follows the game clock for missions: offers run out, remaining times count down and missions
 * become finished. Three of the systems walk their own group each time GameTime is set.
 * SetInitialRemainingMissionTimeSystem instead reacts to ActiveMission, so a mission has its
 * values without waiting for the next tick.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(UpdateMissionsSystem),
    typeof(SetInitialRemainingMissionTimeSystem),
    typeof(UpdateRemainingMissionTimeSystem),
    typeof(MissionFinishedSystem)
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
        // The group is walked live, so Update must not change a component its own matcher names;
        // that would alter the group during the loop.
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
        // An offer whose time is negative never ends.
        var until = offer.AvailableMission.AvailableUntil;
        // An offer ends at its exact time: with until at 100 it is still there at 99 and is marked
        // at 100. Frozen time holds offers back. Started missions keep their AvailableMission, so
        // the matcher has to leave them out.
        if (!Core.IsFreezeTime && until >= GameTime.Zero && until <= now)
            offer.IsDestroy = true;
    }
}

sealed class SetInitialRemainingMissionTimeSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ActiveMission)
{
    protected override void ExecuteOnEach(CoreEntity mission)
    {
        // Without a clock there is nothing to count from; the clock systems fill the values in
        // once GameTime is set.
        if (!Core.HasGameTime)
            return;

        var remaining = mission.ActiveMission.EndTime - Core.GameTime.Value;
        // An end at 100 seen at 130 leaves -30, which is stored as 0, and the mission is finished
        // at once.
        mission.ReplaceRemainingMissionTime(GameTime.Max(remaining, GameTime.Zero));
        mission.IsMissionFinished = remaining <= GameTime.Zero;
    }
}

/// <summary>
/// Has to run before MissionFinishedSystem: on the tick a mission ends it still gets its 0 here,
/// and after that the finished flag takes it out of this group.
/// </summary>
sealed class UpdateRemainingMissionTimeSystem(CoreContext core)
    : MissionClockSystem(core, CoreMatcher.AllOf(CoreMatcher.ActiveMission).NoneOf(CoreMatcher.MissionFinished))
{
    protected override void Update(CoreEntity mission, GameTime now) =>
        mission.ReplaceRemainingMissionTime(GameTime.Max(mission.ActiveMission.EndTime - now, GameTime.Zero));
}

sealed class MissionFinishedSystem(CoreContext core) : MissionClockSystem(core, CoreMatcher.ActiveMission)
{
    /// <summary>
    /// Worked out afresh on each tick, finished missions included, so the flag follows EndTime if
    /// that is moved later.
    /// </summary>
    protected override void Update(CoreEntity mission, GameTime now) =>
        mission.IsMissionFinished = mission.ActiveMission.EndTime <= now;
}
