using System.Numerics;

namespace DioramaEngine;

/// <summary>Builds the frame's draw list from cameras, renderers and other sources, and hands it to the device.</summary>
public sealed class Stage
{
    // The loading screen changes little, and drawing it takes time from the loading.
    const double SecondsBetweenLoadingScreens = 1 / 30.0;

    readonly EngineHost host = EngineHost.Current;
    readonly List<Renderer?> renderers = [];
    readonly List<Renderer> inView = [];
    bool hasHoles;
    double drawnAt = double.MinValue;

    public Stage() => host.Hook(FrameStep.Drawing, Draw);

    public static Stage Current => EngineHost.Current.Service<Stage>();

    /// <summary>The latest frame.</summary>
    public DrawList List { get; } = new();
    public List<IDrawSource> Sources { get; } = [];

    /// <summary>While this is off, lists are built but only a capture draws them.</summary>
    public bool ShowsFrames { get; set; } = true;

    /// <summary>Whether the device has drawn the latest frame.</summary>
    public bool HasDrawn { get; private set; }

    /// <summary>Whether something on the interface hides the whole world. The world isn't drawn then.</summary>
    public bool IsWorldCovered { get; set; }

    /// <summary>Whether the window is minimised. Lists are still built, so that what they show stays loaded.</summary>
    public bool IsOutOfSight { get; set; }

    bool IsDue =>
        !IsWorldCovered
        || !host.Options.Clock.IsRealTime
        || host.Time.UnscaledNow >= drawnAt + SecondsBetweenLoadingScreens;

    internal List<Camera> Cameras { get; } = [];
    internal List<LightPool> Lights { get; } = [];

    internal void Add(Renderer renderer)
    {
        renderer.StageSlot = renderers.Count;
        renderers.Add(renderer);
    }

    // Renderers with equal keys are drawn in the order they came, so the last one can't move into the gap.
    internal void Remove(Renderer renderer)
    {
        renderers[renderer.StageSlot] = null;
        hasHoles = true;
    }

    internal Bitmap Capture()
    {
        var (width, height) = (host.Screen.Width, host.Screen.Height);
        if (host.Options.DrawDevice is not { } device)
            return new(width, height);

        host.Service<Atlas>().FinishLoading();
        device.Draw(List);
        return new(width, height, device.ReadScreen(width, height));
    }

    void Draw()
    {
        CloseHoles();
        List.Clear();
        Cameras.Sort(static (a, b) => (a.Depth, a.Id).CompareTo((b.Depth, b.Id)));
        for (var i = 0; i < Cameras.Count && !IsWorldCovered; i++)
            DrawCamera(Cameras[i]);

        List.BeginPass(null, Screen.SafeArea, null, Matrix3x2.Identity);
        DrawSources(null);
        List.EndPass();

        foreach (ref readonly var call in List.Calls)
            call.Texture.UsedInFrame = host.Time.Frame;
        HasDrawn = ShowsFrames && !IsOutOfSight && IsDue;
        if (!HasDrawn)
            return;

        drawnAt = host.Time.UnscaledNow;
        host.Options.DrawDevice?.Draw(List);
    }

    void DrawCamera(Camera camera)
    {
        var lighting = Running<Lighting>(camera);
        var context = new RenderContext(camera, List, camera.VisibleArea, lighting?.ShadowAlpha ?? 1);
        Cull(camera, context.VisibleArea);
        lighting?.DrawMaps(context, camera, Lights, inView);

        List.BeginPass(camera.Target, camera.PixelRect, camera.Clears ? camera.Background : null, camera.View);
        foreach (var renderer in inView)
            renderer.Draw(context);
        lighting?.Draw(List, camera, Lights, inView);
        Running<Vignette>(camera)?.Draw(List);
        var ungraded = Running<ColorGrading>(camera)?.Draw(List, camera);
        DrawSources(camera);
        List.EndPass(detour: ungraded);
    }

    static T? Running<T>(Camera camera)
        where T : DioramaBehaviour => camera.Get<T>() is { IsActiveAndEnabled: true } effect ? effect : null;

    void Cull(Camera camera, Rect area)
    {
        inView.Clear();
        var frame = host.Time.Frame;
        foreach (var renderer in renderers)
        {
            if (renderer is null || !camera.Sees(renderer.SceneObject.Layer))
                continue;

            // What is just out of sight keeps its page, or it would be missing for a moment when the camera comes.
            renderer.Page?.UsedInFrame = frame;
            if (!renderer.IsSeenBy(camera, area))
                continue;
            renderer.SeenInFrame = frame;
            inView.Add(renderer);
        }
    }

    void DrawSources(Camera? camera)
    {
        for (var i = 0; i < Sources.Count; i++)
            Sources[i].Draw(List, camera);
    }

    void CloseHoles()
    {
        if (!hasHoles)
            return;

        renderers.RemoveAll(static renderer => renderer is null);
        for (var i = 0; i < renderers.Count; i++)
            renderers[i]!.StageSlot = i;
        hasHoles = false;
    }
}
