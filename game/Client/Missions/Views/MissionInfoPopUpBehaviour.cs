/*
 * Shows the rewards of one mission and works out its chance for the two survivors picked in the
 * pop-up. OnEnable follows the mission's reward components and creates a UI entity for each
 * survivor place. When a controller reports a change, the chance is calculated again from both
 * places, and the outcome of a failure is looked up from it. OnDisable cleans up the controllers,
 * returns the listeners, flags both entities for destruction and forgets the mission.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A mission's chances for two survivors, in a pop-up that a scene's own state graph opens and closes.</summary>
public sealed class MissionInfoPopUpBehaviour
    : DioramaBehaviour,
        IMissionRewardStateListener,
        IMissionFailRewardTypeStateListener,
        IMissionSmallFailRewardStateListener,
        IMissionMediumFailRewardStateListener
{
    public AssignableSurvivorController? firstAssignedSurvivor;
    public AssignableSurvivorController? secondAssignedSurvivor;
    public IntViews difficultyViews = new();
    public IntViews missionTimeViews = new();
    public FloatViews successChanceViews = new();
    public StringViews missionIdViews = new();
    public StringViews rewardIdViews = new();
    public BoolViews SurvivorDiesOnFailViews = new();
    public StringViews MissionFailRewardTypeViews = new();
    public StringViews missionFailRewardIdViews = new();
    public CostsViews costs = new();
    public StartMissionButton confirmStartMissionButton = new();

    IListenerHandle? listener;
    /// <summary>
    /// The pop-up creates these entities and has to remove them. Empty means that there is none.
    /// </summary>
    UIEntityId firstAssignedSurvivorInfoEntityId;
    UIEntityId secondAssignedSurvivorInfoEntityId;

    /// <summary>
    /// The mission that the pop-up shows. Set it before the pop-up is enabled. The pop-up stays empty while there is no
    /// such mission.
    /// </summary>
    [SceneIgnore]
    public MissionId MissionId { get; set; }

    /// <summary>
    /// Looked up on each use, so it turns null as soon as no entity has this mission.
    /// </summary>
    CoreEntity? Mission => Core.TryGetEntityWithMission(MissionId);

    public void OnClosePopUpClick() =>
        Singletons.StateGraphService.RemovePopUp(
            StateGraphFsmEventType.GUI_MissionInfoPopUP,
            StateGraphFsmEventType.CloseMenue
        );

    /// <summary>Does nothing, since the start button sends the request by itself.</summary>
    public void OnStartMissionClick() { }

    /// <summary>
    /// The given id is not used, since the chance depends on both places and is read from the two
    /// controllers.
    /// </summary>
    [SceneIgnore]
    public void OnAssignedSurvivorChanged(SurvivorId survivorId) => successChanceViews.Value = CalculateSuccessChance();

    /// <summary>
    /// Does more than calculate: it also updates the views for the outcome of a failure. Without an
    /// available mission it returns 0 and leaves those views as they are.
    /// </summary>
    public float CalculateSuccessChance()
    {
        if (Mission is not { HasAvailableMission: true } mission)
            return 0;

        var chance = Singletons.MissionService.CalculateMissionSuccessChance(
            Core,
            Meta,
            mission,
            firstAssignedSurvivor?.SurvivorId ?? SurvivorId.Empty,
            secondAssignedSurvivor?.SurvivorId ?? SurvivorId.Empty,
            Singletons.BonusesService
        );
        UpdateMissionChanceListener(chance);
        return chance;
    }

    [SceneIgnore]
    public void UpdateMissionChanceListener(float chance)
    {
        // The balance table maps a chance to what a failure brings, so both views change together
        // with the survivors.
        var outcome = Meta.Balance.GetMisc().missionChances.Get(chance);
        SurvivorDiesOnFailViews.Value = outcome.survivorDiesOnFail;
        MissionFailRewardTypeViews.Value = outcome.failRewardType.ToString();
    }

    public void MissionRewardChanged(string[] newRewardIds) => rewardIdViews.Value = newRewardIds.FirstOrDefault();

    public void MissionRewardRemoved() { }

    public void MissionFailRewardTypeChanged(MissionFailRewardType newValue)
    {
        MissionFailRewardTypeViews.Value = newValue.ToString();
        if (listener is null || Mission is not { } mission)
            return;

        // Medium and Small keep their ids in separate components, and both handlers write the same
        // view. Other types leave the registrations unchanged.
        if (newValue == MissionFailRewardType.Medium)
            listener.ReplaceMissionMediumFailRewardStateListener(mission.id, this);
        else if (newValue == MissionFailRewardType.Small)
            listener.ReplaceMissionSmallFailRewardStateListener(mission.id, this);
    }

    public void MissionFailRewardTypeRemoved()
    {
        // The type decides which reward is followed, so without a type neither listener is kept.
        listener?.TryRemoveMissionMediumFailRewardStateListener();
        listener?.TryRemoveMissionSmallFailRewardStateListener();
    }

    public void MissionSmallFailRewardChanged(string[] newRewardIds) =>
        missionFailRewardIdViews.Value = newRewardIds.FirstOrDefault();

    public void MissionSmallFailRewardRemoved() { }

    public void MissionMediumFailRewardChanged(string[] newRewardIds) =>
        missionFailRewardIdViews.Value = newRewardIds.FirstOrDefault();

    public void MissionMediumFailRewardRemoved() { }

    protected override void OnEnable()
    {
        Views.Clear(SurvivorDiesOnFailViews, MissionFailRewardTypeViews, costs);
        // A mission without a reward component counts as missing here: nothing is followed and no
        // places are created.
        if (Singletons.ClientContext is null || Mission is not { HasMissionReward: true } mission)
            return;

        var handle = ListenerHandles.Take(ref listener);
        handle.AddMissionRewardStateListener(mission.id, this);
        handle.AddMissionFailRewardTypeStateListener(mission.id, this);
        handle.AddMissionMediumFailRewardStateListener(mission.id, this);
        handle.AddMissionSmallFailRewardStateListener(mission.id, this);
        // Nobody is assigned yet, so the failure views start with the outcome for a chance of 0.
        UpdateMissionChanceListener(0);
        firstAssignedSurvivorInfoEntityId = CreateSlot(firstAssignedSurvivor);
        secondAssignedSurvivorInfoEntityId = CreateSlot(secondAssignedSurvivor);
    }

    protected override void OnDisable()
    {
        // The controllers were given the ids of the slot entities, so they are cleaned up before
        // those entities are flagged below.
        Alive(firstAssignedSurvivor)?.CleanUp();
        Alive(secondAssignedSurvivor)?.CleanUp();
        ListenerHandles.Return(ref listener);
        RemoveSlot(ref firstAssignedSurvivorInfoEntityId);
        RemoveSlot(ref secondAssignedSurvivorInfoEntityId);
        // The id does not outlast one showing, so it has to be set again before the pop-up is next
        // enabled.
        MissionId = MissionId.Empty;
        Views.Clear(successChanceViews, difficultyViews, SurvivorDiesOnFailViews, MissionFailRewardTypeViews);
    }

    UIEntityId CreateSlot(AssignableSurvivorController? place)
    {
        var slot = UI.CreateEntity();
        // Starts with no survivor. The entity is created even when the scene has no controller for
        // the place.
        slot.AddAssignedSurvivorInfo(SurvivorId.Empty);
        place?.SetUp(slot.id, OnAssignedSurvivorChanged);
        return slot.id;
    }

    /// <summary>
    /// Takes the field by reference to empty it, so a second call does nothing. The same holds when
    /// OnEnable returned early and no entity was created.
    /// </summary>
    static void RemoveSlot(ref UIEntityId id)
    {
        if (!id.IsEmpty())
            UI.TryGetEntityWithId(id)?.IsDestroy = true;
        id = UIEntityId.Empty;
    }
}
