namespace Wrenfield.Dunmarrow.ArtBaker.Rendering;

/// <summary>
/// The light of the world: a warm, low sun from the left, a blue sky, and lamps at night. Each of the
/// nine turns follows its own ray to the sun and to the sky; together they make soft shadows.
/// </summary>
sealed class Shading(Model model, Look look, Tracer tracer)
{
    public const int Turns = 9;

    const float Offset = 0.002f;
    const float SkyReach = 1.1f;
    const float SunReach = 40;
    const float DayGlow = 0.06f;

    public static readonly Vector3 Sun = Vector3.Normalize(View.Right * -0.95f + new Vector3(0.10f, 0.10f, 1.15f));

    static readonly Vector3 sunColour = new(1.62f, 1.34f, 0.96f);
    static readonly Vector3 skyColour = new(0.50f, 0.60f, 0.82f);
    static readonly Vector3 bounceColour = new(0.36f, 0.31f, 0.24f);
    static readonly Vector3 rimDirection = Vector3.Normalize(View.Right * 0.75f + new Vector3(0.5f));
    static readonly Vector3 glint = Vector3.Normalize(Sun - View.Forward);
    static readonly Vector3 rimColour = new(0.55f, 0.62f, 0.75f);

    static readonly Vector3[] sunRays = [.. Enumerable.Range(0, Turns).Select(SunRay)];
    static readonly Vector3[] skyRays = [.. Enumerable.Range(0, Turns).Select(SkyRay)];

    /// <summary>The colour of a surface by day.</summary>
    public Vector3 Day(in Corner surface, int turn)
    {
        Vector3 colour = surface.Paint.Colour.AsVector3(),
            normal = surface.Normal;
        float towards = -Vector3.Dot(normal, View.Forward);
        if (look.Unlit)
            return colour * (0.6f + 0.55f * towards);

        Vector3 position = surface.Position + normal * Offset;
        float direct = MathF.Max(0, Vector3.Dot(normal, sunRays[turn]));
        if (direct > 0 && float.IsFinite(tracer.Meet(position, sunRays[turn], SunReach)))
            direct = 0;
        float open = Openness(position, normal, turn);
        Vector3 ambient = Vector3.Lerp(bounceColour, skyColour, normal.Z * 0.5f + 0.5f) * open;
        float rim =
            (1 - towards) * (1 - towards) * (1 - towards) * MathF.Max(0, Vector3.Dot(normal, rimDirection)) * open;
        float gloss =
            surface.Paint.Gloss > 0
                ? 0.4f * surface.Paint.Gloss * MathF.Pow(MathF.Max(0, Vector3.Dot(normal, glint)), 24)
                : 0;
        return colour * (sunColour * direct + ambient)
            + surface.Paint.Glow * DayGlow
            + rimColour * rim
            + sunColour * (gloss * MathF.Min(1, direct * 4));
    }

    /// <summary>What lamps and glowing paint add at night.</summary>
    public Vector3 Night(in Corner surface)
    {
        Vector3 position = surface.Position + surface.Normal * Offset,
            sum = default;
        foreach (Lamp lamp in model.Lamps)
        {
            Vector3 way = lamp.Position - position;
            float distance = way.Length(),
                near = 1 - distance / lamp.Reach;
            float facing = Vector3.Dot(surface.Normal, way) / distance;
            if (near > 0 && facing > 0 && float.IsInfinity(tracer.Meet(position, way / distance, distance - 0.12f)))
                sum += lamp.Colour * (facing * near * near * 2.2f);
        }
        return surface.Paint.Colour.AsVector3() * sum + surface.Paint.Glow;
    }

    /// <summary>How dark a place on the ground is, seen by all rays.</summary>
    public float Darkness(Vector3 ground)
    {
        Vector3 position = ground + Vector3.UnitZ * Offset;
        float hidden = 0,
            closed = 0;
        for (int turn = 0; turn < Turns; turn++)
        {
            hidden += float.IsFinite(tracer.Meet(position, sunRays[turn], SunReach)) ? 1f / Turns : 0;
            closed += (1 - Openness(position, Vector3.UnitZ, turn)) / Turns;
        }
        return 1 - (1 - 0.5f * hidden) * (1 - MathF.Min(0.75f, 1.3f * closed * closed));
    }

    /// <summary>One look at the sky: 1 when it is free, less when a near shape or the ground hides it.</summary>
    float Openness(Vector3 position, Vector3 normal, int turn)
    {
        Vector3 side = Vector3.Normalize(
            Vector3.Cross(normal, MathF.Abs(normal.Z) > 0.9f ? Vector3.UnitX : Vector3.UnitZ)
        );
        Vector3 direction =
            side * skyRays[turn].X + Vector3.Cross(normal, side) * skyRays[turn].Y + normal * skyRays[turn].Z;
        float reach = SkyReach;
        if (look.Shadow != GroundShadow.None && direction.Z < 0)
            reach = MathF.Min(reach, position.Z / -direction.Z);
        float free = tracer.Meet(position, direction, reach);
        return (float.IsFinite(free) ? 0.5f * free : reach) / SkyReach;
    }

    static Vector3 SunRay(int turn)
    {
        float angle = turn * 2.399963f,
            radius = 0.055f * MathF.Sqrt((turn + 0.5f) / Turns);
        Vector3 side = Vector3.Normalize(Vector3.Cross(Sun, Vector3.UnitZ));
        return Vector3.Normalize(
            Sun + side * (MathF.Cos(angle) * radius) + Vector3.Cross(Sun, side) * (MathF.Sin(angle) * radius)
        );
    }

    static Vector3 SkyRay(int turn)
    {
        float angle = turn * 2.399963f,
            share = (turn + 0.5f) / Turns,
            radius = MathF.Sqrt(share);
        return new(MathF.Cos(angle) * radius, MathF.Sin(angle) * radius, MathF.Sqrt(1 - share));
    }
}
