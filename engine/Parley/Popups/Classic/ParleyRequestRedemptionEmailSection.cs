/*
 * Sends a request for a redemption mail and shows how it went, with fields and texts for both
 * orientations. Init stores the user and campaign; OnRequestRedemptionEmail sends them with the
 * typed address, and OnRequestRedemptionEmailCompleted shows success or error. The flag
 * OngoingRequestUIEnabled ties these together: it blocks a second request, tells Init whether one
 * is running, and must still be set for an answer to count.
 */
namespace Parley;

public interface IParleyRequestButtons
{
    bool OngoingRequestUIEnabled { get; }

    void SetOngoingRequestUIEnabled(bool enabled);
}

/// <summary>One button for each orientation. While a request runs they take no press and show a spinner.</summary>
public abstract class ParleyRequestButtons : DioramaBehaviour, IParleyRequestButtons
{
    [SceneField]
    Button? _landscapeButton { get; set; }

    [SceneField]
    SceneObject? _landscapeSpinner { get; set; }

    [SceneField]
    Button? _portraitButton { get; set; }

    [SceneField]
    SceneObject? _portraitSpinner { get; set; }

    public virtual bool OngoingRequestUIEnabled { get; private set; }

    public virtual void SetOngoingRequestUIEnabled(bool enabled)
    {
        OngoingRequestUIEnabled = enabled;
        _landscapeButton?.Interactable = !enabled;
        _portraitButton?.Interactable = !enabled;
        SceneObjectUtils.SetSceneObjectsActive([_landscapeSpinner, _portraitSpinner], enabled);
    }

    /// <summary>
    /// Applies the stored flag again, so that buttons and spinners agree with it whenever the
    /// object is enabled. At first it is false: presses are taken and no spinner shows.
    /// </summary>
    protected override void OnEnable() => SetOngoingRequestUIEnabled(OngoingRequestUIEnabled);
}

public class ParleyRequestRedemptionEmailButtons : ParleyRequestButtons;

/// <summary>Has the backend mail the player how to redeem the prize of a classic pop-up.</summary>
public class ParleyRequestRedemptionEmailSection : DioramaBehaviour
{
    string? _userID;
    string? _campaignID;

    [SceneField]
    SceneObject? _landscapeOrText { get; set; }

    [SceneField]
    InputField? _landscapeEmail { get; set; }

    [SceneField]
    SceneObject? _landscapeRequestRedemptionEmailSuccess { get; set; }

    [SceneField]
    SceneObject? _landscapeRequestRedemptionEmailError { get; set; }

    [SceneField]
    SceneObject? _portraitOrText { get; set; }

    [SceneField]
    InputField? _portraitEmail { get; set; }

    [SceneField]
    SceneObject? _portraitRequestRedemptionEmailSuccess { get; set; }

    [SceneField]
    SceneObject? _portraitRequestRedemptionEmailError { get; set; }

    [SceneField]
    ParleyRequestRedemptionEmailButtons _requestRedemptionEmailButtons { get; set; } = null!;

    /// <summary>Prepares the section for a prize. A request that runs for the same prize goes on.</summary>
    public virtual void Init(string? userID, string? campaignID)
    {
        if (_requestRedemptionEmailButtons.OngoingRequestUIEnabled)
        {
            // Leaving early keeps the typed address and the spinner as they are.
            if (userID == _userID && campaignID == _campaignID)
                return;
            // The old request is not cancelled; its answer is dropped on arrival, because the flag
            // is off or the ids differ.
            _requestRedemptionEmailButtons.SetOngoingRequestUIEnabled(false);
        }
        (_userID, _campaignID) = (userID, campaignID);
        ShowTexts(or: true);
        // OfType leaves out fields that are null.
        foreach (var field in new[] { _landscapeEmail, _portraitEmail }.OfType<InputField>())
            TextInputUtils.SetTextAndResetField(field, RedemptionEmailAddress.Stored);
    }

    public virtual void OnRequestRedemptionEmail()
    {
        if (_requestRedemptionEmailButtons.OngoingRequestUIEnabled)
            return;
        // Takes away the success or error text of an earlier try.
        ShowTexts(or: true);
        // Set before the call, since an answer that finds the flag off is ignored, even one that
        // comes back at once.
        _requestRedemptionEmailButtons.SetOngoingRequestUIEnabled(true);
        // The two fields are not kept in step, so the address comes from the one for the
        // orientation at the time of the press.
        var field = ParleyPopups.IsPortrait ? _portraitEmail : _landscapeEmail;
        ParleyConnect.instance!.RequestRedemptionEmail(
            _userID,
            _campaignID,
            field?.Text,
            OnRequestRedemptionEmailCompleted
        );
    }

    protected virtual void OnRequestRedemptionEmailCompleted(
        string? userID,
        string? campaignID,
        string? emailAddress,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        // The flag alone is not enough. If a request for campaign A runs, Init switches to B and B
        // is requested too, the flag is on again when A's answer arrives, and only the campaign id
        // keeps it out.
        if (
            IsDestroyed
            || !_requestRedemptionEmailButtons.OngoingRequestUIEnabled
            || userID != _userID
            || campaignID != _campaignID
        )
            return;
        _requestRedemptionEmailButtons.SetOngoingRequestUIEnabled(false);
        var isSent = responseCode == ParleyConnectResponseCode.IOk;
        // Stored only after success, so a failed address is not filled in by the next Init.
        if (isSent)
            RedemptionEmailAddress.Stored = emailAddress ?? "";
        ShowTexts(success: isSent, error: !isSent);
    }

    /// <summary>
    /// An argument left out is false, so naming one text hides the other two, in both orientations.
    /// </summary>
    void ShowTexts(bool or = false, bool success = false, bool error = false)
    {
        SceneObjectUtils.SetSceneObjectsActive([_landscapeOrText, _portraitOrText], or);
        SceneObjectUtils.SetSceneObjectsActive(
            [_landscapeRequestRedemptionEmailSuccess, _portraitRequestRedemptionEmailSuccess],
            success
        );
        SceneObjectUtils.SetSceneObjectsActive(
            [_landscapeRequestRedemptionEmailError, _portraitRequestRedemptionEmailError],
            error
        );
    }
}
