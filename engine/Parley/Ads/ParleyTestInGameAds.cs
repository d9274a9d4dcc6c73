namespace Parley;

/// <summary>The pictures of the test advertisements, made from those of the facade in whatever size is asked for.</summary>
public static class ParleyTestInGameAds
{
    /// <summary>
    /// Returns a test picture of that size. Each is made once and stays for the run; one with words on it once in each
    /// language.
    /// </summary>
    public static Texture GetTestInGameAdTexture(PixelSize size, int index)
    {
        if (index < 0)
        {
            Log.Warning($"Index {index} is negative. Clamping to 0.");
            index = 0;
        }
        var info = ParleyConnectInternal.baseInstance?.TestAdInfos is { Count: > 0 } infos
            ? infos[index % infos.Count]
            : new();
        var picture = info.Texture?.Translated;
        var made = EngineHost.Current.Service<Slot>().Textures;
        return EngineObject.Alive(made.GetValueOrDefault((size, index, picture)))
            ?? (
                made[(size, index, picture)] = TextureUtils.FitTexture(
                    picture,
                    size,
                    TextureFilter.Smooth,
                    info.BackgroundColor
                )
            );
    }

    sealed class Slot
    {
        public Dictionary<(PixelSize Size, int Index, Texture? Picture), Texture> Textures { get; } = [];
    }
}
