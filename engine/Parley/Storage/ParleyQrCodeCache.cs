namespace Parley;

/// <summary>Keeps the QR codes of prizes, which the backend makes only once.</summary>
public class ParleyQrCodeCache
{
    public virtual string? GetQrCode(string userId, IParleyReward reward)
    {
        var path = ParleyAssetCache.GetQRCodeCacheFilePath(userId, reward);
        try
        {
            return ParleyAssetCache.FileExistsInCache(path) ? ParleyAssetCache.ReadTextFromCache(path!) : null;
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            Log.Exception(exception);
            return null;
        }
    }

    /// <summary>Saves the code. Returns false if it can't be written, which is logged.</summary>
    public virtual bool SaveQrCode(string userId, IParleyReward reward, string qrCode)
    {
        ArgumentNullException.ThrowIfNull(qrCode);
        try
        {
            ParleyAssetCache.WriteTextToCache(ParleyAssetCache.GetQRCodeCacheFilePath(userId, reward), qrCode);
            return true;
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception) || exception is ArgumentException)
        {
            Log.Exception(exception);
            return false;
        }
    }
}
