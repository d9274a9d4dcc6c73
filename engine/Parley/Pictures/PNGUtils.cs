namespace Parley;

public static class PNGUtils
{
    public const string Base64PNGPrefix = "data:image/png;base64,";

    /// <summary>
    /// Makes a texture of a PNG in Base64 text; null if the text is no picture. Whoever asks for it destroys it.
    /// </summary>
    public static Texture? CreateTextureFromBase64PNG(string? base64Png, bool mipChain = false)
    {
        if (string.IsNullOrEmpty(base64Png))
            return null;

        try
        {
            var text = base64Png.StartsWith(Base64PNGPrefix, StringComparison.Ordinal)
                ? base64Png[Base64PNGPrefix.Length..]
                : base64Png;
            var texture = Bitmap.Decode(Convert.FromBase64String(text)).ToTexture();
            if (mipChain)
                texture.Filter = TextureFilter.Mipmaps;
            return texture;
        }
        catch (FormatException exception)
        {
            Log.Exception(exception);
            return null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }
}
