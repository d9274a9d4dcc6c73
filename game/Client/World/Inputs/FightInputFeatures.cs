/*
 * Turns touches into orders for a fight. Touches on the board become spawn actions at the touched
 * position, and taps on entities become focus commands, loot actions or a released trigger. The
 * systems only check conditions and then create an action or command entity, except for the
 * trigger, whose flag is set on the target directly. Spawning needs a raid that hasn't ended and a
 * touch that isn't on UI; a long tap repeats it, paced by a time kept on the input context.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    """
        SpawnUnitTapSystem
        SpawnUnitLongTapSystem
        """
)]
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
        // No stored time counts as 0. The time belongs to the context and not to the touch, so
        // several fingers share one interval. After a spawn at 2.00, a touch at 2.05 is skipped
        // and one at 2.15 spawns.
        var last = Input.HasLastUnitSpawnActionTime ? Input.LastUnitSpawnActionTime.Value : 0;
        if (
            !touch.IsLongTap
            || touch.HasTargetUI
            || core.RaidEntity is not { HasRaidEnd: false }
            || touch.Touch.Time - last < IntervalSeconds
        )
            return;

        // Written only when a unit is ordered, so skipped touches don't push the next spawn back.
        Input.ReplaceLastUnitSpawnActionTime(touch.Touch.Time);
        actions.CreateEntity().AddSpawnRaidUnitAction(touch.GameBoardTouch.GameboardPosition);
    }
}

[Children(
    """
        InitializeWithCanFocusUnitsSystem
        FocusUnitsThatAreTappedSystem
        """
)]
public sealed partial class FocusUnitFeature : Feature;

sealed class InitializeWithCanFocusUnitsSystem(InputContext input) : IInitializeSystem
{
    public void Initialize() => input.IsCanFocusUnits = true;
}

sealed class FocusUnitsThatAreTappedSystem(
    InputContext input,
    TutorialContext tutorial,
    CoreContext core,
    CommandContext commands
) : TouchTargetSystem(input, core, InputMatcher.Tap)
{
    protected override void ExecuteOnEach(InputEntity touch, CoreEntity target)
    {
        // A dead unit can still be the target of a tap, so that is checked here before the command
        // is made.
        if (inputContext.IsCanFocusUnits && !tutorial.IsTutorial && target is { IsUnit: true, IsDead: false })
            commands.CreateEntity().AddFocusUnitCommand(target.id);
    }
}

[Children(
    """
        CollectLootSystem
        """
)]
public sealed partial class LootDropFeature : Feature;

sealed class CollectLootSystem(InputContext input, CoreContext core, ActionContext actions)
    : TouchTargetSystem(input, core, InputMatcher.Tap)
{
    protected override void ExecuteOnEach(InputEntity touch, CoreEntity target)
    {
        if (Touching.LyingLoot.Matches(target))
            actions.CreateEntity().AddCollectLootDropAction(target.id);
    }
}

[Children(
    """
        CreateEffectInstanceInputSystem
        """
)]
public sealed partial class EffectTriggerInputFeature : Feature;

sealed class CreateEffectInstanceInputSystem(InputContext input, CoreContext core)
    : TouchTargetSystem(input, core, InputMatcher.Tap)
{
    protected override void ExecuteOnEach(InputEntity touch, CoreEntity target)
    {
        if (
            coreContext.IsNightSpawningStart
            && target
                is { IsEffectTrigger: true, IsBuilding: true, HasEffectTemplate: true, IsTriggerableByInput: true }
        )
            target.IsEffectTriggerReleased = true;
    }
}
