/*
 * Binds to the core entity of the ghost and copies its position, drop validity and rotatability
 * into view values as those states change. Build time and template id are read once, when the
 * listeners are set up, because they are taken from the template and not from a state that is
 * listened to. The three buttons change nothing here: confirm and cancel raise a flag on a new
 * action, and rotate sends a command with the ghost's id.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Rides on the ghost of a building that is being placed.</summary>
public sealed class BuildingPrototypeUI
    : CoreEntityStateView,
        ITransformStateListener,
        IAtInvalidDropPositionStateListener,
        IGridRotatableStateListener
{
    public Vector2Views positionViews = new();
    public BoolViews invalidPositionViews = new();
    public BoolViews rotatableViews = new();
    public StringViews buildingTemplateViews = new();
    public IntViews buildingDurationViews = new();

    public void OnConfirmBuildingPurchase() => NewAction().IsConfirmPurchaseBuildingAction = true;

    public void OnCancelBuildingPurchase() => NewAction().IsCancelPurchaseBuildingAction = true;

    /// <summary>
    /// Unlike confirm and cancel, which carry no id, this command names the entity to turn through
    /// RawValue.
    /// </summary>
    public void OnBuildingPrototypeRotate() => NewCommand().AddRotateBuildingCommand(RawValue);

    public void TransformChanged(Transform2D newValue) => positionViews.Value = newValue.Position.Convert();

    public void TransformRemoved() => positionViews.Clear();

    public void IsAtInvalidDropPositionChanged(bool newValue) => invalidPositionViews.Value = newValue;

    public void IsGridRotatableChanged(bool newValue) => rotatableViews.Value = newValue;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddTransformStateListener(identifier, this);
        listener.AddAtInvalidDropPositionStateListener(identifier, this);
        listener.AddGridRotatableStateListener(identifier, this);
        // An entity that is gone or has no prototype leaves the template id and the duration
        // unset, while the listeners above stay registered.
        if (Core.TryGetEntityWithId(identifier) is not { HasBuildingPrototype: true } ghost)
            return;

        var templateId = ghost.BuildingPrototype.BuildingTemplateId;
        buildingDurationViews.Value = Singletons
            .BalanceValuesProvider.GetBuilding(templateId)
            .meta.buildDurationSeconds;
        buildingTemplateViews.Value = templateId.value;
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(rotatableViews, positionViews, invalidPositionViews, buildingTemplateViews, buildingDurationViews);
    }
}
