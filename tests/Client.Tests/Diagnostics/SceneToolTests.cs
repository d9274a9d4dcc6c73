/*
 * Paints the vertex colours of a small mesh into an image file at their UV positions, then decodes
 * the file and compares its pixels.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SceneToolTests
{
    [Fact]
    public void TheColoursOfAMeshBecomeAPicture()
    {
        using var host = new EngineHost(HostOptions.Headless());
        var mesh = new DioramaEngine.Mesh
        {
            Colors = [new(1, 0, 0, 1), new(0, 1, 0, 1), new(0, 0, 1, 1), new(1, 1, 1, 1)],
        };
        // The last two points fall into the same pixel, [0, 1], where the later white replaces the
        // blue. No point falls on [1, 1], which stays empty.
        mesh.SetUVs(0, [new(0, 0, 0, 0), new(1, 0, 0, 0), new(0.2f, 0.9f, 0, 0), new(0.4f, 0.5f, 0, 0)]);
        var generator = new SceneObject().Add(new VertexColorsToTextureGenerator { mesh = mesh });

        generator.GenerateTexture();

        var picture = Bitmap.Decode(File.ReadAllBytes(EngineApplication.DataFolder + generator.outputTexturePath));
        Assert.Equal(
            (2, Color.Red, Color.Green, Color.White, default(Color)),
            (picture.Width, picture[0, 0], picture[1, 0], picture[0, 1], picture[1, 1])
        );
    }
}
