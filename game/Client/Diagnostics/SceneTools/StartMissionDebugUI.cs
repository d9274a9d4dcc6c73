namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Buttons over the game that start any mission with the first free survivors, and finish any that runs.</summary>
public sealed class StartMissionDebugUI : DioramaBehaviour
{
    const int ButtonWidth = 400;
    const int ButtonHeight = 100;
    const int Step = 110;

    CoreEntity[] missions = [];
    CoreEntity[] missionsToFinish = [];

    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;
    static ActionContext Actions => DioramaContexts.SharedInstance.Action;

    protected override void OnGui()
    {
        if (Button("Refresh", new(0, 0, 200, 50)))
            Refresh();
        var left = Screen.Width / 2 - 200;
        for (var i = 0; i < missions.Length; i++)
        {
            if (Button($"Mission {i}", new(left, i * Step, ButtonWidth, ButtonHeight)))
                Start(missions[i]);
        }
        for (var i = 0; i < missionsToFinish.Length; i++)
        {
            if (Button($"Finish {i}", new(left, Screen.Height - (i + 1) * Step, ButtonWidth, ButtonHeight)))
                Finish(missionsToFinish[i]);
        }
    }

    static bool Button(string text, Rect area)
    {
        using var place = Gui.Area(text, area);
        return Gui.Button(text);
    }

    static void Start(CoreEntity mission)
    {
        var free = Core.GetGroup(CoreMatcher.Survivor)
            .GetEntities()
            .Where(survivor =>
                survivor is { HasSurvivorStatus: true, SurvivorStatus.Value: SurvivorStatusType.Available }
            )
            .Select(survivor => survivor.Survivor.SurvivorId)
            .Append(SurvivorId.Empty)
            .Append(SurvivorId.Empty)
            .ToArray();
        Actions.CreateEntity().AddStartMissionAction(mission.id, free[0], free[1], Core.GameTime.Value);
    }

    // The server refuses to end a mission that still runs, unless the player pays for the rest of its time.
    static void Finish(CoreEntity mission)
    {
        if (!mission.HasActiveMission)
            return;

        var (id, now) = (mission.Mission.MissionId, Core.GameTime.Value);
        if (now >= mission.ActiveMission.EndTime)
            Actions.CreateEntity().AddFinishMissionAction(id, now, false);
        else
            Actions.CreateEntity().AddConfirmRushMissionAction(id);
    }

    // Reads both lists of missions. They stay as they are until the next press.
    void Refresh()
    {
        missions = Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Mission).NoneOf(CoreMatcher.ActiveMission))
            .GetEntities();
        missionsToFinish = Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Mission, CoreMatcher.ActiveMission))
            .GetEntities();
    }
}
