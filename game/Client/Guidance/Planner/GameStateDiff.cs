namespace Wrenfield.Dunmarrow.Diorama.Planner;

/// <summary>How far two whole states of the game are from each other. 0 is the same, as far as quests can tell.</summary>
public static class GameStateDiff
{
    /// <summary>A quest that is gone counts as further than one that is done.</summary>
    const float ProgressOfAMissingQuest = 2;

    public static float Diff(IGameState self, IGameState other) =>
        DiffOfLevels(self.Buildings, other.Buildings)
        + DiffOfQuests(self.Quests, other.Quests)
        + DiffOfMissions(self.Missions, other.Missions)
        + Math.Abs(self.MaxVillageWorkerCount - other.MaxVillageWorkerCount)
        + DiffOfWeaponsToTake(self.SurvivorBetterWeaponAvailable, other.SurvivorBetterWeaponAvailable)
        + DiffOfSurvivors(self.SurvivorUnlockedAndLevels, other.SurvivorUnlockedAndLevels)
        + Math.Abs(self.WeaponsCount - other.WeaponsCount);

    /// <summary>
    /// Returns how far two states of a mission are apart. Collecting a mission takes it away, so a finished one is next
    /// to none.
    /// </summary>
    public static float GetDiff(MissionState self, MissionState other) =>
        (self.MissionInfo, other.MissionInfo) switch
        {
            var (a, b) when a == b => 0,
            (MissionInfo.None, var b) => 4 - (int)b,
            (var a, MissionInfo.None) => 4 - (int)a,
            var (a, b) => Math.Abs(a - b),
        };

    public static bool IsTransitionCloserToTarget(
        IECS ecs,
        IGameState state,
        IGameState target,
        ITransitionStateChange transition
    ) => IsTransitionCloserThanDiff(ecs, state, target, transition, Diff(state, target));

    /// <param name="currentDiff">Between the state and the target. Whoever weighs many steps works it out once.</param>
    public static bool IsTransitionCloserThanDiff(
        IECS ecs,
        IGameState state,
        IGameState target,
        ITransitionStateChange transition,
        float currentDiff
    ) => Compare(ecs, state, target, transition, currentDiff) < 0;

    /// <returns>Below 0 if the step brings the game closer.</returns>
    public static float Compare(
        IECS ecs,
        IGameState state,
        IGameState target,
        ITransitionStateChange transition,
        float? currentDiff = null
    ) => Diff(transition.Transform(ecs, state), target) - (currentDiff ?? Diff(state, target));

    static float DiffOfLevels(IBuildingsGameState self, IBuildingsGameState other)
    {
        var diff = 0f;
        foreach (var family in self.AllLevels.Keys.Union(other.AllLevels.Keys).ToList())
        {
            var (own, others) = (self.GetLevels(family), other.GetLevels(family));
            for (var i = 0; i < Math.Max(own.Count, others.Count); i++)
                diff += Math.Abs(own.GetValueOrDefault(i, 0) - others.GetValueOrDefault(i, 0));
        }
        return diff;
    }

    static float DiffOfQuests(IQuestsGameState self, IQuestsGameState other) =>
        self
            .AllProgressions.Keys.Union(other.AllProgressions.Keys)
            .Sum(quest =>
                Math.Abs(
                    self.GetProgressionOrDefault(quest, ProgressOfAMissingQuest)
                        - other.GetProgressionOrDefault(quest, ProgressOfAMissingQuest)
                )
            );

    static float DiffOfMissions(
        Dictionary<TemplateId, MissionState> self,
        Dictionary<TemplateId, MissionState> other
    ) =>
        self.Sum(mission => GetDiff(mission.Value, other.GetValueOrDefault(mission.Key)))
        + other.Where(mission => !self.ContainsKey(mission.Key)).Sum(mission => (int)mission.Value.MissionInfo % 3);

    static float DiffOfWeaponsToTake(Dictionary<TemplateId, bool> self, Dictionary<TemplateId, bool> other) =>
        self.Count(survivor => survivor.Value != other.GetValueOrDefault(survivor.Key));

    static float DiffOfSurvivors(Dictionary<TemplateId, int> self, Dictionary<TemplateId, int> other) =>
        self.Sum(survivor => Math.Abs(other.GetValueOrDefault(survivor.Key, -1) - survivor.Value));
}
