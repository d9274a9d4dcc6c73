/*
 * While a progress animation is waiting to be played, OnUpdate moves the marker from the control
 * of the old night to that of the new one. Once it arrives, it marks the animation as played and
 * pops. At other times the marker rests at its parent's origin.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The player's place on the story's road. After a win it hops here from the night before.</summary>
public sealed class NightMarker : DioramaBehaviour
{
    public float delay = 0.5f;
    public float seconds = 1.1f;
    public int hops = 3;
    public float hopHeight = 26;

    float age;

    protected override void OnEnable() => age = 0;

    protected override void OnUpdate()
    {
        // Back to the resting place first, because the offset below is added to it and would pile
        // up from frame to frame.
        Transform.LocalPosition = Vector3.Zero;
        if (
            UI.NightProgressAnimationEntity
                is not { HasFromToAnimateIds: true, IsNightProgressAnimationPlayed: false } journey
            || ControlOf(journey.FromToAnimateIds.FromEntityId) is not { } from
            || ControlOf(journey.FromToAnimateIds.ToEntityId) is not { } to
            || (to as DioramaBehaviour)?.GetInParents<DayView>() != GetInParents<DayView>()
        )
            return;

        age += Time.UnscaledDelta;
        // During the delay the share is 0 and the marker stands at the start. With the default
        // values, an age of 1.05 gives 0.5: half the way, at the top of the second of three hops.
        var share = Math.Clamp((age - delay) / seconds, 0, 1);
        var hop = MathF.Abs(MathF.Sin(share * hops * MathF.PI)) * hopHeight * Transform.LossyScale.Y;
        Transform.Position += (from.WorldPosition - to.WorldPosition) * (1 - share) + Vector3.UnitY * hop;
        if (share < 1)
            return;

        // Ends the journey: from the next frame on the check above fails and the marker stays at
        // rest.
        journey.IsNightProgressAnimationPlayed = true;
        SceneObject.GetOrAdd<TriggerViewPop>().Trigger();
    }

    /// <summary>
    /// Entities marked for destruction are passed over, as one may still be registered under the
    /// same id.
    /// </summary>
    static IInteractableUI? ControlOf(IInteractableUIId id) =>
        DioramaContexts
            .SharedInstance.Button.GetEntitiesWithInteractableUI(id)
            .FirstOrDefault(entity => !entity.IsDestroy)
            ?.InteractableUI.InteractableUI;
}
