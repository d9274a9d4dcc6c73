/*
 * Drives the loading bar from two sources and shows the larger. Setup resets the bar, subscribes
 * to the loading state and picks a random hint. Progress reports then set a target, and OnUpdate
 * moves the bar towards it while the creep runs alongside. RemoveTarget ends the subscription, and
 * Setup calls it first so that a second showing doesn't leave two listeners.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The bar and the hint of the loading screen. The bar creeps on whatever happens, and never goes back.</summary>
public sealed class LoadingProcessUI
    : DioramaBehaviour,
        ILoadingProcessCompletedContextStateListener,
        ILoadingProcessContextStateListener
{
    const string HintPrefix = "hint_";
    /// <summary>
    /// The creep stops short of full, so only reported progress can fill the bar.
    /// </summary>
    const float CreepLimit = 0.99f;

    public BoolViews CompletedViews = new();
    public FloatViews ProgressViews = new();
    public BoolViews ActiveViews = new();
    public StringViews randomHintViews = new();

    /// <summary>Seconds in which the bar reaches a new target.</summary>
    public float lerpTime = 2;

    /// <summary>Seconds in which the creep alone fills the bar.</summary>
    public float constantLerpTotalTime = 10;

    IListenerHandle? listener;
    bool isMoving;
    float from;
    float target;
    float secondsSinceTarget;
    float creep;

    public void Setup()
    {
        RemoveTarget();
        (isMoving, from, target, creep) = (true, 0, 0, 0);
        ProgressViews.Value = 0;
        ActiveViews.Value = true;
        SceneObject.SetActive(true);

        listener = Singletons.ListenerHandlePool.TryGet();
        listener.AddLoadingProcessCompletedContextStateListener(this);
        listener.AddLoadingProcessContextStateListener(this);

        string[] hints = [.. Localization.Terms.Where(IsHint).Order(StringComparer.Ordinal)];
        if (hints.Length > 0)
            randomHintViews.Value = hints[EngineRandom.Shared.Next(hints.Length)];
    }

    public void RemoveTarget()
    {
        if (listener is not null)
            Singletons.ListenerHandlePool?.Return(listener);
        listener = null;
        randomHintViews.Clear();
    }

    /// <summary>
    /// The approach starts again from where the bar stands, not from the old target, so a report
    /// that comes midway causes no jump.
    /// </summary>
    public void LoadingProgressBarTotalProgressChanged(float progress) =>
        (from, target, secondsSinceTarget) = (ProgressViews.Value, progress, 0);

    public void LoadingProgressBarTotalProgressRemoved() => ProgressViews.Value = 0;

    /// <summary>
    /// Completion stops the movement where it is, and a change back to false lets it go on.
    /// </summary>
    public void IsLoadingProcessCompletedChanged(bool newValue) =>
        (CompletedViews.Value, isMoving) = (newValue, !newValue);

    public void LoadingProcessChanged(int newCoreTickBuffer) => ActiveViews.Value = true;

    public void LoadingProcessRemoved() => (ActiveViews.Value, isMoving) = (false, false);

    protected override void OnUpdate()
    {
        if (!isMoving)
            return;

        secondsSinceTarget += Time.Delta;
        creep = Math.Min(creep + Time.Delta / constantLerpTotalTime, CreepLimit);
        // With the default times, a first target of 0.6 reported two seconds after Setup finds the
        // bar at 0.2. One second later the approach is 0.4 and the creep 0.3, so the bar shows
        // 0.4.
        var approach = float.Lerp(from, target, Math.Min(secondsSinceTarget / lerpTime, 1));
        ProgressViews.Value = Math.Max(ProgressViews.Value, Math.Max(creep, approach));
    }

    /// <summary>
    /// Accepts "hint_12" but not "hint_title", since the rest of the term must be a whole number.
    /// </summary>
    static bool IsHint(string term) =>
        term.StartsWith(HintPrefix, StringComparison.Ordinal) && int.TryParse(term.AsSpan(HintPrefix.Length), out _);
}
