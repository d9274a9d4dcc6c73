/*
 * Drives the kit from buttons and text fields and reports each step in one status label. A
 * button's method sets a status and sends a request; the callback first passes its response code
 * through Accept, then shows a count and opens a pop-up. Requesting campaigns may change the user
 * ID, which is written back to the field and moves the polling to that player. Rewards found by
 * polling and by the button end in the same HandleNotifications. Nothing of an answer is kept
 * between buttons except the user ID.
 */
using L10n;

namespace Parley;

/// <summary>Runs each flow of the kit from a panel of buttons: campaigns, prizes, their history and notifications.</summary>
public class DefaultSampleDirector : DioramaBehaviour
{
    const float PollingIntervalSeconds = 30;

    /// <summary>
    /// Shared by the button's request and the polling, so that both ask for the same types.
    /// </summary>
    static readonly ParleyNotificationType[] NotificationTypes = [ParleyNotificationType.IN_GAME_REWARD];

    /// <summary>
    /// The player whose polling was started last; null or empty while nobody is polled for.
    /// OnUserIDUpdated needs it because the field already holds the new ID by then.
    /// </summary>
    string? _previousUserId;

    [SceneField]
    InputField _userIdInputField { get; set; } = null!;

    [SceneField]
    InputField _languageOverrideInputField { get; set; } = null!;

    [SceneField]
    InputField _countryOverrideInputField { get; set; } = null!;

    [SceneField]
    SceneObject _selectRewardPanel { get; set; } = null!;

    [SceneField]
    Label _statusText { get; set; } = null!;

    [SceneField]
    ParleyCampaignShowcasePopup _campaignShowcasePopup { get; set; } = null!;

    [SceneField]
    ParleyCampaignSelectionPopup _campaignSelectionPopup { get; set; } = null!;

    [SceneField]
    ParleyCampaignPromotionPopup _campaignPromotionPopup { get; set; } = null!;

    [SceneField]
    ParleyCampaignClaimPopup _campaignClaimPopup { get; set; } = null!;

    [SceneField]
    ParleyCampaignHistoryPopup _campaignHistoryPopup { get; set; } = null!;

    [SceneField]
    ParleyTermsAndConditionsPopup _termsAndConditionsPopup { get; set; } = null!;

    [SceneField]
    ParleyQrCodePopup _qrCodePopup { get; set; } = null!;

    [SceneField]
    SampleInGameRewardHandler _inGameRewardHandler { get; set; } = null!;

    static ParleyConnect Connect => ParleyConnect.instance!;
    /// <summary>
    /// Read from the field at each use, so a callback sees what stands there when the answer comes,
    /// not what was sent with the request.
    /// </summary>
    string User => _userIdInputField.Text;

    public virtual void OnUserIDDone(string userID) => OnUserIDUpdated(userID);

    /// <summary>
    /// Lowers the code by the invariant culture, since under a Turkish one "I" would become a
    /// dotless letter and the code would match no language.
    /// </summary>
    public virtual void OnLanguageOverrideChange(string code) =>
        _languageOverrideInputField.Text = SampleScenes.CodeOf(code).ToLowerInvariant();

    public virtual void OnCountryOverrideChange(string code) =>
        _countryOverrideInputField.Text = SampleScenes.CodeOf(code).ToUpperInvariant();

    /// <summary>
    /// A blank field means English. The connection's language changes only if TextBible takes the
    /// new one, so texts and requests don't drift apart over an unknown code.
    /// </summary>
    public virtual void OnLanguageOverrideDone(string code)
    {
        var language = string.IsNullOrWhiteSpace(code) ? "en" : code;
        if (TextBible.SetLanguage(language))
            Connect.language = language;
    }

    public virtual void OnCampaignShowcase()
    {
        SetStatus(Texts.CampaignShowcase);
        Connect.RequestCampaignShowcase(OnCampaignShowcaseReceived, _countryOverrideInputField.Text);
    }

    public virtual void OnResetSeenItems()
    {
        ParleySeenItems.ClearAndSaveToDisk();
        SetStatus(Texts.SeenItemsReset);
    }

    /// <summary>
    /// Passes on the callback that shows the panel for selecting a reward; OnClaimCampaignCompleted
    /// hides that panel again.
    /// </summary>
    public virtual void OnRequestCampaigns()
    {
        SetStatus(Texts.RequestCampaigns);
        RequestCampaigns(
            (campaigns, _) =>
                PromotionUtils.PromoteCampaigns(
                    campaigns,
                    _campaignSelectionPopup,
                    _campaignPromotionPopup,
                    _termsAndConditionsPopup,
                    () => _selectRewardPanel.SetActive(true)
                )
        );
    }

