/*
 * Lists the clan's building sites with one ClanProjectSlotView for each slot entity. Slots that
 * are added or removed go to the base list, and RequireEntityIdForIndex supplies the entity for a
 * position. Whether the slots are all empty doesn't follow from the list but comes through a
 * context listener of its own.
 */
using System.Diagnostics.CodeAnalysis;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The building sites that the clan has.</summary>
public sealed class ClanProjectSlotsView
    : MetaEntityGenericScrollSnapGroupStateView<ClanProjectSlotView>,
        IClanProjectSlotEventListener,
        IClanProjectSlotsEmptyContextStateListener
{
    public Transform? ClanProjectSlotItemParent;
    public BoolViews AllSlotsEmpty = new();

    protected override Transform UseAsParent => ClanProjectSlotItemParent ?? base.UseAsParent;

    /// <summary>
    /// Throws for an index that has no slot, instead of handing an empty id to a view.
    /// </summary>
    [SuppressMessage("Usage", "CA2201", Justification = "It is the index of a list.")]
    public override MetaEntityId RequireEntityIdForIndex(int index) =>
        Meta.TryGetEntityWithClanProjectSlot(index)?.id
        ?? throw new IndexOutOfRangeException($"Index {index} is out of range! - {nameof(ClanProjectSlotsView)}");

    public void ClanProjectSlotAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    public void IsClanProjectSlotsEmptyChanged(bool newValue) => AllSlotsEmpty.Value = newValue;

    public override void Clear()
    {
        // The base clears the list; the flag is declared here and has to be cleared separately.
        base.Clear();
        AllSlotsEmpty.Clear();
    }

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.ClanProjectSlot;

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddClanProjectSlotEventListener(this);
        listener.AddClanProjectSlotsEmptyContextStateListener(this);
    }
}
