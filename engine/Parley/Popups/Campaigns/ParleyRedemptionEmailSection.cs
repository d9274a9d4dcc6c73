using L10n;

namespace Parley;

[Flags]
public enum ParleyRedemptionEmailSectionFlags
{
    None = 0,

    /// <summary>There is another way above, so the word "or" joins them.</summary>
    ShowOrText = 1,
    Everything = ShowOrText,
}

/// <summary>The last address that a backend has accepted. All prizes and players of this installation share it.</summary>
static class RedemptionEmailAddress
{
    static string PreferenceKey => $"Parley_{EngineApplication.Identifier}_Email";

    public static string Stored
    {
        get => Preferences.GetString(PreferenceKey, "");
        set => Preferences.SetString(PreferenceKey, value);
    }
}

public abstract class ParleyRedemptionEmailSectionBase : DioramaBehaviour
{
    public abstract void Configure(string? userId, string? campaignId, ParleyRedemptionEmailSectionFlags flags);

    public abstract void Release();
}

/// <summary>Has the backend mail the player how to redeem a prize.</summary>
public class ParleyRedemptionEmailSection : ParleyRedemptionEmailSectionBase
{
    string? _userId;
    string? _campaignId;

    [SceneField]
    Label? _orText { get; set; }

    [SceneField]
    Label? _errorText { get; set; }

    [SceneField]
    Label? _successText { get; set; }

    [SceneField]
    InputField _emailInputField { get; set; } = null!;

    [SceneField]
    ParleyRequestButton _requestEmailButton { get; set; } = null!;

    public override void Configure(string? userId, string? campaignId, ParleyRedemptionEmailSectionFlags flags)
    {
        (_userId, _campaignId) = (userId, campaignId);
        ShowTexts(or: flags.HasFlag(ParleyRedemptionEmailSectionFlags.ShowOrText));
        TextInputUtils.SetTextAndResetField(_emailInputField, RedemptionEmailAddress.Stored);
    }

    public override void Release() => (_userId, _campaignId) = (null, null);

    protected override void OnWake()
    {
        _requestEmailButton.Button.Clicked.Clear();
        _requestEmailButton.Button.Clicked.Add(OnRequestEmailButtonPressed);
    }

    protected virtual void OnRequestEmailButtonPressed()
    {
        _requestEmailButton.StartRequest();
        ParleyConnect.instance!.RequestRedemptionEmail(
            _userId,
            _campaignId,
            _emailInputField.Text,
            OnRequestRedemptionEmailCompleted
        );
    }

    protected virtual void OnRequestRedemptionEmailCompleted(
        string? userId,
        string? campaignId,
        string? emailAddress,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        if (IsDestroyed)
            return;
        _requestEmailButton.EndRequest();
        if (userId != _userId || campaignId != _campaignId)
            return;

        var isSent = responseCode == ParleyConnectResponseCode.IOk;
        if (isSent)
            RedemptionEmailAddress.Stored = emailAddress ?? "";
        else
            _errorText?.Text = TextBible.GetResponseCodeTranslation(responseCode);
        ShowTexts(success: isSent, error: !isSent);
    }

    void ShowTexts(bool or = false, bool success = false, bool error = false)
    {
        _orText?.SceneObject.SetActive(or);
        _successText?.SceneObject.SetActive(success);
        _errorText?.SceneObject.SetActive(error);
    }
}
