/*
 * Starts campaign, reward, history and showcase requests from handler methods and shows the
 * answers in pop-ups. The requests go through ParleyConnect with values from the input fields, and
 * their answers must pass Accept before they change anything on the screen. Finding campaigns and
 * claiming a prize share RequestCampaigns, which also writes the user id from the answer back into
 * its field for later requests. The reward button is hidden at the start, shown by the callback
 * given to PromoteCampaigns, and hidden again once a claim is accepted.
 */
using L10n;

namespace Parley;

/// <summary>Drives the classic pop-ups from a panel of buttons.</summary>
public class SampleDirector : DioramaBehaviour
{
    public ParleyPromoSelectionPopup promoSelectionPopup = null!;
    public ParleyPromoPopup promoPopup = null!;
    public ParleyClaimSelectionPopup claimSelectionPopup = null!;
    public ParleyClaimPopup claimPopup = null!;
    public ParleyHistoryPopup historyPopup = null!;
    public ParleyShowcasePopup campaignShowcasePopup = null!;
    public InputField userID = null!;
    public InputField overrideCountryCode = null!;
    public InputField overrideLanguageCode = null!;
    public Label statusText = null!;
    public SceneObject rewardButton = null!;

    /// <summary>
    /// Read anew at each use. An instance must exist by then, as the exclamation mark checks
    /// nothing at run time.
    /// </summary>
    static ParleyConnect Connect => ParleyConnect.instance!;

    /// <summary>
    /// Typing "deu" leaves "DE". The invariant casing keeps the result the same under a Turkish
    /// culture, where i has another capital.
    /// </summary>
    public virtual void OnCountryCodeChange(string code) =>
        overrideCountryCode.Text = SampleScenes.CodeOf(code).ToUpperInvariant();

    public virtual void OnLanguageCodeChange(string code) =>
        overrideLanguageCode.Text = SampleScenes.CodeOf(code).ToLowerInvariant();

    public virtual void OnLanguageCodeDone(string code)
    {
        // The backend's language changes only if TextBible takes the code, so texts and requests
        // don't drift apart here.
        if (TextBible.SetLanguage(code))
            Connect.language = code;
    }

    public virtual void OnGetCampaigns()
    {
        statusText.Text = Texts.GetCampaigns;
        // Hides the button that an earlier round may have shown; only the callback below brings it
        // back.
        rewardButton.SetActive(false);
        RequestCampaigns(
            (campaigns, _) =>
                PromotionUtils.PromoteCampaigns(campaigns, promoSelectionPopup, promoPopup, () =>
                    rewardButton.SetActive(true)
                )
        );
    }

    public virtual void OnGetReward()
    {
        statusText.Text = Texts.GetReward;
        // The campaigns are requested again rather than kept from OnGetCampaigns, so this handler
        // needs no earlier call.
        RequestCampaigns(
            (campaigns, user) =>
                ClaimUtils.SelectAndClaimCampaignPrize(
                    user,
                    campaigns,
                    claimSelectionPopup,
                    promoPopup,
                    OnClaimPrizeCompleted,
                    null
                )
        );
    }

    public virtual void OnRequestCampaignHistory()
    {
        statusText.Text = Texts.GetHistory;
        Connect.RequestCampaignHistory(userID.Text, (history, responseCode, _) =>
        {
            // A user whom the backend doesn't know is no error here: the history then counts as it
            // came, and null as 0 prizes.
            if (!Accept(responseCode, ParleyConnectResponseCode.IUserDoesNotExist))
                return;
            statusText.Text = Texts.GetNHistoryItemsText(history?.Count ?? 0);
            historyPopup.Show(
                userID.Text,
                history,
                (user, reward) => claimPopup.Show(user, reward, null),
                () => statusText.Text = ""
            );
        });
    }

