namespace Wrenfield.Dunmarrow.Diorama.Actions;

static class RushMissionDialogue
{
    extension(CoreContext core)
    {
        /// <summary>
        /// Whether it is evening and nobody at home can stand guard. No time passes in the evening, so those who are
        /// away would never come home. A mission can then be finished for whatever gold there is.
        /// </summary>
        public bool LacksGuardsTonight =>
            core is { HasGameTime: true, HasMaxGameTime: true }
            && core.GameTime.Value >= core.MaxGameTime.Value
            && !core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.SurvivorStatus))
                .Any(survivor => SurvivorRules.CanStandGuard(survivor.SurvivorStatus.Value));
    }

    extension(UIContext ui)
    {
        /// <summary>
        /// Whether a mission is being finished: from the player's tap until he has seen the result.
        /// </summary>
        public bool IsFinishingMission => ui.FinishMissionInfoEntity is { IsInProcessForFinishMission: true };

        public UIEntity? GetRushInfoOf(CoreEntity mission) =>
            ui.RushMissionInfoEntity is { HasCostsForRushMissionInfo: true, IsDestroy: false } info
            && info.RushMissionInfo.MissionId == mission.Mission.MissionId
                ? info
                : null;
    }
}
