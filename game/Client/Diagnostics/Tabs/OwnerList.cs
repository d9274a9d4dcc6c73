namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Who holds something, each with the place in the code where he took hold. Only debugging counters know.</summary>
sealed class OwnerList
{
    readonly HashSet<int> stackTraceFolds = [];

    /// <summary>Returns the debugging counter: the given one itself, or the one behind it.</summary>
    public static DebugUnsafeARC? CounterOf(IARC? counter) =>
        counter as DebugUnsafeARC ?? (counter as ICounted)?.Counter as DebugUnsafeARC;

    public void Draw(IARC held)
    {
        if (CounterOf(held) is not { } counter)
        {
            Gui.Label($"Enable {ServiceFactory.DebugArcKey} to view more detailed infos on Bundle Retains.");
            DebugGUI.TogglePlayerPrefButton(ServiceFactory.DebugArcKey, defaultValue: false);
            Gui.Label("It counts from the next start.");
            return;
        }
        for (var i = 0; i < counter.StackTraces.Count; i++)
        {
            var (owner, trace) = counter.StackTraces[i];
            using var row = Gui.Row();
            Gui.Label(owner is Scene scene ? $"Scene: {scene.Name}" : $"{owner}");
            using var details = Gui.Column();
            if (Gui.Button("Toggle StackTrace") && !stackTraceFolds.Remove(i))
                stackTraceFolds.Add(i);
            if (stackTraceFolds.Contains(i))
                Gui.Label(trace);
        }
    }
}
