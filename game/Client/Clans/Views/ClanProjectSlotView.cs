/*
 * Shows one building site and lets the player select it. The slot's template, its lock, the
 * remaining vote time and the chosen project arrive in separate callbacks. Those that bear on the
 * vote store their value and call TryEnableVotingViews, which decides whether the voting list is
 * enabled. Two kinds of selection meet here: the project that was chosen for the slot, and the
 * slot that the player has selected on screen.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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
    /// <summary>
    /// Shows the chosen project; it is bound when the choice arrives and cleared when the choice is
    /// removed.
    /// </summary>
    public MetaEntityStateView? ClanProjectView;
    public ClanProjectsVotingViews? VotingViews;

    /// <summary>
    /// Empty as long as no project is chosen, which is one of the two conditions for a vote.
    /// </summary>
    TemplateId selectedProjectTemplateId;
    TemplateId clanProjectSlotTemplateId;

    public void SelectSlotClicked()
    {
        // The selection goes by the slot's entity id, while the message is requested by its
        // template id.
        NewAction().AddSelectClanProjectAction(RawValue);
        NewAction().AddGetClanProjectSlotMessageAction(clanProjectSlotTemplateId);
    }

    public void ClanProjectSlotTemplateIdChanged(TemplateId newValue)
    {
        SlotTemplateId.Value = newValue.value;
        // The threshold comes from the balance values of the slot's template and not from the
        // entity, so it is looked up again with each new template id.
        VotingThreshold.Value = Meta.Balance.GetClanProjectSlotBalanceValues(newValue).votingThreshold;
        SetSlot(newValue);
    }

    public void ClanProjectSlotTemplateIdRemoved()
    {
        SlotTemplateId.Clear();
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
        // The slot names its project by template id, but the nested view is bound by entity id,
        // hence the lookup.
        ClanProjectView?.RawValue = Meta.GetEntityWithClanProjectTemplateId(newValue).id;
        TryEnableVotingViews();
    }

    public void SelectedClanProjectInSlotRemoved()
    {
        selectedProjectTemplateId = TemplateId.Empty;
        ClanProjectView.TryClear();
        TryEnableVotingViews();
    }

    public void IsClanProjectSlotEmptyChanged(bool newValue) => IsEmpty.Value = newValue;

    /// <summary>
    /// The selected slot is shared context, so this view has to compare it with its own entity;
    /// selecting another slot turns the mark off here.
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
        listener.ReplaceSelectedClanProjectSlotContextStateListener(this);
    }

    protected override void CleanUp()
    {
        // A chosen project that was left over would keep the vote closed for the next slot shown
        // here.
        selectedProjectTemplateId = clanProjectSlotTemplateId = TemplateId.Empty;
        Views.ClearAllOf(this);
        ClanProjectView.TryClear();
        VotingViews?.Clear();
    }

    void SetSlot(TemplateId slotId)
    {
        clanProjectSlotTemplateId = slotId;
        // The voting list filters by this id, so it gets the id before the call below may enable
        // it.
        VotingViews?.ClanProjectSlotTemplateId = slotId;
        TryEnableVotingViews();
    }

    /// <summary>A vote goes on only while the slot is open and nothing has been chosen for it.</summary>
    void TryEnableVotingViews()
    {
        // Worked out anew from both conditions, so it doesn't matter whether the lock or the
        // choice is reported first.
        VotingState.Value = selectedProjectTemplateId.IsEmpty() && Unlocked.Value;
        VotingViews?.Enabled = VotingState.Value;
    }
}
