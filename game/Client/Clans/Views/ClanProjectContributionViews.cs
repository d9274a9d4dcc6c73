/*
 * Lists the cost lines of one clan project, which the owner names through ClanProjectEntityId.
 * Filter picks the cost entities that point to this project, and RequireEntityIdForIndex finds the
 * one for a position in the list. A new project id rebuilds an active list at once.
 */
using System.Diagnostics.CodeAnalysis;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>All that a project asks for.</summary>
public sealed class ClanProjectContributionViews
    : MetaEntityGenericScrollSnapGroupStateView<ClanProjectContributionView>,
        IClanProjectContributionCostsEventListener
{
    public Transform? ClanProjectContributionItemParent;

    [SceneIgnore]
    public MetaEntityId ClanProjectEntityId
    {
        get;
        set
        {
            field = value;
            // An inactive list only stores the id.
            if (IsActiveAndEnabled)
                Recount();
        }
    }

    protected override Transform UseAsParent => ClanProjectContributionItemParent ?? base.UseAsParent;

    /// <summary>
    /// The index counts within the current project. A position without a line throws, as there is
    /// no entity to bind a view to.
    /// </summary>
    [SuppressMessage("Usage", "CA2201", Justification = "It is the index of a list.")]
    public override MetaEntityId RequireEntityIdForIndex(int index) =>
        Meta.TryGetEntityWithCustomClanProjectContributionCostsIndex(ClanProjectEntityId, index)?.id
        ?? throw new IndexOutOfRangeException($"Index {index} is out of range!");

    public void ClanProjectContributionCostsAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.ClanProjectContributionCosts;

    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasClanProjectContributionCosts: true } line
        && line.ClanProjectContributionCosts.ClanProjectEntityId == ClanProjectEntityId;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddClanProjectContributionCostsEventListener(this);

    /// <summary>
    /// Filter reads the project id, so the id has to be stored before this runs. The views are
    /// recreated even if the count stays the same, because three lines of one project may follow
    /// three of another.
    /// </summary>
    void Recount()
    {
        var lines = GetEntityIds();
        UpdateCount(lines.Count(Filter));
        ComponentAddedOrRemoved(lines);
        RecreateViews();
    }
}
