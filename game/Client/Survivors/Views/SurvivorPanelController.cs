/*
 * Keeps one card in step with its survivor or free bed. InitializeListener passes the entity id to
 * the child views and registers the callbacks. These store SurvivorId, spotId and proposedBuilder
 * or set views directly, while the Show methods recompute derived views from the current state, so
 * that several events can share them. Two registrations follow other entities and are replaced
 * while the card stays bound: the level of the account survivor and the slot of the assignment
 * pop-up. CleanUp resets views and fields.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using CoreListener = Wrenfield.Dunmarrow.Diorama.Listener.Core;
using MetaListener = Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The card of one survivor or one free bed.</summary>
public sealed partial class SurvivorPanelController
    : CoreSortedEntityStateView<SurvivorPanelController>,
        IActiveSurvivorStateListener,
        ISurvivorStateListener,
        CoreListener.ISelectedStateListener,
        IStationedInSurvivorSpotStateListener,
        CoreListener.IEquippedByTargetListener,
        IEmptySurvivorSlotStateListener,
        IDayContextStateListener,
        ITestUnitSpawnContextStateListener,
        INightPreparationUIContextStateListener,
        IMissionPreparationInfoUniqueStateListener,
        IAssignSurvivorUIContextStateListener,
        IAssignedSurvivorInfoStateListener,
        MetaListener.ILevelStateListener
{
    public SurvivorUI? SurvivorUI;
    public SurvivorPanelStatusUI? SurvivorPanelStatusUI;
    public SurvivorStatInfoUI? SurvivorStatInfoUI;
    public SurvivorSkillUI? SurvivorSkillButtonUI;
    public FoodConsumptionView? foodConsumptionView;
    public DraggableSurvivorController? DraggableSurvivorController;
    public DroppableSurvivorPanelController? DroppableSurvivorPanelController;
    public StringViews WeaponIdViews = new();
    public BoolViews SurvivorChangedViews = new();
    public BoolViews SelectedViews = new();
    public BoolViews NightViews = new();
    public BoolViews DayViews = new();
    public IntViews levelViews = new();
    public IntViews ammoStatViews = new();
    public BoolViews survivorLimitReachedViews = new();
    public BoolViews isEmptySlot = new();
    public BoolViews canEmptySlotBeClicked = new();

    /// <summary>Whether a pop-up asks who should do a job.</summary>
    public BoolViews isChoosingViews = new();

    /// <summary>
    /// Whether the card is highlighted: the selected one, or that of the proposed builder while a pop-up asks who
    /// should do a job.
    /// </summary>
    public BoolViews isHighlightedViews = new();

    /// <summary>
    /// Empty while the survivor is stationed nowhere. OnClick uses it to find the spot of a guard
    /// at night.
    /// </summary>
    SurvivorSpotId spotId;
    /// <summary>
    /// Who is entered in the slot of the open assignment pop-up; Empty once the pop-up closes.
    /// </summary>
    SurvivorId proposedBuilder;

    [SceneIgnore]
    public SurvivorId SurvivorId
    {
        get;
        private set
        {
            // Stored before sorting, since SortingValue reads it. Setting Empty, as CleanUp does,
            // leaves the order alone.
            field = value;
            if (!value.IsEmpty())
                UpdateSorting();
        }
    }

    /// <summary>
    /// Free beds go last: ids 7 and 3 and a bed sort as 3, 7, bed. Two beds compare as equal.
    /// </summary>
    public int SortingValue => SurvivorId.IsEmpty() ? int.MaxValue : SurvivorId.value;

    /// <summary>
    /// Looked up from the bound id on each read, and null when no such entity exists, so callers
    /// have to test it.
    /// </summary>
    CoreEntity? Survivor => Core.TryGetEntityWithId(RawValue);

    public override int CompareTo(SurvivorPanelController other) => SortingValue.CompareTo(other.SortingValue);

    public void ActiveSurvivorChanged(MetaEntityId newValue)
    {
        SurvivorStatInfoUI?.SetUpForSurvivor(newValue);
        // Replaced rather than added, because the account survivor can change while the card stays
        // bound, and the level of the former one must no longer be reported here.
        listener!.ReplaceLevelStateListener(newValue, this);
        // ShowWeapon gives up while there is no active survivor, so it has to run again now that
        // there is one.
        ShowWeapon();
    }

    public void ActiveSurvivorRemoved()
    {
        SurvivorStatInfoUI?.CleanUp();
        listener!.TryRemoveListener(typeof(MetaListener.ILevelStateListener));
    }

    public void LevelChanged(int newValue) => levelViews.Value = newValue;

    public void LevelRemoved() => levelViews.Value = 0;

    public void SurvivorChanged(SurvivorId newSurvivorId) => SurvivorId = newSurvivorId;

    public void SurvivorRemoved() => SurvivorId = SurvivorId.Empty;

    /// <summary>
    /// If the spot entity cannot be found, the former spotId is kept.
    /// </summary>
    public void StationedInSurvivorSpotChanged(CoreEntityId newSpotEntityId) =>
        spotId = Core.TryGetEntityWithId(newSpotEntityId)?.SurvivorSpot.SpotId ?? spotId;

    public void StationedInSurvivorSpotRemoved() => spotId = SurvivorSpotId.Empty;

    public void IsSelectedChanged(bool newValue)
    {
        Log.Info($"SurvivorSpotController Selected: {newValue}");
        // Has to be set before ShowHighlight, which reads it back.
        SelectedViews.Value = newValue;
        ShowHighlight();
    }

    /// <summary>
    /// The arguments are not needed, as ShowWeapon looks up the current weapon itself.
    /// </summary>
    public void EquippedByAdded(CoreEntityId entityId, EquippedByComponent component) => ShowWeapon();

    public void EquippedByRemoved(CoreEntityId entityId, EquippedByComponent component) { }

    public void IsEmptySurvivorSlotChanged(bool newValue)
    {
        isEmptySlot.Value = newValue;
        // A bed has no survivor id, so the setter of SurvivorId does not sort it; this call does.
        UpdateSorting();
    }

    public void IsDayChanged(bool newValue) => ShowTimeOfDay();

    public void IsTestUnitSpawnChanged(bool newValue) => ShowTimeOfDay();

    public void IsNightPreparationUIChanged(bool newValue) => ShowOpenMenus();

    public void MissionPreparationInfoChanged(
        UIEntityId entityId,
        float newSuccessChance,
        bool newSurvivorDiesOnFail,
        MissionFailRewardType newFailRewardType,
        string newFailRewardId,
        bool newFinishBeforeNight
    ) => ShowOpenMenus();

    public void MissionPreparationInfoRemoved() => ShowOpenMenus();

    public void AssignSurvivorUIChanged(UIEntityId newAssignSurvivorInfoEntityId)
    {
        // The pop-up can change to another slot while it is open, so the listener moves along.
        // AssignedSurvivorInfoChanged then tells who is proposed there.
        if (AssignableSurvivorController.SlotOf(newAssignSurvivorInfoEntityId) is { } slot)
            listener!.ReplaceAssignedSurvivorInfoStateListener(slot.id, this);
        ShowOpenMenus();
    }

    public void AssignSurvivorUIRemoved()
    {
        // Listening ends before proposedBuilder is reset, so that the slot cannot fill it again.
        // ShowOpenMenus then lets the highlight fall back to the selection.
        listener!.TryRemoveAssignedSurvivorInfoStateListener();
        proposedBuilder = SurvivorId.Empty;
        ShowOpenMenus();
    }

    public void AssignedSurvivorInfoChanged(SurvivorId newSurvivorId)
    {
        proposedBuilder = newSurvivorId;
        ShowHighlight();
    }

    public void AssignedSurvivorInfoRemoved() { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        SurvivorUI?.SetUpForSurvivor(identifier);
        SurvivorPanelStatusUI?.SetUpForSurvivor(identifier);
        SurvivorSkillButtonUI?.SetUpForSurvivor(identifier);
        foodConsumptionView?.RawValue = identifier;
        DraggableSurvivorController?.SetUpForSurvivor(identifier);
        DroppableSurvivorPanelController?.SetupForSurvivor(identifier, listener);
        listener.AddActiveSurvivorStateListener(identifier, this);
        listener.ReplaceSurvivorStateListener(identifier, this);
        listener.AddSelectedStateListener(identifier, this);
        listener.AddStationedInSurvivorSpotStateListener(identifier, this);
        listener.AddEquippedByTargetListener(identifier, this);
        // The argument is dropped because ShowTimeOfDay reads night, day and test spawn together
        // from Core.
        listener.AddNightContextStateListener(new NightWatch(_ => ShowTimeOfDay()));
        listener.AddEmptySurvivorSlotStateListener(identifier, this);
        listener.AddDayContextStateListener(this);
        listener.AddNightPreparationUIContextStateListener(this);
        listener.AddMissionPreparationInfoUniqueStateListener(this);
        listener.AddAssignSurvivorUIContextStateListener(this);
        listener.AddTestUnitSpawnContextStateListener(this);
        // A card can be bound while a pop-up is already open, so the menu flags are worked out
        // once here without waiting for an event.
        ShowOpenMenus();
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Alive(SurvivorUI)?.CleanUp();
        Alive(SurvivorStatInfoUI)?.CleanUp();
        Alive(SurvivorPanelStatusUI)?.CleanUp();
        Alive(SurvivorSkillButtonUI)?.CleanUp();
        foodConsumptionView.TryClear();
        Alive(DraggableSurvivorController)?.CleanUp();
        Alive(DroppableSurvivorPanelController)?.CleanUp();
        Views.Clear(
            SurvivorChangedViews,
            SelectedViews,
            ammoStatViews,
            levelViews,
            NightViews,
            DayViews,
            WeaponIdViews
        );
        Views.Clear(survivorLimitReachedViews, isEmptySlot, canEmptySlotBeClicked, isChoosingViews, isHighlightedViews);
        (SurvivorId, spotId, proposedBuilder) = (SurvivorId.Empty, SurvivorSpotId.Empty, SurvivorId.Empty);
    }

    /// <summary>
    /// A test spawn counts as night even by day: IsDay with IsTestUnitSpawn gives night true and
    /// day false. If it is neither day nor night and there is no test spawn, both are false.
    /// </summary>
    void ShowTimeOfDay() =>
        (NightViews.Value, DayViews.Value) = (
            Core.HasNight || Core.IsTestUnitSpawn,
            Core.IsDay && !Core.IsTestUnitSpawn
        );

    void ShowOpenMenus()
    {
        isChoosingViews.Value = UI.HasAssignSurvivorUI;
        // A click on a free bed opens the survivor details, so it is barred while one of these
        // three menus is open.
        canEmptySlotBeClicked.Value =
            !UI.IsNightPreparationUI && !UI.HasAssignSurvivorUI && !UI.HasMissionPreparationPopup;
        ShowHighlight();
    }

    /// <summary>
    /// An open assignment pop-up overrides the selection: if survivor 4 is proposed and 7 is
    /// selected, only card 4 is highlighted. The test for an empty id keeps free beds dark while
    /// nobody is proposed, since Empty would equal Empty.
    /// </summary>
    void ShowHighlight() =>
        isHighlightedViews.Value = UI.HasAssignSurvivorUI
            ? !SurvivorId.IsEmpty() && SurvivorId == proposedBuilder
            : SelectedViews.Value;

    void ShowWeapon()
    {
        // Without an active survivor the views keep what they show.
        if (Survivor is not { HasActiveSurvivor: true } survivor)
            return;

        // An equipped weapon shows the ammo worked out for this survivor. Without one, the default
        // weapon of his template is shown with the plain ammoPerDay from the balance values.
        if (Core.WeaponOf(survivor) is { HasSurvivorWeapon: true } weapon)
        {
            (WeaponIdViews.Value, ammoStatViews.Value) = (
                weapon.SurvivorWeapon.TemplateId.value,
                Core.AmmoPerNightOf(Meta, survivor)
            );
            return;
        }
        var balance = Singletons.BalanceValuesProvider;
        var weaponId = balance
            .GetSurvivor(Singletons.SurvivorService.GetSurvivorTemplateId(survivor, Meta))
            .meta.defaultWeaponTemplateId;
        (WeaponIdViews.Value, ammoStatViews.Value) = (weaponId, balance.GetWeapon(new(weaponId)).ammoPerDay);
    }
}
