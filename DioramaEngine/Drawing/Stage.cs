/*
 * Refills one DrawList in each Drawing step: a pass for each camera in list order, then a last one
 * over the safe area without a camera. Only then does the device, if there is one, get the list.
 */
using System.Numerics;

namespace DioramaEngine;

/// <summary>Builds the frame's draw list from cameras, renderers and other sources, and hands it to the device.</summary>
public sealed class Stage
{
    readonly EngineHost host = EngineHost.Current;

    public Stage() => host.Hook(FrameStep.Drawing, Draw);

    public static Stage Current => EngineHost.Current.Service<Stage>();

    /// <summary>The latest frame.</summary>
    public DrawList List { get; } = new();
    public List<IDrawSource> Sources { get; } = [];
    internal List<Camera> Cameras { get; } = [];

    void Draw()
    {
        List.Clear();
        foreach (var camera in Cameras)
        {
            List.BeginPass(camera.Target, camera.PixelRect, camera.Clears ? camera.Background : null, camera.View);
            DrawSources(camera);
        }
        List.BeginPass(null, Screen.SafeArea, null, Matrix3x2.Identity);
        DrawSources(null);
        host.Options.DrawDevice?.Draw(List);
    }

    /// <summary>
    /// Expects an open pass and ends it. A null camera tells sources that this is the last pass.
    /// </summary>
    void DrawSources(Camera? camera)
    {
        foreach (var source in Sources)
            source.Draw(List, camera);
        List.EndPass();
    }
}
