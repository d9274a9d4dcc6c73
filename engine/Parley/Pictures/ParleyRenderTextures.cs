/*
 * Creates and destroys render targets with smooth filtering and clamped edges, and logs either
 * step when its flag is set. The flags are kept with the current engine host, and both methods
 * read them at each call.
 */
namespace Parley;

[Flags]
public enum ParleyRenderTexturesLogFlags
{
    None = 0,
    Create = 1,
    Destroy = 2,
    Everything = Create | Destroy,
}

/// <summary>Textures to draw into. Whoever creates one destroys it.</summary>
public static class ParleyRenderTextures
{
    const string Tag = "ParleyRenderTextures";

    public static ParleyRenderTexturesLogFlags LogFlags
    {
        get => EngineHost.Current.Service<Slot>().LogFlags;
        set => EngineHost.Current.Service<Slot>().LogFlags = value;
    }

    public static RenderTarget CreateRenderTexture(int width, int height)
    {
        var renderTexture = RenderTarget.Get(width, height);
        (renderTexture.Filter, renderTexture.Wrap) = (TextureFilter.Smooth, TextureWrap.Clamp);
        LogUtils.ConditionalLog(
            LogFlags.HasFlag(ParleyRenderTexturesLogFlags.Create),
            "#00FF00",
            Tag,
            $"Created {Describe(renderTexture)}."
        );
        return renderTexture;
    }

    public static void DestroyRenderTexture(RenderTarget renderTexture)
    {
        // Throws for a target that is already destroyed as well as for null, because Alive turns
        // the former into the latter.
        ArgumentNullException.ThrowIfNull(EngineObject.Alive(renderTexture), nameof(renderTexture));
        // Logged before the target goes, while its width and height can still be read.
        LogUtils.ConditionalLog(
            LogFlags.HasFlag(ParleyRenderTexturesLogFlags.Destroy),
            "#FF0000",
            Tag,
            $"Destroying {Describe(renderTexture)}."
        );
        EngineObject.Destroy(renderTexture);
    }

    static string Describe(RenderTarget target) => $"RenderTexture {target.Width}x{target.Height}";

    sealed class Slot
    {
        public ParleyRenderTexturesLogFlags LogFlags { get; set; }
    }
}
