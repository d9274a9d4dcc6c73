namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Moves a list that snaps. It also settles on the central element when a fling has slowed down, even if that is beyond
/// the bounds.
/// </summary>
public sealed class ScrollableSpringScrollSnapBehaviour<TElement>(
    IConfigurableBehaviourScrollSnap<TElement> model,
    ISpringBehaviour<float> spring,
    IScrollController controller,
    float smoothTime,
    float springThreshold,
    float springEndThreshold
)
    : ScrollableSpringScrollBehaviour<TElement>(
        model,
        spring,
        controller,
        smoothTime,
        springThreshold,
        springEndThreshold
    )
    where TElement : class, IScrollSnapElementInternal
{
    protected override bool IsConfined => false;

    public override void DoUpdate()
    {
        base.DoUpdate();
        if (State != ScrollSnapState.Scrolling || !SpringBehaviour.IsUnderThreshold(Velocity, SpringThreshold))
            return;
        Stop();
        Model.MoveToCurrent();
    }
}
