/*
 * Passes on events that carry no value. TriggerViews.Trigger calls Trigger on each listed view
 * that is alive, and the view's OnTrigger then does the work, such as playing a sound or invoking
 * a scene event. The fan-out and each view keep their own count.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A view of an event without a value.</summary>
public abstract class TriggerView : ViewScenic, IView
{
    public int TriggerCount { get; private set; }

    public void Trigger()
    {
        // Counted before OnTrigger runs, so an override that reads TriggerCount finds the present
        // event included.
        TriggerCount++;
        OnTrigger();
    }

    public virtual void Clear() { }

    public virtual void UpdateValue() { }

    protected abstract void OnTrigger();
}

public sealed class TriggerViews : Views
{
    public List<TriggerView> Views { get; } = [];
    public int TriggerCount { get; private set; }

    public void Trigger()
    {
        TriggerCount++;
        // A missing view is skipped without a report, and the event still counts.
        foreach (var view in Views)
            EngineObject.Alive(view)?.Trigger();
    }

    public override void Clear()
    {
        foreach (var view in Views)
            EngineObject.Alive(view)?.Clear();
    }

    /// <summary>
    /// An empty list has no missing views and gives false.
    /// </summary>
    public override bool HasMissingViews() => Views.Exists(static view => EngineObject.Alive(view) is null);
}

public sealed class TriggerViewEventSound : TriggerView
{
    public EventSound EventSound
    {
        get => field = Found(field);
        set;
    }

    protected override void OnTrigger() => EventSound.OnTriggerEventSound();
}

/// <summary>Calls the methods that the scene file names: <c>triggered="Sparks:Play"</c>.</summary>
public sealed class TriggerViewEvent : TriggerView
{
    public SceneEvent Triggered { get; } = new();

    protected override void OnTrigger() => Triggered.Invoke();
}
