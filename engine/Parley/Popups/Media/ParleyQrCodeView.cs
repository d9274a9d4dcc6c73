/*
 * Turns a prize's stored or freshly requested QR code into a texture and shows it. Configure notes
 * the user and the prize, then takes the code from the asset cache or waits for
 * OnRequestQRCodeCompleted, which ignores answers for another user or prize. The view owns the
 * texture it creates and destroys it on replacement and on Release.
 */
namespace Parley;

public abstract class ParleyQrCodeViewBase : DioramaBehaviour
{
    public abstract void Configure(string? userId, IParleyReward? reward);

    public abstract void Release();
}

/// <summary>Shows the QR code that redeems a prize: the stored one at once, else as soon as the backend has made it.</summary>
public class ParleyQrCodeView : ParleyQrCodeViewBase
{
    string? _userId;
    IParleyReward? _reward;
    Texture? _texture;

    [SceneField]
    ParleyImage? _image { get; set; }

    public override void Configure(string? userId, IParleyReward? reward)
    {
        (_userId, _reward) = (userId, reward);
        _image?.StartLoading();
        // Without a facade there is nobody to ask, so the spinner stays.
        if (ParleyConnectInternal.baseInstance is not { } connect)
            return;

        var stored = userId is null || reward is null ? null : connect.assetCache.GetQRCode(userId, reward);
        if (string.IsNullOrEmpty(stored))
        {
            connect.RequestQRCode(userId, reward, generateCode: true, OnRequestQRCodeCompleted);
            return;
        }
        // The code is at hand, so the backend is only told that it is shown.
        connect.RequestQRCode(userId, reward, generateCode: false, null);
        UpdateTexture(stored);
    }

    public override void Release()
    {
        (_userId, _reward) = (null, null);
        TextureUtils.DestroyTexture(_texture);
        _texture = null;
    }

    protected override void OnDestroy() => Release();

    protected virtual void OnRequestQRCodeCompleted(
        string? userId,
        IParleyReward? reward,
        string? qrCode,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        // A failed request for the current prize still ends the loading state, with null as the
        // code.
        if (IsDataCurrent(userId, reward))
            UpdateTexture(responseCode == ParleyConnectResponseCode.IOk ? qrCode : null);
    }

    /// <summary>
    /// Prizes are compared by id, so a second object for the same prize still counts as current.
    /// </summary>
    protected virtual bool IsDataCurrent(string? userId, IParleyReward? reward) =>
        !IsDestroyed && SceneObject.ActiveInHierarchy && userId == _userId && reward?.id == _reward?.id;

    protected virtual void UpdateTexture(string? qrCode)
    {
        // The old texture is destroyed first, since the field holds the only reference this view
        // has to it.
        TextureUtils.DestroyTexture(_texture);
        _texture = PNGUtils.CreateTextureFromBase64PNG(qrCode);
        _image?.FinishLoading(_texture);
    }
}
