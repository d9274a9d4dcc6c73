namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Works on each member of a group once per tick, so not while the game is paused.</summary>
public abstract class TickEntitySystem(CoreContext core, IMatcher<CoreEntity> members) : TickGroupSystem(core), IGuarded
{
    public FailureHandler? OnFailure { get; set; }

    protected CoreContext Core => coreContext;
    protected sealed override IMatcher<CoreEntity> GroupMatcher => members;

    protected abstract void ExecuteOnEach(CoreEntity entity);

    protected override void Execute(IGroup<CoreEntity> group)
    {
        foreach (var entity in group)
        {
            try
            {
                ExecuteOnEach(entity);
            }
            catch (Exception exception) when (OnFailure is not null)
            {
                OnFailure(this, exception);
            }
        }
    }
}
