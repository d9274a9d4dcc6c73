/*
 * Shows a message at each lifted building that is held at an invalid position.
 * PlacementObstaclesUI opens a view for each entity with that flag and a transform. When the view
 * is bound it works out once whether a new building fits anywhere, and with each change of the
 * transform Describe picks the message.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells why a lifted building can't stand where it is held.</summary>
public sealed class PlacementObstacleUI : CoreEntityStateView, ITransformStateListener
{
    /// <summary>
    /// What can be in the way: entities with a template to name them by, and a position and size on
    /// the grid to compare.
    /// </summary>
    static readonly IMatcher<CoreEntity> Placed = CoreMatcher.AllOf(
        CoreMatcher.BuildingTemplate,
        CoreMatcher.GridPosition,
        CoreMatcher.GridSize
    );

    public StringViews obstacleViews = new();

    /// <summary>Whether a new building fits nowhere. Moving it about is no use then.</summary>
    bool hasNoPlace;

    public void TransformChanged(Transform2D newValue) => obstacleViews.Value = Describe();

    public void TransformRemoved() => obstacleViews.Clear();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        // Only a new building is tested, and only if neither its size nor the inverted size finds
        // a space is there no place. The search can be wide, so it runs once here and not with
        // each move. It comes before the registration, so that Describe finds the answer ready.
        hasNoPlace =
            Core.TryGetEntityWithId(identifier) is { HasBuildingPrototype: true, HasGridSize: true } ghost
            && !HasPlaceFor(ghost.GridSize.Value)
            && !HasPlaceFor(Int2.Invert(ghost.GridSize.Value));
        listener.AddTransformStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        obstacleViews.Clear();
    }

    static bool HasPlaceFor(Int2 size) =>
        Singletons.Client!.GridSpaceProvider.GetSpacesNearPosition(size, default, Core, ignoreEnvironment: false).Any();

    string Describe()
    {
        // Comes first, since no move can change this answer while the view is bound.
        if (hasNoPlace)
            return "Label_NoFreePlace";
        if (Core.TryGetEntityWithId(RawValue) is not { HasGridSize: true } lifted)
            return "";

        var size = lifted.GridSize.Value;
        // The transform gives the middle of the building, the grid wants its lowest cell. At (5.2,
        // 4.9) with size (3, 2), half the size is taken off to give (3.7, 3.9), which is floored
        // to cell (3, 3).
        var cell = (lifted.Transform.Value.Position - size.ToVector2() * 0.5f).FloorToInt2();
        var held = new Footprint(cell, size).Bounds;
        foreach (var other in Core.GetGroup(Placed))
        {
            // The lifted building may be in the group itself and would always overlap its own
            // place. The first other one that overlaps is named, even if there are several.
            if (
                other != lifted
                && new Footprint(other.GridPosition.Value, other.GridSize.Value).Bounds.IntersectsWith(held)
            )
                return string.Format(
                    Localization.Culture,
                    Localization.Translate("Label_InTheWay"),
                    Localization.Translate(other.BuildingTemplate.TemplateId.value)
                );
        }
        return "Error_InvalidPosition";
    }
}

public sealed class PlacementObstaclesUI()
    : PanelGroup<PlacementObstacleUI>(CoreMatcher.AllOf(CoreMatcher.AtInvalidDropPosition, CoreMatcher.Transform)),
        IAtInvalidDropPositionAnyStateListener
{
    public void IsAtInvalidDropPositionChanged(CoreEntityId entityId, bool newValue) => Sync();

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddAtInvalidDropPositionAnyStateListener(this);
}
