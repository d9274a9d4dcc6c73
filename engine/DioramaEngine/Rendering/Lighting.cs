using System.Numerics;

namespace DioramaEngine;

/// <summary>
/// The light of what its camera sees. The world is multiplied by a map of <see cref="Ambient"/> and all
/// <see cref="LightPool"/>s; then mist, haze, highlighted figures, what shines on the bodies, and the sun are added.
/// </summary>
public sealed class Lighting : DioramaBehaviour
{
    const float HazeSize = 0.75f;
    const float LightMapScale = 0.5f;

    static readonly PropertyId cover = "cover";
    static readonly PropertyId coverArea = "coverArea";

    readonly Material multiply = new(blend: BlendMode.Multiply);
    readonly Material figures = new("figure");
    RenderTarget? lightMap;

    // Its alpha is 1 where the foremost body is not a highlighted one.
    RenderTarget? shineMap;

    /// <summary>The light where no lamp is. White leaves the picture as it was baked.</summary>
    public Color Ambient { get; set; } = Color.White;

    /// <summary>From 0 by day to 1 at night: how much there is of mist, haze and shine, and how little of the sun.</summary>
    public float Darkness { get; set; }
    public Color Mist { get; set; } = Color.FromRgb(0x040A1E);

    /// <summary>The share of each pool that is added to the picture, as light that hangs in the air.</summary>
    public float Haze { get; set; } = 0.13f;

    internal float ShadowAlpha => float.Lerp(0.9f, 0.6f, Darkness);

    Sprite Pool => field ??= Sprites.Get("light/pool");
    Sprite Sun => field ??= Sprites.Get("light/sun");

    // The first picture must not wait for them.
    protected override void OnEnable() => _ = (Pool, Sun);

    /// <summary>The passes that come before the camera's own.</summary>
    internal void DrawMaps(in RenderContext context, Camera camera, List<LightPool> lights, List<Renderer> inView)
    {
        var list = context.List;
        if (Ambient != Color.White)
        {
            BeginMap(list, camera, ref lightMap, LightMapScale, Ambient.WithAlpha(1));
            AddPools(list, camera, lights, default, size: 1, strength: 1);
            list.EndPass();
        }
        if (Darkness > 0)
        {
            BeginMap(list, camera, ref shineMap, 1, Color.Clear);
            foreach (var renderer in inView)
                renderer.DrawShine(context);
            list.EndPass();
        }
    }

    internal void Draw(DrawList list, Camera camera, List<LightPool> lights, List<Renderer> inView)
    {
        var key = SortKey.First(SortingLayer.Light);
        if (Ambient != Color.White)
        {
            list.Begin(key, lightMap!, material: multiply);
            list.AddQuad(Matrix3x2.Identity, list.Viewport, Rect.Unit, Color.White.ToPremultiplied());
        }
        if (Darkness > 0)
        {
            list.Fill(key, InterfaceTexture.Current.White, list.Viewport, Mist.WithAlpha(Darkness).ToAdditive());
            AddPools(list, camera, lights, key, HazeSize, Haze * Darkness);
            figures.SetTexture(cover, shineMap);
            figures.SetVector(coverArea, new(list.Viewport.Min, list.Viewport.Width, list.Viewport.Height));
            foreach (var renderer in inView)
                renderer.DrawHighlight(list, figures, Darkness);
            list.Begin(new(SortingLayer.Light, short.MaxValue), shineMap!);
            list.AddQuad(Matrix3x2.Identity, list.Viewport, Rect.Unit, Color.White.WithAlpha(Darkness).ToAdditive());
        }

        // Stretched this far, the sprite's outermost pixels would blend with the gap around it on its page.
        if (Darkness < 1)
            list.Fill(
                key,
                Sun,
                list.Viewport.Grow(list.Viewport.Width / Sun.Size.X),
                Color.White.WithAlpha(1 - Darkness).ToAdditive()
            );
    }

    protected override void OnDisable()
    {
        lightMap?.Release();
        shineMap?.Release();
        lightMap = shineMap = null;
    }

    static void BeginMap(DrawList list, Camera camera, ref RenderTarget? map, float scale, Color background)
    {
        var area = camera.PixelRect;
        var target = RenderTarget.Fit(ref map, area.Width * scale, area.Height * scale);
        var size = new Vector2(target.Width, target.Height);
        var view = camera.View * Matrix3x2.CreateTranslation(-area.Min) * Matrix3x2.CreateScale(size / area.Size);
        list.BeginPass(target, new(default, size), background, view);
    }

    void AddPools(DrawList list, Camera camera, List<LightPool> lights, SortKey key, float size, float strength)
    {
        var visible = camera.VisibleArea;
        list.Begin(key, Pool.Texture);
        foreach (var light in lights)
        {
            var width = 2 * light.Radius * size;
            var place = Rect.Around(light.Transform.Position.AsVector2(), Pool.Size * (width / Pool.Size.X));
            if (place.Overlaps(visible) && camera.Sees(light.SceneObject.Layer))
                list.AddQuad(list.View, place, Pool.Uv, light.Color.WithAlpha(light.Strength * strength).ToAdditive());
        }
    }
}

/// <summary>The light that a lamp, a fire or a flash throws on the ground around its object.</summary>
public sealed class LightPool : DioramaBehaviour, ITintable
{
    float phase;

    public Color Color { get; set; } = Color.FromRgb(0xFFB466);

    /// <summary>Half its width, in world units.</summary>
    public float Radius { get; set; } = 3;

    /// <summary>From 0 to 1.</summary>
    public float Brightness { get; set; } = 1;

    /// <summary>The share of its brightness by which it wavers.</summary>
    public float Flicker { get; set; }

    internal float Strength
    {
        get
        {
            // Two waves that never line up, started at another point for each lamp.
            var time = Host.Time.Now + phase;
            var waver = (float)(2 + Math.Sin(time * 9.1) + Math.Sin(time * 23.7)) / 4;
            return Color.A * Brightness * (1 - Flicker * waver);
        }
    }

    protected override void OnEnable()
    {
        phase = EngineRandom.Range(0, 100);
        Host.Service<Stage>().Lights.Add(this);
    }

    protected override void OnDisable() => Host.Service<Stage>().Lights.Remove(this);
}
