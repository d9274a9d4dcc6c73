namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The loading screen, the error pop-ups and the notices of failed actions. They outlive a reload.</summary>
public sealed class MainUI : MainUIBase
{
    public SceneObject background = null!;
    public SceneObject ConnectToServerText = null!;
    public LoadingProcessUI loadingProcessUI = null!;
    public BundleLoadingProgressUI bundleLoadingProgressUI = null!;
    public BoolViews CRCErrorViews = new();

    public ErrorPopupUI errorPopup = null!;
    public SavedGamePopup savedGamePopup = null!;
    public SceneObject timeoutPopup = null!;

    /// <summary>The developers' windows. They sleep unless the game runs for developers.</summary>
    public DebugGUI? debugGUI;
    public SceneObject connectionWarning = null!;
    public StringViews LocalizedActionError = new();
    public TriggerViews ActionErrorTrigger = new();

    /// <summary>
    /// An object whose content needs the client's services in order to wake. It is activated when these are there.
    /// </summary>
    public SceneObject? UIReadyObject;
    public Transform? PoolItemParentTransform;

    Tween? backgroundFade;

    public override Transform? PoolItemParent => PoolItemParentTransform;
    public override bool IsErrorShown => errorPopup.SceneObject.ActiveSelf;

    public override IProgressResult<ISceneBundleHandle[]> LoadScenes() => Load(AudioScene, InterfaceScene);

    public override IMessageErrorHandler CreateErrorMessageHandler(IClient client, IBuild build) =>
        new MessageErrorHandler(
            timeoutPopup,
            connectionWarning,
            errorPopup,
            () => Restart(client),
            client,
            new ActionErrorHandler(LocalizedActionError, ActionErrorTrigger),
            build
        );

    public override IDebugGUI GetDebugGUI()
    {
        if (debugGUI is null || !Singletons.IsForDevelopers)
            return base.GetDebugGUI();
        debugGUI.SceneObject.SetActive(true);
        return debugGUI;
    }

    public override void SetConnectingToServer(bool value) => ConnectToServerText.SetActive(value);

    public override void ShowBundleLoadingProgressUI() => bundleLoadingProgressUI.Setup();

    public override void HideBundleLoadingProgressUI() => bundleLoadingProgressUI.RemoveTarget();

    public override void ShowLoadingProgressUI() => loadingProcessUI.Setup();

    public override void HideLoadingProgressUI() => loadingProcessUI.RemoveTarget();

    public override void UpdateLoadingProgress(float value) =>
        loadingProcessUI.LoadingProgressBarTotalProgressChanged(value);

    public override void ShowUIReady() => UIReadyObject?.SetActive(true);

    public override void ShowBackground(bool value)
    {
        const float fadeSeconds = 0.35f;
        var group = background.Get<CanvasGroup>() ?? background.Add<CanvasGroup>();
        backgroundFade?.Kill();
        group.BlocksRays = value;
        Stage.Current.IsWorldCovered = value;
        if (value)
        {
            group.Alpha = 1;
            background.SetActive(true);
            return;
        }

        CRCErrorViews.Value = false;
        backgroundFade = Tween.Fade(group, 0, fadeSeconds).SetUnscaled().OnComplete(() => background.SetActive(false));
    }

    /// <summary>
    /// Shows that a download is in trouble. Once shown, the notice stays until the background goes.
    /// </summary>
    public override void ShowCRCError(bool value) => CRCErrorViews.Value |= value;

    public override void HidePopups()
    {
        errorPopup.SceneObject.SetActive(false);
        timeoutPopup.SetActive(false);
    }

    public override void ShowSavedGameTrouble(SavedGame game, Action<SavedGameChoice> onChoice)
    {
        SetConnectingToServer(false);
        HidePopups();
        savedGamePopup.Show(game, onChoice);
    }

    public override void HideSavedGameTrouble() => savedGamePopup.SceneObject.SetActive(false);

    protected override void OnEnable()
    {
        CRCErrorViews.Clear();
        Stage.Current.IsWorldCovered = background.ActiveSelf;
    }

    // All waiting requests are dropped before the restart. Those behind a refused one were made on a state that the
    // server doesn't share.
    static void Restart(IClient client)
    {
        client.ClearMessageQueue();
        Singletons.ECS.DioramaContexts.UI.ReplaceReloadApp(false, true);
    }
}
