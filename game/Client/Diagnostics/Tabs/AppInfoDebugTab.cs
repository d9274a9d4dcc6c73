/*
 * Draws the general page of the debug window and carries out its buttons. RenderPage runs from top
 * to bottom, and a button's action runs at the point where the button is drawn, so what stands
 * above it still shows the earlier state in that pass. The information comes from the singletons,
 * the core context and the preferences. Actions go out by different ways: preferences are changed
 * directly, messages are sent through the client provider, and joining a clan is left as an entity
 * in the action context.
 */
using System.Runtime.InteropServices;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Which build plays where and for whom, and what a tester needs most.</summary>
public sealed class AppInfoDebugTab : IDebugTab
{
    const string TestClan = "Clan5dc0611dfcfc7f98926ff527";

    static readonly int[] frameRates = [10, 20, 30, 60];
    static readonly (string Label, string Key)[] connections =
    [
        ("Device Connect", "DeviceConnect"),
        ("Social Connect", "SocialConnect"),
        ("Facebook Connect", "FacebookConnect"),
        ("Apple Sign In Connect", "AppleSignInConnect"),
    ];
    /// <summary>
    /// The flag is passed to TogglePlayerPrefButton together with the key. The keys are preference
    /// names, so changing one loses the stored choice.
    /// </summary>
    static readonly (string Key, bool IsOn)[] memorySwitches =
    [
        ("DN_MEMORY_CLEAR_UNUSED_GAME_OBJECTS_INSTANTLY", true),
        ("DN_MEMORY_CLEAR_UNUSED_GAME_OBJECTS", true),
        ("DN_MEMORY_CLEAR_UNUSED_POOL_INSTANCES", true),
        ("DN_MEMORY_CLEAR_UNUSED_POOLS", true),
        ("DN_MEMORY_CLEAR_UNUSED_BUNDLES", true),
        ("DN_MEMORY_UNLOAD_UNUSED_RESOURCES", false),
    ];

    public string Name => "General";
    public bool IsEnabled => true;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        RenderBuild();
        RenderPlayer(DioramaContexts.SharedInstance.Contexts.core);
        // The stored text is shown as it is, and a key that was never written reads as "false".
        foreach (var (label, key) in connections)
            Gui.Label($"{label}: {Preferences.GetString(key, "false")}");
        RenderFrameRates();
        if (Gui.Button("Delete all PlayerPrefs"))
            Preferences.DeleteAll();
        if (Gui.Button("EndSubscription"))
            EndSubscription();
        MaintenanceActions.Draw();
        // Does nothing while there is no health context.
        if (Gui.Button("Disconnect"))
            Singletons.AppHealthContext?.clientProvider.Disconnect();
        if (Gui.Button("DeleteAllBundles"))
            BundleCache.Clear();
        if (Gui.Button("Ping"))
            Ping();
        RenderDownloads();
        foreach (var (key, isOn) in memorySwitches)
            DebugGUI.TogglePlayerPrefButton(key, isOn);
        if (Gui.Button("JoinClan"))
            DioramaContexts.SharedInstance.Action.CreateEntity().AddJoinClanMessageAction(new(TestClan));
    }

    static void RenderBuild()
    {
        // Needs the initialization context to exist, as nothing here guards against null. The same
        // holds for the frame rate buttons.
        var build = Singletons.InitializationContext!.build;
        Gui.Label(
            $"Client Version: {EngineApplication.Version} - {build.VersionCode} ({build.InstallMode}) built with: {RuntimeInformation.FrameworkDescription}"
        );
        Gui.Label(
            $"Backend: {NakamaSettings.ApiName} ({NakamaSettings.Host}) ({(NakamaSettings.PreviewBuild ? "Preview" : "Live")})"
        );
    }

    static void RenderPlayer(CoreContext core)
    {
        // The names are only shown together with a player id, while the village below is
        // independent of both.
        if (core.HasPlayerId)
        {
            Field("PlayerId:", core.PlayerId.Value.value);
            if (core.HasPlayerName)
            {
                using var row = Gui.Row();
                Gui.Label("UserName:");
                // The returned text is ignored, so typing here does not rename the player.
                Gui.TextField(core.PlayerName.UserName);
                Gui.Label("DisplayName: ");
                Gui.TextField(core.PlayerName.DisplayName);
            }
        }
        if (core.HasVillage)
            Field("VillageId:", core.Village.VillageId.value);
    }

    // A field rather than a label, so that the id can be copied.
    static void Field(string label, string? value)
    {
        using var row = Gui.Row();
        Gui.Label(label);
        Gui.TextField(value ?? "");
    }

    static void RenderFrameRates()
    {
        using var row = Gui.Row();
        foreach (var rate in frameRates)
        {
            // Takes effect on the device settings as soon as the button is pressed. The array
            // supplies both label and value, so a new rate only has to be added there.
            if (Gui.Button($"{rate} fps"))
                Singletons.InitializationContext!.device.TargetFrameRate = rate;
        }
    }

    static void EndSubscription()
    {
        var balance = Singletons.BalanceValuesProvider;
        // The goods are looked up lazily in the order of the template ids, and the search stops at
        // the first subscription. Without one no message is sent.
        var products = balance.GetIAPGoods().virtualGoodTemplateIds.Select(balance.GetIAPGood);
        if (products.FirstOrDefault(good => good.IsSubscriptionGood) is not { } subscription)
            return;
        // Unlike the Disconnect button, this requires the health context to be there.
        var client = Singletons.AppHealthContext!.clientProvider;
        client.SendMessage(new FakeStoreEndSubscriptionMessage(client, subscription.productId));
    }

    static void Ping()
    {
        // The job runs on the client's executor, with the host taken from the service
        // configuration. Before there is a client the button has no effect.
        if (Singletons.Client is { } services)
            services.Executor.Run(
                new PingJob().Init(services.UtcTimeService, services.ServiceFactory.Configuration.pingHost)
            );
    }

    static void RenderDownloads()
    {
        // Without a downloader the three counters are left out rather than shown as 0.
        if (Singletons.BundleDownloader is not { } downloader)
            return;
        Gui.Label($"Active Downloads: {downloader.ActiveDownloads}");
        Gui.Label($"Queued Downloads: {downloader.QueuedDownloads}");
        Gui.Label($"Queued Background Downloads: {downloader.QueuedBackgroundDownloads}");
    }
}
