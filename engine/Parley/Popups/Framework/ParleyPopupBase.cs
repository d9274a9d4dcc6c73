namespace Parley;

public static class ParleyPopupConstants
{
    /// <summary>Stands for the order of a pop-up that has none.</summary>
    public const int NoSortingOrder = int.MinValue;

    /// <summary>Leaves a pop-up its own sorting order.</summary>
    public const int NoSortingOrderOverride = int.MinValue;
}

[Flags]
public enum ParleyPopupBaseLogFlags
{
    None = 0,
    Show = 1,
    Hide = 2,
    OnShown = 4,
    OnHidden = 8,
    Everything = Show | Hide | OnShown | OnHidden,
}

/// <summary>What a view tells its pop-up.</summary>
public interface IParleyPopupViewProxy
{
    void Hide();

    void OnShown();

    void OnHidden();
}

public interface IParleySortingOrderable
{
    int GetSortingOrder();

    void SetSortingOrder(int sortingOrder);
}

/// <summary>
/// A pop-up with one view for each orientation of the screen. The views are off until it is shown. Derived classes offer
/// ways to show it, which make its data.
/// </summary>
public abstract class ParleyPopupBase<ViewType, ContentType, DataType>
    : DioramaBehaviour,
        IParleyPopupViewProxy,
        IParleySortingOrderable
    where ViewType : ParleyPopupViewBase<ContentType, DataType>
    where ContentType : ParleyPopupContentBase<DataType>
{
    [SceneIgnore]
    public ParleyPopupBaseLogFlags LogFlags;

    Action? _onHidden;
    ViewType? _activeView;

    [SceneField]
    ViewType? _landscapeView { get; set; }

    [SceneField]
    ViewType? _portraitView { get; set; }

    public virtual void Hide()
    {
        Log(ParleyPopupBaseLogFlags.Hide);
        _activeView?.Hide();
    }

    public virtual void OnShown() => Log(ParleyPopupBaseLogFlags.OnShown);

    public virtual void OnHidden()
    {
        Log(ParleyPopupBaseLogFlags.OnHidden);
        ParleyPopups.Remove(this);
        _activeView?.SceneObject.SetActive(false);
        _activeView = null;

        // The callback may show this pop-up again, with a callback of its own.
        var onHidden = _onHidden;
        _onHidden = null;
        onHidden?.Invoke();
    }

    public virtual int GetSortingOrder()
    {
        if (_activeView is not null)
            return _activeView.GetSortingOrder();
        DioramaEngine.Log.Warning($"{Name} doesn't have an active view. Cannot get sorting order.");
        return ParleyPopupConstants.NoSortingOrder;
    }

    public virtual void SetSortingOrder(int sortingOrder)
    {
        if (_activeView is null)
            DioramaEngine.Log.Warning($"{Name} doesn't have an active view. Cannot set sorting order.");
        else
            _activeView.SetSortingOrder(sortingOrder);
    }

    protected override void OnWake()
    {
        _landscapeView?.SceneObject.SetActive(false);
        _portraitView?.SceneObject.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (ParleyPopups.TakesBackButton(this))
            Hide();
    }

    protected override void OnDestroy() => ParleyPopups.Remove(this);

    protected virtual void Show(DataType data, Action? onHidden, int sortingOrderOverride)
    {
        Log(ParleyPopupBaseLogFlags.Show);
        ParleyPopups.Push(this);
        _onHidden = onHidden;
        _activeView = GetView();
        _activeView?.SceneObject.SetActive(true);
        _activeView?.Show(this, data, sortingOrderOverride);
    }

    protected ViewType? GetView() => ParleyPopups.IsPortrait ? _portraitView : _landscapeView;

    void Log(ParleyPopupBaseLogFlags step) =>
        LogUtils.ConditionalLog(LogFlags.HasFlag(step), "#CC00FF", Name, step.ToString());
}
