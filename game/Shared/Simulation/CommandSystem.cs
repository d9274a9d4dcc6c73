namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Works on each new command of one kind that no earlier system has refused.</summary>
public abstract class CommandSystem(CommandContext commands, IMatcher<CommandEntity> trigger)
    : EntityReactiveSystem<CommandEntity, CommandContext>(commands)
{
    protected CommandContext Commands => context;
    protected sealed override IMatcher<CommandEntity> Matcher => trigger;
    protected sealed override bool UseMatcherFilter => true;
}
