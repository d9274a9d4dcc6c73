/*
 * Gives the panels over buildings their shared state and wiring. InitializeListener subscribes to
 * one building's changes and to the day; the callbacks then either set a single view directly, as
 * for position and level, or call Refresh, which passes the building to the subclass's Show.
 * Subclasses add their own subscriptions in InitializeBuildingListener. CleanUp undoes the state
 * kept for the building, so subclasses that override it have to call it as well.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A panel over one building. Its listeners only tell it when to look: <see cref="Refresh"/> works out every flag from
/// the entity as it is then, so none can lag behind another.
/// </summary>
public abstract class BuildingPanel
    : CoreEntityStateView,
        ITransformStateListener,
        ISelectedStateListener,
        IBuildingTemplateStateListener,
        IDayContextStateListener,
        IHighlightBuildingStateListener,
        ILevelStateListener
{
    /// <summary>
    /// How long a panel goes on ignoring its parent groups after its highlight ends.
    /// </summary>
    public const float FadeSeconds = 0.2f;

    public Vector2Views positionViews = new();
    public BoolViews isSelectedViews = new();
    public IntViews levelViews = new();

    /// <summary>
    /// The group that keeps this panel visible while its own building is lifted and the panels of the others fade.
    /// </summary>
    public CanvasGroup? CanvasGroup;

    Vector2 uiOffset;
    Vector2 buildingPosition;
    /// <summary>
    /// The pending delay after which the panel follows its parent groups again. It is killed when a
    /// newer highlight change or CleanUp makes it outdated.
    /// </summary>
    Tween? rejoining;

    /// <summary>
    /// Looked up anew at each use, so it becomes null once the entity is gone.
    /// </summary>
    protected CoreEntity? Building => Core.TryGetEntityWithId(RawValue);

    // Each kind of panel offers these two to its layout under a name of its own.
    protected BoolViews Shown { get; } = new();
    protected StringViews BuildingType { get; } = new();

    public virtual void TransformChanged(Transform2D newValue)
    {
        buildingPosition = newValue.Position;
        UpdatePositionViews();
    }

    public virtual void TransformRemoved()
    {
        buildingPosition = Vector2.Zero;
        UpdatePositionViews();
    }

    /// <summary>
    /// Offset and position arrive separately and in either order; the view shows their sum.
    /// </summary>
    public void BuildingUIOffsetChanged(Vector2 offset)
    {
        uiOffset = offset;
        UpdatePositionViews();
    }

    public void BuildingUIOffsetRemoved() => BuildingUIOffsetChanged(Vector2.Zero);

    public virtual void IsSelectedChanged(bool newValue) => Refresh();

    public virtual void IsDayChanged(bool newValue) => Refresh();

    public void LevelChanged(int newValue) => levelViews.Value = newValue;

    public void LevelRemoved() => levelViews.Clear();

    public virtual void BuildingTemplateChanged(
        TemplateId newTemplateId,
        BuildingId newBuildingId,
        BuildingClass newBuildingClass
    )
    {
        BuildingType.Value = newTemplateId.value;
        Refresh();
    }

    public virtual void BuildingTemplateRemoved() => BuildingType.Clear();

    public void IsHighlightBuildingChanged(bool newValue)
    {
        if (CanvasGroup is not { } group || UI.IsBaseEditorMenu)
            return;

        // Without this, a delay left from the last highlight could put the panel back under its
        // parent groups during a new one.
        rejoining?.Kill();
        // False as well when there is no world canvas entity or its canvas is hidden.
        if (newValue)
            group.IgnoreParentGroups = UI.WorldUICanvasEntity is { IsHideCanvas: false };
        else if (group.IgnoreParentGroups)
            rejoining = Tween.Delay(FadeSeconds, () => group.IgnoreParentGroups = false).SetUnscaled();
    }

    /// <summary>
    /// Reads BuildingTemplate unchecked; callers make sure first that the building has one.
    /// </summary>
    protected static BuildingBalanceValues ValuesOf(CoreEntity building) =>
        Singletons.BalanceValuesProvider.GetBuilding(building.BuildingTemplate.TemplateId);

    protected abstract void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener);

    /// <summary>Sets the flags of this kind of panel.</summary>
    protected abstract void Show(CoreEntity building);

    protected void RushIfAllowed()
    {
        if (Building is { HasBuildingTemplate: true } building && ValuesOf(building).meta.isRushBuilding)
            NewAction().AddRushBuildingAction(building.id);
    }

    protected void UpdatePositionViews() => positionViews.Value = (uiOffset + buildingPosition).Convert();

    protected virtual void Refresh()
    {
        // Buildings without a template are skipped; BuildingTemplateChanged refreshes again once
        // it arrives.
        if (Building is { HasBuildingTemplate: true } building)
            Show(building);
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        InitializeBuildingListener(identifier, listener);
        listener.AddTransformStateListener(identifier, this);
        listener.AddSelectedStateListener(identifier, this);
        listener.AddBuildingTemplateStateListener(identifier, this);
        // The day belongs to the whole context, so no identifier is passed.
        listener.AddDayContextStateListener(this);
        listener.AddHighlightBuildingStateListener(identifier, this);
        listener.AddLevelStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // Killed before the flag is reset, so the delay can't later touch a group that may by then
        // serve another building.
        rejoining?.Kill();
        Alive(CanvasGroup)?.IgnoreParentGroups = false;
        uiOffset = buildingPosition = Vector2.Zero;
        Views.Clear(positionViews, isSelectedViews, levelViews, Shown, BuildingType);
    }
}
