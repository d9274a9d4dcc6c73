/*
 * Decides which entities of the village have a panel and when whole groups of panels close or
 * fade. Most handlers call Sync, which passes the current result of GetEntityIds to
 * ComponentAddedOrRemoved; that result is empty while IsOpen is false. The highlight and reactions
 * events only change the opacity and leave the set of panels alone. SelectedBuildingPanels and
 * FadingPanelGroup register events of their own, so a subclass that overrides InitializeListener
 * must call the base or lose them.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One panel for each entity that matches. Its events are about wider groups, so it asks the matcher anew.</summary>
public abstract class PanelGroup<TPanel>(IMatcher<CoreEntity> matcher) : CoreEntityGroupStateView<TPanel>
    where TPanel : EntityStateViewBase<CoreEntityId>
{
    /// <summary>
    /// Read anew whenever GetEntityIds runs. A change in what an override depends on shows only
    /// after the next Sync.
    /// </summary>
    protected virtual bool IsOpen => true;

    protected override IMatcher<CoreEntity> GetMatcher() => matcher;

    protected override ICollection<CoreEntityId> GetEntityIds() => IsOpen ? base.GetEntityIds() : [];

    /// <summary>
    /// Takes no ids on purpose: an event may name entities that fail the matcher, so passing them
    /// on would open panels for the wrong ones.
    /// </summary>
    protected void Sync() => ComponentAddedOrRemoved(GetEntityIds());
}

/// <summary>
/// Shared by the panels of selected buildings inside and outside the base editor. Both depend on
/// the selection and on the editor menu, so both events lead to Sync here, and the subclasses
/// differ in matcher and IsOpen.
/// </summary>
public abstract class SelectedBuildingPanels(IMatcher<CoreEntity> matcher)
    : PanelGroup<BuildingUI>(matcher),
        ISelectedBuildingAddedOrRemovedEventListener,
        IBaseEditorMenuContextStateListener
{
    public void SelectedBuildingAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    /// <summary>
    /// The new value isn't needed, because IsOpen reads the state of the menu itself.
    /// </summary>
    public void IsBaseEditorMenuChanged(bool newValue) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.Add<ISelectedBuildingAddedOrRemovedEventListener>(this);
        listener.AddBaseEditorMenuContextStateListener(this);
    }
}

public sealed class BuildingsUI()
    : SelectedBuildingPanels(
        CoreMatcher
            .AllOf(CoreMatcher.Building, CoreMatcher.Selected)
            .NoneOf(CoreMatcher.GatherableResource, CoreMatcher.Ruin)
    ),
        IBuildingPrototypeEventListener
{
    // While a building is being placed, the buttons of these panels would lie among its own.
    protected override bool IsOpen =>
        !Core.IsCombat && !UI.IsBaseEditorMenu && Core.GetGroup(CoreMatcher.BuildingPrototype).count == 0;

    /// <summary>
    /// IsOpen counts the prototypes, so this group has to look again when one comes or goes. With
    /// one prototype on the board the count is 1 and the panels close; when it is gone the count is
    /// 0 and they may open again.
    /// </summary>
    public void BuildingPrototypeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddBuildingPrototypeEventListener(this);
    }
}

public sealed class BaseEditorBuildingsUI()
    : SelectedBuildingPanels(
        CoreMatcher
            .AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.Selected)
            .NoneOf(CoreMatcher.GatherableResource, CoreMatcher.Ruin)
    )
{
    /// <summary>
    /// The condition on the menu is the reverse of that in BuildingsUI, so the two groups are never
    /// open together.
    /// </summary>
    protected override bool IsOpen => !Core.IsCombat && UI.IsBaseEditorMenu;
}

public sealed class BuildingPrototypesUI()
    : PanelGroup<BuildingPrototypeUI>(CoreMatcher.BuildingPrototype),
        IBuildingPrototypeEventListener
{
    public void BuildingPrototypeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddBuildingPrototypeEventListener(this);
}

public sealed class BuildingRuinsUI()
    : PanelGroup<BuildingRuinUI>(
        CoreMatcher.AllOf(CoreMatcher.Ruin).NoneOf(CoreMatcher.GatherableResource, CoreMatcher.Construction)
    ),
        IRuinEventListener
{
    public void RuinAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener) => listener.AddRuinEventListener(this);
}

public sealed class GatherableResourcesUI()
    : PanelGroup<GatherableResourceUI>(CoreMatcher.AllOf(CoreMatcher.GatherableResource, CoreMatcher.Selected)),
        ISelectedGatherableResourceAddedOrRemovedEventListener
{
    public void SelectedGatherableResourceAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<ISelectedGatherableResourceAddedOrRemovedEventListener>(this);
}

public sealed class RealTimeHarvestablesUI()
    : PanelGroup<RealTimeHarvestableUI>(
        CoreMatcher
            .AllOf(CoreMatcher.Building, CoreMatcher.RealTimeHarvestable)
            .NoneOf(CoreMatcher.Ruin, CoreMatcher.Construction)
    ),
        IRealTimeHarvestableEventListener
{
    /// <summary>
    /// In a stranger's village the group stays empty, even where buildings match.
    /// </summary>
    protected override bool IsOpen => !Core.IsStrangerVillage;

    public void RealTimeHarvestableAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddRealTimeHarvestableEventListener(this);
}

/// <summary>Panels of the own village that make way while a building is lifted or reactions are shown.</summary>
public abstract class FadingPanelGroup<TPanel>(IMatcher<CoreEntity> matcher)
    : PanelGroup<TPanel>(matcher),
        IHighlightBuildingEventListener,
        IVillageReactionsModeContextStateListener,
        IBaseEditorMenuContextStateListener
    where TPanel : EntityStateViewBase<CoreEntityId>
{
    /// <summary>
    /// Found or added on the first read and kept from then on. A component assigned before that is
    /// used instead.
    /// </summary>
    public CanvasGroupFade Fade
    {
        get => field ??= SceneObject.GetOrAdd<CanvasGroupFade>();
        set;
    }

    /// <summary>
    /// Subclasses that narrow this combine it with base.IsOpen, so that the rule about strangers'
    /// villages still holds for them.
    /// </summary>
    protected override bool IsOpen => !Core.IsStrangerVillage;

    public void HighlightBuildingAddedOrRemoved(ICollection<CoreEntityId> entityIds)
    {
        // The count is that of the buildings lifted: one id fades the panels to 0, an empty
        // collection brings them back to 1. In the base editor the event is ignored and the
        // opacity stays as it was.
        if (!UI.IsBaseEditorMenu)
            FadeTo(entityIds.Count == 0);
    }

    /// <summary>
    /// Sets the same target as the highlight event does, so the later of the two events decides the
    /// opacity.
    /// </summary>
    public void IsVillageReactionsModeChanged(bool newValue) => FadeTo(!newValue);

    /// <summary>
    /// Matters to subclasses whose IsOpen asks about the menu, such as ConstructionsUI.
    /// </summary>
    public void IsBaseEditorMenuChanged(bool newValue) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddHighlightBuildingEventListener(this);
        listener.AddVillageReactionsModeContextStateListener(this);
        listener.AddBaseEditorMenuContextStateListener(this);
    }

    /// <summary>
    /// Changes only the opacity. The panels still exist at 0, so they can fade in again without
    /// being built anew.
    /// </summary>
    void FadeTo(bool isShown) => Fade.FadeToTarget(isShown ? 1 : 0, BuildingPanel.FadeSeconds);
}

/// <summary>
/// A panel needs both components, and they may come or go separately. Hence the group listens to
/// both events.
/// </summary>
public sealed class HarvestablesUI()
    : FadingPanelGroup<HarvestableUI>(
        CoreMatcher
            .AllOf(CoreMatcher.Building, CoreMatcher.Harvestable)
            .NoneOf(CoreMatcher.Ruin, CoreMatcher.Construction)
    ),
        IHarvestableEventListener,
        IBuildingEventListener
{
    public void HarvestableAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    public void BuildingAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddHarvestableEventListener(this);
        listener.AddBuildingEventListener(this);
    }
}

public sealed class GatherResourcesUI()
    : FadingPanelGroup<GatherResourceUI>(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.BeingGathered)),
        IBeingGatheredEventListener
{
    public void BeingGatheredAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddBeingGatheredEventListener(this);
    }
}

/// <summary>
/// Needs Building as well as Upgrade, while UpgradesUI below draws its scaffold for whatever has an
/// upgrade with a resource path.
/// </summary>
public sealed class BuildingUpgradesUI()
    : FadingPanelGroup<BuildingUpgradeUI>(CoreMatcher.AllOf(CoreMatcher.Upgrade, CoreMatcher.Building)),
        IUpgradeEventListener
{
    protected override bool IsOpen => base.IsOpen && !UI.IsBaseEditorMenu;

    public void UpgradeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddUpgradeEventListener(this);
    }
}

public sealed class ConstructionsUI()
    : FadingPanelGroup<ConstructionUI>(CoreMatcher.Construction),
        IConstructionEventListener
{
    /// <summary>
    /// Closed in a stranger's village and while the base editor menu is open. The base class
    /// already calls Sync when the menu changes.
    /// </summary>
    protected override bool IsOpen => base.IsOpen && !UI.IsBaseEditorMenu;

    public void ConstructionAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddConstructionEventListener(this);
    }
}

/// <summary>The scaffold around each building that is being upgraded. It lies in the world, not on a canvas.</summary>
public sealed class UpgradesUI() : PanelGroup<ResourceView>(CoreMatcher.Upgrade), IUpgradeEventListener
{
    public void UpgradeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    /// <summary>
    /// Leaves out entities that are gone, have no upgrade or have an empty path. GetAssetPath reads
    /// the same path without checking, so it relies on this test. There, "a/construction/b" becomes
    /// "a/scaffold/b", and a path without that folder stays as it is.
    /// </summary>
    protected override bool Filter(CoreEntityId entity) =>
        GetEntity(entity) is { HasUpgrade: true, Upgrade.UpgradeResource.Length: > 0 };

    // The site's own picture has a floor, which would hide the building.
    protected override AssetPath GetAssetPath(CoreEntityId entity) =>
        AssetPath.FromPath(GetEntity(entity)!.Upgrade.UpgradeResource.Replace("/construction/", "/scaffold/"));

    protected override void InitializeListener(IListenerHandle listener) => listener.AddUpgradeEventListener(this);
}

public sealed class SurvivorSpotsUI() : PanelGroup<SurvivorSpotUI>(CoreMatcher.SurvivorSpot), ISurvivorSpotEventListener
{
    public void SurvivorSpotAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener) => listener.AddSurvivorSpotEventListener(this);
}