    /// <summary>
    /// Requests the campaigns anew, as those from OnRequestCampaigns aren't kept. The outcome of
    /// the claim arrives in OnClaimCampaignCompleted.
    /// </summary>
    public virtual void OnSelectReward()
    {
        SetStatus(Texts.SelectReward);
        RequestCampaigns(
            (campaigns, userID) =>
                ClaimUtils.SelectAndClaimCampaignPrize(
                    userID,
                    campaigns,
                    _campaignSelectionPopup,
                    _campaignPromotionPopup,
                    _termsAndConditionsPopup,
                    OnClaimCampaignCompleted,
                    null
                )
        );
    }

    public virtual void OnShowCampaignHistory()
    {
        // Without a player there is nothing to ask for, so the empty history is shown with a count
        // of 0 and no request is sent.
        if (User == "")
        {
            SetStatus(Texts.GetNRewardsInHistoryText(0));
            _campaignHistoryPopup.ShowEmpty();
            return;
        }
        SetStatus(Texts.ShowCampaignHistory);
        Connect.RequestCampaignHistory(User, (history, responseCode, _) =>
        {
            // An unknown player is no failure here but one without a history: a null list counts
            // as 0, and the pop-up opens all the same.
            if (!Accept(responseCode, ParleyConnectResponseCode.IUserDoesNotExist))
                return;
            SetStatus(Texts.GetNRewardsInHistoryText(history?.Count ?? 0));
            _campaignHistoryPopup.Show(User, history, _campaignClaimPopup, _termsAndConditionsPopup, _qrCodePopup);
        });
    }

    public virtual void OnClearRewards() =>
        RequestForUser(Texts.ClearRewards, Texts.RewardsCleared, completed =>
            Connect.ClearRewards(User, (_, responseCode, _) => completed(responseCode))
        );

    public virtual void OnRefreshRedemptions() =>
        RequestForUser(Texts.RefreshRedemptions, Texts.RedemptionsRefreshed, completed =>
            Connect.RefreshRedemptions(User, (_, responseCode, _) => completed(responseCode))
        );

    public virtual void OnRequestNotifications()
    {
        if (User == "")
        {
            SetStatus(Texts.NoUserId);
            return;
        }
        SetStatus(Texts.RequestNotifications);
        Connect.RequestNotifications(User, NotificationTypes, (userID, notifications, responseCode, _) =>
        {
            if (!Accept(responseCode))
                return;
            SetStatus(Texts.GetNNotificationsText(notifications?.Count ?? 0));
            HandleNotifications(userID!, notifications ?? []);
        });
    }

    protected override void OnWake()
    {
        _selectRewardPanel.SetActive(false);
        SetStatus(Texts.NoCampaignsRequested);
    }

    /// <summary>Polls for the notifications of this player, and no longer for those of the one before.</summary>
    protected virtual void OnUserIDUpdated(string? userID)
    {
        // Stops the old polling before it starts the new. Going from "ann" to "bob" stops ann's
        // and starts bob's; going to an empty ID only stops. The same ID again stops and restarts
        // its polling, with the flag that resets what was polled before.
        if (!string.IsNullOrEmpty(_previousUserId))
            Connect.StopPollingNotifications(_previousUserId);
        if (!string.IsNullOrEmpty(userID))
            Connect.StartPollingNotifications(
                userID,
                NotificationTypes,
                PollingIntervalSeconds,
                StartPollingNotificationsFlags.ResetPreviouslyPolledNotifications,
                HandleNotifications
            );
        // Remembered even if empty, so that the next change doesn't stop a polling that has
        // already ended.
        _previousUserId = userID;
    }

    protected virtual void HandleNotifications(string userID, List<ParleyNotificationData> notifications)
    {
        foreach (var notification in notifications)
        {
            // Passes over notifications whose data is null or of another class.
            if (notification.data is ParleyInGameRewardNotificationData data)
                _inGameRewardHandler.NotifyReward(userID, data.reward);
        }
    }

    protected virtual void OnClaimCampaignCompleted(
        ParleyCampaignReward? reward,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        // Hidden whatever the outcome. After a failed claim the player gets the panel back only by
        // way of OnRequestCampaigns.
        _selectRewardPanel.SetActive(false);
        if (!Accept(responseCode))
            return;
        // A request can succeed without yielding a prize, so a null reward has a status of its own
        // and opens no pop-up.
        if (reward is null)
        {
            SetStatus(Texts.NoReward);
            return;
        }
        SetStatus(Texts.NoCampaignsRequested);
        _campaignClaimPopup.Show(User, reward, _termsAndConditionsPopup, _qrCodePopup);
    }

