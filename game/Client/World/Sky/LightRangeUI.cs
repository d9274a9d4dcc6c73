/*
 * Shows the lit area of each entity that has a light area. LightRangesUI follows the entities that
 * gain or lose the component, and a LightRangeUI listens to one entity's shape and position and to
 * the combat and day states of the whole context. The callbacks only write to view fields, which
 * carry the values on to the display.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class LightRangesUI : CoreEntityGroupStateView<LightRangeUI>, ILightAreaEventListener
{
    public void LightAreaAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceLightAreaEventListener(this);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.LightArea;
}

/// <summary>The area that a building lights.</summary>
public sealed class LightRangeUI
    : CoreEntityStateView,
        ITransformStateListener,
        ILightAreaStateListener,
        ICombatContextStateListener,
        IDayContextStateListener
{
    public FloatViews brightnessViews = new();
    public Vector2Views positionViews = new();
    public Shape2DViews lightRangeViews = new();
    public BoolViews isNightViews = new();
    public float dayBrightness = 1;
    public float nightBrightness = 0.4f;

    public void LightAreaChanged(Shape2D newShape) => lightRangeViews.Value = newShape;

    public void LightAreaRemoved() => lightRangeViews.Value = Shape2D.Empty;

    public void TransformChanged(Transform2D newValue) => positionViews.Value = newValue.Position.Convert();

    public void TransformRemoved() => positionViews.Value = default;

    /// <summary>
    /// Combat, not the time of day, sets the night flag. It also picks the brightness: 0.4 during
    /// combat and 1 otherwise, by default.
    /// </summary>
    public void IsCombatChanged(bool newValue)
    {
        isNightViews.Value = newValue;
        brightnessViews.Value = newValue ? nightBrightness : dayBrightness;
    }

    /// <summary>
    /// Only the start of a day acts here; when it ends, the brightness stays until combat changes
    /// it.
    /// </summary>
    public void IsDayChanged(bool newValue)
    {
        if (newValue)
            brightnessViews.Value = dayBrightness;
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        // The first two listeners are tied to this entity, the last two to the context.
        listener.AddLightAreaStateListener(identifier, this);
        listener.AddTransformStateListener(identifier, this);
        listener.AddCombatContextStateListener(this);
        listener.AddDayContextStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // A view field added to this class has to be listed here too, or it keeps its last value.
        Views.Clear(brightnessViews, positionViews, lightRangeViews, isNightViews);
    }
}
