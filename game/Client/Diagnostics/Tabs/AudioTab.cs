/*
 * Lists the clip names of the voices that are not done, beside a heading in a column of its own,
 * and draws nothing while there are no client cheats.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What can be heard.</summary>
public sealed class AudioTab : IDebugTab
{
    public string Name => "Audio";
    public bool IsEnabled => false;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        if (Singletons.ClientCheats is null)
            return;

        using var row = Gui.Row();
        using (Gui.Column())
            Gui.Label("Actively playing audio sources:");
        using (Gui.Column())
        {
            foreach (var voice in Audio.Voices.Where(voice => !voice.IsDone))
                Gui.Label($"{voice.Clip.Name} ({nameof(Voice)})");
        }
    }
}
