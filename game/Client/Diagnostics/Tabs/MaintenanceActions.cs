/*
 * Offers buttons that act at once on the running game: pausing, tearing down the simulation,
 * unloading assets and destroying objects. Draw is called on each draw of its host, and nothing
 * here brings back what was removed.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Buttons that freeze the game or take parts of it away, to see what goes on without them.</summary>
public static class MaintenanceActions
{
    static readonly string[] interfaceCanvases = ["WorldUICanvas", "ScreenSpaceUICanvas", "OverlayUICanvas"];

    /// <param name="onPress">Is told of each action but the last two.</param>
    public static void Draw(Action? onPress = null)
    {
        Button(Session.IsPaused ? "Unpause Simulation" : "Pause Simulation", () =>
            Session.IsPaused = !Session.IsPaused
        );
        Button("Teardown Tessel", TearDownTessel);
        Button("Unload all Asset Bundles", UnloadBundles);
        Button("Unload Unused Resources", PackagedAssets.UnloadUnused);
        Button("GC Collect", GC.Collect);
        if (Gui.Button("Destroy UIs"))
            DestroyInterface();
        if (Gui.Button("Destroy Views"))
            DestroyViews();

        // The callback runs after the action, so it sees the new state, and it is not reached if
        // the action throws.
        void Button(string text, Action act)
        {
            if (!Gui.Button(text))
                return;
            act();
            onPress?.Invoke();
        }
    }

    /// <summary>
    /// Pauses before emptying the session, and drops the shared contexts last because the loop
    /// still reads them.
    /// </summary>
    static void TearDownTessel()
    {
        Session.IsPaused = true;
        Application.EmptySession();
        foreach (var context in DioramaContexts.SharedInstance.allContexts)
            context.ClearComponentPools();
        DioramaContexts.SharedInstance = null;
    }

    static void UnloadBundles()
    {
        // Loops over a copy, since unloading may change the collection of loaded bundles.
        foreach (var bundle in AssetBundle.Loaded.ToArray())
            bundle.Unload(all: true);
    }

    static void DestroyInterface()
    {
        foreach (var name in interfaceCanvases)
            EngineObject.Destroy(SceneObject.Find(name));
    }

    static void DestroyViews()
    {
        // Active objects are returned first, so that they are in the pool when it is cleared.
        Singletons.SceneObjectPool?.ReturnAllActive();
        Singletons.SceneObjectPool?.Clear();
    }
}
