namespace Parley;

/// <summary>The pictures of the test advertisements, made from those of the facade in whatever size is asked for.</summary>
public static class ParleyTestInGameAds
{
    static Dictionary<PixelSize, Dictionary<int, Texture>> TestTexturesBySize =>
        EngineHost.Current.Service<Slot>().TexturesBySize;

    /// <summary>Returns a test picture of that size. Each is made once and stays for the run.</summary>
    public static Texture GetTestInGameAdTexture(PixelSize size, int index)
    {
        if (index < 0)
        {
            Log.Warning($"Index {index} is negative. Clamping to 0.");
            index = 0;
        }
        if (!TestTexturesBySize.TryGetValue(size, out var textures))
            TestTexturesBySize[size] = textures = [];
        if (EngineObject.Alive(textures.GetValueOrDefault(index)) is { } made)
            return made;

        var info = ParleyConnectInternal.baseInstance?.TestAdInfos is { Count: > 0 } infos
            ? infos[index % infos.Count]
            : new();
        return textures[index] = TextureUtils.FitTexture(
            info.Texture,
            size,
            TextureFilter.Smooth,
            info.BackgroundColor
        );
    }

    sealed class Slot
    {
        public Dictionary<PixelSize, Dictionary<int, Texture>> TexturesBySize { get; } = [];
    }
}
