/*
 * Shows the local time and flips the two block switches directly on the shared Nakama connection,
 * so a press takes effect without an action entity.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The clock and two switches of the connection.</summary>
public sealed class ConnectionTab : IDebugTab
{
    public string Name => "Connections";
    public bool IsEnabled => true;
    public int WindowWidth => 1000;

    public void RenderPage()
    {
        RenderTicks();
        RenderNakama();
    }

    static void RenderTicks()
    {
        using var row = Gui.Row();
        Gui.Label("CurrentTick:", 150);
        // These are .NET ticks of 100 nanoseconds, not simulation ticks.
        Gui.Label($"{DateTime.Now.Ticks}", 100, Alignment.Right);
    }

    static void RenderNakama()
    {
        using var row = Gui.Row();
        var connection = NakamaInstance.Instance;
        Gui.Label("Block Outbound:");
        // The button's text is the current state: pressing "False" turns blocking on, and the next
        // draw reads "True".
        if (Gui.Button($"{connection.BlockOutBound}", 100))
            connection.BlockOutBound = !connection.BlockOutBound;
        Gui.Label("Block Inbound:");
        if (Gui.Button($"{connection.BlockInBound}", 90))
            connection.BlockInBound = !connection.BlockInBound;
    }
}
