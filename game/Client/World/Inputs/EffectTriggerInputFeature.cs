/*
 * Turns taps on world entities into game effects. A tap on lying loot creates an action entity
 * that carries the loot's id, while a tap on a waiting click trap sets the release flag on the
 * trap itself.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(typeof(CollectLootSystem))]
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

[Children(typeof(CreateEffectInstanceInputSystem))]
public sealed partial class EffectTriggerInputFeature : Feature;

sealed class CreateEffectInstanceInputSystem(InputContext input, CoreContext core)
    : TouchTargetSystem(input, core, InputMatcher.Tap)
{
    protected override void ExecuteOnEach(InputEntity touch, CoreEntity target)
    {
        // While the night spawning flag is unset, a tap on a waiting trap changes nothing and
        // isn't kept for later.
        if (coreContext.IsNightSpawningStart && ClickTraps.Waiting.Matches(target))
            target.IsEffectTriggerReleased = true;
    }
}
