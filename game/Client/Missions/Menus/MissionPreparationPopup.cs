/*
 * Keeps the views of one mission's preparation in step with the preparation info in the UI
 * context. Init stores the mission's entity id and registers the listener. Each change of the info
 * then fills the views, rereads the assigned survivors from the slots and refreshes the start
 * button. Closing only creates an action, and CleanUp gives the listener handle back.
 */
using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Chooses who goes on a mission, and says what to expect of it.</summary>
public sealed class MissionPreparationPopup
    : UIMenu<MissionPreparationPopupArgs>,
        IMissionPreparationInfoUniqueStateListener
{
    public CoreEntityIdViews mission = new();
    public FloatViews successChance = new();
    public BoolViews survivorDiesOnFail = new();
    public StringViews failRewardType = new();
    public StringViews failRewardId = new();
    public StartMissionButton startMissionButton = new();
    public BoolViews hasAssignedSurvivor = new();
    public BoolViews finishBeforeNight = new();
    public UIEntityIdViews missionPreparationInfoViews = new();

    List<SurvivorId> assignedSurvivor = [];
    IListenerHandle? listener;

    /// <summary>
    /// A place beyond the end of the list gives the default id. With one survivor in the list,
    /// Second is that default.
    /// </summary>
    SurvivorId First => assignedSurvivor.ElementAtOrDefault(0);
    SurvivorId Second => assignedSurvivor.ElementAtOrDefault(1);

    public override void Init(MissionPreparationPopupArgs args)
    {
        mission.Value = args.missionEntityId;
        assignedSurvivor = [];
        // Registered last, since the change handler compares what it gets with the mission set
        // above.
        ListenerHandles.Take(ref listener).AddMissionPreparationInfoUniqueStateListener(this);
    }

    public override void GoBack() => ClosePopup();

    public void StartMission()
    {
        // The start button holds the time of its last refresh. The player may have thought for long since then, and the
        // mission begins now.
        RefreshStartButton();
        startMissionButton.StartMission();
    }

    public void ClosePopup() => NewAction().AddCloseMissionPreparationAction(mission.Value);

    public void MissionPreparationInfoChanged(
        UIEntityId entityId,
        float newSuccessChance,
        bool newSurvivorDiesOnFail,
        MissionFailRewardType newFailRewardType,
        string newFailRewardId,
        bool newFinishBeforeNight
    )
    {
        missionPreparationInfoViews.Value = entityId;
        // The listener is registered without an entity id, so a change counts only if its entity
        // is a pop-up for this very mission.
        if (
            UI.TryGetEntityWithId(entityId) is not { HasMissionPreparationPopup: true } popUp
            || popUp.MissionPreparationPopup.missionEntityId != mission.Value
        )
            return;

        successChance.Value = newSuccessChance;
        survivorDiesOnFail.Value = newSurvivorDiesOnFail;
        failRewardType.Value = newFailRewardType.ToString();
        failRewardId.Value = newFailRewardId;
        finishBeforeNight.Value = newFinishBeforeNight;

        // The list must be filled before the button is refreshed, because First and Second read
        // from it by position. The order of the slots thus decides who goes as first.
        assignedSurvivor.Clear();
        assignedSurvivor.AddRange(UI.GetSlotsOf(popUp).Select(slot => slot.AssignedSurvivorInfo.SurvivorId));
        RefreshStartButton();
        hasAssignedSurvivor.Value = ActionFilterImplementations.HasAssignedSurvivor(First, Second, out _);
    }

    public void MissionPreparationInfoRemoved() => Views.ClearAllOf(this);

    protected override void CleanUp() => ListenerHandles.Return(ref listener);

    void RefreshStartButton() => startMissionButton.Refresh(mission.Value, First, Second, Core.GameTime.Value);
}
