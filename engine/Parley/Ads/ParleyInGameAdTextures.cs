namespace Parley;

/// <summary>The textures of one description, one for each turn of its advertisements.</summary>
public sealed class ParleyInGameAdTextures
{
    public ParleyInGameAdTextures(
        ParleyInGameAdTextureInfoData info,
        List<ParleyInGameAdTextureWithAssets>? texturesWithAssets
    )
    {
        ArgumentNullException.ThrowIfNull(info);
        (TextureInfo, TexturesWithAssets) = (info, texturesWithAssets);
    }

    public ParleyInGameAdTextureInfoData TextureInfo { get; }

    /// <summary>Null if there was nothing to show.</summary>
    public List<ParleyInGameAdTextureWithAssets>? TexturesWithAssets { get; }
}

/// <param name="texture">Null if it couldn't be made.</param>
/// <param name="assetsInTexture">What can be seen in it.</param>
public sealed class ParleyInGameAdTextureWithAssets(Texture? texture, List<ParleyInGameAdAssetData>? assetsInTexture)
{
    public Texture? Texture { get; } = texture;
    public List<ParleyInGameAdAssetData>? AssetsInTexture { get; } = assetsInTexture;

    public bool IsAssetInTexture(ParleyInGameAdAssetData? asset) =>
        asset is not null
        && Texture is { IsDestroyed: false }
        && AssetsInTexture?.Any(one => one?.Matches(asset) == true) == true;
}
