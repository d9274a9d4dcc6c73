/*
 * Asks for a raid unit where the player taps or holds a finger on the board, while a raid is on
 * and the touch has no UI target. Both systems only create an action entity that carries the board
 * position. The long tap repeats, so its system keeps the time of its last request in the input
 * context.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(typeof(SpawnUnitTapSystem), typeof(SpawnUnitLongTapSystem))]
public sealed partial class UnitSpawningFeature : Feature;

sealed class SpawnUnitTapSystem(InputContext input, CoreContext core, ActionContext actions)
    : TouchSystem(input, InputMatcher.Tap)
{
    protected override void ExecuteOnEach(InputEntity touch)
    {
        if (touch is { HasGameBoardTouch: true, HasTargetUI: false } && core.RaidEntity is { HasRaidEnd: false })
            actions.CreateEntity().AddSpawnRaidUnitAction(touch.GameBoardTouch.GameboardPosition);
    }
}

sealed class SpawnUnitLongTapSystem(InputContext input, CoreContext core, ActionContext actions)
    : TouchSystem(input, InputMatcher.GameBoardTouch)
{
    const float IntervalSeconds = 0.1f;

    protected override void ExecuteOnEach(InputEntity touch)
    {
        var last = Input.HasLastUnitSpawnActionTime ? Input.LastUnitSpawnActionTime.Value : 0;
        // After a request at 5.00, a touch at 5.06 is passed over and one at 5.12 makes the next.
        // All fingers share this one time.
        if (
            !touch.IsLongTap
            || touch.HasTargetUI
            || core.RaidEntity is not { HasRaidEnd: false }
            || touch.Touch.Time - last < IntervalSeconds
        )
            return;

        Input.ReplaceLastUnitSpawnActionTime(touch.Touch.Time);
        actions.CreateEntity().AddSpawnRaidUnitAction(touch.GameBoardTouch.GameboardPosition);
    }
}
