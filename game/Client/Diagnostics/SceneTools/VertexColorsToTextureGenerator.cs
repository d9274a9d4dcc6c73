using System.Runtime.InteropServices;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Bakes the colours of a mesh's points into a picture, so that a plain material can show them.</summary>
public sealed class VertexColorsToTextureGenerator : DioramaBehaviour
{
    public DioramaEngine.Mesh? mesh;
    public MeshFilter? meshFilter;
    public bool useMeshFromMeshFilter;

    /// <summary>The path of the picture, counted from the data folder.</summary>
    public string outputTexturePath = "/GeneratedUVTexture.png";

    /// <summary>Each point colours the pixel that it takes its texture from. Of several, the last one counts.</summary>
    public void GenerateTexture()
    {
        var source = (useMeshFromMeshFilter ? meshFilter?.Mesh : mesh)
            ?? throw new InvalidOperationException($"{this} has no mesh.");
        var (colors, places) = (source.Colors, source.GetUVs(0));
        var width = (int)Math.Sqrt(colors.Length);
        var picture = new Bitmap(width, width);
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.Pixels.AsSpan());
        foreach (var (color, place) in colors.Zip(places))
            pixels[PixelAt(place.Y) * width + PixelAt(place.X)] = new Color(
                color.X,
                color.Y,
                color.Z,
                color.W
            ).ToPremultiplied();
        SaveTextureAsPNG(picture, EngineApplication.DataFolder + outputTexturePath);

        int PixelAt(float share) => Math.Clamp((int)MathF.Floor(share * width), 0, width - 1);
    }

    public static void SaveTextureAsPNG(Bitmap texture, string fullPath)
    {
        texture.Save(fullPath);
        Log.Info($"{new FileInfo(fullPath).Length / 1024}Kb was saved as: {fullPath}");
    }
}
