/*
 * Shows the version of the client with the code and install mode of its build while the view is
 * enabled, and has a small helper that logs when an object is switched on or off.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Says which build runs.</summary>
public sealed class VersionInfoUI : DioramaBehaviour
{
    public StringViews VersionViews = new();

    protected override void OnEnable()
    {
        // The build comes from the initialization context. Until both exist, the view is left as
        // it is.
        if (Singletons.InitializationContext?.build is { } build)
            VersionViews.Value =
                $"Client Version: {EngineApplication.Version} - {build.VersionCode} ({build.InstallMode})";
    }

    protected override void OnDisable() => VersionViews.Clear();
}

/// <summary>Logs when its object is switched on or off.</summary>
public sealed class SceneObjectEnableDisableDebugger : DioramaBehaviour
{
    protected override void OnEnable() => Log.Info($"{this} enabled");

    protected override void OnDisable() => Log.Info($"{this} disabled");
}
