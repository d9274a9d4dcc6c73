namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Counts who still needs an object.</summary>
public interface IARC
{
    int RetainCount { get; }
    void Retain(object reference);
    void Release(object reference);
    void ReleaseAny();
    string CreateRetainString();
}

public interface IReadyListener
{
    void OnReady();
}

/// <summary>Calls back when done; at once if it already is.</summary>
public interface ICallbackable
{
    void AddCallback(Action callback);
    void AddListener(IReadyListener listener);
}

/// <summary>Work that goes on over several frames.</summary>
public interface IAsyncResult : ICallbackable, IARC
{
    bool IsDone { get; }

    /// <summary>Null unless it failed.</summary>
    Exception? Exception { get; }
    bool IsCancelled { get; }
    int Priority { get; set; }
}

/// <summary>The result of work that was done at once. It is shared, so it counts no owners.</summary>
public sealed class EmptyResult : IAsyncResult
{
    EmptyResult() { }

    public static EmptyResult Instance { get; } = new();

    public bool IsDone => true;
    public Exception? Exception => null;
    public bool IsCancelled => false;
    public int Priority { get; set; }
    public int RetainCount => 0;

    public void AddCallback(Action callback) => callback();

    public void AddListener(IReadyListener listener) => listener.OnReady();

    public void Retain(object reference) { }

    public void Release(object reference) { }

    public void ReleaseAny() { }

    public string CreateRetainString() => "";
}
