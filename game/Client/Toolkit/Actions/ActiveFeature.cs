namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(ActivateOldestActionSystem), typeof(IfCoreContextIsPausedActivateOldestActionSystem))]
public sealed partial class ActiveFeature : Feature;

/// <summary>
/// Activates one action a tick, and only when the simulation has applied all that the last one asked for.
/// </summary>
sealed class ActivateOldestActionSystem(
    ActionContext actions,
    CommandContext commands,
    CoreContext core,
    IActionService queue
) : TickContextSystem(core)
{
    bool IsCommandPending => commands.count > (commands.contextEntity.isEnabled ? 1 : 0);

    protected override void Execute(CoreEntity tickEntity)
    {
        if (IsCommandPending || queue.GetOldestActionEntity(actions) is not { IsDestroy: false } action)
            return;

        action.IsActive = true;
        action.IsDestroy = true;
    }
}

/// <summary>
/// Activates the oldest action during a pause. A pause has no ticks to wait for, yet the action that ends it must run.
/// </summary>
sealed class IfCoreContextIsPausedActivateOldestActionSystem(
    ActionContext actions,
    CoreContext core,
    IActionService queue
) : IExecuteSystem
{
    public void Execute()
    {
        if (!core.IsPause || queue.GetOldestActionEntity(actions) is not { IsActiveOnPause: false } action)
            return;

        action.IsActiveOnPause = true;
        action.IsActive = true;
        action.IsDestroy = true;
    }
}