    void OnCampaignShowcaseReceived(
        List<ParleyCampaignShowcaseData>? showcase,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        if (!Accept(responseCode))
            return;
        // The pattern matches a list with at least one element. A null or empty showcase skips
        // this test and is reported as "0 showcase campaigns." rather than as seen.
        if (showcase is [_, ..] && ParleySeenItems.HaveAllShowcaseCampaignsBeenSeen(showcase))
        {
            SetStatus(Texts.AllShowcaseCampaignsSeen);
            return;
        }
        SetStatus(Texts.GetNShowcaseCampaignsText(showcase?.Count ?? 0));
        if (showcase is [_, ..])
            _campaignShowcasePopup.Show(showcase);
    }

    /// <summary>
    /// Common start of promoting and claiming. An answer of no campaigns is let through too, so the
    /// receiver has to cope with a null or empty list. The receiver gets the user ID of the answer,
    /// which may differ from the one sent.
    /// </summary>
    void RequestCampaigns(Action<List<ParleyCampaign>?, string?> received) =>
        Connect.RequestCampaigns(
            User,
            (campaigns, userID, responseCode, _) =>
            {
                if (!Accept(responseCode, ParleyConnectResponseCode.INoCampaigns))
                    return;
                SetStatus(Texts.GetNCampaignsText(campaigns?.Count ?? 0));
                // The backend may have made a new player.
                _userIdInputField.Text = userID;
                // Called by hand so that the polling follows the player of the answer, and before
                // the campaigns are handed on.
                OnUserIDUpdated(userID);
                received(campaigns, userID);
            },
            _countryOverrideInputField.Text
        );

    /// <summary>
    /// Common frame of the requests that change a player's data for testing. It refuses them in
    /// production, then without a user ID, and only then sets the first status and starts the
    /// request. The request must pass its response code to the action it is given; the second
    /// status appears only if Accept lets that code through.
    /// </summary>
    void RequestForUser(string asking, string done, Action<Action<ParleyConnectResponseCode>> request)
    {
        if (Connect.environment == ParleyEnvironment.Production)
        {
            SetStatus(Texts.RequestNotSupportedInEnvironment);
            return;
        }
        if (User == "")
        {
            SetStatus(Texts.NoUserId);
            return;
        }
        SetStatus(asking);
        request(responseCode =>
        {
            if (Accept(responseCode))
                SetStatus(done);
        });
    }

    /// <summary>Whether the answer is of use and the scene still there. A failure is shown as the status.</summary>
    bool Accept(ParleyConnectResponseCode responseCode, ParleyConnectResponseCode? alsoFine = null)
    {
        // Comes first, as a failure writes to the status label, which is gone along with the
        // scene.
        if (IsDestroyed)
            return false;
        // If alsoFine is left out it is null, which equals no response code, so only IOk passes.
        if (responseCode == ParleyConnectResponseCode.IOk || responseCode == alsoFine)
            return true;
        SetStatus(TextBible.GetResponseCodeTranslation(responseCode));
        return false;
    }

    void SetStatus(string? text) => _statusText.Text = text;

    /// <summary>
    /// The lines of the status label. Those ending in three dots stand while a request is under way
    /// and are replaced once its answer is handled.
    /// </summary>
    public static class Texts
    {
        public const string CampaignShowcase = "Campaign showcase...";
        public const string SeenItemsReset = "Seen items reset.";
        public const string NoCampaignsRequested = "No campaigns requested.";
        public const string RequestCampaigns = "Requesting campaigns...";
        public const string SelectReward = "Selecting reward...";
        public const string NoReward = "No reward.";
        public const string ShowCampaignHistory = "Showing campaign history...";
        public const string AllShowcaseCampaignsSeen = "All showcase campaigns have been seen.";
        public const string ClearRewards = "Clearing rewards...";
        public const string RewardsCleared = "Rewards cleared.";
        public const string RequestNotifications = "Requesting notifications...";
        public const string RefreshRedemptions = "Refreshing redemptions...";
        public const string RedemptionsRefreshed = "Redemptions refreshed.";
        public const string NoUserId = "User ID hasn't been set.";
        public const string RequestNotSupportedInEnvironment = "Request not supported in current environment.";

        public static string GetNShowcaseCampaignsText(int n) => $"{n} showcase campaigns.";

        public static string GetNCampaignsText(int n) => $"{n} campaigns.";

        public static string GetNRewardsInHistoryText(int n) => $"{n} rewards in history.";

        public static string GetNNotificationsText(int n) => $"{n} notifications.";
    }
}
