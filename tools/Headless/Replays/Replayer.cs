/*
 * Replays a recording in a fresh simulation to find the first point where the two part. The
 * constructor checks the header and builds the world from its seed. Play then walks the other
 * lines: TryApply makes each input, and a line with changes runs the world on and has
 * FirstDifference compare the outcome. A line with a hash ends the run. Play leaves World
 * advanced, so an instance serves for one run.
 */
using System.Text.Json;
using static Wrenfield.Dunmarrow.Headless.ReplayLine.Input;

namespace Wrenfield.Dunmarrow.Headless;

/// <param name="Entity">Its context and id: "Core 7".</param>
sealed record Difference(int Tick, string Entity, string Component);

/// <summary>Gives a new simulation the inputs of a recording, and compares what each tick changes.</summary>
sealed class Replayer
{
    const string Unknown = "unknown";

    readonly IEnumerable<string> file;
    readonly Fingerprints fingerprints;

    /// <summary>
    /// Play enumerates the sequence again, so it must start over at the header each time. An empty
    /// one fails in Read with InvalidDataException.
    /// </summary>
    public Replayer(IEnumerable<string> file)
    {
        var header = ReplayLine.Read<ReplayHeader>(file.FirstOrDefault() ?? "");
        if (header.Format != ReplayHeader.CurrentFormat)
            throw new InvalidDataException($"This is no recording of format {ReplayHeader.CurrentFormat}.");

        var data = new BalanceFolder(ContentFolder.Balance);
        this.file = file;
        // Another balance doesn't stop the replay; the caller learns of it here.
        HasSameBalance = header.Balance == data.ReadHash();
        World = new(new BalanceValuesProvider(data), header.Seed) { ExpectsExceptions = true };
        fingerprints = new(Contexts);
        Contexts.ObserveWith(fingerprints);
    }

    public SteppedSimulation World { get; }
    public bool HasSameBalance { get; }

    Contexts Contexts => World.Services.Contexts;

    /// <summary>Returns the first difference, or null when the whole recording plays the same.</summary>
    public Difference? Play()
    {
        var wait = 0L;
        foreach (var line in file.Skip(1).Select(ReplayLine.Read<ReplayLine>))
        {
            // Padded to 16 lowercase hex digits, so 255 compares as 00000000000000ff.
            if (line.Hash is not null)
                return line.Hash == $"{Contexts.HashState():x16}" ? null : new(line.Tick, Unknown, Unknown);

            // Waits add up until a line with changes: 5 and then 3 become one Wait(8), after the
            // inputs of both lines.
            wait += line.Wait ?? 0;
            if (line.Do is not null && !TryApply(line))
                return new(line.Tick, $"{line.Context} {line.Entity}", line.Component ?? Unknown);
            if (line.Changes is null)
                continue;

            World.Wait(wait);
            wait = 0;
            // A slot splits at its last space: "Core 7 Health" gives "Core 7" and "Health".
            if (FirstDifference(line.Changes, fingerprints.TakeChanges(World.TicksRun)) is { } slot)
                return new(line.Tick, slot[..slot.LastIndexOf(' ')], slot[(slot.LastIndexOf(' ') + 1)..]);
        }
        throw new InvalidDataException($"The recording breaks off after tick {World.TicksRun}.");
    }

    /// <summary>
    /// Looks slots up by name, so their order doesn't matter. Checking both ways also finds a slot
    /// that only one side has.
    /// </summary>
    static string? FirstDifference(OrderedDictionary<string, string> recorded, OrderedDictionary<string, string> played)
    {
        for (var i = 0; i < Math.Max(recorded.Count, played.Count); i++)
        {
            if ((Unmatched(recorded, i, played) ?? Unmatched(played, i, recorded)) is { } slot)
                return slot;
        }
        return null;

        static string? Unmatched(
            OrderedDictionary<string, string> one,
            int i,
            OrderedDictionary<string, string> other
        ) => i < one.Count && one.GetAt(i) is var (slot, hash) && other.GetValueOrDefault(slot) != hash ? slot : null;
    }

    bool TryApply(ReplayLine line)
    {
        var context = Array.Find(Contexts.allContexts, each => each.contextInfo.name == line.Context);
        // Later lines find the entity by this index, so another one already counts as a
        // difference.
        if (line.Do == Create)
            return context?.CreateEntity().creationIndex == line.Entity;
        if (context?.Entities.FirstOrDefault(each => each.creationIndex == line.Entity) is not { } entity)
            return false;
        if (line.Do == Destroy)
        {
            entity.Destroy();
            return true;
        }

        var index = Array.IndexOf(context.contextInfo.componentNames, line.Component);
        if (index < 0)
            return false;

        var value = line.Value?.Deserialize(context.contextInfo.componentTypes![index], JsonForms.Records);
        // Set and Remove both end here; a line without a value passes null.
        entity.ReplaceComponent(index, (IComponent?)value);
        return true;
    }
}
