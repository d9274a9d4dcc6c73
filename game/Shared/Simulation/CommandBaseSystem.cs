/*
 * Hands the group's commands one by one to the subclass's ExecuteOnEach and, once a failure
 * handler is set, reports an exception there and carries on with the next command.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Works on each command of one kind, for as long as it exists.</summary>
public abstract class CommandBaseSystem(CommandContext commandContext)
    : GroupExecuteSystem<CommandEntity>(commandContext),
        IGuarded
{
    /// <summary>
    /// While null, the exception filter doesn't match: the exception leaves Execute and the
    /// remaining commands are skipped.
    /// </summary>
    public FailureHandler? OnFailure { get; set; }

    protected abstract void ExecuteOnEach(CommandEntity commandEntity);

    protected override void Execute(IGroup<CommandEntity> group)
    {
        foreach (var command in group)
        {
            try
            {
                ExecuteOnEach(command);
            }
            catch (Exception exception) when (OnFailure is not null)
            {
                OnFailure(this, exception);
            }
        }
    }
}
