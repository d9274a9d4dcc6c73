using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows an entity that has a place on the board.</summary>
public class ResourceView : CoreEntityStateView, ITransformStateListener, IHeightStateListener
{
    public Vector3Views positionViews = new();

    /// <summary>
    /// Triggered when the entity comes, or changes its look, in a village that was there already.
    /// </summary>
    public TriggerViews appearedViews = new();

    /// <summary>Triggered when the entity goes and the village stays.</summary>
    public TriggerViews vanishedViews = new();

    protected Vector3 position;

    protected static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;
    protected CoreEntity? Entity => Core.TryGetEntityWithId(RawValue);

    public virtual void TransformChanged(Transform2D newValue) => MoveTo(new(newValue.Position.Convert(), position.Z));

    public void TransformRemoved() => MoveTo(new(0, 0, position.Z));

    public void HeightChanged(float newValue) => MoveTo(position with { Z = -newValue });

    public void HeightRemoved() => MoveTo(position with { Z = 0 });

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceTransformStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        positionViews.Clear();
        position = default;
    }

    void MoveTo(Vector3 place) => positionViews.Value = position = place;
}
