namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(FlagCommandEntitiesWithDestroySystem))]
public sealed partial class FlagWithDestroyFeature : Feature;

/// <summary>Commands made after this system live one more tick, so the features before it still see them.</summary>
public sealed class FlagCommandEntitiesWithDestroySystem(CommandContext commands) : IExecuteSystem
{
    public void Execute()
    {
        if (commands.count < 2)
            return;

        foreach (var command in commands.LivingEntities)
        {
            if (command != commands.contextEntity)
                command.IsDestroy = true;
        }
    }
}
