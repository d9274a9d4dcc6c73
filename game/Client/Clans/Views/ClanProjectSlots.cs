/*
 * Covers the clan's building sites from the list down to the vote. ClanProjectSlotsView holds a
 * ClanProjectSlotView for each slot entity. Such a view follows the state of its slot and, while a
 * vote is possible, enables a ClanProjectsVotingViews with the projects assigned to that slot. A
 * click sends the selection as an action; the selected slot is reported through a shared context,
 * which the slot views use for their mark and SelectedClanProjectSlotView uses to show that slot.
 */
using System.Diagnostics.CodeAnalysis;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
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
    /// Turns a position in the list into a slot entity. An index without a slot throws, and the
    /// message names the class because other lists throw the same exception.
    /// </summary>
    [SuppressMessage("Usage", "CA2201", Justification = "It is the index of a list.")]
    public override MetaEntityId RequireEntityIdForIndex(int index) =>
        Meta.TryGetEntityWithClanProjectSlot(index)?.id
        ?? throw new IndexOutOfRangeException($"Index {index} is out of range! - {nameof(ClanProjectSlotsView)}");

    public void ClanProjectSlotAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    public void IsClanProjectSlotsEmptyChanged(bool newValue) => AllSlotsEmpty.Value = newValue;

    /// <summary>
    /// AllSlotsEmpty is fed by a context listener and not by the entities of the list, so it is
    /// cleared here in addition to what the base clears.
    /// </summary>
    public override void Clear()
    {
        base.Clear();
        AllSlotsEmpty.Clear();
    }

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.ClanProjectSlot;

    /// <summary>
    /// The first listener reports slots that come and go and so changes the list; the second only
    /// feeds the AllSlotsEmpty flag.
    /// </summary>
    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddClanProjectSlotEventListener(this);
        listener.AddClanProjectSlotsEmptyContextStateListener(this);
    }
}

/// <summary>One building site: the projects that are up for a vote, or the one that was chosen.</summary>
public sealed class ClanProjectSlotView
    : MetaEntityStateView,
        IClanProjectSlotTemplateIdStateListener,
        IUnlockedStateListener,
        IRemainingClanProjectSlotVoteSecondsStateListener,
        ISelectedClanProjectInSlotStateListener,
        IClanProjectSlotEmptyStateListener,
        ISelectedClanProjectSlotContextStateListener
{
    public StringViews SlotTemplateId = new();
    public BoolViews Unlocked = new();
    public BoolViews VotingState = new();
    public IntViews RemainingVotingSeconds = new();
    public BoolViews IsSelected = new();
    public FloatViews VotingThreshold = new();
    public BoolViews IsEmpty = new();
    public MetaEntityStateView? ClanProjectView;
    public ClanProjectsVotingViews? VotingViews;

    /// <summary>
    /// Kept apart from ClanProjectView, which may be unassigned, so that the voting state can be
    /// worked out without it.
    /// </summary>
    TemplateId selectedProjectTemplateId;
    /// <summary>
    /// Needed by SelectSlotClicked, which sends the id as a TemplateId, while SlotTemplateId only
    /// holds its inner value for display.
    /// </summary>
    TemplateId clanProjectSlotTemplateId;

    /// <summary>
    /// Sends two actions: one selects the slot by the entity this view is bound to, the other asks
    /// for the slot's message by template id.
    /// </summary>
    public void SelectSlotClicked()
    {
        NewAction().AddSelectClanProjectAction(RawValue);
        NewAction().AddGetClanProjectSlotMessageAction(clanProjectSlotTemplateId);
    }

    public void ClanProjectSlotTemplateIdChanged(TemplateId newValue)
    {
        SlotTemplateId.Value = newValue.value;
        // Balance values are stored per slot template, so the threshold can be read only when the
        // template id is known.
        VotingThreshold.Value = Meta.Balance.GetClanProjectSlotBalanceValues(newValue).votingThreshold;
        SetSlot(newValue);
    }

    public void ClanProjectSlotTemplateIdRemoved()
    {
        SlotTemplateId.Clear();
        // The empty id is passed on to the voting list as well, so that its filter no longer looks
        // for the former slot.
        SetSlot(TemplateId.Empty);
    }

    public void IsUnlockedChanged(bool newValue)
    {
        Unlocked.Value = newValue;
        TryEnableVotingViews();
    }

    public void RemainingClanProjectSlotVoteSecondsChanged(int newValue) => RemainingVotingSeconds.Value = newValue;

    public void RemainingClanProjectSlotVoteSecondsRemoved() => RemainingVotingSeconds.Clear();

    public void SelectedClanProjectInSlotChanged(TemplateId newValue)
    {
        selectedProjectTemplateId = newValue;
        // Finds the project's entity from its template id, since the nested view follows an
        // entity.
        ClanProjectView?.RawValue = Meta.GetEntityWithClanProjectTemplateId(newValue).id;
        TryEnableVotingViews();
    }

    public void SelectedClanProjectInSlotRemoved()
    {
        // Emptied before TryEnableVotingViews runs, which reads this field; with an unlocked slot
        // the vote then opens again.
        selectedProjectTemplateId = TemplateId.Empty;
        ClanProjectView.TryClear();
        TryEnableVotingViews();
    }

    public void IsClanProjectSlotEmptyChanged(bool newValue) => IsEmpty.Value = newValue;

    /// <summary>
    /// The event is the same for all slots and carries the selected entity, so each view finds out
    /// for itself whether it is meant.
    /// </summary>
    public void SelectedClanProjectSlotChanged(MetaEntityId newValue) => IsSelected.Value = newValue == RawValue;

    public void SelectedClanProjectSlotRemoved() => IsSelected.Clear();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddClanProjectSlotTemplateIdStateListener(identifier, this);
        listener.AddUnlockedStateListener(identifier, this);
        listener.AddRemainingClanProjectSlotVoteSecondsStateListener(identifier, this);
        listener.AddSelectedClanProjectInSlotStateListener(identifier, this);
        listener.AddClanProjectSlotEmptyStateListener(identifier, this);
        // This listener takes no identifier because the selection belongs to the shared context
        // and not to the slot's entity.
        listener.ReplaceSelectedClanProjectSlotContextStateListener(this);
    }

    protected override void CleanUp()
    {
        // Both ids are emptied together with the views, so that the next slot isn't judged by the
        // choice made for this one.
        selectedProjectTemplateId = clanProjectSlotTemplateId = TemplateId.Empty;
        Views.ClearAllOf(this);
        ClanProjectView.TryClear();
        VotingViews?.Clear();
    }

    void SetSlot(TemplateId slotId)
    {
        clanProjectSlotTemplateId = slotId;
        // Must come before TryEnableVotingViews: the list would otherwise be enabled while it
        // still filters by the former slot.
        VotingViews?.ClanProjectSlotTemplateId = slotId;
        TryEnableVotingViews();
    }

    /// <summary>A vote goes on only while the slot is open and nothing has been chosen for it.</summary>
    void TryEnableVotingViews()
    {
        // An unlocked slot without a choice gives true; a lock or a chosen project gives false and
        // turns the list off.
        VotingState.Value = selectedProjectTemplateId.IsEmpty() && Unlocked.Value;
        VotingViews?.Enabled = VotingState.Value;
    }
}

