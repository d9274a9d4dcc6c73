/*
 * Backs several small pieces of interface that share no state: the button to the survivor details
 * with its badge of newcomers, a confirm handler that does nothing, the notice of a newly met
 * enemy, and a gear pop-up. The two listener classes reset views in BeforeInitialize and subscribe
 * in Initialize, after which the callbacks write to the views. Clicks go the other way, as actions
 * built with NewAction or as a flag on the UI context.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.PlayerSetting;
using Wrenfield.Dunmarrow.Diorama.Listener.Statistics;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The way into the survivor details, with the count of newcomers.</summary>
public sealed class SurvivorInventoryUIBehaviour
    : UIListenerBaseBehaviour,
        ISelectedAnyStateListener,
        INewSurvivorIndicatorContextStateListener
{
    public BoolViews hasNewSurvivor = new();
    public IntViews newSurvivorCount = new();

    CoreEntityId selectedSurvivorEntityId;

    public void OnOpenSurvivorDetailsClicked() => NewAction().AddOpenSurvivorDetailsAction(selectedSurvivorEntityId);

    public void ShowSurvivorBar() => UI.IsSurvivorBarHidden = false;

    public void HideSurvivorBar() => UI.IsSurvivorBarHidden = true;

    /// <summary>
    /// Selection is reported for a meta entity, but the details action takes a core id, so the id
    /// is translated through the core entity whose active survivor was selected. Deselecting puts
    /// CoreEntityId.Empty back.
    /// </summary>
    public void IsSelectedChanged(MetaEntityId entityId, bool newValue)
    {
        if (!newValue)
            selectedSurvivorEntityId = CoreEntityId.Empty;
        else if (Core.TryGetEntityWithActiveSurvivor(entityId) is { } survivor)
            selectedSurvivorEntityId = survivor.id;
    }

    public void NewSurvivorIndicatorChanged(int newCount) =>
        (hasNewSurvivor.Value, newSurvivorCount.Value) = (true, newCount);

    public void NewSurvivorIndicatorRemoved() => Views.Clear(hasNewSurvivor, newSurvivorCount);

    protected override void BeforeInitialize()
    {
        selectedSurvivorEntityId = CoreEntityId.Empty;
        hasNewSurvivor.Clear();
        newSurvivorCount.Value = Meta.GetGroup(
            MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.NewIndicator)
        ).count;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddSelectedAnyStateListener(this);
        listener.AddNewSurvivorIndicatorContextStateListener(this);
    }
}

public sealed class SurvivorStartUIBehaviour : DioramaBehaviour
{
    /// <summary>A village starts with its survivors given, so there is no choice to send.</summary>
    public void ConfirmSurvivorSelection() { }
}

/// <summary>Announces a kind of enemy that the player meets for the first time.</summary>
public sealed class DiscoveredUnitUIBehaviour : UIListenerBaseBehaviour, IDiscoveredUnitGroupEventListener
{
    /// <summary>From a variant to the kind it counts as. One that is missing counts as itself.</summary>
    public StringDictionary? unitMappingDictionary;
    public StringViews discoveredUnitViews = new();
    public BoolViews discoveredUnitWithMappingViews = new();

    public void DiscoveredUnitAdded(StatisticsEntityId entityId, DiscoveredUnitComponent component)
    {
        var kind =
            unitMappingDictionary is { } kinds && kinds.TryGetObject(component.Value.value, out var mapped)
                ? mapped!
                : component.Value.value;
        // The lookup uses the mapped kind, so a variant of a kind that the player knows is not
        // announced. If B maps to A and A is known, meeting B gives false here.
        discoveredUnitWithMappingViews.Value = Core.TryGetEntityWithKnownUnitToPlayer(new(kind)) is null;
        // The name is written only for an announcement, so a known kind leaves the earlier name in
        // place. The folder and extension are cut off: "units/walker.prefab" would show as
        // "walker".
        if (discoveredUnitWithMappingViews.Value)
            discoveredUnitViews.Value = Path.GetFileNameWithoutExtension(kind);
    }

    public void DiscoveredUnitRemoved(StatisticsEntityId entityId, DiscoveredUnitComponent component) { }

    protected override void BeforeInitialize() => discoveredUnitViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddDiscoveredUnitGroupEventListener(this);
}

public sealed class GearDetailsMenuUI : EmptyMenu<Gear_PopUpArgs>
{
    public void Close() => CloseMenu();

    public void DebugCloseMenu() => CloseMenu();

    public void OnMoreResearchClicked()
    {
        // The list pattern needs exactly one match, so no lab, or two of them, ends in the
        // refusal, and the menu then stays open.
        if (Array.FindAll(Core.AllOfClass(BuildingClass.ResearchLab), building => building.IsBuilding) is not [var lab])
        {
            RefusalReason.Tell("NoResearchLab");
            return;
        }
        // A lab that already has an upgrade is rushed, and one without is told to begin one. Both
        // ways close the menu.
        if (lab.HasUpgrade)
            NewAction().AddRushBuildingAction(lab.id);
        else
            NewAction().AddUpgradeBuildingAction(lab.id);
        CloseMenu();
    }
}
