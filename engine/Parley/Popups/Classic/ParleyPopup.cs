namespace Parley;

/// <summary>
/// The base of the classic pop-ups, which fill their views themselves. They share the stack of open pop-ups with the
/// newer ones.
/// </summary>
public class ParleyPopup : DioramaBehaviour
{
    public enum Style
    {
        SLIDE_IN,
        SCALE_UP,
    }

    public delegate void OnPopupClosed();

    public Style style;
    public ParleyPopupView? landscapeView;
    public Animator? landscapeAnimator;

    /// <summary>
    /// The controllers of the animator, one for each <see cref="Style"/>, in the order of the styles.
    /// </summary>
    public List<AnimatorController> landscapeAnimators = [];
    public ParleyPopupView? portraitView;
    public Animator? portraitAnimator;

    /// <inheritdoc cref="landscapeAnimators"/>
    public List<AnimatorController> portraitAnimators = [];

    OnPopupClosed? _onClosed;
    ParleyPopupView? _activeView;

    protected static bool IsPortrait => ParleyPopups.IsPortrait;

    /// <summary>Whether any pop-up is open, also a newer one.</summary>
    public static bool IsShowingParleyPopup() => ParleyPopups.IsAPopupActive();

    public virtual void Show(OnPopupClosed? onClosed)
    {
        _onClosed = onClosed;
        var (view, animator, controllers) = IsPortrait
            ? (portraitView, portraitAnimator, portraitAnimators)
            : (landscapeView, landscapeAnimator, landscapeAnimators);
        _activeView = view;
        animator?.Controller = controllers[(int)style];
        _activeView?.SceneObject.SetActive(true);
        _activeView?.Show();
        Enabled = true;
        ParleyPopups.Push(this);
    }

    public virtual void Hide() => _activeView?.Hide();

    /// <summary>Called when the view has moved out. The scene binds the view's event to it.</summary>
    public virtual void OnHidden()
    {
        _activeView?.SceneObject.SetActive(false);
        Enabled = false;
        ParleyPopups.Remove(this);

        // The callback may show this pop-up again, with a callback of its own.
        var onClosed = _onClosed;
        _onClosed = null;
        onClosed?.Invoke();
    }

    protected static void SendOpenEvent(string popupName, IEnumerable<string?>? campaignIds) =>
        Send(ParleyEvent.OpenPopupContentEvent(popupName), campaignIds);

    protected static void SendCloseEvent(string popupName, IEnumerable<string?>? campaignIds) =>
        Send(ParleyEvent.ClosePopupContentEvent(popupName), campaignIds);

    protected override void OnWake()
    {
        landscapeView?.SceneObject.SetActive(false);
        portraitView?.SceneObject.SetActive(false);
        Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (ParleyPopups.TakesBackButton(this))
            Hide();
    }

    protected override void OnDestroy() => ParleyPopups.Remove(this);

    /// <param name="e">What has happened.</param>
    /// <param name="campaignIds">Null for an event without them.</param>
    static void Send(ParleyEvent e, IEnumerable<string?>? campaignIds) =>
        ParleyEvents.SendEvent(campaignIds is null ? e : e.AddCampaignIdsParameter(campaignIds));
}

/// <summary>One layout of a classic pop-up. Its animator moves it in and out.</summary>
public class ParleyPopupView : DioramaBehaviour
{
    public static readonly int ShowId = Animator.Hash("show");

    public Animator? viewAnimator;

    /// <summary>Raised when the view has moved out.</summary>
    public SceneEvent onHidden { get; } = new();

    public virtual void Show() => viewAnimator?.SetBool(ShowId, true);

    public virtual void Hide() => viewAnimator?.SetBool(ShowId, false);

    public virtual void OnHidden() => onHidden.Invoke();

    protected override void OnWake()
    {
        viewAnimator?.SetBool(ShowId, false);
        viewAnimator?.EventReached.Add(name =>
        {
            if (name == ParleyPopupViewAnimator.HiddenEvent)
                OnHidden();
        });
    }
}
