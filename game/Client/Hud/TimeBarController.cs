/*
 * Moves the sun on the day's bar and turns a drag into a preview of a later hour. A drag freezes
 * the time, sends each new hour as a command, and on release either opens the skip popup or
 * unfreezes. In normal running GameTimeChanged moves the sun. It holds back during a freeze, a
 * drag or a catch-up; after a freeze OnUpdate leads the sun from the slider's place to the game
 * time.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The sun on the day's bar. Dragging it previews a later hour; letting go offers the skip to it.</summary>
public sealed class TimeBarController
    : UIListenerBaseBehaviour,
        IMaxGameTimeAnyStateListener,
        IEveningAnyStateListener,
        IGameTimeContextStateListener,
        IFreezeTimeContextStateListener,
        ITimeBarDragContextStateListener
{
    public Slider Slider = null!;
    public BoolViews IsSlidingViews = new();
    public FloatViews CurrentGameTime = new();

    /// <summary>The seconds in which the sun catches up after time has stood still.</summary>
    public float lerpTime = 1;

    GameTime maxGameTime;
    bool isEvening;
    bool isFreezeTime;
    bool isDragged;
    (float From, float Seconds)? catchUp;

    /// <summary>The real hour, also while the village shows a preview.</summary>
    public static GameTime Now =>
        new(Singletons.GameTimeService.CalculateGameTimeSeconds(Core, Meta, Singletons.UtcTimeService));

    public void OnBeginDrag()
    {
        if (isEvening)
            return;

        NewCommand().IsFreezeGameTimeCommand = true;
        SetSliding(true);
    }

    public void OnSliderValueChanged(float value)
    {
        if (!IsSlidingViews.Value)
            return;

        // The preview cannot go behind the real hour: with now at 500, a value of 420.7 is cut to
        // 420 and raised to 500.
        var time = GameTime.Max(new((int)value), Now);
        Slider.SetSilently(time.seconds);
        NewCommand().AddSetGameTimeCommand(time);
    }

    public void OnEndDrag()
    {
        // A drag refused in the evening never set the flag, so its end sends nothing.
        if (!IsSlidingViews.Value)
            return;

        SetSliding(false);
        SkipTo(GameTime.ClampMax(new((int)Slider.Value), maxGameTime), SkipToTypes.Free);
    }

    public void SkipTimeToEnd() => SkipTo(maxGameTime, SkipToTypes.Night);

    public void MaxGameTimeChanged(CoreEntityId entityId, GameTime newValue) => maxGameTime = newValue;

    public void MaxGameTimeRemoved(CoreEntityId entityId) => maxGameTime = GameTime.Zero;

    public void IsEveningChanged(CoreEntityId entityId, bool newValue) => isEvening = newValue;

    public void IsTimeBarDragChanged(bool newValue) => isDragged = newValue;

    public void IsFreezeTimeChanged(bool newValue)
    {
        isFreezeTime = newValue;
        // The catch-up starts where the slider stands, with no time spent yet. A new freeze drops
        // one that is still running.
        catchUp = newValue ? null : (Slider.Value, 0);
    }

    public void GameTimeChanged(GameTime newValue)
    {
        if (!isFreezeTime && !IsSlidingViews.Value && catchUp is null)
            CurrentGameTime.Value = newValue.seconds;
    }

    public void GameTimeRemoved() => CurrentGameTime.Clear();

    public override void CleanUp()
    {
        // The day can end while the player drags the sun.
        if (IsSlidingViews.Value && Singletons.Client is not null)
        {
            SetSliding(false);
            // The start of the drag froze the time, and OnEndDrag will now find the flag false, so
            // the unfreeze has to be sent here.
            NewCommand().IsUnfreezeGameTimeCommand = true;
        }

        (maxGameTime, isEvening, isFreezeTime, isDragged, catchUp) = (GameTime.Zero, false, false, false, null);
        Views.Clear(IsSlidingViews, CurrentGameTime);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddMaxGameTimeAnyStateListener(this);
        listener.AddEveningAnyStateListener(this);
        listener.AddGameTimeContextStateListener(this);
        listener.AddFreezeTimeContextStateListener(this);
        listener.AddTimeBarDragContextStateListener(this);
    }

    protected override void OnUpdate()
    {
        if (isDragged || catchUp is not var (from, seconds) || !Core.HasGameTime)
            return;

        // Both names are copies, so the sum must be written back to catchUp to last until the next
        // update.
        seconds += Time.UnscaledDelta;
        catchUp = seconds < lerpTime ? (from, seconds) : null;
        // From 100 towards 200, with a lerpTime of 1, the sun stands at 125 after 0.25 seconds.
        // The goal is read anew each time, so it may move meanwhile.
        CurrentGameTime.Value = float.Lerp(from, Core.GameTime.Value.seconds, Math.Min(1, seconds / lerpTime));
    }

    static void SkipTo(GameTime target, SkipToTypes type)
    {
        // Now is read once, so the popup gets the same hour that was compared. A target equal to
        // now offers no skip and only lets the time run on.
        if (Now is var now && now < target)
            NewAction().AddOpenTimeSkipPopupAction(target, now, type, ActionEntityId.Empty);
        else
            NewCommand().IsUnfreezeGameTimeCommand = true;
    }

    void SetSliding(bool isSliding)
    {
        // The view, the UI flag and the camera change together here. The camera's own drag is off
        // while the sun is dragged.
        IsSlidingViews.Value = UI.IsTimeBarDrag = isSliding;
        if (Singletons.Camera.CameraExists)
            Singletons.Camera.EnableDrag = !isSliding;
    }
}
