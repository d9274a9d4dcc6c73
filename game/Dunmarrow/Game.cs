using System.Reflection;
using Balance;
using DioramaEngine.Desktop;
using Wrenfield.Dunmarrow.Diorama;
using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow;

/// <summary>Plugs the client into the window.</summary>
public class Game : IGame
{
    Main main = null!;

    public string Title => "Wrenfield Dunmarrow";
    public string Icon => "art/picture-icon.png";
    public string Version => "1.0.0";
    public IEnumerable<Assembly> Code =>
        [typeof(Tessel.Entity).Assembly, typeof(DMShared.CoreContext).Assembly, typeof(Main).Assembly];

    public IReadOnlyDictionary<string, string> Options { get; } =
        new Dictionary<string, string>
        {
            ["--server <address>"] = "plays on this game server instead of the game's own",
            ["--key <key>"] = "what that server asks of its clients",
            ["--debug"] =
                "for developers: windows that look into the game, cheats and logs, on a saved game of its own",
            ["--test-services"] =
                "stand-ins for store, films, login, campaigns and notifications, which charge and send nothing",
            ["--edition <name>"] = "the game's other edition, tidegrove",
        };

    // A game with cheats has saved data of its own, so that no cheat can touch the player's village.
    public string DataFolderFor(IReadOnlyDictionary<string, string> options) =>
        options.ContainsKey("--debug") ? $"{Title} Debug" : Title;

    public string IdentifierFor(IReadOnlyDictionary<string, string> options) =>
        options.TryGetValue("--edition", out var name) ? Edition.IdentifierOf(name) : Edition.Dunmarrow;

    public void PrepareSave(IReadOnlyList<string> wishes, string dataFolder)
    {
        try
        {
            PreparedAccount.Write(wishes, dataFolder);
        }
        catch (FormatException exception)
        {
            throw new ScriptException(exception.Message);
        }
    }

    public bool IsPlaying => main is { IsPlaying: true };

    public IEnumerable<Func<Task>> HeadStart(string contentFolder)
    {
        yield return () => ServerRehearsal.Run(contentFolder);
#if DEBUG
        // A release has this code ready, and the work would only hold up the start.
        yield return () => ServerRehearsal.ReadBalance(contentFolder);
#endif
        foreach (var file in (string[])["Scenes/Main", "Scenes/GUI_Tessel", "Menus/HUD_Day"])
            yield return () => Task.FromResult(SceneLibrary.Of(contentFolder).Load(file));
    }

    public void Start(EngineHost host)
    {
        try
        {
            if (host.Options.GameOptions.TryGetValue("--server", out var address))
                NakamaSettings.Instance.ConnectTo(address);
        }
        catch (FormatException exception)
        {
            throw new ScriptException(exception.Message);
        }
        if (host.Options.GameOptions.TryGetValue("--key", out var key))
            NakamaSettings.Instance.serverKey = key;
        host.Service<GuidanceSwitch>().IsOn = true;

        // The scene names posters, which have words on them.
        new LxLocalizationService().SetupLanguage();
        main = Main.Load();
    }

    public bool TryOpenMenu(string name)
    {
        var menu = MenuKind.Named(name);
        if (main.IsPlaying)
            menu.Open(Singletons.MenuService);
        return main.IsPlaying;
    }

    public virtual void Extend(PlayScript script)
    {
        // A script goes its own way, unless it asks for guidance or the offer.
        script.Host.Service<GuidanceSwitch>().IsOn = false;
        ClientScript.LeaveOutOffer();
        ClientScript.Extend(script, main);
    }
}
