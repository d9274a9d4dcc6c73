namespace Wrenfield.Dunmarrow.ArtBaker.Rendering;

/// <summary>
/// Draws a model with nine samples per pixel and traces the light of each. Every pixel uses the same pattern of
/// samples, so pictures have no grain and animations do not flicker.
/// </summary>
public sealed class Renderer
{
    /// <summary>Raise this when the renderer changes: it throws away cached pictures.</summary>
    public const int Version = 9;

    const int Grid = 3;
    const int Margin = 3;
    const int HaloReach = 8;
    const float Faint = 0.025f; // a shadow that nobody sees would only make the picture larger
    const float HaloStrength = 0.8f;

    static readonly Vector4 ink = new(0.016f, 0.012f, 0.022f, 1);
    static readonly Vector4 crease = new(0.42f, 0.40f, 0.46f, 1);
    static readonly Vector3 shadowColour = new(0.012f, 0.016f, 0.045f);

    readonly Model model;
    readonly Look look;
    readonly Tracer tracer;
    readonly Shading shading;

    public static Layers Render(Model model, Look look) => new Renderer(model, look).Run();

    Renderer(Model model, Look look)
    {
        (this.model, this.look) = (model, look);
        tracer = new(model.Triangles);
        shading = new(model, look, tracer);
    }

    Layers Run()
    {
        Layer body = Around(Project, Margin);
        int columns = body.Width * Grid;
        Vector2 corner = new(body.Left, body.Top);
        Hit[] hits = Raster.Fill(
            model.Triangles,
            point => (Project(point) - corner) * Grid,
            columns,
            body.Height * Grid
        );
        var colours = new Vector4[hits.Length];
        bool shines = !look.Unlit && Shines();
        Vector4[] lights = shines ? new Vector4[hits.Length] : [];
        for (int i = 0; i < hits.Length; i++)
        {
            if (!hits[i].Found)
                continue;
            Corner surface = Surface(model.Triangles[hits[i].Triangle], hits[i]);
            float cover = surface.Paint.Colour.W;
            colours[i] = new(shading.Day(surface, i % columns % Grid + i / columns % Grid * Grid) * cover, cover);
            if (shines)
                lights[i] = new(shading.Night(surface) * cover, 0);
        }
        if (look.Outline > 0)
            Ink(colours, Array.ConvertAll(hits, hit => hit.Depth), columns);

        Join(colours, body);
        Layer? light = shines ? new(body.Left, body.Top, body.Width, body.Height) : null;
        if (light is not null)
            Join(lights, light);
        Layer? shadow = look.Shadow == GroundShadow.None ? null : Shadow();
        bool joined = look.Shadow == GroundShadow.Joined;
        return new(
            (joined ? body.Over(shadow!.Doubled()) : body).ToPicture()
                ?? throw new InvalidOperationException("The model is invisible."),
            !joined && shadow?.Halo(1, 1).ToPicture() is { } apart ? apart with { Scale = 2 } : null,
            light?.Over(light.Halo(HaloReach, HaloStrength)).ToPicture()
        );
    }

    /// <summary>The shadow on the ground. It is soft, so one pixel of it stands for two by two of the body.</summary>
    Layer Shadow()
    {
        Layer layer = Around(
            point => Project(point - Shading.Sun * (MathF.Max(point.Z, 0) / Shading.Sun.Z)) / 2,
            (int)(0.2f * View.PixelsPerCell * look.Zoom)
        );
        for (int y = 0; y < layer.Height; y++)
        for (int x = 0; x < layer.Width; x++)
        {
            Vector3 eye = View.Unproject(new Vector2(layer.Left + x + 0.5f, layer.Top + y + 0.5f) * 2 / look.Zoom);
            float darkness = MathF.Max(0, shading.Darkness(eye + View.Forward * (eye.Z / -View.Forward.Z)) - Faint);
            layer[x, y] = new(shadowColour * darkness, darkness);
        }
        return layer;
    }

    /// <summary>Draws a dark line around the body and thinner ones where its parts lie far behind each other.</summary>
    void Ink(Vector4[] colours, float[] depths, int columns)
    {
        const float step = 0.35f;
        int reach = (int)MathF.Round(look.Outline * Grid),
            rows = depths.Length / columns;
        var across = new float[depths.Length];
        Array.Fill(across, float.PositiveInfinity);
        for (int i = reach; i < depths.Length - reach; i++)
            across[i] = Nearest(depths, i, 1);
        for (int i = reach * columns; i < (rows - reach) * columns; i++)
            if (float.IsInfinity(depths[i]))
                colours[i] = float.IsInfinity(Nearest(across, i, columns)) ? default : ink;
            else if (
                depths[i]
                    - MathF.Min(
                        MathF.Min(depths[i - 2], depths[i + 2]),
                        MathF.Min(depths[i - 2 * columns], depths[i + 2 * columns])
                    )
                > step
            )
                colours[i] *= crease;

        float Nearest(float[] values, int middle, int stride)
        {
            float nearest = values[middle];
            for (int i = 1; i <= reach; i++)
                nearest = float.MinNative(
                    nearest,
                    float.MinNative(values[middle - i * stride], values[middle + i * stride])
                );
            return nearest;
        }
    }

    static void Join(Vector4[] samples, Layer layer)
    {
        int columns = layer.Width * Grid;
        for (int y = 0; y < layer.Height * Grid; y++)
        for (int x = 0; x < columns; x++)
            layer[x / Grid, y / Grid] += samples[y * columns + x] * (1f / (Grid * Grid));
    }

    /// <summary>A layer that holds the whole model and a margin.</summary>
    Layer Around(Func<Vector3, Vector2> project, int margin)
    {
        Vector2 low = new(float.MaxValue),
            high = new(float.MinValue);
        foreach (ref readonly Triangle triangle in model.Triangles)
        foreach (
            Vector3 point in (ReadOnlySpan<Vector3>)[triangle.A.Position, triangle.B.Position, triangle.C.Position]
        )
        {
            Vector2 pixel = project(point);
            (low, high) = (Vector2.MinNative(low, pixel), Vector2.MaxNative(high, pixel));
        }
        (int left, int top) = ((int)MathF.Floor(low.X) - margin, (int)MathF.Floor(low.Y) - margin);
        return new(left, top, (int)MathF.Ceiling(high.X) + margin - left, (int)MathF.Ceiling(high.Y) + margin - top);
    }

    bool Shines()
    {
        foreach (ref readonly Triangle triangle in model.Triangles)
            if (triangle.A.Paint.Glow != default)
                return true;
        return model.Lamps.Length > 0;
    }

    Vector2 Project(Vector3 point) => View.Project(point) * look.Zoom;

    /// <summary>The surface that a sample sees, with its normal turned towards the camera.</summary>
    static Corner Surface(in Triangle triangle, Hit hit)
    {
        (Corner a, Corner b, Corner c) = triangle;
        float share = 1 - hit.U - hit.V;
        Vector3 normal = Vector3.Normalize(a.Normal * share + b.Normal * hit.U + c.Normal * hit.V);
        return new(
            a.Position * share + b.Position * hit.U + c.Position * hit.V,
            Vector3.Dot(normal, View.Forward) > 0 ? -normal : normal,
            a.Paint with
            {
                Colour = a.Paint.Colour * share + b.Paint.Colour * hit.U + c.Paint.Colour * hit.V,
            }
        );
    }
}
