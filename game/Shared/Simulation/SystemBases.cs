namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Lets a system run once for each value of the tick, so never during a pause. Tick 0 is always new.</summary>
struct TickGate
{
    long lastTick;

    public bool Opens(CoreContext core)
    {
        if (core.TickEntity?.Tick.CurrentTick is not { } tick || (tick == lastTick && lastTick != 0))
            return false;

        lastTick = tick;
        return true;
    }
}

/// <summary>Works once in each tick.</summary>
public abstract class TickContextSystem(CoreContext coreContext) : IExecuteSystem
{
    protected readonly CoreContext coreContext = coreContext;
    TickGate gate;

    public void Execute()
    {
        if (gate.Opens(coreContext))
            Execute(coreContext.TickEntity!);
    }

    protected abstract void Execute(CoreEntity tickEntity);
}

/// <summary>Works on one group once in each tick.</summary>
public abstract class TickGroupSystem(CoreContext coreContext) : GroupExecuteSystem<CoreEntity>(coreContext)
{
    protected readonly CoreContext coreContext = coreContext;
    TickGate gate;

    public override void Execute()
    {
        if (gate.Opens(coreContext))
            base.Execute();
    }
}

/// <summary>Works in each pass in which the clock shows a new second.</summary>
public abstract class RealtimeSecondsSystem(MetaContext metaContext)
    : EntityReactiveSystem<MetaEntity, MetaContext>(metaContext)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.UTCSeconds;
    protected override bool UseMatcherFilter => true;

    protected abstract void ExecuteEverySecond(long currentUTCSeconds);

    protected override void ExecuteOnEach(MetaEntity entity) => ExecuteEverySecond(entity.UTCSeconds.Value);
}

/// <summary>Works in each pass in which something changed that a requirement can ask for.</summary>
public abstract class RequirementBaseSystem(Contexts contexts) : MultiContextReactiveSystem<Contexts>(contexts)
{
    protected override ICollector[] GetTriggers(Contexts contexts) => RequirementService.RequirementTriggers(contexts);

    protected abstract void ExecuteOnRequirementChange();

    protected override void ExecuteOnce() => ExecuteOnRequirementChange();
}
