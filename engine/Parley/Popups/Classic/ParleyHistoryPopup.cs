using static Parley.ParleyHistoryItem;

namespace Parley;

/// <summary>The classic list of the prizes that the player has won. It can fetch them itself.</summary>
public class ParleyHistoryPopup : ParleyPopup
{
    public Template? landscapeHistoryItemMould;
    public ScrollRect? landscapeHistoryScroll;
    public RectTransform? landscapeHistoryContent;
    public Template? portraitHistoryItemMould;
    public ScrollRect? portraitHistoryScroll;
    public RectTransform? portraitHistoryContent;
    public Image? landscapeSpinner;
    public Image? portraitSpinner;

    string? _userID;
    OnRedeemAction? _onRedeem;
    bool _fetchingHistory;
    List<ParleyCampaignHistory>? _history;

    RectTransform Content => (IsPortrait ? portraitHistoryContent : landscapeHistoryContent)!;

    public static void SendOpenEvent(IEnumerable<ParleyCampaignHistory>? history) =>
        SendOpenEvent(nameof(ParleyHistoryPopup), IdsOf(history));

    public static void SendCloseEvent(IEnumerable<ParleyCampaignHistory>? history) =>
        SendCloseEvent(nameof(ParleyHistoryPopup), IdsOf(history));

    /// <summary>Returns a row that isn't in use, or else a new one, and moves it to that place of the list.</summary>
    public static T GetItem<T>(int itemIndex, Template mould, Transform parentContainer)
        where T : DioramaBehaviour
    {
        var item = parentContainer
            .Children.Skip(itemIndex)
            .Where(row => !row.SceneObject.ActiveSelf)
            .Select(row => row.Get<T>())
            .FirstOrDefault(row => row is not null)
            ?? mould.Instantiate<T>(parentContainer);
        item.Transform.SiblingIndex = itemIndex;
        return item;
    }

    public virtual void Show(
        string? userID,
        List<ParleyCampaignHistory>? history,
        OnRedeemAction? onRedeem,
        OnPopupClosed? onClosed
    )
    {
        SendOpenEvent(history);
        Show(onClosed);
        (_userID, _onRedeem, _history) = (userID, onRedeem, history);
        landscapeSpinner?.Enabled = false;
        portraitSpinner?.Enabled = false;
        HideItems();
        ShowItems();
    }

    /// <summary>Asks the backend for the player's prizes. If that fails, the list stays empty.</summary>
    public void Show(string? userID, OnRedeemAction? onRedeem, OnPopupClosed? onClosed)
    {
        Show(onClosed);
        (_userID, _onRedeem) = (userID, onRedeem);
        if (_fetchingHistory)
            return;
        (_fetchingHistory, _history) = (true, null);
        HideItems();
        (IsPortrait ? portraitSpinner : landscapeSpinner)?.Enabled = true;
        ParleyConnect.instance!.RequestCampaignHistory(userID, OnRequestHistoryCompleted);
    }

    public override void OnHidden()
    {
        if (_history is not null)
            SendCloseEvent(_history);
        base.OnHidden();
    }

    protected virtual void OnRequestHistoryCompleted(
        List<ParleyCampaignHistory>? history,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        if (IsDestroyed)
            return;
        _fetchingHistory = false;
        if (responseCode == ParleyConnectResponseCode.IOk)
        {
            _history = history;
            SendOpenEvent(history);
            ShowItems();
            (IsPortrait ? portraitHistoryScroll : landscapeHistoryScroll)?.NormalizedPosition = new(0, 0);
        }
        (IsPortrait ? portraitSpinner : landscapeSpinner)?.Enabled = false;
    }

    static List<string?> IdsOf(IEnumerable<ParleyCampaignHistory>? history) =>
        ParleyEvent.CreateCampaignsParameter(history, entry => entry.id);

    void HideItems() => SceneObjectUtils.SetSceneObjectsActive(Content.Children.Select(row => row.SceneObject), false);

    void ShowItems()
    {
        var mould = (IsPortrait ? portraitHistoryItemMould : landscapeHistoryItemMould)!;
        for (var i = 0; i < _history?.Count; i++)
        {
            var item = GetItem<ParleyHistoryItem>(i, mould, Content);
            item.SceneObject.SetActive(true);
            item.Configure(_userID, _history[i], _onRedeem);
        }
    }
}

public class ParleyHistoryItem : DioramaBehaviour
{
    public delegate void OnRedeemAction(string? userID, IParleyReward reward);

    public SceneObject? logoRoot;
    public Image? smallLogo;
    public Label? title;
    public Label? description;
    public Label? expiration;
    public SceneObject? yourCodeLabel;
    public Label? yourCode;

    readonly HeldTexture _logo = new();
    string? _userID;
    ParleyCampaignHistory? _historicalReward;
    OnRedeemAction? _onRedeem;

    public virtual void Configure(string? userID, ParleyCampaignHistory historicalReward, OnRedeemAction? onRedeem)
    {
        (_userID, _historicalReward, _onRedeem) = (userID, historicalReward, onRedeem);
        InitLogo(historicalReward);
        InitTexts(historicalReward);
    }

    public virtual void OnRedeem()
    {
        if (_historicalReward is not null)
            _onRedeem?.Invoke(_userID, _historicalReward);
    }

    public virtual void OnShowTerms()
    {
        if (ParleyTermsPopup.instance is { } popup)
            popup.Show(_historicalReward?.termsAndConditions, null);
        else
            Log.Error("ParleyTerms pop-up not found. It should be included in the scene.");
    }

    protected virtual void InitLogo(ParleyCampaignHistory historicalReward)
    {
        logoRoot?.SetActive(historicalReward.hasLogo);
        smallLogo?.Enabled = false;
        _logo.Take(null);
        if (historicalReward.hasLogo)
            historicalReward.GetLogoTexture(historicalReward.id, OnLogoGet);
    }

    protected virtual void InitTexts(ParleyCampaignHistory historicalReward)
    {
        var expiry = DateTimeUtils.GetLocalDisplayString(historicalReward.end);
        title?.Text = historicalReward.campaignName;
        if (ParleyPopups.IsPortrait)
        {
            description?.Text = ParleyCampaignHistoryItemPortrait.GetDescription(historicalReward, expiry);
            return;
        }
        var isCode = RedemptionUtils.IsCodeRedemptionMethod(historicalReward.redemptionMethod);
        description?.Text = historicalReward.prizeName;
        expiration?.Text = expiry;
        yourCodeLabel?.SetActive(isCode);
        yourCode?.Text = isCode ? historicalReward.redemptionCode : "";
    }

    protected override void OnDestroy() => _logo.Take(null);

    void OnLogoGet(string? cookie, Texture? texture)
    {
        if (IsDestroyed || cookie != _historicalReward?.id || texture is null)
        {
            HeldTexture.GiveBack(texture);
            return;
        }
        _logo.Take(texture);
        smallLogo?.Sprite = TextureUtils.CreateSprite(texture);
        smallLogo?.Enabled = true;
    }
}
