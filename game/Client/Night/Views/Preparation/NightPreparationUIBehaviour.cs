/*
 * Fills the views of the night preparation from what the context listeners report: the night and
 * its difficulty, its first reward, the guards and the ammunition. Initialize counts the guards
 * once and then registers the listeners, and from there each callback rewrites the views it
 * answers for. The listener for the survivor limits sits on the entity of the preparation info, so
 * it is attached when that info arrives and dropped when it goes. A click on the start reads the
 * guard view as its condition, which ties the button to the last count made by ShowGuards.
 */
using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The night that is being prepared: its first reward, who stands guard, and whether the ammunition will do.</summary>
public sealed class NightPreparationUIBehaviour
    : UIListenerBaseBehaviour,
        IUpdatable,
        INightPreparationInfoUniqueStateListener,
        IAssignSurvivorInfoStateListener,
        IAssignedSurvivorInfoEventListener,
        IAssignedAnyStateListener,
        ICurrentVillageStorageIncomeUniqueAnyStateListener,
        IAmmoConsumptionContextStateListener
{
    public BoolViews hasAssignedSurvivorViews = new();
    public BoolViews assignedSurvivorCountChanged = new();
    public IntViews assignedCountViews = new();
    public IntViews maxAssignedCountViews = new();
    public BoolViews isStoryModeViews = new();
    public StringViews nightTemplateIdViews = new();
    public IntViews SelectedDifficulty = new();
    public MetaEntityIdViews DayViews = new();
    public BoolViews firstTimeRewardAvailable = new();
    public StringViews firstTimeReward = new();
    public IncomeViews firstTimeRewardIncome = new();
    public BoolViews enoughAmmoViews = new();
    public BoolViews needsAmmoViews = new();
    public IntViews playerAmmoViews = new();
    public CostsViews costs = new();
    public BoolViews isStartingViews = new();

    /// <summary>Is raised by a click on the start if somebody stands guard.</summary>
    public SceneEvent Started { get; } = new();

    /// <summary>
    /// Asks the action context anew on each update, as none of the listeners registered here
    /// reports the start.
    /// </summary>
    public void DoUpdate() => isStartingViews.Value = DioramaContexts.SharedInstance.Action.IsNightStarting();

    public void OnStartClick()
    {
        // The shown value is the condition itself: with 0 guards it is false, and the player gets
        // the menu about the missing survivor while Started stays silent.
        if (hasAssignedSurvivorViews.Value)
            Started.Invoke();
        else
            OpenNoSurvivorAssigned();
    }

    public void OnCloseClick() => NewAction().IsCancelNightPreparationAction = true;

    public void OpenNoSurvivorAssigned() => Singletons.MenuService.OpenNo_Survivor_Assigned(true);

    public void OnGearMenuClick()
    {
        if (!EntityIdService.GetBuildingOfClass(BuildingClass.ResearchLab).IsEmpty())
            OnSlotsClick();
        else
            GearEntry.TryShowLabInShop();
    }

    /// <summary>Leads to the gear as the farmhouse does: only better gear needs a research lab, not its slots.</summary>
    public void OnSlotsClick() =>
        Singletons.MenuService.OpenGear_PopUpAsChildOf(Singletons.MenuService.Night_Preparation);

    public void NightPreparationInfoChanged(
        UIEntityId entityId,
        TemplateId newNightTemplateId,
        int newSelectedDifficulty
    )
    {
        nightTemplateIdViews.Value = newNightTemplateId.value;
        SelectedDifficulty.Value = newSelectedDifficulty;
        // A night that belongs to no day gives the default id, so the day view never keeps the day
        // of the night before.
        DayViews.Value = Meta.TryGetEntityWithDayTemplateId(newNightTemplateId)?.id ?? default;
        isStoryModeViews.Value = true;
        ShowFirstTimeReward(newNightTemplateId, newSelectedDifficulty);
        // The survivor limits hang on this same entity, so the listener moves along whenever the
        // info changes.
        listener?.ReplaceAssignSurvivorInfoStateListener(entityId, this);
    }

    public void NightPreparationInfoRemoved()
    {
        Views.Clear(
            nightTemplateIdViews,
            SelectedDifficulty,
            DayViews,
            isStoryModeViews,
            firstTimeReward,
            firstTimeRewardIncome,
            firstTimeRewardAvailable
        );
        listener?.TryRemoveAssignSurvivorInfoStateListener();
    }

    public void AssignSurvivorInfoChanged(int newMinAmount, int newMaxAmount)
    {
        assignedSurvivorCountChanged.Value = true;
        maxAssignedCountViews.Value = newMaxAmount;
    }

    public void AssignSurvivorInfoRemoved() { }

    /// <summary>
    /// The ids are not needed: the guards are counted afresh from the whole group, so the order or
    /// repetition of events cannot make the number drift.
    /// </summary>
    public void AssignedSurvivorInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) => ShowGuards();

    public void IsAssignedChanged(UIEntityId entityId, bool newValue) => ShowGuards();

    public void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        ShowAmmo(newValue.resource.ammo);

    /// <summary>
    /// A storage that has gone counts as 0 stored, so any need above 0 then shows as not enough.
    /// </summary>
    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => ShowAmmo(0);

    public void AmmoConsumptionChanged(int newValue)
    {
        costs.Value = Costs.Ammo(newValue);
        // Only the need has changed here, so the stored amount shown last is weighed against it
        // again.
        ShowAmmo(playerAmmoViews.Value);
    }

    public void AmmoConsumptionRemoved() => ShowAmmo(playerAmmoViews.Value);

    public override void CleanUp()
    {
        // Beyond its views this also drops the listener on the preparation entity.
        NightPreparationInfoRemoved();
        Views.Clear(
            enoughAmmoViews,
            needsAmmoViews,
            playerAmmoViews,
            costs,
            isStartingViews,
            hasAssignedSurvivorViews,
            assignedSurvivorCountChanged
        );
    }

    protected override void Initialize(IListenerHandle listener)
    {
        // Comes before the listeners, so the start button has a valid condition even if no guard
        // event follows.
        ShowGuards();
        listener.AddNightPreparationInfoUniqueStateListener(this);
        listener.AddAssignedSurvivorInfoEventListener(this);
        listener.AddAssignedAnyStateListener(this);
        listener.AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
        listener.AddAmmoConsumptionContextStateListener(this);
    }

    void ShowFirstTimeReward(TemplateId nightId, int difficultyIndex)
    {
        var night = Meta.Balance.GetNight(nightId);
        // A player without a longest streak, or no player at all, counts as a streak of 0.
        var streak = Core.PlayerIdEntity is { HasPlayerLongestStreak: true } player
            ? player.PlayerLongestStreak.Day
            : 0;
        // The service is asked first, and the difficulty is looked up by its index only if it
        // agrees. The pattern then wants at least one loot id and takes the first; an empty list
        // leads to the other branch.
        if (
            Singletons.StoryService.IsFirstTimeRewardAvailable(Meta, Core, night, nightId, difficultyIndex, streak)
            && night.difficulties[difficultyIndex] is { firstTimeRewardLootIds: [var loot, ..] } difficulty
        )
        {
            firstTimeReward.Value = loot.value;
            firstTimeRewardIncome.Value = difficulty.firstTimeRewardCosts;
            firstTimeRewardAvailable.Value = true;
        }
        else
        {
            // Without this the reward of the night or difficulty chosen before would stay on show.
            Views.Clear(firstTimeReward, firstTimeRewardIncome, firstTimeRewardAvailable);
        }
    }

    void ShowGuards()
    {
        // An entry counts only if it is assigned and names a survivor. Of three entries, one not
        // assigned and one with an empty survivor id, a single guard is left.
        var guards = UI.GetGroup(UIMatcher.AssignedSurvivorInfo)
            .Count(entry => entry.IsAssigned && !entry.AssignedSurvivorInfo.SurvivorId.IsEmpty());
        assignedCountViews.Value = guards;
        hasAssignedSurvivorViews.Value = guards > 0;
    }

    /// <summary>
    /// Takes the stored amount from the caller but reads the need itself, with 0 if none is set.
    /// With 5 stored and 8 needed the views say not enough and needed; with 0 and 0 they say enough
    /// and not needed.
    /// </summary>
    void ShowAmmo(int stored)
    {
        playerAmmoViews.Value = stored;
        var needed = Core.HasAmmoConsumption ? Core.AmmoConsumption.Value : 0;
        (enoughAmmoViews.Value, needsAmmoViews.Value) = (stored >= needed, needed > 0);
    }
}
