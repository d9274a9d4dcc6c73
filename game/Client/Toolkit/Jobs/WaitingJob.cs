/*
 * Gathers several async results into one pooled job. Init stores and retains them, InternalExecute
 * polls how many are done and calls the subclass's Complete when none is left, and OnFinished
 * releases them and empties the list for the next use. The two sealed classes differ in what
 * Complete reports: plain completion or an array of the values.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Waits for several results. It is done once all of them are, however they ended.</summary>
public abstract class WaitingJob<T, TResult> : ExecutablePooledProgressResult<T>
    where TResult : IAsyncResult
{
    readonly List<TResult> results = [];
    float progress;

    public override float Progress => progress;

    protected IReadOnlyList<TResult> Results => results;

    public void Init(IEnumerable<TResult> progresses)
    {
        ArgumentNullException.ThrowIfNull(progresses);
        progress = 0;
        results.AddRange(progresses);
        // A cached result may be listed twice, and an owner retains only once.
        for (var i = 0; i < results.Count; i++)
        {
            if (results.IndexOf(results[i]) == i)
                results[i].Retain(this);
        }
    }

    protected abstract void Complete();

    protected override bool InternalExecute()
    {
        var done = 0;
        foreach (var result in results)
            done += result.IsDone ? 1 : 0;
        // The cast keeps the division from being integral: 1 of 4 done gives 0.25 instead of 0. An
        // empty list counts as 1 and completes on the first run.
        progress = results.Count == 0 ? 1 : (float)done / results.Count;
        if (done < results.Count)
            return false;

        Complete();
        return true;
    }

    protected override void OnFinished()
    {
        for (var i = 0; i < results.Count; i++)
        {
            // Mirrors the check in Init, so [a, b, a] releases a once, as it was retained once.
            if (results.IndexOf(results[i]) == i)
                results[i].Release(this);
        }
        results.Clear();
    }
}

public sealed class AsyncWaitingJob : WaitingJob<object, IAsyncResult>
{
    protected override void Complete() => SetDone();

    protected override void ReturnToPool() => SingletonsPoolHelper.ReturnGeneric(this);
}

/// <summary>Gives the values in the order of their results.</summary>
public sealed class AsyncWaitingJob<T> : WaitingJob<T[], IAsyncResult<T>>
{
    public override bool IsBlocking { get; set; } = true;

    protected override void Complete() => SetResult([.. Results.Select(result => result.Result!)]);

    protected override void ReturnToPool() => SingletonsPoolHelper.ReturnGeneric(this);
}
