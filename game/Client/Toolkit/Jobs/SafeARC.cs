namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Counts who still needs an object.</summary>
public interface IARC
{
    int RetainCount { get; }

    /// <summary>Notes an owner. True for the first one.</summary>
    bool Retain(object reference);

    /// <summary>Forgets an owner. True when it was the last one.</summary>
    bool Release(object reference);
    bool ReleaseAny();
    string CreateRetainString();
}

/// <summary>Leaves the counting to a counter, which the debug window reads.</summary>
interface ICounted
{
    IARC Counter { get; }
}

static class ARC
{
    /// <summary>
    /// Creates a counter of the form that the start-up has chosen, or a plain one before that.
    /// </summary>
    public static IARC Create() => Singletons.ARCFactory?.Create() ?? new UnsafeARC();
}

/// <summary>A bare count. Unbalanced calls show only as a wrong number.</summary>
public sealed class UnsafeARC : IARC
{
    public int RetainCount { get; set; }

    public bool Retain(object reference) => RetainCount++ == 0;

    public bool Release(object reference) => ReleaseAny();

    public bool ReleaseAny() => RetainCount-- == 1;

    public string CreateRetainString() => $"UnsafeARC RetainCount: {RetainCount}";
}

/// <summary>Knows its owners and refuses unbalanced calls.</summary>
public sealed class SafeARC : IARC
{
    readonly HashSet<object> retainers = [];

    public int RetainCount => retainers.Count;

    public bool Retain(object reference) =>
        retainers.Add(reference)
            ? retainers.Count == 1
            : throw new InvalidOperationException($"{reference} already retains this.");

    public bool Release(object reference) =>
        retainers.Remove(reference)
            ? retainers.Count == 0
            : throw new InvalidOperationException($"{reference} can not release this.");

    public bool ReleaseAny() => throw new NotSupportedException("Release any is not supported by SafeARC.");

    public string CreateRetainString() => $"SafeARC Retainers: {string.Join(", ", retainers)}";
}
