namespace Parley;

public abstract class ParleyInGameRewardViewBase : DioramaBehaviour
{
    public abstract void Configure(ParleyInGameRewardData reward);

    public abstract void Release();

    /// <summary>Shows the reward, or goes away if there is none.</summary>
    internal void ConfigureOrHide(ParleyInGameRewardData? reward)
    {
        SceneObject.SetActive(reward is not null);
        if (reward is null)
            Release();
        else
            Configure(reward);
    }
}

/// <summary>What the game gives for a redeemed prize: a currency's picture and the amount.</summary>
public class ParleyInGameRewardView : ParleyInGameRewardViewBase
{
    [SceneField]
    ParleyImageView? _currencyIconView { get; set; }

    [SceneField]
    Label? _currencyAmountText { get; set; }

    public override void Configure(ParleyInGameRewardData reward)
    {
        ArgumentNullException.ThrowIfNull(reward);
        if (reward.currency is { } currency)
            _currencyIconView?.Configure(currency.name, currency.GetIconTexture);
        _currencyAmountText?.Text = reward.currencyAmount.ToString("N0", DeviceInfo.Language);
    }

    public override void Release() => _currencyIconView?.Release();
}
