namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What scripts can say and aim at beyond the engine's own commands, in the window as in tests.</summary>
public static class ClientScript
{
    const string CellPrefix = "cell:";

    public static void Extend(PlayScript script, Main main)
    {
        script.Commands["loaded"] = _ =>
            script.WaitUntil(() => main.IsPlaying, () => $"The start-up stands at {main.ApplicationState}.");
        script.Targets.Add(target => main.IsPlaying ? Cell(target) : null);
    }

    /// <summary>"cell:17,17" is the middle of that cell of the board.</summary>
    static System.Numerics.Vector2? Cell(string target) =>
        target.StartsWith(CellPrefix, StringComparison.Ordinal)
        && target[CellPrefix.Length..].Split(',') is [var across, var along]
        && int.TryParse(across, out var x)
        && int.TryParse(along, out var y)
            ? EntityServices
                .GetScreenPositionForGameBoardPosition(new(x + 0.5f, y + 0.5f), Singletons.Camera, height: 0)
                .Convert()
            : null;
}
