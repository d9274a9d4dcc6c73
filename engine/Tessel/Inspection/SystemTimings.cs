using System.Runtime.InteropServices;

namespace Tessel;

/// <summary>How long systems and features executed since the last reset; see <see cref="Systems.MeasureWith"/>.</summary>
public sealed class SystemTimings
{
    readonly Dictionary<ISystem, TimeSpan> totals = new(ReferenceEqualityComparer.Instance);

    /// <summary>A feature's time includes that of its children.</summary>
    public TimeSpan this[ISystem system] => totals.GetValueOrDefault(system);

    public void Reset() => totals.Clear();

    internal void Add(ISystem system, TimeSpan elapsed) =>
        CollectionsMarshal.GetValueRefOrAddDefault(totals, system, out _) += elapsed;
}
