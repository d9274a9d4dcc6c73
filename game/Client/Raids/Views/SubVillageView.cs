using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One outpost: chosen, it fills the view and tells what it is good for; then it can be visited.</summary>
public sealed class SubVillageView
    : MetaSortedEntityStateView<SubVillageView>,
        ISubVillageStateListener,
        IUnlockedStateListener,
        ISubVillageRequirementStateListener,
        ISelectedStateListener,
        ISubVillageIdStateListener
{
    const float PositionSmoothing = 0.3f;
    const float SizeSmoothing = 0.5f;

    public StringViews subVillageMappingId = new();
    public BoolViews unlocked = new();

    /// <summary>What a closed outpost still asks for: a larger farmhouse, or nights that were won.</summary>
    public BoolViews needsFarmhouse = new();
    public BoolViews needsNights = new();
    public IntViews index = new();
    public RequirementViews requirement = new();
    public BoolViews selected = new();
    public MetaEntityIdViews unitUnlocks = new();

    /// <summary>
    /// Where the camera goes when the outpost is chosen. Without it, the camera goes to this view.
    /// </summary>
    public Transform? zoomInTarget;
    public float zoomInSize = 5;
    public float zoomOutSize = 13;

    VillageId subVillageId;

    /// <summary>
    /// Whether the map lies in the world around the village, so that the camera moves through it. In the other edition
    /// the map covers the board.
    /// </summary>
    static bool IsMapInWorld => UI.IsHideGameBoard;

    public override int CompareTo(SubVillageView other) => index.Value.CompareTo(other.index.Value);

    public void SelectSubVillage()
    {
        NewAction().AddSelectSubVillageAction(index.Value);
        var place = (zoomInTarget ?? Transform).Position;
        if (IsMapInWorld)
            Singletons.Camera.LerpToTargetWithSize(
                new(place.X, place.Y),
                zoomInSize,
                positionSmoothDamp: PositionSmoothing,
                sizeSmoothDamp: SizeSmoothing
            );
    }

    /// <summary>Asks to end the selection. The camera moves back when the selection changes.</summary>
    public void DeselectSubVillage() => NewAction().AddDeselectSubVillageAction(index.Value);

    public void VisitSubVillage()
    {
        if (subVillageId.IsEmpty())
            Singletons.Client!.ActionErrorHandler.HandleError(new FilterActionError("SubVillageNotUnlocked"));
        else
            Singletons.MenuService.OpenTransitionScreen(
                new TransitionScreenLoadSubVillageJob(subVillageId),
                asGlobalPopup: true
            );
    }

    public void SubVillageChanged(int newIndex, string newVillageMappingId)
    {
        (index.Value, subVillageMappingId.Value) = (newIndex, newVillageMappingId);
        UpdateSorting();
    }

    public void SubVillageRemoved() => Views.Clear(index, subVillageMappingId);

    public void IsUnlockedChanged(bool newValue)
    {
        unlocked.Value = newValue;
        ShowNeed();
    }

    public void SubVillageRequirementChanged(Requirement newValue)
    {
        requirement.Value = newValue;
        ShowNeed();
    }

    void ShowNeed()
    {
        var asksForNights = requirement.Value?.requirement == RequirementTypes.StoryNight;
        needsNights.Value = !unlocked.Value && asksForNights;
        needsFarmhouse.Value = !unlocked.Value && !asksForNights;
    }

    public void SubVillageRequirementRemoved() => requirement.Clear();

    public void SubVillageIdChanged(VillageId newValue) => subVillageId = newValue;

    public void SubVillageIdRemoved() => subVillageId = VillageId.Empty;

    public void IsSelectedChanged(bool newValue)
    {
        if (!newValue && selected.Value && IsMapInWorld && !IsAnySelected)
            Singletons.Camera.LerpToOrthographicSize(zoomOutSize, sizeSmoothDamp: SizeSmoothing);
        selected.Value = newValue;
        if (newValue)
            Transform.SetAsLast();
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddSubVillageStateListener(identifier, this);
        listener.AddUnlockedStateListener(identifier, this);
        listener.AddSubVillageRequirementStateListener(identifier, this);
        listener.AddSelectedStateListener(identifier, this);
        listener.AddSubVillageIdStateListener(identifier, this);
        unitUnlocks.Value = identifier;
    }

    protected override void CleanUp()
    {
        Views.Clear(index, subVillageMappingId, unlocked, requirement, selected, unitUnlocks);
        subVillageId = VillageId.Empty;
    }

    static bool IsAnySelected => Meta.GetGroup(IsASubVillageSelectedView.SelectedVillages).count > 0;
}
