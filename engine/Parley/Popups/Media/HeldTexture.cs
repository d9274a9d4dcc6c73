namespace Parley;

/// <summary>A picture of the facade's cache that somebody shows. The cache gets the old one back when the next comes.</summary>
sealed class HeldTexture
{
    public Texture? Texture { get; private set; }

    /// <summary>Gives a picture back that came too late to be shown.</summary>
    public static void GiveBack(Texture? texture) =>
        ParleyConnectInternal.baseInstance?.assetCache.ReleaseTexture(texture);

    public void Take(Texture? next)
    {
        var last = Texture;
        Texture = next;
        GiveBack(last);
    }
}
