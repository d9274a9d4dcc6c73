using System.Collections;

namespace DioramaEngine;

enum Callback
{
    Wake,
    Enable,
    Start,
    Update,
    LateUpdate,
    Gui,
    Disable,
    Destroy,
    AncestryChanged,
}

/// <summary>Code that sits on a scene object. What a callback throws is logged with the object's path.</summary>
public abstract class DioramaBehaviour : SceneElement
{
    bool isAwake;
    bool isDying;

    public bool Enabled
    {
        get;
        set
        {
            field = value;
            if (SceneObject is not null)
                RefreshState();
        }
    } = true;

    /// <summary>True from <see cref="OnEnable"/> until <see cref="OnDisable"/>.</summary>
    public bool IsActiveAndEnabled { get; private set; }

    /// <summary>What scripts and guidance know it by. Scene files give one to every control.</summary>
    [SceneIgnore]
    public string? ControlId { get; set; }

    internal bool HasStarted { get; set; }
    internal int UpdateSlot = -1;
    internal int LateUpdateSlot = -1;
    internal int GuiSlot = -1;
    internal bool HasRoutines { get; set; }

    /// <summary>Runs the routine up to its first yield at once. It ends when the object is deactivated.</summary>
    public Routine StartRoutine(IEnumerator steps) => Host.Routines.Start(steps, this);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines() => Host.Routines.StopAll(this);

    public void InvokeRepeating(Action action, float first, float interval) =>
        Host.Routines.AddTimer(this, action, first, interval);

    /// <summary>Cancels this behaviour's timers for that action, or all of them.</summary>
    public void CancelInvoke(Action? action = null) => Host.Routines.CancelTimers(this, action);

    /// <summary>Called once, when the object is first active, even if this behaviour is disabled.</summary>
    protected virtual void OnWake() { }

    protected virtual void OnEnable() { }

    /// <summary>Called once, before the first update.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    /// <summary>Called once a frame, after all updates: the place for calls of <see cref="Gui"/>.</summary>
    protected virtual void OnGui() { }

    protected virtual void OnDisable() { }

    /// <summary>Called at the end, but only for a behaviour that has woken.</summary>
    protected virtual void OnDestroy() { }

    /// <summary>Called when its object, or one above it, was given another parent.</summary>
    protected virtual void OnAncestryChanged() { }

    internal void RefreshState()
    {
        if (!isAwake && !isDying && SceneObject.ActiveInHierarchy)
        {
            isAwake = true;
            Call(Callback.Wake);
        }
        if (HasRoutines && !SceneObject.ActiveInHierarchy)
            StopAllRoutines();

        var shouldRun = Enabled && !isDying && SceneObject.ActiveInHierarchy;
        if (shouldRun == IsActiveAndEnabled)
            return;

        IsActiveAndEnabled = shouldRun;
        if (shouldRun)
            Host.Objects.Enlist(this);
        else
            Host.Objects.Delist(this);
        Call(shouldRun ? Callback.Enable : Callback.Disable);
    }

    internal void Call(Callback callback)
    {
        try
        {
            switch (callback)
            {
                case Callback.Wake:
                    OnWake();
                    break;
                case Callback.Enable:
                    OnEnable();
                    break;
                case Callback.Start:
                    OnStart();
                    break;
                case Callback.Update:
                    OnUpdate();
                    break;
                case Callback.LateUpdate:
                    OnLateUpdate();
                    break;
                case Callback.Gui:
                    Host.Service<GuiPass>().Reset();
                    OnGui();
                    break;
                case Callback.Disable:
                    OnDisable();
                    break;
                case Callback.Destroy:
                    OnDestroy();
                    break;
                case Callback.AncestryChanged when isAwake:
                    OnAncestryChanged();
                    break;
            }
        }
        catch (Exception exception)
        {
            Host.Log.Exception(exception, $"{this}, On{callback}");
        }
    }

    private protected override void TearDown()
    {
        if (isDying)
            return;

        isDying = true;
        if (SceneObject is not null)
        {
            RefreshState();
            if (isAwake)
                Call(Callback.Destroy);
            if (HasRoutines)
                StopAllRoutines();
            SceneObject.Remove(this);
        }
        IsDestroyed = true;
    }
}
