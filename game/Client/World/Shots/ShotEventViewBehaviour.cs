/*
 * Holds what the views of a shot event share: position, direction and time scale. A subclass looks
 * up entities with Placed and calls Show, which fills the views and starts listening to the time
 * scale; CleanUp ends that and clears the position.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Input;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The flash at one end of a shot.</summary>
public abstract class ShotEventViewBehaviour : CoreEntityEventView, ISimulationTimeScaleContextStateListener
{
    public Vector3Views positionViews = new();
    public FloatViews simulationTimeScaleViews = new();
    public Vector2Views projectileDirectionViews = new();

    /// <summary>
    /// Taken in Show and given back in CleanUp, so the time scale is followed only between the two.
    /// </summary>
    IListenerHandle? listener;

    public void SimulationTimeScaleChanged(float newValue) => simulationTimeScaleViews.Value = newValue;

    public void SimulationTimeScaleRemoved() => simulationTimeScaleViews.Value = 0;

    /// <summary>Finds an entity on the board; null if it is gone or has no place.</summary>
    protected static CoreEntity? Placed(CoreEntityId id) =>
        DioramaContexts.SharedInstance.Contexts.core.TryGetEntityWithId(id) is { HasTransform: true } entity
            ? entity
            : null;

    protected void Show(CoreEntity from, CoreEntity to, Vector2 at, float height)
    {
        // Height goes into z negated, as in FlightViewBehaviour: height 2 becomes z = -2.
        positionViews.Value = new(at.Convert(), -height);
        projectileDirectionViews.Value = (to.Transform.Value.Position - from.Transform.Value.Position).Convert();
        ListenerHandles.Take(ref listener).AddSimulationTimeScaleContextStateListener(this);
    }

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        positionViews.Clear();
    }
}
