/*
 * Gives derived panels a fixed refresh: day, selection and visibility are written first, then the
 * inherited Refresh runs. Derived classes supply the visibility rule through IsUiShown and may
 * react to a new template or selection through the two empty hooks.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A panel that offers by day what can be done with a standing building.</summary>
public abstract class BuildingUIBase : BuildingPanel, IBuildingStateListener
{
    public BoolViews beingDraggedViews = new();
    public BoolViews dayViews = new();
    public BoolViews rushBuildingViews = new();

    [SceneField]
    public BoolViews isShownViews => Shown;

    [SceneField]
    public StringViews buildingTemplateIdViews => BuildingType;

    public virtual void IsBuildingChanged(bool newValue) => Refresh();

    /// <summary>
    /// The hook runs after the base class has dealt with the selection.
    /// </summary>
    public override void IsSelectedChanged(bool newValue)
    {
        base.IsSelectedChanged(newValue);
        OnSelectedChanged(newValue);
    }

    public override void BuildingTemplateChanged(
        TemplateId newTemplateId,
        BuildingId newBuildingId,
        BuildingClass newBuildingClass
    )
    {
        // The hook comes before the base call, so a derived class has already taken over the new
        // id and class when the base class handles the change.
        BuildingHasChanged(newBuildingId, newBuildingClass);
        base.BuildingTemplateChanged(newTemplateId, newBuildingId, newBuildingClass);
    }

    public override void BuildingTemplateRemoved()
    {
        base.BuildingTemplateRemoved();
        BuildingUIOffsetRemoved();
        UpdateShowUi();
    }

    protected abstract bool IsUiShown();

    protected virtual void BuildingHasChanged(BuildingId buildingId, BuildingClass buildingClass) { }

    protected virtual void OnSelectedChanged(bool isSelected) { }

    /// <summary>
    /// Can be called without a full Refresh, as BuildingTemplateRemoved does. The name isShownViews
    /// stands for the inherited Shown, so this writes the same object.
    /// </summary>
    protected void UpdateShowUi() => isShownViews.Value = IsUiShown();

    /// <summary>
    /// Sealed so that no derived panel can skip these steps or change their order.
    /// </summary>
    protected sealed override void Refresh()
    {
        dayViews.Value = Core.IsDay;
        // At night this is false even for a selected building, and it is also false when no
        // building is bound.
        isSelectedViews.Value = Core.IsDay && Building is { IsSelected: true };
        UpdateShowUi();
        base.Refresh();
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddBuildingStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(beingDraggedViews, dayViews, rushBuildingViews);
    }
}
