/*
 * Lists the projects assigned to one slot while the clan has yet to settle on one. Added and
 * removed projects go to the base class, which uses the matcher and Filter to decide what is
 * shown, while scrolling finds its entity by slot and index.
 */
using System.Diagnostics.CodeAnalysis;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The projects among which the clan chooses.</summary>
public sealed class ClanProjectsVotingViews
    : MetaEntityGenericScrollSnapGroupStateView<ClanProjectView>,
        IClanProjectEventListener
{
    public Transform? ClanProjectSlotItemParent;

    [SceneIgnore]
    public TemplateId ClanProjectSlotTemplateId { get; set; }

    protected override Transform UseAsParent => ClanProjectSlotItemParent ?? base.UseAsParent;

    /// <summary>
    /// The lookup takes the slot's template id with the index, so the same index means another
    /// project in another slot. An index with no project throws.
    /// </summary>
    [SuppressMessage("Usage", "CA2201", Justification = "It is the index of a list.")]
    public override MetaEntityId RequireEntityIdForIndex(int index) =>
        Meta.TryGetEntityWithClanProjectIndexForSlot(ClanProjectSlotTemplateId, index)?.id
        ?? throw new IndexOutOfRangeException($"Index {index} is out of range!");

    public void ClanProjectAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.ClanProject;

    /// <summary>
    /// Once the slot has a selected project this is false for each candidate, which empties the
    /// list.
    /// </summary>
    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasAssignedClanProjectSlot: true } project
        && project.AssignedClanProjectSlot.Value == ClanProjectSlotTemplateId
        && !Meta.GetEntityWithClanProjectSlotTemplateId(ClanProjectSlotTemplateId).HasSelectedClanProjectInSlot;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddClanProjectEventListener(this);
}
