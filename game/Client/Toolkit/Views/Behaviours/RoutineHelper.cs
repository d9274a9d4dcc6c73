/*
 * Makes a routine that waits, then calls back; nothing happens until it is run.
 */
using System.Collections;

namespace Wrenfield.Dunmarrow.Diorama;

public static class RoutineHelper
{
    public static IEnumerator WaitAndDo(float time, Action callback)
    {
        yield return Wait.Seconds(time);
        callback();
    }
}
