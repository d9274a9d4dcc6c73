namespace Parley;

/// <summary>The classic pop-up of a prize that was won. It knows codes and links, and always offers the e-mail.</summary>
public class ParleyClaimPopup : ParleyMediaPopup
{
    public Label? landscapeWinningMessage;
    public Label? landscapeRedemptionCode;
    public SceneObject? landscapeCodeRoot;
    public SceneObject? landscapeURLRoot;
    public Label? portraitWinningMessage;
    public Label? portraitRedemptionCode;
    public SceneObject? portraitCodeRoot;
    public SceneObject? portraitURLRoot;
    public ParleyRequestRedemptionEmailSection? requestRedemptionEmailSection;

    IParleyReward? _reward;

    public static void SendOpenEvent(IParleyReward reward) => SendOpenEvent(nameof(ParleyClaimPopup), [reward.id]);

    public static void SendCloseEvent(IParleyReward reward) => SendCloseEvent(nameof(ParleyClaimPopup), [reward.id]);

    public virtual void Show(string? userID, IParleyReward reward, OnPopupClosed? onClosed)
    {
        SendOpenEvent(reward);
        Show((ParleyMediaContainer)reward, onClosed);
        _reward = reward;
        landscapeWinningMessage?.Text = portraitWinningMessage?.Text = reward.winningMessage;
        landscapeRedemptionCode?.Text = portraitRedemptionCode?.Text = reward.redemptionCode;
        if (reward.redemptionDisplayFlags != ParleyRedemptionDisplayFlags.Everything)
            Log.Error("Legacy pop-up doesn't support redemption display flags!");
        if (RedemptionUtils.IsQRCodeRedemptionMethod(reward.redemptionMethod))
            Log.Error("Legacy pop-up doesn't support QR code redemption!");

        var isCode = RedemptionUtils.IsCodeRedemptionMethod(reward.redemptionMethod);
        if (isCode)
            Clipboard.Text = reward.redemptionCode ?? "";
        SceneObjectUtils.SetSceneObjectsActive([landscapeCodeRoot, portraitCodeRoot], isCode);
        SceneObjectUtils.SetSceneObjectsActive([landscapeURLRoot, portraitURLRoot], !isCode);
        requestRedemptionEmailSection?.Init(userID, reward.id);
    }

    public override void OnHidden()
    {
        if (_reward is not null)
            SendCloseEvent(_reward);
        base.OnHidden();
    }

    public virtual void OnRedeemCampaign()
    {
        if (_reward is not null)
            ParleyConnect.instance?.RedeemPrizeCode(_reward);
    }

    public virtual void OnShowTerms() => OnShowTerms(_reward?.termsAndConditions, null);
}
