/*
 * Loads a menu's scene object in the background and then shows or releases it. Init starts the
 * load at once and retains the inner job; InternalExecute returns false until that job is done. It
 * then shows the instance, releases it if its UI entity no longer wants it, or throws a
 * MenuLoadingException if there is none. The shared flag IsMenuGetsLoaded is raised when the load
 * starts and lowered in each of these outcomes.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// With the path "Menus/Shop" and the message "Returned asset is null." the text reads "Exception
/// loading menu: Menus/Shop Message: Returned asset is null."; without a message it ends after the
/// path.
/// </summary>
public sealed class MenuLoadingException(
    MenuConfig menuConfig,
    string? message = null,
    Exception? innerException = null
)
    : Exception(
        message is null ? GetExceptionString(menuConfig) : GetExceptionStringWithMessage(menuConfig, message),
        innerException
    )
{
    public static string GetExceptionString(MenuConfig menuConfig) => $"Exception loading menu: {menuConfig.assetPath}";

    public static string GetExceptionStringWithMessage(MenuConfig menuConfig, string message) =>
        $"{GetExceptionString(menuConfig)} Message: {message}";
}

/// <summary>Loads a menu into its layer and shows it, unless it was closed meanwhile. The world takes no touch until then.</summary>
public sealed class LoadMenuJob : ExecutablePooledProgressResult<SceneObject>
{
    MenuConfig menuConfig = null!;
    /// <summary>
    /// Empty means that no UI entity tracks this load, so nothing can call it off and the menu is
    /// shown once loaded.
    /// </summary>
    UIEntityId entityId = UIEntityId.Empty;
    IProgressResult<SceneObject>? menuLoadingJob;

    public override bool IsBlocking { get; set; } = true;

    static DioramaContexts Contexts => DioramaContexts.SharedInstance;

    public LoadMenuJob Init(MenuConfig menuConfig, IExecutor executor) => Init(menuConfig, executor, UIEntityId.Empty);

    /// <summary>The load starts at once.</summary>
    public LoadMenuJob Init(MenuConfig menuConfig, IExecutor executor, UIEntityId entityId)
    {
        (this.menuConfig, this.entityId) = (menuConfig, entityId);
        UIMenu.Trace(menuConfig.assetPath, "Start Load Menu");
        menuLoadingJob = InitializeLoadMenu(menuConfig, executor);
        // Keeps the pooled inner job from being reclaimed while its result is awaited; OnFinished
        // makes the matching release.
        menuLoadingJob.Retain(this);
        return this;
    }

    /// <summary>
    /// Raises IsMenuGetsLoaded but doesn't lower it. InternalExecute does that, so whoever calls
    /// this directly has to see to the flag.
    /// </summary>
    public static IProgressResult<SceneObject> InitializeLoadMenu(MenuConfig menuConfig, IExecutor executor)
    {
        StateGraphHelper.SendEventToTaggedFSMs("FSM", "DestroyGUI", "Destroy");
        Contexts.UI.IsMenuGetsLoaded = true;

        // The comparison with true lets a missing Application count as no loading bar, so the
        // waiting screen is still used.
        var waitingScreen =
            menuConfig.activateWaitingScreen && Singletons.Application?.IsLoadingBarShown != true
                ? StateGraphHelper.GetFsmSceneObject("Waiting_Screen_Go")
                : null;
        return executor.Run(
            new CreateMenuJob().Init(menuConfig, waitingScreen, ParentOf(menuConfig), Singletons.AssetLoaderService)
        );
    }

    protected override bool InternalExecute()
    {
        // Leaves before the try block, so the loading flag stays raised while the job waits.
        if (menuLoadingJob is not { IsDone: true } loading)
            return false;

        // An id whose entity is already gone gives null here, which below leads to a release and
        // not to Show.
        var entity = entityId.IsEmpty() ? null : Contexts.UI.TryGetEntityWithId(entityId);
        try
        {
            if (loading.Result is not { } instance)
            {
                // Or it would count as open for good.
                if (entity is { HasUIMenuReference: false })
                    entity.IsDestroy = true;
                Singletons.Client?.MessageErrorHandler.ShowErrorPopup(new MenuError());
                throw loading.Exception is { } cause
                    ? new MenuLoadingException(menuConfig, "Loading the asset threw an exception.", cause)
                    : new MenuLoadingException(menuConfig, "Returned asset is null.");
            }

            UIMenu.Trace(menuConfig.assetPath, "End Load Menu");
            // An entity marked for destruction, or one that already has its menu, doesn't get this
            // instance either.
            if (entityId.IsEmpty() || entity is { IsDestroy: false, HasUIMenuReference: false })
                Show(instance);
            else
                MenuObjects.Release(instance);
            SetResult(instance);
            return true;
        }
        finally
        {
            // In a finally block because a failed load throws, and the flag would otherwise stay
            // raised.
            Contexts.UI.IsMenuGetsLoaded = false;
        }
    }

    protected override void OnFinished()
    {
        menuLoadingJob?.Release(this);
        menuLoadingJob = null;
    }

    void Show(SceneObject instance)
    {
        if (menuConfig.destroyCollectible)
            Contexts.Action.CreateEntity().IsDestroyAllCollectablesAction = true;

        // The globals are set before the menu becomes active, so whatever runs on activation
        // already finds them.
        StateGraphGlobals.Set("Current_GUI_Go", instance);
        if (!string.IsNullOrEmpty(menuConfig.goGlobalName))
            StateGraphGlobals.Set(menuConfig.goGlobalName, instance);

        // Parents outlast their menus, and the newest menu of a layer belongs on top.
        instance.Transform.Parent?.SetAsLast();
        UIMenu.ActivateGui(instance.GetOrAdd<CanvasGroup>());
        instance.SetActive(true);
    }

    /// <summary>
    /// Prefers the configured layer object while it is alive, then the one known by name. The
    /// parent is sought inside that layer, or in the whole scene if there is no layer. If none is
    /// found, a stretched one is created under the layer, where the next load finds it by name.
    /// </summary>
    static Transform ParentOf(MenuConfig menuConfig)
    {
        var name = menuConfig.menuParent ?? "";
        var layer = EngineObject.Alive(menuConfig.uiSpaceParentObject)
            ?? StateGraphHelper.GetFsmSceneObject(menuConfig.uiSpaceParent);
        if ((layer is null ? SceneObject.Find(name)?.Transform : layer.Transform.Find(name)) is { } parent)
            return parent;

        var rect = new RectTransform();
        _ = new SceneObject(name, layer?.Transform, transform: rect);
        rect.SetAnchor(Anchor.Stretch);
        return rect;
    }
}
