namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A job that keeps its value retained for as long as anybody retains the job. It can be cached and shared.</summary>
public abstract class RetainableProgressResult<T> : ExecutableProgressResult<T>
    where T : class, IARC
{
    readonly Retainable<T> value = new();

    public override bool IsBlocking { get; set; } = true;

    public override void Dispose()
    {
        base.Dispose();
        OnUnretain();
    }

    protected override void SetResult(T? result)
    {
        if (RetainCount > 0 && !WasDisposed)
            value.SetValue(result, this);
        base.SetResult(result);
    }

    protected override void OnRetain()
    {
        if (!WasDisposed)
            value.SetValue(Result, this);
    }

    protected override void OnUnretain() => value.UnsetValue(this);
}
