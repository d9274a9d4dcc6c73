/*
 * Turns a pointer click on an advertisement into the opening of its page or into a custom action.
 * OnPointerClick sends the click through a row of guards, and one that passes them reaches
 * CustomClickAction or else DefaultClickAction. The page comes from ActiveAdAsset, which has to
 * follow the advertisement on show: Configure and Release set it, and ParleyInGameAdGroup changes
 * it at the end of a transition.
 */
namespace Parley;

[Flags]
public enum ParleyInGameAdClickHandlerLogFlags
{
    None = 0,
    Click = 1,
    Everything = Click,
}

/// <summary>Opens the advertiser's page when the player presses the advertisement, but not by mistake.</summary>
public class ParleyInGameAdClickHandler : DioramaBehaviour, IPointerClick
{
    const string Tag = "ParleyInGameAdClickHandler";

    public bool ClicksEnabled;
    public bool PreventClicksThroughUI = true;

    /// <summary>Parts of the interface that may lie over the advertisement.</summary>
    public List<IgnoreUIElementData> IgnoreUIElements = [];

    /// <summary>What a press does instead of opening the page.</summary>
    public Action? CustomClickAction;

    readonly List<RayHit> hits = [];

    public static ParleyInGameAdClickHandlerLogFlags GlobalLogFlags
    {
        get => EngineHost.Current.Service<Slot>().LogFlags;
        set => EngineHost.Current.Service<Slot>().LogFlags = value;
    }

    [SceneIgnore]
    public ParleyInGameAdAssetData? ActiveAdAsset { get; set; }

    public void Configure(ParleyInGameAdAssetData? activeAdAsset) => ActiveAdAsset = activeAdAsset;

    public void Release() => ActiveAdAsset = null;

    public void OnPointerClick(PointerEventData pointer)
    {
        if (!ClicksEnabled)
            return;
        if (!EventSystem.Current.Enabled)
        {
            Log.Warning("Missing EventSystem.");
            return;
        }
        // The preventer is asked first, so a click it turns down costs no ray cast. A null
        // Instance counts as no objection, which is why OnWake calls EnsureInstance.
        if (
            ParleyInGameAdMisclickPreventer.Instance?.PreventAdClick == true
            || (PreventClicksThroughUI && IsClickBlockedByUI(pointer.Position))
        )
            return;

        if (CustomClickAction is not null)
            CustomClickAction();
        else
            DefaultClickAction();
    }

    protected override void OnWake() => ParleyInGameAdMisclickPreventer.EnsureInstance();

    bool IsClickBlockedByUI(Vector2 point)
    {
        foreach (var hit in EventSystem.Current.RayCast(point, hits))
        {
            // World objects and listed elements are passed over, and the first other interface
            // element blocks the click. The hit object itself is compared, so a child of a listed
            // element needs an entry of its own.
            if (!hit.IsInterface || IgnoreUIElements.Exists(ignored => ignored.Object == hit.Target))
                continue;
            Log.Info($"Ad click blocked by {hit.Target.Name}.");
            return true;
        }
        return false;
    }

    void DefaultClickAction()
    {
        // Null if there is no asset or it is of another type. Nothing opens then, but the click is
        // still logged.
        var url = (ActiveAdAsset as ParleyInGameAdAssetDataInternal)?.GetClickURL();
        if (!string.IsNullOrEmpty(url))
            EngineApplication.OpenUrl(url);
        LogUtils.ConditionalLog(
            GlobalLogFlags.HasFlag(ParleyInGameAdClickHandlerLogFlags.Click),
            "#66CC66",
            Tag,
            $"Clicked {SceneObject.Name} - URL: {(string.IsNullOrEmpty(url) ? "(No URL)" : url)}"
        );
    }

    [SceneData]
    public sealed class IgnoreUIElementData
    {
        public SceneObject? Object;
    }

    sealed class Slot
    {
        public ParleyInGameAdClickHandlerLogFlags LogFlags { get; set; }
    }
}
