/*
 * Keeps the type name and the level of a placed entity in two view values, for which
 * InitializeListener registers this view. It also registers for rotate commands aimed at the
 * entity, but leaves the reaction to the subclass. ClearShown empties both values on top of what
 * the base class clears.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Something placed that is, or was, a finished building.</summary>
public abstract class BuiltViewBehaviour
    : PlacedViewBehaviour,
        IBuildingTemplateStateListener,
        ILevelStateListener,
        IRotateBuildingCommandTargetListener
{
    public StringViews BuildingTypeViews = new();
    public IntViews LevelViews = new();

    public void BuildingTemplateChanged(
        TemplateId newTemplateId,
        BuildingId newBuildingId,
        BuildingClass newBuildingClass
    ) => BuildingTypeViews.Value = newTemplateId.value;

    /// <summary>
    /// Leaves the last name standing. A subclass that wants it gone overrides this, as
    /// BuildingViewBehaviour does.
    /// </summary>
    public virtual void BuildingTemplateRemoved() { }

    public void LevelChanged(int newValue) => LevelViews.Value = newValue;

    public void LevelRemoved() => LevelViews.Value = 0;

    public abstract void RotateBuildingCommandAdded(CommandEntityId entityId);

    public abstract void RotateBuildingCommandRemoved(CommandEntityId entityId);

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceBuildingTemplateStateListener(identifier, this);
        listener.ReplaceLevelStateListener(identifier, this);
        listener.Replace<IRotateBuildingCommandTargetListener>(identifier, this);
    }

    protected override void ClearShown()
    {
        base.ClearShown();
        BuildingTypeViews.Clear();
        LevelViews.Clear();
    }
}
