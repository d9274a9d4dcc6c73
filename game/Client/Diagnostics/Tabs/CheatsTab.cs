/*
 * Shows two sets of cheats narrowed by one text filter, which is typed at the top and handed to
 * both. The client's cheats are found by reflection on the first draw and drawn here row by row;
 * the backend's draw themselves. Either set is skipped when its singleton is null.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The client's cheats and the game server's, under one filter.</summary>
public sealed class CheatsTab : IDebugTab
{
    const string BackendTitle =
        "Backend Cheats: (restart the app to apply this cheats. You can execute several cheats before restart)";

    string cheatsFilter = "";
    List<IClientCheatUI>? clientCheats;

    public string Name => "Cheats";
    public bool IsEnabled => true;
    public int WindowWidth => 600;

    /// <summary>Whether the name has every word of the filter, in whatever case.</summary>
    public static bool Matches(string name, string filter) =>
        filter.Split(' ').All(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));

    public void RenderPage()
    {
        clientCheats ??= CreateClientCheats();
        Gui.Label("Cheats Filter:");
        cheatsFilter = Gui.TextField(cheatsFilter);
        if (Singletons.ClientCheats is not null)
            RenderClientCheats();
        Gui.Space(10);
        Gui.Label(BackendTitle);
        Singletons.BackendCheats?.Draw(cheatsFilter);
    }

    /// <summary>
    /// Activator needs a public constructor without parameters on each class it finds, and throws
    /// without one. IsEnabled and Priority are read just once, so later changes to them don't alter
    /// the list.
    /// </summary>
    static List<IClientCheatUI> CreateClientCheats() =>
        [
            .. typeof(CheatsTab)
                .Assembly.GetTypes()
                .Where(type =>
                    type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IClientCheatUI))
                )
                .Select(type => (IClientCheatUI)Activator.CreateInstance(type)!)
                .Where(cheat => cheat.IsEnabled)
                .OrderByDescending(cheat => cheat.Priority),
        ];

    void RenderClientCheats()
    {
        Gui.Label("Client Cheats: (don't need restart of app)");
        Gui.Space(10);
        // An empty filter splits into one empty word, which any name contains, so the whole list
        // is shown.
        foreach (var cheat in clientCheats!.Where(cheat => Matches(cheat.Name, cheatsFilter)))
        {
            using (Gui.Row())
                cheat.RenderCheat();
            Gui.Space(10);
        }
    }
}
