using System.Numerics;
using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>A corner of a quad.</summary>
/// <param name="Position">In pixels of the pass's target, from the lower left.</param>
/// <param name="Uv">The place in the texture.</param>
/// <param name="Color">From <see cref="DioramaEngine.Color.ToPremultiplied"/>.</param>
/// <param name="Effects">From <see cref="PackEffects"/>.</param>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(Vector2 Position, Vector2 Uv, uint Color, uint Effects = 0)
{
    /// <summary>The shares by which the picture turns white and loses its colours.</summary>
    public static uint PackEffects(float flash, float grey) => DioramaEngine.Color.Pack(new(flash, grey, 0, 0));
}

/// <summary>Where a command is drawn among those of its pass: by layer, order, then depth. Equal keys keep their order.</summary>
public readonly record struct SortKey(ulong Value)
{
    /// <param name="layer">Counts first.</param>
    /// <param name="order">Within the range of a short.</param>
    /// <param name="depth">Greater is further back and drawn first.</param>
    /// <param name="orderInGroup">Within the range of an sbyte.</param>
    public SortKey(SortingLayer layer, int order, float depth = 0, int orderInGroup = 0)
        : this(
            (ulong)(byte)layer << 56
                | (ulong)(uint)(Math.Clamp(order, short.MinValue, short.MaxValue) - short.MinValue) << 40
                | (ulong)BackToFront(depth) << 8
                | (byte)(Math.Clamp(orderInGroup, sbyte.MinValue, sbyte.MaxValue) - sbyte.MinValue)
        ) { }

    public SortingLayer Layer => (SortingLayer)(Value >> 56);

    /// <summary>The same place among the commands of another layer.</summary>
    public SortKey On(SortingLayer layer) => new(Value << 8 >> 8 | (ulong)(byte)layer << 56);

    /// <summary>The key that puts a command before all others in that layer.</summary>
    public static SortKey First(SortingLayer layer) => default(SortKey).On(layer);

    static uint BackToFront(float depth)
    {
        var bits = BitConverter.SingleToUInt32Bits(depth + 0f); // adding 0 turns -0 into 0
        return (int)bits < 0 ? bits : ~bits & 0x7FFFFFFF;
    }
}

public enum ClipKind
{
    Rect,
    Rounded,
    Circle,
    Picture,
}

/// <summary>What cuts a command, in pixels of the pass's target: a scissor, and within it at most one shape.</summary>
public readonly record struct Clip(Rect Scissor)
{
    public ClipKind Kind { get; init; }

    /// <summary>Where the shape lies. A circle is the ellipse in it.</summary>
    public Rect Area { get; init; }
    public float Radius { get; init; }
    public float Softness { get; init; }

    /// <summary>Whether what lies outside the shape is kept, and not what lies inside.</summary>
    public bool Invert { get; init; }

    /// <summary>Its alpha is the shape, for <see cref="ClipKind.Picture"/>.</summary>
    public Sprite? Picture { get; init; }

    /// <summary>Whether the clip needs a test in the shader. A plain rectangle is cut by the scissor alone.</summary>
    public bool NeedsShader => Kind != ClipKind.Rect || Invert || Softness > 0;
}

/// <summary>A clip of this frame's draw list; the default is none.</summary>
public readonly record struct ClipId(int Number);

public readonly record struct DrawCall(int FirstQuad, int Quads, Texture Texture, ClipId Clip, Material? Material);

/// <summary>The calls that go to one target, which is the screen if null. It is filled with the background first.</summary>
public readonly record struct DrawPass(Texture? Target, Rect Viewport, Color? Background, int FirstCall, int Calls);

/// <summary>Writes into the draw list each frame, beside the renderers.</summary>
public interface IDrawSource
{
    /// <summary>Called for each camera's pass, and last with null for the pass that lies over the whole screen.</summary>
    void Draw(DrawList list, Camera? camera);
}
