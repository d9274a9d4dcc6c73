/*
 * Checks a display name while the player types it and turns his answer into an action entity. Init
 * keeps the pauseActionEntityId from its arguments, and both the claim and the cancel action carry
 * it back. OnValueChanged sets the flags for the views, and the Enter key relies on the validity
 * flag that it left last.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks for the name that other players see.</summary>
public sealed class ClaimPlayerDisplayName : UIMenu<ClaimPlayerDisplayNameArgs>
{
    public InputField? playerNameInputField;
    public TriggerViews claimNameButtonClickedViews = new();
    public BoolViews validDisplayNameViews = new();
    public BoolViews badWordViews = new();
    public BoolViews triggeredByPlayerViews = new();

    ActionEntityId pauseActionEntityId;

    public override void Init(ClaimPlayerDisplayNameArgs args)
    {
        // The pop-up is told anew when a second action needs a name while it is open.
        playerNameInputField?.Changed.Remove(OnValueChanged);
        // Removed first so that a repeated Init leaves one subscription and a change is not
        // checked twice.
        playerNameInputField?.Changed.Add(OnValueChanged);
        pauseActionEntityId = args.pauseActionEntityId;
        triggeredByPlayerViews.Value = args.triggeredByPlayer;
    }

    public void OnValueChanged(string text)
    {
        var name = playerNameInputField!.KeepPlain(text);
        validDisplayNameViews.Value = Singletons.TextService.IsValidPlayerDisplayName(name);
        // An empty field does not raise the bad word flag, even if the service rejects it.
        badWordViews.Value = name != "" && !validDisplayNameViews.Value;
    }

    /// <summary>Enter in the field does what the button would.</summary>
    public void OnNameSubmitted()
    {
        if (validDisplayNameViews.Value)
            ClaimPlayerDisplayNameClicked();
    }

    public void ClaimPlayerDisplayNameClicked()
    {
        NewAction().AddClaimPlayerDisplayNameAction(playerNameInputField!.Text, pauseActionEntityId);
        claimNameButtonClickedViews.Trigger();
    }

    public void CancelClick() => NewAction().AddCancelClaimPlayerDisplayNameAction(pauseActionEntityId);

    public override void GoBack() => CancelClick();

    protected override void CleanUp()
    {
        playerNameInputField?.Changed.Remove(OnValueChanged);
        pauseActionEntityId = ActionEntityId.Empty;
    }
}