    public virtual void OnCampaignShowcase()
    {
        statusText.Text = Texts.ShowcaseCampaigns;
        Connect.RequestCampaignShowcase(
            (entries, responseCode, _) =>
            {
                if (!Accept(responseCode))
                    return;
                // This comes before the seen check, which therefore gets a list with at least one
                // entry, and it gives the empty case its own message.
                if (entries is null or { Count: 0 })
                {
                    statusText.Text = Texts.NoActiveShowcaseCampaigns;
                    return;
                }
                if (ParleySeenItems.HaveAllShowcaseCampaignsBeenSeen(entries))
                {
                    statusText.Text = Texts.AllShowcaseCampaignsSeen;
                    return;
                }
                statusText.Text = "";
                campaignShowcasePopup.Show(entries, null);
            },
            overrideCountryCode.Text
        );
    }

    protected override void OnStart()
    {
        statusText.Text = Texts.NoActiveCampaigns;
        rewardButton.SetActive(false);
    }

    protected virtual void OnClaimPrizeCompleted(
        ParleyCampaignReward? reward,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        // A refused answer leaves the reward button as it is, so the claim can be started again.
        if (!Accept(responseCode))
            return;
        rewardButton.SetActive(false);
        // An accepted answer may still carry no reward. The status then says so, and no pop-up
        // opens.
        statusText.Text = reward is null ? Texts.NoReward : "";
        if (reward is not null)
            claimPopup.Show(userID.Text, reward, null);
    }

    /// <summary>
    /// Calls received only for an accepted answer. On any other, Accept has already dealt with the
    /// status, and the caller hears nothing.
    /// </summary>
    void RequestCampaigns(Action<List<ParleyCampaign>?, string?> received) =>
        Connect.RequestCampaigns(
            userID.Text,
            (campaigns, campaignUserID, responseCode, _) =>
            {
                // Having no campaigns is a valid answer, so received still runs and must cope with
                // a null or empty list.
                if (!Accept(responseCode, ParleyConnectResponseCode.INoCampaigns))
                    return;
                statusText.Text = Texts.GetNActiveCampaignsText(campaigns?.Count ?? 0);
                // Set before received runs, because OnClaimPrizeCompleted reads this field to show
                // the prize for the right user.
                userID.Text = campaignUserID;
                received(campaigns, campaignUserID);
            },
            overrideCountryCode.Text
        );

    /// <summary>False if the answer is of no use, or comes after the scene was left. The status then says why.</summary>
    bool Accept(ParleyConnectResponseCode responseCode, ParleyConnectResponseCode? alsoFine = null)
    {
        // Checked first, since an answer can arrive when the status label is gone along with the
        // scene.
        if (IsDestroyed)
            return false;
        // If alsoFine is null, the second comparison is false for every code, so only IOk passes.
        if (responseCode == ParleyConnectResponseCode.IOk || responseCode == alsoFine)
            return true;
        statusText.Text = TextBible.GetResponseCodeTranslation(responseCode);
        return false;
    }

    public static class Texts
    {
        public const string GetCampaigns = "Getting campaigns...";
        public const string NActiveCampaigns = "{0} active campaigns";
        public const string NoActiveCampaigns = "No active campaigns";
        public const string GetReward = "Getting reward...";
        public const string NoReward = "No reward";
        public const string GetHistory = " Getting history...";
        public const string NHistoryItems = "{0} prizes in history";
        public const string ShowcaseCampaigns = "Campaign showcase...";
        public const string NoActiveShowcaseCampaigns = "No active showcase campaigns";
        public const string AllShowcaseCampaignsSeen = "All campaigns in showcase have been seen already";

        /// <summary>
        /// The placeholder is replaced as plain text: 3 gives "3 active campaigns".
        /// </summary>
        public static string GetNActiveCampaignsText(int n) =>
            NActiveCampaigns.Replace("{0}", $"{n}", StringComparison.Ordinal);

        public static string GetNHistoryItemsText(int n) =>
            NHistoryItems.Replace("{0}", $"{n}", StringComparison.Ordinal);
    }
}

/// <summary>
/// SampleDirector asks the same ParleySeenItems whether there is anything new before it opens the
/// showcase.
/// </summary>
public class SampleSeenItemsReset : DioramaBehaviour
{
    public virtual void ResetSeenItems() => ParleySeenItems.ClearAndSaveToDisk();
}
