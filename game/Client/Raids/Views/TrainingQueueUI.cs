/*
 * Shows an item for each entity that has a training unit, leaving their creation and removal to
 * the base class, which gets the changed ids.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class TrainingQueueUI : CoreEntityGroupStateView<TrainingQueueItemUI>, ITrainingUnitEventListener
{
    public Transform? trainingQueueItemParent;

    protected override Transform UseAsParent => trainingQueueItemParent ?? base.UseAsParent;

    public void TrainingUnitAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.TrainingUnit;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddTrainingUnitEventListener(this);

    /// <summary>
    /// The entity doesn't matter here, since all entries use the same mould.
    /// </summary>
    protected override AssetPath GetAssetPath(CoreEntityId entity) =>
        AssetPath.FromPath("Moulds/DunmarrowEngineMoulds/PoolResources/Menu/TrainingQueueItemUI.mould");
}
