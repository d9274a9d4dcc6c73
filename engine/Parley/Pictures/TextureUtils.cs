namespace Parley;

public static class TextureUtils
{
    public static void DestroyTexture(Texture? texture) => EngineObject.DestroyNow(texture);

    public static Sprite CreateSprite(Texture texture)
    {
        ArgumentNullException.ThrowIfNull(texture);
        return new(texture);
    }

    public static long GetTextureMemorySize(Texture texture) =>
        GetTextureMemorySize(
            texture.Width,
            texture.Height,
            texture.Format,
            mipChain: texture.Filter == TextureFilter.Mipmaps
        );

    public static long GetTextureMemorySize(int width, int height, TextureFormat format, bool mipChain) =>
        GetTextureMemorySize(width, height, format, mipChain ? GetMipMapChainCount(width, height) : 1);

    public static long GetTextureMemorySize(int width, int height, TextureFormat format, int mipmapCount) =>
        GetTextureMemorySize(width, height, GetTextureBitsPerPixel(format), mipmapCount);

    /// <summary>
    /// Returns the bytes that a texture takes with its smaller copies, of which each has half the sides of the one
    /// before.
    /// </summary>
    public static long GetTextureMemorySize(int width, int height, int bitsPerPixel, int mipmapCount)
    {
        var size = 0L;
        for (var level = 0; level < mipmapCount; level++)
        {
            size += (long)bitsPerPixel * height * width / 8;
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        return size;
    }

    public static int GetTextureBitsPerPixel(TextureFormat textureFormat)
    {
        switch (textureFormat)
        {
            case TextureFormat.OneChannel:
                return 8;
            case TextureFormat.Color:
                return 32;
            default:
                Log.Error($"GetTextureBitsPerPixel does not support format: {textureFormat}. Defaulting to 32.");
                return 32;
        }
    }

    /// <summary>Returns how many sizes a texture of that size has, from itself down to a single pixel.</summary>
    public static int GetMipMapChainCount(int width, int height)
    {
        var count = 0;
        for (var side = Math.Max(width, height); side > 0; side /= 2)
            count++;
        return count;
    }

    public static bool IsTextureUsedByAnyMaterial(Texture texture, IEnumerable<Material?> materials)
    {
        ArgumentNullException.ThrowIfNull(texture);
        ArgumentNullException.ThrowIfNull(materials);
        return materials.OfType<Material>().Any(material => IsTextureUsedByMaterial(texture, material));
    }

    public static bool IsTextureUsedByMaterial(Texture texture, Material material)
    {
        ArgumentNullException.ThrowIfNull(texture);
        ArgumentNullException.ThrowIfNull(material);
        return material.Uses(texture);
    }

    /// <summary>Returns the region as shares of the texture's size.</summary>
    public static Vector4 ConvertToUVRegion(PixelSize textureSize, PixelRect textureRegion) =>
        new(
            (float)textureRegion.X / textureSize.X,
            (float)textureRegion.Y / textureSize.Y,
            (float)textureRegion.Width / textureSize.X,
            (float)textureRegion.Height / textureSize.Y
        );

    /// <summary>
    /// A new texture of that size that shows the whole picture in its middle; the rest is background. The source must
    /// have kept its <see cref="Texture.Picture"/>. Whoever asked for it destroys it.
    /// </summary>
    public static Texture FitTexture(Texture? source, PixelSize size, TextureFilter filter, Color backgroundColor)
    {
        if (size is not { X: >= 1, Y: >= 1 })
            throw new ArgumentOutOfRangeException(nameof(size), "size must represent a positive size.");

        var result = new Bitmap(size.X, size.Y);
        result.Fill(backgroundColor);
        if (source is not null)
        {
            var picture = source.Picture
                ?? throw new ArgumentException($"{source} has not kept its picture.", nameof(source));
            var place = Fit(picture.Width, picture.Height, size);
            result.Draw(picture, place.X, place.Y, place.Width, place.Height, filter);
        }
        var texture = result.ToTexture(keepsPicture: true);
        texture.Name = $"{source?.Name}_{size.X}x{size.Y}";
        return texture;
    }

    /// <summary>Sets every pixel of the texture's <see cref="Texture.Picture"/>. The device still has the old ones.</summary>
    public static void FillTexture(Texture texture, Color color)
    {
        ArgumentNullException.ThrowIfNull(texture);
        texture.Picture?.Fill(color);
    }

    static PixelRect Fit(int width, int height, PixelSize size)
    {
        var sourceAspect = (float)width / height;
        if ((float)size.X / size.Y <= sourceAspect)
        {
            var fittedHeight = Math.Max(1, (int)MathF.Round(size.X * (1 / sourceAspect)));
            return new(0, (int)MathF.Round((size.Y - fittedHeight) * 0.5f), size.X, fittedHeight);
        }
        var fittedWidth = Math.Max(1, (int)MathF.Round(sourceAspect * size.Y));
        return new((int)MathF.Round((size.X - fittedWidth) * 0.5f), 0, fittedWidth, size.Y);
    }
}
