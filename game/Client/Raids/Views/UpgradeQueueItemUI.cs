/*
 * Fills the views of one entry in the upgrade queue from state events. InitializeListener
 * subscribes to the unit upgrade and the level of the entry's own core entity, and to the queue
 * without naming an entity. The remaining seconds belong to a meta entity, which becomes known
 * with the queue's event, so that subscription begins and ends with the queue.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using ILevelStateListener = Wrenfield.Dunmarrow.Diorama.Listener.Core.ILevelStateListener;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A kind of unit that is being upgraded, or waits for it.</summary>
public sealed class UpgradeQueueItemUI
    : CoreEntityStateView,
        IUnitUpgradeStateListener,
        ILevelStateListener,
        IUnitUpgradeQueueUniqueAnyStateListener,
        IRemainingSecondsStateListener
{
    public StringViews unitTemplate = new();
    public IntViews rarity = new();
    public IntViews remainingTrainingSeconds = new();
    public BoolViews showRemainingTime = new();
    public IntViews currentLevel = new();
    public FloatViews upgradeDurationSeconds = new();
    public FloatViews upgradeProgress = new();

    public void UnitUpgradeChanged(
        TemplateId newCurrentUnitTemplateId,
        SubUnitTypes newSubUnitType,
        int newUpgradeDurationSeconds,
        int newIndex
    )
    {
        unitTemplate.Value = newCurrentUnitTemplateId.value;
        upgradeDurationSeconds.Value = newUpgradeDurationSeconds;
        // Index 0 is the front of the queue, the upgrade that is running. An entry with index 1 or
        // more is waiting and shows no countdown.
        showRemainingTime.Value = newIndex == 0;
    }

    public void UnitUpgradeRemoved() => Views.Clear(unitTemplate, showRemainingTime);

    public void UnitUpgradeQueueChanged(MetaEntityId entityId, GameTime newUpgradeStartGameTime) =>
        listener?.ReplaceRemainingSecondsStateListener(entityId, this);

    public void UnitUpgradeQueueRemoved(MetaEntityId entityId) => listener?.TryRemoveRemainingSecondsStateListener();

    public void RemainingSecondsChanged(int newValue)
    {
        remainingTrainingSeconds.Value = newValue;
        // Progress is in seconds gone by, not a fraction: of 60 seconds with 45 left, it is 15.
        // The duration is the one last set by UnitUpgradeChanged.
        upgradeProgress.Value = upgradeDurationSeconds.Value - newValue;
    }

    public void RemainingSecondsRemoved() => Views.Clear(remainingTrainingSeconds, upgradeProgress);

    public void LevelChanged(int newValue) => currentLevel.Value = newValue;

    public void LevelRemoved() => currentLevel.Clear();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddUnitUpgradeStateListener(identifier, this);
        listener.AddUnitUpgradeQueueUniqueAnyStateListener(this);
        listener.AddLevelStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Views.ClearAllOf(this);
    }
}