/// <summary>The slot that the player has selected.</summary>
public sealed class SelectedClanProjectSlotView : UIListenerBaseBehaviour, ISelectedClanProjectSlotContextStateListener
{
    /// <summary>
    /// Receives nothing but an entity id, so any entity view can be assigned here.
    /// </summary>
    public MetaEntityStateView? ClanProjectSlotView;

    public void SelectedClanProjectSlotChanged(MetaEntityId newValue) => ClanProjectSlotView?.RawValue = newValue;

    public void SelectedClanProjectSlotRemoved() => ClanProjectSlotView.TryClear();

    /// <summary>
    /// Clears the nested view too, so that it doesn't go on showing the last selected slot after
    /// this listener is cleaned up.
    /// </summary>
    public override void CleanUp() => ClanProjectSlotView.TryClear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddSelectedClanProjectSlotContextStateListener(this);
}

/// <summary>The projects among which the clan chooses.</summary>
public sealed class ClanProjectsVotingViews
    : MetaEntityGenericScrollSnapGroupStateView<ClanProjectView>,
        IClanProjectEventListener
{
    public Transform? ClanProjectSlotItemParent;

    /// <summary>
    /// Set by the slot view before it enables this list. Both the index lookup and Filter depend on
    /// it.
    /// </summary>
    [SceneIgnore]
    public TemplateId ClanProjectSlotTemplateId { get; set; }

    protected override Transform UseAsParent => ClanProjectSlotItemParent ?? base.UseAsParent;

    /// <summary>
    /// The index counts within the slot, so index 0 means a different project for each slot.
    /// </summary>
    [SuppressMessage("Usage", "CA2201", Justification = "It is the index of a list.")]
    public override MetaEntityId RequireEntityIdForIndex(int index) =>
        Meta.TryGetEntityWithClanProjectIndexForSlot(ClanProjectSlotTemplateId, index)?.id
        ?? throw new IndexOutOfRangeException($"Index {index} is out of range!");

    public void ClanProjectAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.ClanProject;

    /// <summary>
    /// Lets a project through if it is assigned to this slot and the slot has no chosen project
    /// yet; after the choice no project passes. The slot is looked up last, only for a project
    /// whose assigned slot matches the id.
    /// </summary>
    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasAssignedClanProjectSlot: true } project
        && project.AssignedClanProjectSlot.Value == ClanProjectSlotTemplateId
        && !Meta.GetEntityWithClanProjectSlotTemplateId(ClanProjectSlotTemplateId).HasSelectedClanProjectInSlot;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddClanProjectEventListener(this);
}
