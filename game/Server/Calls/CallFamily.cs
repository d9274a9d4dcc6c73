using System.Collections;

namespace Wrenfield.Dunmarrow.GameServer;

[Flags]
enum CallTraits
{
    None = 0,

    /// <summary>The call changes nothing. Its reply isn't kept, and a repeat runs afresh.</summary>
    ReadOnly = 1,

    /// <summary>Refused unless the server was started for debugging.</summary>
    DebugOnly = 2,

    /// <summary>Comes with a store's receipt, which is verified before the call gets its turn.</summary>
    HasReceipt = 4,

    /// <summary>Comes with a provider's proof of who the user is, which is verified before the call gets its turn.</summary>
    HasIdentity = 8,

    /// <summary>Comes before the client has the account, so it can't take any news yet.</summary>
    BeforeLoad = 16,
}

sealed record CallEntry(Action<CallContext> Handle, CallTraits Traits)
{
    /// <summary>The name of the handler's method is also the name of the call.</summary>
    public string Id => Handle.Method.Name;

    public bool IsReadOnly => Traits.HasFlag(CallTraits.ReadOnly);
    public bool HasReceipt => Traits.HasFlag(CallTraits.HasReceipt);
    public bool HasIdentity => Traits.HasFlag(CallTraits.HasIdentity);
    public bool IsBeforeLoad => Traits.HasFlag(CallTraits.BeforeLoad);
    public bool IsDebugOnly => Traits.HasFlag(CallTraits.DebugOnly);
}

/// <summary>The calls that one class of handlers answers, listed at its top.</summary>
sealed class CallFamily : IEnumerable<CallEntry>
{
    readonly List<CallEntry> calls = [];

    public void Add(Action<CallContext> handler, CallTraits traits = CallTraits.None) =>
        calls.Add(new(handler, traits));

    public IEnumerator<CallEntry> GetEnumerator() => calls.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
