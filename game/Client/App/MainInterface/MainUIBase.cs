namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HeadlessDebugGUI : IDebugGUI
{
    public void Open(bool force) { }

    public void Close() { }
}

/// <summary>What the start-up shows. As it stands here it shows nothing, and errors reach only the log.</summary>
public abstract class MainUIBase : DioramaBehaviour
{
    protected const string InterfaceScene = "Scenes/GUI_Tessel";
    protected const string AudioScene = "Scenes/Audio";

    /// <summary>Where pooled objects wait.</summary>
    public virtual Transform? PoolItemParent => null;

    /// <summary>Whether an error pop-up is open that the player hasn't closed yet.</summary>
    public virtual bool IsErrorShown => false;

    public abstract IProgressResult<ISceneBundleHandle[]> LoadScenes();

    public virtual IMessageErrorHandler CreateErrorMessageHandler(IClient client, IBuild build) =>
        new HeadlessErrorHandler();

    public virtual IDebugGUI GetDebugGUI() => new HeadlessDebugGUI();

    public virtual void SetConnectingToServer(bool value) { }

    public virtual void ShowBundleLoadingProgressUI() { }

    public virtual void HideBundleLoadingProgressUI() { }

    public virtual void ShowLoadingProgressUI() { }

    public virtual void HideLoadingProgressUI() { }

    /// <summary>Shows how much of the start-up is done, from 0 to 1.</summary>
    public virtual void UpdateLoadingProgress(float value) { }

    public virtual void ShowBackground(bool value) { }

    public virtual void ShowUIReady() { }

    public virtual void ShowCRCError(bool value) { }

    public virtual void HidePopups() { }

    public virtual void ShowSavedGameTrouble(SavedGame game, Action<SavedGameChoice> onChoice) { }

    public virtual void HideSavedGameTrouble() { }

    protected static IProgressResult<ISceneBundleHandle[]> Load(params IEnumerable<string> scenes) =>
        Singletons.Executor.WaitFor<ISceneBundleHandle>([
            .. scenes.Select(scene => Singletons.AssetLoaderService.LoadSceneAsync(scene)),
        ]);
}

public sealed class HeadlessMainUI : MainUIBase
{
    public override IProgressResult<ISceneBundleHandle[]> LoadScenes() => Load();
}
