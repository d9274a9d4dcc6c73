using System.Numerics;

namespace DioramaEngine;

/// <summary>Shades the corners of what its camera sees, below the interface.</summary>
public sealed class Vignette : DioramaBehaviour, ITintable
{
    static readonly PropertyId clearShare = "clearShare";

    readonly Material material = new("vignette");

    public Color Color { get; set; } = Color.FromRgb(0x0A1020);

    /// <summary>From 0 to 100: how abruptly the shade sets in.</summary>
    public float Sharpness { get; set; } = 10;

    /// <summary>From 0 to 100; at 70 the corners are all shade.</summary>
    public float Darkness { get; set; } = 30;

    internal void Draw(DrawList list)
    {
        material.SetFloat(clearShare, float.Lerp(0.47f, 0.97f, Math.Clamp(Sharpness / 100, 0, 1)));
        list.Begin(new(SortingLayer.Sky, short.MaxValue - 1), InterfaceTexture.Current, material: material);
        list.AddQuad(
            Matrix3x2.Identity,
            list.Viewport,
            Rect.Unit,
            Color.WithAlpha(Color.A * Darkness / 70).ToPremultiplied()
        );
    }
}
