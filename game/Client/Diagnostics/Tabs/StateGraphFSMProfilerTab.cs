/*
 * Shows a table of state machines from a list that is gathered on demand. CollectData searches the
 * scene and fills fsmInfos, ApplyFilter copies the matches to filteredFsmInfos, and RenderPage
 * draws a row for each of those. The list is a snapshot but the rows are not: each cell reads its
 * machine anew, so states change on screen without another press. Machines can be destroyed in
 * between, so each use of a stored one checks for that first.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The state machines that are loaded, each with its state. It shows those that were there at the last press.</summary>
public sealed class StateGraphFSMProfilerTab : IDebugTab
{
    const int NameWidth = 75;

    readonly List<FsmInfo> fsmInfos = [];
    readonly List<FsmInfo> filteredFsmInfos = [];
    readonly WordFilter filter = new();

    public string Name => "FSM";
    public bool IsEnabled => true;
    public int WindowWidth => 1000;

    public void RenderPage()
    {
        using (Gui.Row())
        {
            // The filter is applied only when its text changes or data is collected, not at each
            // drawing.
            if (filter.Draw())
                ApplyFilter();
            if (Gui.Button("CollectData"))
                CollectData();
            if (Gui.Button("Global Vars"))
            {
                Log.Info("[StateGraphFSM] - Values of Global Variables:");
                LogAll(StateGraphGlobals.Variables);
            }
        }
        using (Gui.Row())
        {
            foreach (var (header, width) in Headers)
                Gui.Label(header, width);
        }
        fsmInfos.RemoveAll(info => info.fsm.IsDestroyed);
        foreach (var info in filteredFsmInfos)
        {
            // The line above cleans only fsmInfos. The filtered list may hold destroyed machines
            // until the filter is next applied.
            if (!info.fsm.IsDestroyed)
                RenderRow(info.fsm);
        }
    }

    /// <summary>
    /// The order and widths have to match the cells that RenderRow draws, or the captions stand
    /// over the wrong columns.
    /// </summary>
    static (string, int)[] Headers =>
        [
            ("FSM Name", NameWidth),
            ("GO Name", NameWidth),
            ("GOActive", 30),
            ("Fixed", 30),
            ("GUI", 30),
            ("Init", 30),
            ("Active", 30),
            ("ActiveState", NameWidth),
            ("PreviousState", NameWidth),
            ("Vars", 36),
            ("Prep", 30),
        ];

    static void RenderRow(StateGraphFSM machine)
    {
        using var row = Gui.Row();
        var owner = machine.SceneObject;
        Gui.Label(machine.GraphName, NameWidth);
        Gui.Label(owner.Name, NameWidth);

        // The object is switched on itself but lies under an inactive parent. Activating it would
        // change nothing, so its switch is shown off and disabled. If the object itself is off,
        // the switch stays usable.
        var isHidden = owner is { ActiveSelf: true, ActiveInHierarchy: false };
        var isActive = Switch(owner.ActiveInHierarchy, isEnabled: !isHidden);
        if (isActive != owner.ActiveInHierarchy)
            owner.SetActive(isActive);

        // The switches for "Fixed", "GUI" and "Prep" are always off: our machines have no passes of their own for
        // physics and for this window, and need no preparation.
        Switch(false, isEnabled: false);
        Switch(false, isEnabled: false);
        Switch(machine.Started, isEnabled: false);
        Switch(machine.IsActiveAndEnabled, isEnabled: false);
        Gui.Label(NameOf(machine.State), NameWidth);
        Gui.Label(NameOf(machine.PreviousState), NameWidth);
        if (Gui.Button("Vars", 36))
        {
            Log.Info($"[StateGraphFSM] Variables of FSM {owner.Name}({machine.GraphName})");
            LogAll(machine.Variables);
        }
        Switch(false, isEnabled: false);
    }

    /// <summary>
    /// Returns the state after a possible click. Cells that only display a value pass isEnabled:
    /// false and ignore the result.
    /// </summary>
    static bool Switch(bool isOn, bool isEnabled)
    {
        var wasEnabled = Gui.Enabled;
        Gui.Enabled &= isEnabled;
        isOn = Gui.Toggle("", isOn, 30);
        Gui.Enabled = wasEnabled;
        return isOn;
    }

    static string NameOf(string state) => state == "" ? "<None>" : state;

    static void LogAll(GraphVariables variables)
    {
        foreach (var variable in variables.All)
            Log.Info($"{variable.Name}: {variable}");
    }

    void CollectData()
    {
        fsmInfos.Clear();
        fsmInfos.AddRange(
            SceneObject.FindAll<StateGraphFSM>(includeInactive: true).Select(machine => new FsmInfo { fsm = machine })
        );
        ApplyFilter();
    }

    void ApplyFilter()
    {
        filteredFsmInfos.Clear();
        // The test for destruction comes first, so the names of a destroyed machine are not read.
        filteredFsmInfos.AddRange(
            fsmInfos.Where(info =>
                !info.fsm.IsDestroyed && filter.Passes(info.fsm.GraphName, info.fsm.SceneObject.Name)
            )
        );
    }

    public sealed class FsmInfo
    {
        public StateGraphFSM fsm = null!;
    }
}
