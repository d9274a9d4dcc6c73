/*
 * Shows the template, counts, level and selection of one spawnable unit and turns presses into
 * commands. Selection makes a round trip: OnClick reads the entity's state and sends a select or
 * deselect command, and the view changes only when IsSelectedChanged reports the result. The other
 * callbacks copy one component each into its view and clear it when the component goes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One kind of unit: a press chooses it for the next drop, or puts it back.</summary>
public sealed class UnitPanelController
    : CoreEntityStateView,
        ISelectedStateListener,
        ISpawnableUnitStateListener,
        IAvailableCountStateListener,
        ICurrentAvailableCountStateListener,
        ILevelStateListener
{
    public BoolViews SelectedViews = new();
    public StringViews UnitTemplateIdViews = new();
    public IntViews AvailableCountViews = new();
    public IntViews CurrentAvailableCountViews = new();
    public IntViews Level = new();

    /// <summary>
    /// Asks the entity rather than SelectedViews. If the entity is gone this is false, so a press
    /// then takes the path of selecting.
    /// </summary>
    public bool IsUnitSelected => Core.TryGetEntityWithId(RawValue) is { IsSelected: true };

    public void OnClick()
    {
        if (IsUnitSelected)
            DeselectUnit();
        else
            SelectUnit();
    }

    public void SelectUnit() => NewCommand().AddSelectCommand(RawValue);

    public void DeselectUnit() => NewCommand().AddDeselectCommand(RawValue);

    public void ScrollToUnit()
    {
        // A unit without a transform has no place on the board, so the camera stays. The board
        // position is converted first, because the camera moves in world coordinates.
        if (Core.TryGetEntityWithId(RawValue) is { HasTransform: true } unit)
            Singletons.Camera.LerpToTargetWithSize(
                EntityServices.GetWorldPositionForGameBoardPosition(unit.Transform.Value.Position, 0).ToVector2()
            );
    }

    public void IsSelectedChanged(bool newValue) => SelectedViews.Value = newValue;

    public void SpawnableUnitChanged(TemplateId newUnitToSpawn, SubUnitTypes newSubUnitType) =>
        UnitTemplateIdViews.Value = newUnitToSpawn.value;

    public void SpawnableUnitRemoved() => UnitTemplateIdViews.Clear();

    public void AvailableCountChanged(int newValue) => AvailableCountViews.Value = newValue;

    public void AvailableCountRemoved() => AvailableCountViews.Clear();

    public void CurrentAvailableCountChanged(int newValue) => CurrentAvailableCountViews.Value = newValue;

    public void CurrentAvailableCountRemoved() => CurrentAvailableCountViews.Clear();

    public void LevelChanged(int newValue) => Level.Value = newValue;

    public void LevelRemoved() => Level.Clear();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddSelectedStateListener(identifier, this);
        listener.AddSpawnableUnitStateListener(identifier, this);
        listener.AddAvailableCountStateListener(identifier, this);
        listener.AddCurrentAvailableCountStateListener(identifier, this);
        listener.AddLevelStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // These views are listed by name, so a view added to this class must be added here too, or
        // it keeps the last unit's value.
        Views.Clear(SelectedViews, UnitTemplateIdViews, AvailableCountViews, CurrentAvailableCountViews, Level);
    }
}
