/*
 * Multiplies the local scale by strength on each trigger and brings it back, in two yoyo loops of
 * half of seconds each.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Swells and shrinks back, as a counter does when a flight arrives.</summary>
public sealed class TriggerViewPop : TriggerView
{
    public float strength = 1.15f;
    public float seconds = 0.2f;

    Tween? popping;

    protected override void OnTrigger()
    {
        // The running pop is completed before LocalScale is read, or the next one would multiply a
        // scale that is still swollen.
        popping?.Kill(complete: true);
        if (IsActiveAndEnabled)
            popping = Tween
                .Scale(Transform, Transform.LocalScale * strength, seconds / 2)
                .SetEase(Ease.OutQuad)
                .SetLoops(2, LoopKind.Yoyo)
                .SetUnscaled();
    }

    protected override void OnDisable() => popping?.Kill(complete: true);
}
