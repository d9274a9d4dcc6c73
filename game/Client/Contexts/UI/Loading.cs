/*
 * Tracks the start of the app, the download of bundles, and maintenance. The loading process as a
 * whole is context-wide, while its single parts are entities with their own progress, description
 * and done flag. Bundle components tell which bundle is loading, how far it is and how much there
 * is in total. Maintenance and backend popups are entities that hold a config, with times and
 * messages in components of their own.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A point in time lets the length of a pause be worked out afterwards: paused at 5000 and back at
/// 5090 means 90 seconds away.
/// </summary>
[UI, ContextComponent] public sealed class ApplicationPauseUtcSecondsComponent : IComponent { public long Value; }
[UI, ContextComponent, GenerateStateListener] public sealed class BackendAvailableComponent : IComponent;
[UI] public sealed class BackendPopupQueueComponent : IComponent { public BackendPopupConfig BackendPopupConfig; }
[UI, GenerateStateListener] public sealed class BackendPopupTimeComponent : IComponent { public long TargetTime; }
[UI, ContextComponent, GenerateStateListener] public sealed class CurrentLanguageComponent : IComponent { public string Value; }
[UI, GenerateStateListener] public sealed class CurrentlyLoadingBundleComponent : IComponent { public int Index; }
/// <summary>
/// The same progress is given as a float and in bytes, so set both together. The number of the
/// bundle is in CurrentlyLoadingBundleComponent.
/// </summary>
[UI, GenerateStateListener] public sealed class CurrentlyLoadingBundleProgressComponent : IComponent { public float Value; public int Bytes; }
[UI] public sealed class FailedBundleDownloadSpeedComponent : IComponent { public float SecondsSinceStartup; }
[UI, GenerateStateListener] public sealed class FinishedBundleSizeComponent : IComponent { public int Value; }
[UI, GenerateStateListener] public sealed class ForceInstantDownloadComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class LoadingBundlesComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class LoadingProcessCompletedComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class LoadingProcessComponent : IComponent { public int CoreTickBuffer; }
/// <summary>
/// Three components have similar names. This one is for the whole process,
/// LoadingProgressBarTotalProgressComponent is for the bar, and LoadingProgressComponent is for a
/// single part on its own entity.
/// </summary>
[UI, ContextComponent] public sealed class LoadingProcessProgressComponent : IComponent { public float Progress; }
[UI, ContextComponent] public sealed class LoadingProgressBarTotalProgressComponent : IComponent { public float Progress; }
[UI] public sealed class LoadingProgressComponent : IComponent { public float Progress; }
/// <summary>
/// Being done is a flag of its own. A Progress that reaches its end does not add it by itself.
/// </summary>
[UI] public sealed class LoadingProgressDoneComponent : IComponent;

/// <summary>
/// ProgressId has no entity index, so finding a part by its id takes a search through the entities.
/// </summary>
[UI]
public sealed class LoadingProgressInfoComponent : IComponent
{
    public string AssetInfo;
    public string CallerInfo;
    public string AdditionalInfo;
    public int ProgressId;
}

[UI] public sealed class MaintenanceComponent : IComponent { public MaintenanceConfig MaintenanceConfig; }
[UI, GenerateStateListener] public sealed class MaintenanceMessageComponent : IComponent { public string Value; }
[UI] public sealed class MaintenanceStartTimeComponent : IComponent { public int TimeInUtcSeconds; }
/// <summary>
/// This is a span of time, while MaintenanceStartTimeComponent holds a point in time. With a start
/// at 9000 and the clock at 8700, the value is 300.
/// </summary>
[UI, GenerateStateListener] public sealed class MaintenanceWarningTimeUntilStartComponent : IComponent { public int TimeInSeconds; }
/// <summary>
/// The presence of the component is the request, and the fields only refine it. With both false it
/// asks for a reload without the tutorial and without signing in again.
/// </summary>
[UI, ContextComponent, GenerateStateListener] public sealed class ReloadAppComponent : IComponent { public bool StartTutorial; public bool ReAuthenticate; }
[UI, ContextComponent] public sealed class ShowFpsComponent : IComponent;
[UI] public sealed class ShowLoadingBarComponent : IComponent;
[UI] public sealed class ShowLoadingScreenComponent : IComponent;
/// <summary>
/// Value counts the bundles and TotalSize adds up their sizes: two bundles of 40 and 60 give 2 and
/// 100.
/// </summary>
[UI, GenerateStateListener] public sealed class TotalBundlesToLoadComponent : IComponent { public int Value; public int TotalSize; }
[UI, ContextComponent] public sealed class VisitVillageLoadingProgressComponent : IComponent { public UIEntityId UIEntityId; }
/// <summary>
/// The wait is counted in core ticks and not in seconds. With 3 remaining it lasts for three more
/// ticks, however long they take.
/// </summary>
[UI] public sealed class WaitCoreTicksComponent : IComponent { public int RemainingTicks; }
[UI, ContextComponent, GenerateStateListener] public sealed class WarningMaintenanceComponent : IComponent;
