/*
 * Keeps a panel placed over one building and its flags in step with the entity. Position, level
 * and template id are written straight from their callbacks, whereas selection, day, rotation and
 * template changes go through Refresh. Refresh sets the common flags with the overridable rules
 * and then calls the subclass's Show. Lifting a building is handled apart, as it changes how the
 * panel's CanvasGroup takes part in the fading of its parents. CleanUp undoes all of this so that
 * the view can serve again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A panel over one building. Its listeners only tell it when to look: <see cref="Refresh"/> works out every flag from
/// the entity as it is then, so none can lag behind another.
/// </summary>
public abstract class BuildingUIBase
    : CoreEntityStateView,
        ITransformStateListener,
        ISelectedStateListener,
        IBuildingTemplateStateListener,
        IDayContextStateListener,
        IHighlightBuildingStateListener,
        ILevelStateListener,
        IGridRotatableStateListener
{
    public const float FadeSeconds = 0.2f;

    public BoolViews isShownViews = new();
    public Vector2Views positionViews = new();
    public BoolViews isSelectedViews = new();
    public BoolViews beingDraggedViews = new();
    public BoolViews dayViews = new();
    public BoolViews rushBuildingViews = new();
    public BoolViews rotatableViews = new();
    public StringViews buildingTemplateIdViews = new();
    public IntViews levelViews = new();

    /// <summary>With one, the panel stays while its own building is lifted and those of the others fade.</summary>
    public CanvasGroup? CanvasGroup;

    /// <summary>
    /// The offset already contained in positionViews. It is kept so that a new offset can replace
    /// the old one without asking for the building's position.
    /// </summary>
    Vector2 uiOffset;
    /// <summary>
    /// The pending return to the parent's fading after a drop. It must be killed before a new lift
    /// or a clean-up, or it would still write to the group later.
    /// </summary>
    Tween? rejoining;

    protected CoreEntity? Building => Core.TryGetEntityWithId(RawValue);

    public void TransformChanged(Transform2D newValue) =>
        positionViews.Value = (uiOffset + newValue.Position).Convert();

    public void TransformRemoved() => positionViews.Value = uiOffset.Convert();

    public void BuildingUIOffsetChanged(Vector2 offset)
    {
        // Adds just the difference: going from an offset of 1 to 3 shifts the panel by 2. The
        // field has to be updated afterwards, or the difference would be zero.
        positionViews.Value += (offset - uiOffset).Convert();
        uiOffset = offset;
    }

    public void BuildingUIOffsetRemoved() => BuildingUIOffsetChanged(Vector2.Zero);

    public void IsSelectedChanged(bool newValue) => Refresh();

    public void IsDayChanged(bool newValue) => Refresh();

    public void IsGridRotatableChanged(bool newValue) => Refresh();

    public void LevelChanged(int newValue) => levelViews.Value = newValue;

    public void LevelRemoved() => levelViews.Clear();

    public void BuildingTemplateChanged(
        TemplateId newTemplateId,
        BuildingId newBuildingId,
        BuildingClass newBuildingClass
    )
    {
        buildingTemplateIdViews.Value = newTemplateId.value;
        BuildingHasChanged(newBuildingId, newBuildingClass);
        Refresh();
    }

    public void BuildingTemplateRemoved() => buildingTemplateIdViews.Clear();

    public void IsHighlightBuildingChanged(bool newValue)
    {
        beingDraggedViews.Value = newValue;
        // The dragged flag is set either way; without a group, or in the base editor menu, the
        // fading is left alone.
        if (CanvasGroup is not { } group || UI.IsBaseEditorMenu)
            return;

        rejoining?.Kill();
        // The panel stays visible on its own only if the world canvas entity exists and isn't
        // hidden. Otherwise it keeps following its parents.
        if (newValue)
            group.IgnoreParentGroups = UI.WorldUICanvasEntity is { IsHideCanvas: false };
        else if (group.IgnoreParentGroups)
            rejoining = Tween.Delay(FadeSeconds, () => group.IgnoreParentGroups = false).SetUnscaled();
    }

    /// <summary>
    /// The template is tested before ValuesOf, which reads it to find the balance data.
    /// </summary>
    public void OnRushBuildingClick()
    {
        if (Building is { HasBuildingTemplate: true } building && ValuesOf(building).meta.isRushBuilding)
            NewAction().AddRushBuildingAction(building.id);
    }

    public void OnRotateClick() => NewCommand().AddRotateBuildingCommand(RawValue);

    protected static BuildingBalanceValues ValuesOf(CoreEntity building) =>
        Singletons.BalanceValuesProvider.GetBuilding(building.BuildingTemplate.TemplateId);

    /// <summary>
    /// Runs before the common listeners are added, so a subclass can also prepare what its
    /// callbacks need.
    /// </summary>
    protected abstract void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener);

    /// <summary>Sets the flags of this kind of panel.</summary>
    protected abstract void Show(CoreEntity building);

    protected virtual bool IsUiShown(CoreEntity building) => Core.IsDay;

    protected virtual bool IsShownAsSelected(CoreEntity building) => building.IsSelected && Core.IsDay;

    protected virtual bool CanRotate(CoreEntity building) => building.IsGridRotatable;

    protected virtual void BuildingHasChanged(BuildingId buildingId, BuildingClass buildingClass) { }

    protected void Refresh()
    {
        // Flags keep their values while the entity or its template is missing.
        // BuildingTemplateChanged calls Refresh again, which makes up for changes that came too
        // early.
        if (Building is not { HasBuildingTemplate: true } building)
            return;

        dayViews.Value = Core.IsDay;
        isShownViews.Value = IsUiShown(building);
        isSelectedViews.Value = IsShownAsSelected(building);
        rotatableViews.Value = CanRotate(building);
        // Comes last, so a subclass sees the common flags already set and may overwrite them.
        Show(building);
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        InitializeBuildingListener(identifier, listener);
        listener.AddTransformStateListener(identifier, this);
        listener.AddSelectedStateListener(identifier, this);
        listener.AddBuildingTemplateStateListener(identifier, this);
        listener.AddDayContextStateListener(this);
        listener.AddHighlightBuildingStateListener(identifier, this);
        listener.AddLevelStateListener(identifier, this);
        listener.AddGridRotatableStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        rejoining?.Kill();
        // The delayed return has just been cancelled, so the group is given back to its parents at
        // once.
        Alive(CanvasGroup)?.IgnoreParentGroups = false;
        uiOffset = Vector2.Zero;
        Views.Clear(isShownViews, positionViews, isSelectedViews, beingDraggedViews, dayViews);
        Views.Clear(rushBuildingViews, rotatableViews, buildingTemplateIdViews, levelViews);
    }
}
