/*
 * Asks for the campaign showcase and shows the answer in pop-ups that the game has built itself.
 * The director switches the loading indicator on, sends the request and, in the callback, picks
 * between the error pop-up, a line in the log and the showcase pop-up. The showcase pop-up lends
 * its frame to the kit's content and registers with ParleyPopups while it is open.
 */
using L10n;

namespace Parley;

/// <summary>Shows how a game fits the kit's showcase into pop-ups of its own.</summary>
public class CustomSampleDirector : DioramaBehaviour
{
    [SceneField]
    CustomSampleCampaignShowcasePopup _campaignShowcasePopup { get; set; } = null!;

    [SceneField]
    CustomSampleErrorPopup _errorPopup { get; set; } = null!;

    [SceneField]
    SceneObject _loadingIndicator { get; set; } = null!;

    public virtual void OnCampaignShowcase()
    {
        _loadingIndicator.SetActive(true);
        ParleyConnect.instance!.RequestCampaignShowcase(OnCampaignShowcaseReceived);
    }

    public virtual void OnResetSeenItems() => ParleySeenItems.ClearAndSaveToDisk();

    void OnCampaignShowcaseReceived(
        List<ParleyCampaignShowcaseData>? showcase,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        // The answer can come after the scene is gone, when its objects must no longer be touched.
        if (IsDestroyed)
            return;
        _loadingIndicator.SetActive(false);
        if (responseCode != ParleyConnectResponseCode.IOk)
            _errorPopup.Show(TextBible.GetResponseCodeTranslation(responseCode));
        else if (showcase is null or { Count: 0 })
            Log.Info("0 showcase campaigns.");
        else if (ParleySeenItems.HaveAllShowcaseCampaignsBeenSeen(showcase))
            Log.Info("All showcase campaigns have been seen previously.");
        else
            _campaignShowcasePopup.Show(showcase);
    }
}

/// <summary>A pop-up outside of the kit's families that uses their content and their stack.</summary>
public class CustomSampleCampaignShowcasePopup : DioramaBehaviour
{
    [SceneField]
    ParleyCampaignShowcasePopupContent _content { get; set; } = null!;

    public virtual void Show(List<ParleyCampaignShowcaseData> showcase)
    {
        SceneObject.SetActive(true);
        ParleyPopups.Push(this);
        // Hide goes along as the content's way to close the pop-up, so closing from inside also
        // releases the content and leaves the stack.
        _content.Configure(new(showcase, Hide));
    }

    /// <summary>
    /// Undoes what Show did: the content is released and the stack left before the object is
    /// switched off.
    /// </summary>
    public virtual void Hide()
    {
        _content.Release();
        ParleyPopups.Remove(this);
        SceneObject.SetActive(false);
    }

    /// <summary>
    /// Covers a pop-up that is destroyed while open, which would otherwise stay on the stack.
    /// </summary>
    protected override void OnDestroy() => ParleyPopups.Remove(this);
}

public class CustomSampleErrorPopup : DioramaBehaviour
{
    [SceneField]
    Label _errorText { get; set; } = null!;

    public virtual void Show(string? message)
    {
        SceneObject.SetActive(true);
        _errorText.Text = message;
    }

    public virtual void Hide() => SceneObject.SetActive(false);
}
