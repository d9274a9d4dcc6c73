namespace Parley;

public sealed record ParleyQrCodePopupContentData(
    string? UserId,
    IParleyReward? Reward,
    Action<string?, IParleyReward?>? OnDone
);

/// <summary>Shows the QR code that redeems a prize on another device, and what to do with it.</summary>
public class ParleyQrCodePopup
    : ParleyPopupBase<ParleyQrCodePopupView, ParleyQrCodePopupContent, ParleyQrCodePopupContentData>
{
    public virtual void Show(
        string? userId,
        IParleyReward? reward,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) => ShowCustom(userId, reward, (_, _) => Hide(), onHidden, sortingOrderOverride);

    public virtual void ShowCustom(
        string? userId,
        IParleyReward? reward,
        Action<string?, IParleyReward?>? onDone,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) => Show(new ParleyQrCodePopupContentData(userId, reward, onDone), onHidden, sortingOrderOverride);
}

public class ParleyQrCodePopupView : ParleyPopupViewBase<ParleyQrCodePopupContent, ParleyQrCodePopupContentData>;

public class ParleyQrCodePopupContent : ParleyPopupContentBase<ParleyQrCodePopupContentData>
{
    ParleyQrCodePopupContentData? _data;

    [SceneField]
    Label? _redemptionStepsText { get; set; }

    [SceneField]
    ParleyQrCodeView? _qrCodeView { get; set; }

    [SceneField]
    ParleyButton? _doneButton { get; set; }

    public override void Configure(ParleyQrCodePopupContentData data)
    {
        base.Configure(data);
        _data = data;
        _redemptionStepsText?.Text = data.Reward?.redemptionSteps;
        _qrCodeView?.Configure(data.UserId, data.Reward);
    }

    public override void Release()
    {
        base.Release();
        _data = null;
        _qrCodeView?.Release();
    }

    protected override void OnWake() =>
        _doneButton?.SetListener(() => _data?.OnDone?.Invoke(_data.UserId, _data.Reward));

    protected override ParleyEvent? CreateConfigureEvent(ParleyQrCodePopupContentData data) =>
        ParleyEvent.OpenPopupContentEvent(nameof(ParleyQrCodePopup)).AddCampaignIdsParameter([data.Reward?.id]);

    protected override ParleyEvent? CreateReleaseEvent() =>
        ParleyEvent.ClosePopupContentEvent(nameof(ParleyQrCodePopup)).AddCampaignIdsParameter([_data?.Reward?.id]);
}
