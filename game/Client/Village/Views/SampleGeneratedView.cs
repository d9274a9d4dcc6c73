/*
 * Passes single components of entities on to views that a scene can show. Each component view
 * registers itself in SetUp, copies every change into ValueViews and empties them when the
 * component is removed. SampleGeneratedView holds three of these and calls SetUp and Clear on
 * each, while EntityMoveDelayView listens for its component directly.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

[SceneData]
public sealed class HealthComponentView : IHealthStateListener
{
    public FloatViews ValueViews = new();

    public void SetUp(IListenerHandle listenerHandle, CoreEntityId entityId) =>
        listenerHandle.AddHealthStateListener(entityId, this);

    /// <summary>
    /// Empties only what is shown. It takes no listener off the handle, so a later change would
    /// fill the views again.
    /// </summary>
    public void Clear() => ValueViews.Clear();

    public void HealthChanged(float newValue) => ValueViews.Value = newValue;

    public void HealthRemoved() => Clear();
}

/// <summary>
/// The same pattern as for health, with whole numbers.
/// </summary>
[SceneData]
public sealed class LevelComponentView : ILevelStateListener
{
    public IntViews ValueViews = new();

    public void SetUp(IListenerHandle listenerHandle, CoreEntityId entityId) =>
        listenerHandle.AddLevelStateListener(entityId, this);

    public void Clear() => ValueViews.Clear();

    public void LevelChanged(int newValue) => ValueViews.Value = newValue;

    public void LevelRemoved() => Clear();
}

[SceneData]
public sealed class StatusEffectResourceView : IStatusEffectResourceStateListener
{
    public StringViews ValueViews = new();

    public void SetUp(IListenerHandle listenerHandle, CoreEntityId entityId) =>
        listenerHandle.AddStatusEffectResourceStateListener(entityId, this);

    public void Clear() => ValueViews.Clear();

    /// <summary>
    /// The text is passed on as it comes, with no translation or lookup.
    /// </summary>
    public void StatusEffectResourceChanged(string newValue) => ValueViews.Value = newValue;

    public void StatusEffectResourceRemoved() => Clear();
}

/// <summary>Shows how a view is put together from component views. Whatever it is bound to, it asks for no Core entity.</summary>
public sealed class SampleGeneratedView : ActionEntityStateView
{
    public HealthComponentView Health = new();
    public LevelComponentView Level = new();
    public StatusEffectResourceView StatusEffectResource = new();

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener)
    {
        // Component views don't register themselves when they are created. One that is added as a
        // field also needs its line here and in CleanUp.
        Health.SetUp(listener, CoreEntityId.Empty);
        Level.SetUp(listener, CoreEntityId.Empty);
        StatusEffectResource.SetUp(listener, CoreEntityId.Empty);
    }

    protected override void CleanUp()
    {
        Health.Clear();
        Level.Clear();
        StatusEffectResource.Clear();
    }
}

public sealed class EntityMoveDelayView : EntityView<float>, IMoveDelayStateListener
{
    public IntViews MoveDelayViews = new();

    public void MoveDelayChanged(int newValue) => MoveDelayViews.Value = newValue;

    /// <summary>
    /// Without the component the delay counts as 0, so the view shows that number and isn't cleared
    /// as those above are.
    /// </summary>
    public void MoveDelayRemoved() => MoveDelayViews.Value = 0;

    protected override void AddListener(IListenerHandle listener) => listener.AddMoveDelayStateListener(EntityId, this);
}

/// <summary>The components of a unit that the views above show.</summary>
public sealed class UnitEntityType
{
    /// <summary>
    /// Each of these may be null, so check before reading one.
    /// </summary>
    public HealthComponent? health;
    public LevelComponent? level;
    public StatusEffectResourceComponent? statusEffectResource;
}
