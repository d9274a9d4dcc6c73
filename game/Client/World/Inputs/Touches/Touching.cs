namespace Wrenfield.Dunmarrow.Diorama.Inputs;

static class Touching
{
    /// <summary>A dragged survivor finds a spot within this many cells of the finger.</summary>
    public const float DropReach = 2;

    public static IMatcher<CoreEntity> LyingLoot { get; } =
        CoreMatcher.AllOf(CoreMatcher.LootDrop, CoreMatcher.Dropped).NoneOf(CoreMatcher.Collected);

    /// <summary>Returns the touch of a finger that is still down.</summary>
    public static InputEntity? HeldTouch(this InputContext input, int fingerId) =>
        input.TryGetEntityWithTouch(fingerId) is { HasTouchEnd: false } touch ? touch : null;

    /// <summary>
    /// Slows the night down for as long as the finger is down, so that the player has time to aim.
    /// </summary>
    public static void SlowDownTheNight(this InputEntity touch, MetaContext meta)
    {
        if (!touch.HasSimulationTimeModifier)
            touch.AddSimulationTimeModifier(
                ModifierType.Multiply,
                meta.Balance.GetMisc().nightInteractionTimeScaleModifier
            );
    }
}
