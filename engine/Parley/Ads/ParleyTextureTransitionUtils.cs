namespace Parley;

/// <summary>How one advertisement gives way to the next.</summary>
public enum ParleyTextureTransitionType
{
    Push = 0,
    Blinds = 1,
    Dots = 2,
    Fade = 3,
    Doors = 4,
    Pixels = 5,
    CircleOutIn = 6,
    HexagonOutIn = 7,
    Zoom = 8,
}

public static class ParleyTextureTransitionUtils
{
    public const string TextureTransitionShaderName = "Parley/TextureTransition";

    /// <summary>Only such a material can change from one advertisement to the next.</summary>
    public static bool IsUsingTextureTransitionShader(Material? material) =>
        material?.Shader == TextureTransitionShaderName;
}
