/*
 * Shows the task of one survivor through flags, status views and a finish trigger.
 * SetUpForSurvivor starts a SurvivorTaskWatch, which reports back through the IShowsSurvivorTask
 * methods; ShowTask switches the flags and hands back the status views that belong to the task.
 * The listener handle is held from setup until CleanUp or OnDestroy returns it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the survivor of a card is doing, with a flag and a timer for each kind of task.</summary>
public sealed class SurvivorPanelStatusUI : DioramaBehaviour, IShowsSurvivorTask
{
    /// <summary>The number of the <see cref="SurvivorStatusType"/>.</summary>
    public IntViews statusViews = new();
    public TriggerViews finishedClickedViews = new();
    public BoolViews responseReceivedViews = new();
    public StatusViews constructionStatusViews = new();
    public StatusViews upgradeStatusViews = new();
    public StatusViews missionStatusViews = new();
    public StatusViews gatherStatusViews = new();
    public StatusViews recoveringStatusViews = new();
    public BoolViews isBuildingViews = new();
    public BoolViews isUpgradingViews = new();
    public BoolViews isOnMissionViews = new();
    public BoolViews isGatheringViews = new();
    public BoolViews isRecoveringViews = new();
    public BoolViews isStatusFinishedViews = new();

    /// <summary>Building, upgrading, gathering or on a mission: the card offers to finish that.</summary>
    public BoolViews isWorkingViews = new();

    IListenerHandle? listener;

    /// <summary>
    /// Created on first use and then kept, since a field initializer could not pass this.
    /// </summary>
    SurvivorTaskWatch Watch => field ??= new(this);

    [SceneIgnore]
    public void SetUpForSurvivor(CoreEntityId survivorEntityId)
    {
        // Returns the handle of the former survivor before another is taken, and clears what was
        // shown for him.
        CleanUp();
        Watch.Start(survivorEntityId, ListenerHandles.Take(ref listener));
    }

    public void CleanUp()
    {
        // Returned before the views are reset, so that reports for the former survivor do not fill
        // them again.
        ListenerHandles.Return(ref listener);
        Watch.Clear();
        statusViews.Clear();
        // Available matches none of the five flags, so all of them turn false, and the finish
        // click and response are reset too.
        ShowFlags(SurvivorDetailedStatusType.Available);
    }

    void IShowsSurvivorTask.ShowStatus(SurvivorStatusType status) => statusViews.Value = (int)status;

    /// <summary>
    /// Null for a task without status views, such as Available.
    /// </summary>
    StatusViews? IShowsSurvivorTask.ShowTask(SurvivorDetailedStatusType task)
    {
        ShowFlags(task);
        return task switch
        {
            SurvivorDetailedStatusType.Building => constructionStatusViews,
            SurvivorDetailedStatusType.Upgrading => upgradeStatusViews,
            SurvivorDetailedStatusType.Mission => missionStatusViews,
            SurvivorDetailedStatusType.Gathering => gatherStatusViews,
            SurvivorDetailedStatusType.Recovering => recoveringStatusViews,
            _ => null,
        };
    }

    void IShowsSurvivorTask.ShowFinished(bool isFinished) => isStatusFinishedViews.Value = isFinished;

    void IShowsSurvivorTask.ShowFinishClicked() => finishedClickedViews.Trigger();

    void IShowsSurvivorTask.ShowResponse() => responseReceivedViews.Value = true;

    protected override void OnDestroy() => ListenerHandles.Return(ref listener);

    void ShowFlags(SurvivorDetailedStatusType task)
    {
        isBuildingViews.Value = task == SurvivorDetailedStatusType.Building;
        isUpgradingViews.Value = task == SurvivorDetailedStatusType.Upgrading;
        isOnMissionViews.Value = task == SurvivorDetailedStatusType.Mission;
        isGatheringViews.Value = task == SurvivorDetailedStatusType.Gathering;
        isRecoveringViews.Value = task == SurvivorDetailedStatusType.Recovering;
        // Reads the flags just set, so it has to follow them. Recovering is left out: it gives
        // isRecoveringViews true and isWorkingViews false.
        isWorkingViews.Value =
            isBuildingViews.Value || isUpgradingViews.Value || isGatheringViews.Value || isOnMissionViews.Value;
        // A click or response that belonged to the former task must not carry over to the new one.
        finishedClickedViews.Clear();
        responseReceivedViews.Value = false;
    }
}
