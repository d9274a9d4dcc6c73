/*
 * Turns a menu's settings into an inactive object under the menu's parent. The first run of
 * InternalExecute shows the waiting screen, if wanted, and requests the template; later runs
 * return false until the request is done, then check the template and instantiate it. OnFinished
 * hides the waiting screen, and ReturnToPool gives up the request.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes a menu's object, still inactive. A menu without a file gets the plain layout.</summary>
public sealed class CreateMenuJob : ExecutablePooledProgressResult<SceneObject>
{
    MenuConfig menuConfig = null!;
    SceneObject? waitingScreen;
    Transform menuParent = null!;
    IResources resources = null!;
    IProgressResult<IObjectBundleHandle>? loadAssetJob;

    public CreateMenuJob Init(MenuConfig menuConfig, Transform menuParent, IResources resources) =>
        Init(menuConfig, null, menuParent, resources);

    /// <summary>
    /// Pooled instances are used again, so loadAssetJob is reset here: InternalExecute takes null
    /// to mean that nothing has been requested yet.
    /// </summary>
    public CreateMenuJob Init(
        MenuConfig menuConfig,
        SceneObject? waitingScreenGo,
        Transform menuParent,
        IResources resources
    )
    {
        (this.menuConfig, this.menuParent, this.resources) = (menuConfig, menuParent, resources);
        (waitingScreen, loadAssetJob) = (waitingScreenGo, null);
        return this;
    }

    protected override bool InternalExecute()
    {
        if (loadAssetJob is null)
        {
            if (menuConfig.activateWaitingScreen)
                waitingScreen?.SetActive(true);
            menuParent.SceneObject.SetActive(true);
            loadAssetJob = RequestTemplate();
            loadAssetJob.Retain(this);
        }
        if (!loadAssetJob.IsDone)
            return false;

        // A missing result and an asset that is no Template both end here, with the load's own
        // exception, if there is one, as the inner exception.
        if (loadAssetJob.Result is not { Asset: Template template } handle)
            throw new UIException($"No menu at {menuConfig.assetPath}.", loadAssetJob.Exception);
        // Settings without a name skip this check, so their root needs no UIMenu.
        if (menuConfig.name is not null && !template.Has<UIMenu>())
            throw new UIException(
                $"The root of content/{template.Path} is no menu. {template.Errors.FirstOrDefault()}"
            );

        var instance = template.Instantiate(menuParent, active: false);
        Singletons.AssetArc.RequireObject(instance, handle, this);
        SetResult(instance);
        return true;
    }

    protected override void OnFinished() => EngineObject.Alive(waitingScreen)?.SetActive(false);

    protected override void ReturnToPool()
    {
        loadAssetJob?.Release(this);
        loadAssetJob = null;
        SingletonsPoolHelper.ReturnGeneric(this);
    }

    /// <summary>
    /// The plain layout needs both a known menu name and a missing content file. With a null or
    /// unknown name, the path is requested from the resources even if no file exists.
    /// </summary>
    IProgressResult<IObjectBundleHandle> RequestTemplate() =>
        MenuKind.Find(menuConfig.name) is { } kind
        && !SceneLibrary.Current.Has(ContentPaths.FileOf(menuConfig.assetPath ?? ""))
            ? new InstantResult<IObjectBundleHandle>(
                new FakeObjectBundleHandle(PlainMenu.TemplateFor(kind, menuConfig))
            )
            : resources.GetAssetAsync(menuConfig.assetPath);
}
