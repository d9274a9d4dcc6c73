using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The six contexts of one simulation, each with all its indices.</summary>
public sealed partial class Contexts : IContexts
{
    public const string StatCustomStatModifier = nameof(StatCustomStatModifier);

    /// <summary>The running game's contexts. Rules never use it: they are handed theirs.</summary>
    [AllowNull]
    [field: ThreadStatic]
    public static Contexts sharedInstance
    {
        get => field ??= new();
        set;
    }

    public CommandContext command { get; init; } = new();
    public CoreContext core { get; init; } = new();
    public MetaContext meta { get; init; } = new();
    public StatContext stat { get; init; } = new();
    public StatisticsContext statistics { get; init; } = new();
    public UpdateContext update { get; init; } = new();

    public IContext[] allContexts => [command, core, meta, stat, statistics, update];

    public void Reset()
    {
        foreach (var context in allContexts)
            context.Reset();
    }

    /// <summary>Equal for equal states, in every process and on every machine.</summary>
    public ulong HashState()
    {
        var hasher = new StateHasher();
        foreach (var context in allContexts)
            context.HashState(hasher);
        return hasher.Value;
    }
}
