using System.Text.Json;
using static Wrenfield.Dunmarrow.Headless.ReplayLine.Input;

namespace Wrenfield.Dunmarrow.Headless;

/// <summary>
/// A simulation that writes down every change made to it outside a tick. That covers commands, replies and direct
/// writes, so no list of inputs has to be kept.
/// </summary>
sealed class Recorder : SteppedSimulation, IContextObserver
{
    static readonly BalanceFolder Data = new(ContentFolder.Balance);

    readonly TextWriter file;
    readonly Fingerprints fingerprints;

    public Recorder(int seed, TextWriter file)
        : base(new BalanceValuesProvider(Data), seed)
    {
        this.file = file;
        fingerprints = new(Services.Contexts);
        Write(new ReplayHeader(ReplayHeader.CurrentFormat, Data.ReadHash(), seed));
        Observe(this);
    }

    ReplayLine BeforeNextTick => new(TicksRun + 1);

    public void Finish() => Write(new ReplayLine(TicksRun) { Hash = $"{Services.Contexts.HashState():x16}" });

    public override void Wait(long seconds)
    {
        Write(BeforeNextTick with { Wait = seconds });
        base.Wait(seconds);
    }

    public void EntityCreated(IContext context, Entity entity) => Write(Line(Create, context, entity));

    public void EntityDestroyed(IContext context, Entity entity)
    {
        fingerprints.EntityDestroyed(context, entity);
        Write(Line(Destroy, context, entity));
    }

    public void ComponentAdded(IContext context, Entity entity, int index, IComponent component) =>
        WriteChange(context, entity, index, component);

    public void ComponentReplaced(IContext context, Entity entity, int index, IComponent component) =>
        WriteChange(context, entity, index, component);

    public void ComponentRemoved(IContext context, Entity entity, int index) =>
        WriteChange(context, entity, index, null);

    protected override void Step()
    {
        Observe(fingerprints);
        base.Step();
        Observe(this);
        Write(new ReplayLine(TicksRun) { Changes = fingerprints.TakeChanges(TicksRun) });
    }

    void Observe(IContextObserver observer) => Services.Contexts.ObserveWith(observer);

    void WriteChange(IContext context, Entity entity, int index, IComponent? component)
    {
        fingerprints.Touch(context, entity, index);
        Write(
            Line(component is null ? Remove : Set, context, entity) with
            {
                Component = context.contextInfo.componentNames[index],
                Value = component is null
                    ? null
                    : JsonSerializer.SerializeToElement(component, component.GetType(), JsonForms.Records),
            }
        );
    }

    ReplayLine Line(ReplayLine.Input input, IContext context, Entity entity) =>
        BeforeNextTick with
        {
            Do = input,
            Context = context.contextInfo.name,
            Entity = entity.creationIndex,
        };

    void Write<T>(T line) => file.WriteLine(ReplayLine.Write(line));
}

static class Observing
{
    public static void ObserveWith(this Contexts contexts, IContextObserver? observer)
    {
        foreach (var context in contexts.allContexts)
            context.Observer = observer;
    }
}
