/*
 * Runs one showing of a pop-up's view: Show sets the sorting order, fills the content and starts
 * the motion, and Hide starts the way out. The ends of both come back through OnShown and
 * OnHidden, called by the animator or, without one, directly. From there they are passed to the
 * pop-up, which switches the view off.
 */
namespace Parley;

[Flags]
public enum ParleyPopupViewBaseLogFlags
{
    None = 0,
    Show = 1,
    Hide = 2,
    OnShown = 4,
    OnHidden = 8,
    Everything = Show | Hide | OnShown | OnHidden,
}

/// <summary>One layout of a pop-up, on a canvas of its own. With a <see cref="ParleyPopupViewAnimator"/> it moves in and out.</summary>
public abstract class ParleyPopupViewBase<ContentType, DataType>
    : DioramaBehaviour,
        IParleyPopupViewAnimatorProxy,
        IParleySortingOrderable
    where ContentType : ParleyPopupContentBase<DataType>
{
    [SceneIgnore]
    public ParleyPopupViewBaseLogFlags LogFlags;

    Canvas? _canvas;
    /// <summary>
    /// The canvas's own order, read on waking. Show puts it back when there is no override, so that
    /// an override from an earlier showing doesn't stick.
    /// </summary>
    int _defaultSortingOrder = ParleyPopupConstants.NoSortingOrder;
    ParleyPopupViewAnimator? _animator;
    IParleyPopupViewProxy? _popupViewProxy;

    [SceneField]
    ContentType? _content { get; set; }

    [SceneField]
    ParleyButton? _closeButton { get; set; }

    public virtual void Show(IParleyPopupViewProxy popupViewProxy, DataType data, int sortingOrderOverride)
    {
        Log(ParleyPopupViewBaseLogFlags.Show);
        _popupViewProxy = popupViewProxy;
        SetSortingOrder(
            sortingOrderOverride == ParleyPopupConstants.NoSortingOrderOverride
                ? _defaultSortingOrder
                : sortingOrderOverride
        );
        // The content is filled before the motion starts, so the view doesn't come in with old
        // data.
        _content?.Configure(data);
        if (_animator is null)
        {
            OnShown();
            return;
        }
        // The animator must know its view before Show, since without a controller it calls OnShown
        // at once.
        _animator.Configure(this);
        _animator.Show();
    }

    public virtual void Hide()
    {
        Log(ParleyPopupViewBaseLogFlags.Hide);
        if (_animator is null)
            OnHidden();
        else
            _animator.Hide();
    }

    public virtual void OnShown()
    {
        Log(ParleyPopupViewBaseLogFlags.OnShown);
        _popupViewProxy?.OnShown();
    }

    public virtual void OnHidden()
    {
        Log(ParleyPopupViewBaseLogFlags.OnHidden);
        // The content is released before the pop-up hears of it, because the pop-up's callback may
        // show this view again. A later release would then hit the newly filled content.
        _content?.Release();
        _popupViewProxy?.OnHidden();
    }

    public virtual int GetSortingOrder()
    {
        if (_canvas is not null)
            return _canvas.SortingOrder;
        DioramaEngine.Log.Warning($"{Name} is missing Canvas. Cannot get sorting order.");
        // ParleyPopups leaves this value out when it looks for the highest open order.
        return ParleyPopupConstants.NoSortingOrder;
    }

    public virtual void SetSortingOrder(int sortingOrder)
    {
        if (_canvas is null)
            DioramaEngine.Log.Warning($"{Name} is missing Canvas. Cannot set sorting order.");
        else
            _canvas.SortingOrder = sortingOrder;
    }

    protected override void OnWake()
    {
        _canvas = Get<Canvas>();
        if (_canvas is null)
            DioramaEngine.Log.Warning($"{Name} doesn't have a Canvas. Sorting order overrides will not work.");
        else
            _defaultSortingOrder = _canvas.SortingOrder;
        _animator = Get<ParleyPopupViewAnimator>();
        _closeButton?.SetListener(OnCloseButtonClick);
    }

    /// <summary>
    /// Goes through the pop-up, not straight to this view's Hide, so the button takes the same way
    /// as other calls to hide the pop-up.
    /// </summary>
    protected virtual void OnCloseButtonClick() => _popupViewProxy?.Hide();

    void Log(ParleyPopupViewBaseLogFlags step) =>
        LogUtils.ConditionalLog(LogFlags.HasFlag(step), "#CC66FF", $"{GetType().Name} ({Name})", step.ToString());
}
