/*
 * Counts a delay down by the provider's frame time and, once it is used up, makes the call and
 * finishes.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DelayedCallJob(Action? call, float time, ITimeProvider timeManager) : IExecutable
{
    float secondsLeft = time;

    public int Priority { get; set; }
    public bool IsBlocking { get; set; }

    public bool Execute()
    {
        secondsLeft -= timeManager.DeltaTime;
        // A delay of 0 makes the call in the first step.
        if (secondsLeft > 0)
            return false;

        call?.Invoke();
        return true;
    }
}
