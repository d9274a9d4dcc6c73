/*
 * Turns clicks on a survivor card into actions, commands and camera moves. OnClick first serves an
 * open assignment or mission pop-up and then handles selection: plain selection in the details
 * window, ClickGuard for a stationed survivor at night, ClickVillager otherwise. The rush and
 * finish handlers look up the current job when clicked and do nothing if there is none. SurvivorId
 * and spotId, which steer these choices, are kept up to date by the state callbacks of the class.
 */
using Wrenfield.Dunmarrow.Diorama.Actions;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class SurvivorPanelController
{
    const float FinishDelaySeconds = 0.3f;

    /// <summary>The share of the screen along each edge that counts as out of view, since the display lies there.</summary>
    const float HiddenEdge = 0.15f;

    /// <summary>
    /// Null if the card has no survivor, if he is not constructing or if the building id finds no
    /// entity. It is looked up on each read, so callers test it once and keep the result.
    /// </summary>
    CoreEntity? Site =>
        Survivor is { HasSurvivorIsConstructing: true } survivor
            ? Core.TryGetEntityWithId(survivor.SurvivorIsConstructing.BuildingEntityId)
            : null;

    CoreEntity? Upgraded =>
        Survivor is { HasSurvivorIsUpgrading: true } survivor
            ? Core.TryGetEntityWithId(survivor.SurvivorIsUpgrading.BuildingEntityId)
            : null;

    CoreEntity? Gathered =>
        Survivor is { HasSurvivorIsGathering: true } survivor
            ? Core.TryGetEntityWithId(survivor.SurvivorIsGathering.BuildingEntityId)
            : null;

    public void OnClick()
    {
        if (Survivor is not { HasSurvivor: true } survivor)
            return;

        // This does not end the click: the selection below still runs, so one click can both offer
        // the survivor and select him. If no slot is found, the offer carries the default id.
        if (UI.HasAssignSurvivorUI)
            AssignableSurvivorController.Offer(
                AssignableSurvivorController.SlotOf(UI.AssignSurvivorUI.AssignSurvivorInfoEntityId)?.id ?? default,
                SurvivorId
            );
        else if (UI.MissionPreparationPopupEntity is { } preparation)
            JoinOrLeave(preparation);

        // With the details open a second click selects again instead of deselecting, unlike in
        // ClickVillager.
        if (UI.IsSurvivorDetails)
            NewCommand().AddSelectCommand(survivor.id);
        else if (Core.HasNight && Core.TryGetEntityWithSurvivorSpot(spotId) is { } spot)
            ClickGuard(survivor, spot);
        else
            ClickVillager(survivor);
    }

    public void OnFreeBedClick() => NewAction().AddOpenSurvivorDetailsAction(CoreEntityId.Empty);

    public void OnInfoClick()
    {
        if (Survivor is not { HasActiveSurvivor: true } survivor)
            return;

        // The info window takes the account id of the survivor, while the selection takes the id
        // of his entity in the core game.
        NewAction().AddOpenSurvivorInfoAction(survivor.ActiveSurvivor.Value);
        NewCommand().AddSelectCommand(survivor.id);
    }

    public void OnRecoverClick()
    {
        if (Survivor is { } survivor && Meta.AccountOf(survivor) is { } account)
            NewAction().AddRushRecoverSurvivorAction(account.SurvivorTemplate.TemplateId);
    }

    public void OnRushConstructionClick() => Rush(Site);

    public void OnRushUpgradeClick() => Rush(Upgraded);

    public void OnRushGatherClick() => Rush(Gathered);

    public void OnRushMissionClick()
    {
        if (Survivor is { HasOnMission: true } survivor)
            NewAction().AddRushMissionAction(survivor.OnMission.MissionId);
    }

    public void FinishMission()
    {
        // Both the survivor and the mission entity are checked, so a click during a running
        // mission does nothing.
        if (
            Survivor is { HasOnMission: true, OnMission.MissionId: var mission }
            && Core.TryGetEntityWithMission(mission) is { IsMissionFinished: true }
        )
            NewAction().AddFinishMissionAction(mission, Core.GameTime.Value, false);
    }

    public void ScrollToConstructionAndFinish()
    {
        if (Site is { IsConstructionFinished: true } site)
            GlideAndFinish(site, static (id, time) => NewAction().AddFinishConstructionAction(id, time));
    }

    public void ScrollUpgradeAndFinish()
    {
        if (Upgraded is { IsUpgradeFinished: true } building)
            GlideAndFinish(building, static (id, time) => NewAction().AddFinishBuildingUpgradeAction(id, time));
    }

    public void ScrollToGatherAndFinish()
    {
        // The static lambda captures nothing and gets the id and time as arguments; gathering
        // ignores the time.
        if (Gathered is { IsGatherResourceFinished: true } resource)
            GlideAndFinish(resource, static (id, _) => NewAction().AddFinishGatherResourceAction(id));
    }

    static void Rush(CoreEntity? building)
    {
        if (building is not null)
            NewAction().AddRushBuildingAction(building.id);
    }

    static void GlideAndFinish(CoreEntity building, Action<CoreEntityId, GameTime> finish)
    {
        // Read before the delay, so that the action sent 0.3 seconds later carries the time of the
        // click and does not need the entity, which may be gone by then.
        var (id, time) = (building.id, Core.GameTime.Value);
        Singletons.Camera.LerpToTargetWithSize(WorldPositionOf(building));
        Tween.Delay(FinishDelaySeconds, () => finish(id, time)).SetUnscaled();
    }

    static Vector2 WorldPositionOf(CoreEntity entity) =>
        EntityServices.GetWorldPositionForGameBoardPosition(entity.Transform.Value.Position, 0).ToVector2();

    /// <summary>Takes the first free place in the party, or gives up the own one.</summary>
    void JoinOrLeave(UIEntity preparation)
    {
        var places = UI.GetSlotsOf(preparation);
        // Looking for his own place first keeps a survivor from taking two. In a party of A,
        // nobody, nobody, a click on B offers the second place and a click on A empties the first.
        // If all places are taken, the last one is offered, so there must be at least one place.
        if (places.Find(place => place.AssignedSurvivorInfo.SurvivorId == SurvivorId) is { } own)
            NewAction().AddChangeAssignedSurvivorInfoAction(own.id, SurvivorId.Empty);
        else
            AssignableSurvivorController.Offer(
                (places.Find(place => place.AssignedSurvivorInfo.SurvivorId.IsEmpty()) ?? places[^1]).id,
                SurvivorId
            );
    }

    void ClickVillager(CoreEntity survivor)
    {
        if (spotId == SurvivorSpotId.Empty)
            NewCommand().AddDeselectSelectedLayerCommand(SelectedLayerType.SurvivorSpots);
        else if (
            Singletons.BalanceValuesProvider.GetMisc().survivorVillageMovementEnabled
            && !UI.IsWindowOpen
            && Core is { IsDay: true, EveningEntity: null }
            && survivor
                is not {
                    // Only a known status of Mission or Recovering keeps the camera still; a
                    // survivor without a status passes the test.
                    HasSurvivorStatus: true,
                    SurvivorStatus.Value: SurvivorStatusType.Mission or SurvivorStatusType.Recovering
                }
        )
            Singletons.Camera.LerpToEntity(survivor.id);

        // The toggle runs whether or not the camera moved.
        if (survivor.IsSelected)
            NewCommand().AddDeselectCommand(survivor.id);
        else
            NewCommand().AddSelectCommand(survivor.id);
    }

    /// <summary>
    /// Toggles survivor and spot together while he is in view. Out of view, a click selects both
    /// even if he was selected already, and the camera goes to him unless a window is open.
    /// </summary>
    static void ClickGuard(CoreEntity survivor, CoreEntity spot)
    {
        var (camera, place) = (Singletons.Camera, WorldPositionOf(survivor));
        var isInView = IsInView(place);
        if (isInView && survivor.IsSelected)
        {
            NewCommand().AddDeselectCommand(survivor.id);
            NewCommand().AddDeselectCommand(spot.id);
            return;
        }
        if (isInView)
        {
            NewCommand().AddSelectCommand(survivor.id);
            SelectSpot(spot);
            return;
        }

        SelectSpot(spot);
        NewCommand().AddSelectCommand(survivor.id);
        if (!UI.IsWindowOpen)
            camera.LerpToTargetWithSize(place);
    }

    static bool IsInView(Vector2 place)
    {
        // Without a main camera the place counts as out of view.
        if (Camera.Main is not { } camera)
            return false;

        // Dividing by the screen size gives shares from 0 to 1 for places on screen, and
        // subtracting 0.5 measures them from the middle. The limit is 0.5 - 0.15 = 0.35: at half
        // height, a place at 0.8 of the width is 0.3 away and in view, one at 0.9 is 0.4 away and
        // out of view.
        var fromMiddle = camera.ToScreen(new(place.X, place.Y, 0)) / Screen.Size - new System.Numerics.Vector2(0.5f);
        return Math.Max(Math.Abs(fromMiddle.X), Math.Abs(fromMiddle.Y)) < 0.5f - HiddenEdge;
    }

    static void SelectSpot(CoreEntity spot)
    {
        // Movement mode is set and the building layer deselected before the spot is selected, so a
        // building does not stay selected beside it.
        UI.IsInSurvivorMovementMode = true;
        NewCommand().AddDeselectSelectedLayerCommand(SelectedLayerType.BuildingAndConstruction);
        NewCommand().AddSelectCommand(spot.id);
    }
}
