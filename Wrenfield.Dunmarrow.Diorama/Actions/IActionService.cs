namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The one place that sets the flags by which an action waits, runs and ends.</summary>
public interface IActionService
{
    void Requeue(ActionEntity entity);
    void DisableAndRequeue(ActionEntity entity);
    void EnableAndRequeue(ActionEntity entity);
    void Disable(ActionEntity entity);
    void DisableAndDestroy(ActionEntity entity);
    void Cancel(ActionEntity entity);
    ActionEntity? GetOldestActionEntity(ActionContext context);
    bool CanConfirm(ActionEntity? target);
    bool CanCancel(ActionEntity? target);
}
