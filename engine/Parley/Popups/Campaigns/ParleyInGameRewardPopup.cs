using L10n;

namespace Parley;

public sealed record ParleyInGameRewardPopupContentData(ParleyInGameRewardData Reward, Action? OnOk);

/// <summary>Tells the player what the game gives for a prize that was redeemed.</summary>
public class ParleyInGameRewardPopup
    : ParleyPopupBase<ParleyInGameRewardPopupView, ParleyInGameRewardPopupContent, ParleyInGameRewardPopupContentData>
{
    public virtual void Show(
        ParleyInGameRewardData reward,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) => ShowCustom(reward, Hide, onHidden, sortingOrderOverride);

    /// <summary>Shows the reward, and leaves it to <paramref name="onOk"/> to hide the pop-up.</summary>
    public virtual void ShowCustom(
        ParleyInGameRewardData reward,
        Action? onOk,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) => Show(new ParleyInGameRewardPopupContentData(reward, onOk), onHidden, sortingOrderOverride);
}

public class ParleyInGameRewardPopupView
    : ParleyPopupViewBase<ParleyInGameRewardPopupContent, ParleyInGameRewardPopupContentData>;

public class ParleyInGameRewardPopupContent : ParleyPopupContentBase<ParleyInGameRewardPopupContentData>
{
    ParleyInGameRewardData? _reward;
    Action? _onOk;

    [SceneField]
    Label? _message { get; set; }

    [SceneField]
    ParleyInGameRewardViewBase? _rewardView { get; set; }

    [SceneField]
    ParleyButton? _okButton { get; set; }

    public override void Configure(ParleyInGameRewardPopupContentData data)
    {
        base.Configure(data);
        (_reward, _onOk) = (data.Reward, data.OnOk);
        _message?.Text = TextBible
            .GetTranslation("IN_GAME_REWARD_INFO")
            .Replace("{0}", data.Reward.campaignName ?? "", StringComparison.Ordinal);
        _rewardView?.Configure(data.Reward);
    }

    public override void Release()
    {
        base.Release();
        _rewardView?.Release();
    }

    protected override void OnWake() => _okButton?.onClick.Add(() => _onOk?.Invoke());

    protected override ParleyEvent? CreateConfigureEvent(ParleyInGameRewardPopupContentData data) =>
        ParleyEvent
            .OpenPopupContentEvent(nameof(ParleyInGameRewardPopup))
            .AddCampaignIdsParameter([data.Reward.campaignId]);

    protected override ParleyEvent? CreateReleaseEvent() =>
        ParleyEvent
            .ClosePopupContentEvent(nameof(ParleyInGameRewardPopup))
            .AddCampaignIdsParameter([_reward?.campaignId]);
}
