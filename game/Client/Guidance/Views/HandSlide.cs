using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Slides its object between the places of the drag hand around it, again and again, with a rest at each end.</summary>
public sealed class HandSlide : TriggerView
{
    public float slideSeconds = 0.9f;
    public float restSeconds = 0.35f;

    /// <summary>How often the hand leaps on the way.</summary>
    public int hops;
    public float hopHeight = 26;
    public TriggerViews arrived = new();

    float age;

    TutorialDragHandEntityStateView Hand => field ??= GetInParents<TutorialDragHandEntityStateView>()!;
    float Way => Math.Clamp((age - restSeconds) / slideSeconds, 0, 1);

    protected override void OnTrigger() => age = 0;

    protected override void OnLateUpdate()
    {
        var wasOnTheWay = Way < 1;
        age = (age + Time.UnscaledDelta) % (slideSeconds + 2 * restSeconds);
        var hop = MathF.Abs(MathF.Sin(Way * hops * MathF.PI)) * hopHeight * Transform.LossyScale.Y;
        Transform.Position =
            Vector3.Lerp(Hand.From.Value, Hand.To.Value, Ease.InOutSine.Apply(Way)) + Vector3.UnitY * hop;
        if (wasOnTheWay && Way == 1)
            arrived.Trigger();
    }
}
