/*
 * Builds the debug pages in one fixed list; a new tab has to be added here to be part of it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The pages of the debug window, in the order of their buttons.</summary>
public static class DebugTabs
{
    /// <summary>
    /// Each call makes new tabs, and typed text and picks live in them, so keep the result between
    /// draws. Tabs whose IsEnabled is false are included too.
    /// </summary>
    public static IEnumerable<IDebugTab> CreateAll() =>
        [
            new AppInfoDebugTab(),
            new AssetDebugTab(),
            new AudioTab(),
            new AuthenticationDebugTab(),
            new BundleDebugTab(),
            new ChallengesDebugTab(),
            new CheatsTab(),
            new ClansChatTab(),
            new ClansDebugTab(),
            new CompetitiveSeasonTab(),
            new ConnectionTab(),
            new TesselDebugTab(),
            new InboxDebugTab(),
            new JobTab(),
            new LoadingTab(),
            new LogDebugTab(),
            new NightTestingModeTab(),
            new StateGraphFSMProfilerTab(),
            new ProfilerDebugTab(),
            new TextureDebugTab(),
        ];
}
