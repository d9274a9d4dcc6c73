/*
 * Runs a target's enable and disable steps one at a time. Both entry points store their request on
 * the target; the outermost call then loops until no request is left, while a nested call only
 * stores its own and returns.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public readonly record struct QueuedAction(QueuedAction.ActionType Type)
{
    public enum ActionType
    {
        None,
        Enable,
        Disable,
    }
}

/// <summary>
/// Keeps the enabling and the disabling of a target from overlapping. Of the requests that come meanwhile, the last one
/// counts.
/// </summary>
public static class SafeEnableDisable
{
    public static void SafeEnable(ISafeEnableDisableTarget target) => Request(target, QueuedAction.ActionType.Enable);

    public static void SafeDisable(ISafeEnableDisableTarget target) => Request(target, QueuedAction.ActionType.Disable);

    static void Request(ISafeEnableDisableTarget target, QueuedAction.ActionType step)
    {
        target.QueuedAction = new(step);
        if (target.IsPerformingAction)
            return;

        target.IsPerformingAction = true;
        try
        {
            while (target.QueuedAction.Type is not QueuedAction.ActionType.None and var next)
            {
                // Emptied before the step runs, so that a request made inside it survives: a
                // disable asked for during EnableInternal runs on the next turn.
                target.QueuedAction = default;
                if (next == QueuedAction.ActionType.Enable)
                    target.EnableInternal();
                else
                    target.DisableInternal();
            }
        }
        finally
        {
            target.IsPerformingAction = false;
        }
    }
}
