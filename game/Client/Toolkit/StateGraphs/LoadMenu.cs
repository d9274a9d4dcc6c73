/*
 * Opens a menu from a state graph. Start copies the action's settings into a MenuConfig and hands
 * a LoadMenuJob to the shared executor; LoadingAction then waits for the job and sends the done or
 * failure event.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class LoadMenu : LoadingAction<IProgressResult<SceneObject>>
{
    public string? cameraEvent;
    public string? menuParent;
    public string? goGlobalName;
    public string? gui;
    public string? uiSpaceParent;
    public bool activateWaitingScreen;
    public bool destroyCollectible;

    // A graph may set these, to no effect: the menu's own settings decide when it becomes active.
    public bool activateParent,
        aaLoadAsync,
        activateHudDayResources,
        createMoreObjects;
    public bool deactivateHudDay,
        deactivateSurvivorPanel,
        multiTouchEnable,
        setGuiString;

    protected override IProgressResult<SceneObject> Start()
    {
        Log.Info($"Start LoadMenuFSM for target asset: {assetPath}");
        // A setting takes effect only if it is copied here, so a new field needs a line in this
        // initializer too.
        var config = new MenuConfig
        {
            assetPath = assetPath,
            activateWaitingScreen = activateWaitingScreen,
            cameraEvent = cameraEvent,
            menuParent = menuParent,
            goGlobalName = goGlobalName,
            uiSpaceParentObject = uiSpaceParent is null ? null : FindObject(uiSpaceParent),
            destroyCollectible = destroyCollectible,
            gui = gui,
        };
        return Singletons.Executor.Run(new LoadMenuJob().Init(config, Singletons.Executor));
    }

    /// <summary>
    /// Success means only that the job ended without an exception. The resulting SceneObject isn't
    /// read or stored here, and a failure is logged along with the end message.
    /// </summary>
    protected override bool Complete(IProgressResult<SceneObject> result)
    {
        var errors = result.Exception is null ? "" : $" with errors: {result.Exception}";
        Log.Info($"End LoadMenuFSM for target asset: {assetPath}{errors}");
        return result.Exception is null;
    }
}
