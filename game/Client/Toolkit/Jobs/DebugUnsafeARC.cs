namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A count that remembers where each retain came from, for hunting a leak.</summary>
public sealed class DebugUnsafeARC : IARC
{
    readonly List<(object Owner, string Trace)> retains = [];

    public int RetainCount { get; set; }

    /// <summary>What was recorded when each owner came.</summary>
    public IReadOnlyList<(object Owner, string Trace)> StackTraces => retains;

    public bool Retain(object reference)
    {
        retains.Add((reference, $"Object: {reference ?? "null"}\r\n{Environment.StackTrace}\r\n")!);
        return RetainCount++ == 0;
    }

    public bool Release(object reference)
    {
        if (retains.FindIndex(retain => Equals(retain.Owner, reference)) is >= 0 and var index)
            retains.RemoveAt(index);
        return ReleaseAny();
    }

    public bool ReleaseAny() => RetainCount-- == 1;

    public string CreateRetainString() =>
        $"DebugUnsafeARC Refs ({RetainCount}): \r\n{string.Concat(retains.Select(retain => retain.Trace))}";
}
