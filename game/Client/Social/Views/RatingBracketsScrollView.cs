/*
 * Lists the rating brackets in a scroll group, one RatingBracketView for each, and finds the
 * entity of a row by its bracket index. The entity of the current bracket is kept from its
 * context, and JumpToCurrentRatingBracket works out from it where to scroll.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Scripts.UI.EntityStateViews.RatingBracket;

/// <summary>All brackets of the player's season. It opens at his own, or at the first if he has none.</summary>
public sealed class RatingBracketsScrollView
    : MetaEntityGenericScrollSnapGroupStateView<RatingBracketView>,
        IRatingBracketEventListener,
        ICurrentRatingBracketContextStateListener
{
    public Transform? EntriesParent;

    MetaEntity? currentRatingBracketEntity;

    protected override Transform UseAsParent => EntriesParent ?? base.UseAsParent;

    public void JumpToCurrentRatingBracket()
    {
        ResetScrollSnap();
        ComponentAddedOrRemoved(GetEntityIds());
        // Goes to the index one below that of the current bracket: 5 gives 4. For 0, or without a
        // bracket, Math.Max turns -1 into 0.
        JumpTo(Math.Max(0, (currentRatingBracketEntity?.RatingBracket.Index ?? 0) - 1));
    }

    /// <summary>
    /// The row index is used as the bracket index unchanged, so an index that no bracket has ends
    /// in the exception.
    /// </summary>
    [System.Diagnostics.CodeAnalysis.SuppressMessage("Usage", "CA2201", Justification = "It is the index of a list.")]
    public override MetaEntityId RequireEntityIdForIndex(int index) =>
        Meta.TryGetEntityWithRatingBracket(index)?.id
        ?? throw new IndexOutOfRangeException($"Index {index} is out of range! - {nameof(RatingBracketsScrollView)}");

    public void RatingBracketAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    public void CurrentRatingBracketChanged(MetaEntityId newValue) =>
        currentRatingBracketEntity = Meta.GetEntityWithId(newValue);

    public void CurrentRatingBracketRemoved() => currentRatingBracketEntity = null;

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.RatingBracket;

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddRatingBracketEventListener(this);
        listener.AddCurrentRatingBracketContextStateListener(this);
        // Comes after the listener is added, since the jump reads the entity which that listener
        // sets.
        JumpToCurrentRatingBracket();
    }
}
