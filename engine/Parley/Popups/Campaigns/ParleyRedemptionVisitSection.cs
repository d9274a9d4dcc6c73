namespace Parley;

public abstract class ParleyRedemptionVisitSectionBase : DioramaBehaviour
{
    public abstract void Configure(
        string? userId,
        IParleyReward reward,
        Action<string?, IParleyReward?>? onQrCodeRedeem
    );

    public abstract void Release();
}

/// <summary>Redeems a prize on the partner's page: by a link, by a code, or by a QR code for another device.</summary>
public class ParleyRedemptionVisitSection : ParleyRedemptionVisitSectionBase
{
    [Flags]
    public enum ConfigurationFlags
    {
        None = 0,
        Url = 1,
        Code = 2,
        QrCode = 4,
        Everything = Url | Code | QrCode,
    }

    [SceneField]
    ParleyRedemptionUrlContent? _urlContent { get; set; }

    [SceneField]
    ParleyRedemptionCodeContent? _codeContent { get; set; }

    [SceneField]
    ParleyRedemptionQrCodeContent? _qrCodeContent { get; set; }

    public override void Configure(
        string? userId,
        IParleyReward reward,
        Action<string?, IParleyReward?>? onQrCodeRedeem
    ) => Configure(GetConfigurationFlags(reward.redemptionMethod), userId, reward, onQrCodeRedeem);

    public override void Release()
    {
        _urlContent?.Release();
        _codeContent?.Release();
        _qrCodeContent?.Release();
    }

    protected virtual ConfigurationFlags GetConfigurationFlags(ParleyRedemptionMethod redemptionMethod) =>
        RedemptionUtils.IsCodeRedemptionMethod(redemptionMethod) ? ConfigurationFlags.Code
        : RedemptionUtils.IsQRCodeRedemptionMethod(redemptionMethod) ? ConfigurationFlags.QrCode
        : ConfigurationFlags.Url;

    protected virtual void Configure(
        ConfigurationFlags flags,
        string? userId,
        IParleyReward reward,
        Action<string?, IParleyReward?>? onQrCodeRedeem
    )
    {
        ConfigureContent(_urlContent, flags.HasFlag(ConfigurationFlags.Url), reward);
        ConfigureContent(_codeContent, flags.HasFlag(ConfigurationFlags.Code), reward);
        _qrCodeContent?.SceneObject.SetActive(flags.HasFlag(ConfigurationFlags.QrCode));
        if (flags.HasFlag(ConfigurationFlags.QrCode))
            _qrCodeContent?.Configure(userId, reward, onQrCodeRedeem);
    }

    static void ConfigureContent(ParleyRedemptionContent? content, bool active, IParleyReward reward)
    {
        content?.SceneObject.SetActive(active);
        if (active)
            content?.Configure(reward);
    }
}

/// <summary>One way to redeem, with a button that leads to the partner's page.</summary>
public abstract class ParleyRedemptionContent : DioramaBehaviour
{
    IParleyReward? _reward;

    [SceneField]
    ParleyButton? _redeemButton { get; set; }

    public virtual void Configure(IParleyReward? reward) => _reward = reward;

    public virtual void Release() => _reward = null;

    protected override void OnWake() =>
        _redeemButton?.SetListener(() =>
        {
            if (_reward is not null)
                ParleyConnect.instance?.RedeemPrizeCode(_reward);
        });
}

public class ParleyRedemptionUrlContent : ParleyRedemptionContent;

/// <summary>The code is in the clipboard as soon as it is seen.</summary>
public class ParleyRedemptionCodeContent : ParleyRedemptionContent
{
    [SceneField]
    Label? _codeText { get; set; }

    public override void Configure(IParleyReward? reward)
    {
        base.Configure(reward);
        _codeText?.Text = Clipboard.Text = reward?.redemptionCode ?? "";
    }
}

public class ParleyRedemptionQrCodeContent : DioramaBehaviour
{
    string? _userId;
    IParleyReward? _reward;
    Action<string?, IParleyReward?>? _onRedeem;

    [SceneField]
    ParleyButton? _redeemButton { get; set; }

    public virtual void Configure(string? userId, IParleyReward? reward, Action<string?, IParleyReward?>? onRedeem) =>
        (_userId, _reward, _onRedeem) = (userId, reward, onRedeem);

    public virtual void Release() => Configure(null, null, null);

    protected override void OnWake() => _redeemButton?.SetListener(() => _onRedeem?.Invoke(_userId, _reward));
}
