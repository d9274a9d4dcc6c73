/*
 * Takes a menu from its settings to the screen. Init starts a CreateMenuJob on the executor
 * through InitializeLoadMenu, and InternalExecute waits for its object. FinalizeLoadMenu then
 * shows the object or releases it, depending on the state of the menu's entity. A failed load
 * marks a still waiting entity for destruction, shows an error popup and throws a
 * MenuLoadingException.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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
    UIEntityId entityId = UIEntityId.Empty;
    IProgressResult<SceneObject>? menuLoadingJob;

    public override bool IsBlocking { get; set; } = true;

    static DioramaContexts Contexts => DioramaContexts.SharedInstance;
    /// <summary>
    /// Looked up anew on each use, since the entity can go away while the load runs.
    /// </summary>
    UIEntity? Menu => entityId.IsEmpty() ? null : Contexts.UI.TryGetEntityWithId(entityId);

    public LoadMenuJob Init(MenuConfig menuConfig, IExecutor executor) => Init(menuConfig, executor, UIEntityId.Empty);

    /// <summary>The load starts at once.</summary>
    public LoadMenuJob Init(MenuConfig menuConfig, IExecutor executor, UIEntityId entityId)
    {
        (this.menuConfig, this.entityId) = (menuConfig, entityId);
        UIMenu.Trace(menuConfig.assetPath, "Start Load Menu");
        menuLoadingJob = InitializeLoadMenu(menuConfig, executor);
        menuLoadingJob.Retain(this);
        return this;
    }

    /// <summary>
    /// Raises IsMenuGetsLoaded, which InternalExecute lowers when the load ends. Code that calls
    /// this method without a LoadMenuJob has to lower the flag itself.
    /// </summary>
    public static IProgressResult<SceneObject> InitializeLoadMenu(MenuConfig menuConfig, IExecutor executor)
    {
        SendEventToTaggedFSMs("FSM", "DestroyGUI", "Destroy");
        Contexts.UI.IsMenuGetsLoaded = true;

        // With null here, CreateMenuJob shows no waiting screen. That is the case if the settings
        // don't ask for one or the loading bar is already up.
        var waitingScreen =
            menuConfig.activateWaitingScreen && Singletons.Application?.IsLoadingBarShown != true
                ? GetFsmSceneObject("Waiting_Screen_Go")
                : null;
        return executor.Run(
            SingletonsPoolHelper
                .GetOrCreateGeneric<CreateMenuJob>()
                .Init(menuConfig, waitingScreen, ParentOf(menuConfig), Singletons.AssetLoaderService)
        );
    }

    public static SceneObject? GetFsmSceneObject(string? name) => StateGraphHelper.GetFsmSceneObject(name);

    public static void SetFsmSceneObject(string name, SceneObject sceneObject) =>
        StateGraphGlobals.Set(name, sceneObject);

    public static void ActivateGui(CanvasGroup canvasGroup) => UIMenu.ActivateGui(canvasGroup);

    /// <summary>
    /// The result is a separate list, so an event that makes or removes scene objects doesn't
    /// disturb the loop that sends it.
    /// </summary>
    public static List<SceneObject> GetTagSceneObjects(string tag) =>
        [.. SceneObject.All().Where(candidate => candidate.Tag == tag)];

    public static void SendEventToTaggedFSMs(string eventName, string tag, string fsmName) =>
        GetTagSceneObjects(tag).ForEach(target => SendEventToFSMOnSceneObject(eventName, target, fsmName));

    public static void SendEventToFSMOnSceneObject(string eventName, SceneObject go, string fsmName) =>
        StateGraphHelper.SendEventToFSMOnSceneObject(eventName, go, fsmName);

    /// <summary>Shows the loaded object, or gives it back if its menu has gone or has another by now.</summary>
    public SceneObject FinalizeLoadMenu()
    {
        var instance = menuLoadingJob!.Result!;
        // Without an entity id there is nothing to check, and the object is shown. InternalExecute
        // sets the returned instance as the result in either case, even when it has just been
        // released.
        if (entityId.IsEmpty() || Menu is { IsDestroy: false, HasUIMenuReference: false })
            Show(instance);
        else
            Singletons.AssetArc.ReleaseObject(instance);
        return instance;
    }

    protected override bool InternalExecute()
    {
        if (menuLoadingJob is not { IsDone: true } loading)
            return false;

        // The finally block lowers the flag on failure too; otherwise one failed load would leave
        // it raised.
        try
        {
            if (loading.Result is null)
                throw Failed(loading.Exception);

            UIMenu.Trace(menuConfig.assetPath, "End Load Menu");
            SetResult(FinalizeLoadMenu());
            return true;
        }
        finally
        {
            Contexts.UI.IsMenuGetsLoaded = false;
        }
    }

    protected override void OnFinished()
    {
        menuLoadingJob?.Release(this);
        menuLoadingJob = null;
    }

    /// <summary>
    /// Returns the exception for the caller to throw. A null cause means that the load ended
    /// without an error but also without an object.
    /// </summary>
    MenuLoadingException Failed(Exception? cause)
    {
        // A menu that failed to load would otherwise count as open for good.
        if (Menu is { HasUIMenuReference: false } menu)
            menu.IsDestroy = true;
        Singletons.Client?.MessageErrorHandler.ShowErrorPopup(new MenuError());
        return new(
            menuConfig,
            cause is null ? "Returned asset is null." : "Loading the asset threw an exception.",
            cause
        );
    }

    /// <summary>
    /// The object arrives inactive and is activated last, when the graph globals already name it
    /// and its parent is on top.
    /// </summary>
    void Show(SceneObject instance)
    {
        if (menuConfig.destroyCollectible)
            Contexts.Action.CreateEntity().IsDestroyAllCollectablesAction = true;

        SetFsmSceneObject("Current_GUI_Go", instance);
        if (!string.IsNullOrEmpty(menuConfig.goGlobalName))
            SetFsmSceneObject(menuConfig.goGlobalName, instance);

        // The layer's parent object stays when its menus go, and the newest menu belongs on top.
        instance.Transform.Parent?.SetAsLast();
        ActivateGui(instance.GetOrAdd<CanvasGroup>());
        instance.SetActive(true);
    }

    /// <summary>
    /// Finds the object that holds the menu, or makes it. For a pop-up named X with default places,
    /// this is X_Inst under the layer ScreenSpace_PopUps: the first load creates it, stretched over
    /// the layer, and later loads find it again. Without a layer, the whole scene is searched, and
    /// a new parent has no parent of its own.
    /// </summary>
    static Transform ParentOf(MenuConfig menuConfig)
    {
        var name = menuConfig.menuParent ?? "";
        var layer = EngineObject.Alive(menuConfig.uiSpaceParentObject) ?? GetFsmSceneObject(menuConfig.uiSpaceParent);
        if ((layer is null ? SceneObject.Find(name)?.Transform : layer.Transform.Find(name)) is { } parent)
            return parent;

        var rect = new RectTransform();
        _ = new SceneObject(name, layer?.Transform, transform: rect);
        rect.SetAnchor(Anchor.Stretch);
        return rect;
    }
}
