/*
 * Checks a sky dome that hangs over the camera, a drifting starry image and objects that carry the
 * sky on a material. The tests load their parts on a ViewStage, run a few frames and read the mesh
 * or the materials.
 */
using Nightvault;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class NightSkyTests : IDisposable
{
    readonly ViewStage stage = new();

    /// <summary>
    /// The points are (divisions + 1) squared, with divisions held between 1 and 256: 0 gives 4 and
    /// 1000 gives 257 * 257. The width matches 2 * sqrt(295 * 295 - 280 * 280) = 185.7, which
    /// shrinks to 0 at a planet radius of 295.
    /// </summary>
    [Theory]
    [InlineData(0, 280, 4, 185.7f)]
    [InlineData(10, 280, 121, 185.7f)]
    [InlineData(1000, 280, 257 * 257, 185.7f)]
    [InlineData(10, 295, 121, 0)] // no atmosphere
    public void TheDomeHangsOverTheMainCamera(int divisions, float planetRadius, int points, float width)
    {
        stage.Load<Camera>("<Camera tag='MainCamera' at='3,4'/>");
        var dome = stage.Load<SkyDome>(
            $"<Object at='9,9'><MeshFilter/><SkyDome divisions='{divisions}' planetRadius='{planetRadius}'/></Object>"
        );

        stage.Run(2);

        var mesh = dome.Get<MeshFilter>()!.Mesh!;
        Assert.Equal(points, mesh.Vertices.Length);
        Assert.Equal(width, mesh.Bounds.Extents.X * 2, 0.1f);
        Assert.All(mesh.Normals, normal => Assert.True(width == 0 || normal.Y < 0));
        // The dome takes its X from the camera and keeps its own Y of 9.
        Assert.Equal((3, 9), (dome.Transform.Position.X, dome.Transform.Position.Y));
    }

    [Fact]
    public void TheSkyDriftsAndCanBeExchanged()
    {
        var sky = stage.Load<StarryBackground>(
            "<Image><StarryBackground nightvault1='starry' nightvault3='sprite' velocity='2,0'/></Image>"
        );
        stage.Run(3);
        var drift = sky.nightvault1!.GetVector("_Offset").X;
        Assert.InRange(drift, 0.002f, 0.008f);

        // The image changes its material in the next frame, not on assignment alone.
        sky.currSky = ENightvault.Style3;
        stage.Run();

        Assert.Same(sky.nightvault3, sky.Get<Image>()!.Material);
    }

    [Fact]
    public void ObjectsShowTheSkyOnTheirLastMaterial()
    {
        var (cover, lining) = (new Material(), new Material());
        var ball = new SceneObject().Add<MeshRenderer>();
        (ball.Materials[0], ball.Material) = (cover, cover);
        // Added last, so the lining gets the picture and the cover before it stays bare.
        ball.Materials.Add(lining);
        new SceneObject().Add(new StarryObject { mat = new("starry"), starryObjs = [ball.SceneObject] });

        stage.Run(2);

        Assert.Null(cover.GetTexture("_MainTex"));
        Assert.Equal(512, lining.GetTexture("_MainTex")!.Width);
    }

    public void Dispose() => stage.Dispose();
}
