/*
 * Carries the player from a finished night into the next day. Button presses become actions that
 * read the shared UI.StartDayInfo, while listener callbacks copy context state into bound views.
 * StartDay may have to wait: it tries its job at once, and hands it to the Executor when a
 * tutorial is running. The starvation menu follows the survivors who are not on a mission, and its
 * items compare their own survivor with the starving one named in StartDayInfo.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The step from the night's result into the next day, and past a survivor who has starved.</summary>
public sealed class StartDayUIBehaviour : UIListenerBaseBehaviour, IStartDayInfoContextStateListener
{
    public TriggerViews ButtonClickedViews = new();
    public BoolViews hasResultViews = new();

    /// <summary>
    /// Set by the first StartDay and kept after a successful Continue, so further presses do
    /// nothing until BeforeInitialize. Continue resets it when there is no result to proceed from.
    /// </summary>
    bool isStartPending;

    public void StartDay()
    {
        if (isStartPending)
            return;

        isStartPending = true;
        var start = new DelayedContinueStartDayJob(this);
        // Outside a tutorial the job runs to its end right here. A false result means Continue has
        // not run, so the same job goes to the Executor.
        if (!start.Execute())
            Singletons.Executor.Execute(start);
    }

    public void KillStarvingSurvivor()
    {
        // This is the same id by which SurvivorStarvationMenuItemUI marks the starving survivor,
        // so the confirmed survivor is the one shown as starving.
        NewAction().AddConfirmStarvationMessageAction(UI.StartDayInfo.Value.starvingSurvivorId);
        ButtonClickedViews.Trigger();
    }

    public void StartDayInfoChanged(FinishNightResponse newValue) => hasResultViews.Value = true;

    public void StartDayInfoRemoved() => hasResultViews.Clear();

    protected override void BeforeInitialize()
    {
        isStartPending = false;
        hasResultViews.Clear();
    }

    protected override void Initialize(IListenerHandle listener) => listener.AddStartDayInfoContextStateListener(this);

    void Continue()
    {
        // A job that went through the Executor can run after the info has been removed, so it is
        // checked here and not in StartDay. Releasing the pending flag lets the button be pressed
        // again.
        if (!UI.HasStartDayInfo)
        {
            isStartPending = false;
            Log.Error("StartDayResponse is null");
            return;
        }
        Singletons.Memory?.ClearUnusedMemory();
        Singletons.Memory?.ClearUnusedAssets();
        ButtonClickedViews.Trigger();
        NewAction().AddProceedWithDayAction(UI.StartDayInfo.Value, true);
    }

    /// <summary>The tutorial has the last word on its night.</summary>
    sealed class DelayedContinueStartDayJob(StartDayUIBehaviour owner) : IExecutable
    {
        public int Priority { get; set; }
        public bool IsBlocking { get; set; }

        /// <summary>
        /// The tutorial state is read on each call, not when the job is created. True means that
        /// the owner's Continue has been called, even if that found no result.
        /// </summary>
        public bool Execute()
        {
            if (DioramaContexts.SharedInstance.Tutorial.IsTutorial)
                return false;
            owner.Continue();
            return true;
        }
    }
}

public sealed class RepairVillageUI : UIListenerBaseBehaviour, IVillageNeedsRepairContextStateListener
{
    public BoolViews isRepairVillageViews = new();

    /// <summary>
    /// The view mirrors the context flag, and BeforeInitialize clears it so that a value from
    /// earlier use doesn't show before the listener reports.
    /// </summary>
    public void IsVillageNeedsRepairChanged(bool newValue) => isRepairVillageViews.Value = newValue;

    protected override void BeforeInitialize() => isRepairVillageViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddVillageNeedsRepairContextStateListener(this);
}

public sealed class StarvationUI : UIListenerBaseBehaviour, IStarvationInfoUIContextStateListener
{
    public BoolViews isStarvationUI = new();

    public void IsStarvationInfoUIChanged(bool newValue) => isStarvationUI.Value = newValue;

    protected override void BeforeInitialize() => isStarvationUI.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddStarvationInfoUIContextStateListener(this);
}

/// <summary>Everyone who was at home when the food ran out.</summary>
public sealed class SurvivorStarvationMenuUI
    : CoreEntityGroupStateView<SurvivorStarvationMenuItemUI>,
        ISurvivorEventListener
{
    public Transform? menuItemsUIParent;
    public FloatViews chanceToStarvePerMissingFoodViews = new();

    protected override Transform UseAsParent => menuItemsUIParent ?? Transform;

    /// <summary>
    /// The ids passed in are ignored; the base class gets the whole current group from
    /// GetEntityIds, whichever survivor changed.
    /// </summary>
    public void SurvivorAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(GetEntityIds());

    /// <summary>
    /// A survivor who leaves on a mission drops out of this group, and one who returns matches
    /// again.
    /// </summary>
    protected override IMatcher<CoreEntity> GetMatcher() =>
        CoreMatcher.AllOf(CoreMatcher.Survivor).NoneOf(CoreMatcher.OnMission);

    protected override void InitializeListener(IListenerHandle listener)
    {
        chanceToStarvePerMissingFoodViews.Value = Meta.Balance.GetMisc().survivorStarving.chanceToStarvePerMissingFood;
        listener.AddSurvivorEventListener(this);
    }
}

public sealed class SurvivorStarvationMenuItemUI
    : CoreEntityStateView,
        IActiveSurvivorStateListener,
        IStartDayInfoContextStateListener
{
    public StringViews templateIdViews = new();
    public BoolViews isStarvingSurvivor = new();

    public void ActiveSurvivorChanged(MetaEntityId newValue) =>
        templateIdViews.Value = Meta.GetEntityWithId(newValue).SurvivorTemplate.TemplateId.value;

    public void ActiveSurvivorRemoved() { }

    /// <summary>
    /// An entity that is gone or has no survivor gives false. The survivor's own id is compared,
    /// not the id of the core entity that this item shows.
    /// </summary>
    public void StartDayInfoChanged(FinishNightResponse newValue) =>
        isStarvingSurvivor.Value =
            Core.TryGetEntityWithId(RawValue) is { HasSurvivor: true } villager
            && villager.Survivor.SurvivorId == newValue.starvingSurvivorId;

    /// <summary>
    /// The mark stays as it was until CleanUp, so losing the day info doesn't alter an item that is
    /// still on screen.
    /// </summary>
    public void StartDayInfoRemoved() { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddActiveSurvivorStateListener(identifier, this);
        listener.AddStartDayInfoContextStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(templateIdViews, isStarvingSurvivor);
    }
}
