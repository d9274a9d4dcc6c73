/*
 * Checks the tool that shapes advertisement surfaces while a scene is edited. In a preview host it
 * gives each surface a mesh and gathers surfaces with the same texture ID in one group, and it can
 * move a surface up to a wall. In a game host the same markup must produce neither mesh nor group.
 * The tests load that markup, step the host once so that the tools do their work, and find them by
 * name through Tool.
 */
using System.Numerics;

namespace Parley.Tests;

public class ParleyInGameAdToolTests
{
    /// <summary>
    /// A and B share the texture "Wall" and so one group. C names no texture and gets a group named
    /// after its format.
    /// </summary>
    const string Xml = """
        <Object>
          <Object name="A"><ParleyInGameAdTool format="Custom"><customFormatData textureId="Wall"/></ParleyInGameAdTool></Object>
          <Object name="B"><ParleyInGameAdTool format="Custom"><customFormatData textureId="Wall" textureRegion="0,0,500,200"/></ParleyInGameAdTool></Object>
          <Object name="C"><ParleyInGameAdTool format="Portrait" size="4"/></Object>
        </Object>
        """;

    [Fact]
    public void InAPreviewSurfacesGetTheirMeshAndTheirGroup()
    {
        using var host = new EngineHost(HostOptions.Headless() with { IsPreview = true });
        host.Load(Template.Parse(Xml));
        host.Step();

        // Sorted, so that the order in which groups are found doesn't matter.
        Assert.Equal(
            [("AdGroup_ParleyInGameAdTool_Portrait", "C"), ("AdGroup_Wall", "A,B")],
            SceneObject
                .FindAll<ParleyInGameAdGroup>()
                .Select(group => (group.Name, string.Join(",", group.Ads.Select(ad => ad.Name))))
                .Order()
        );
        Assert.Equal(new Vector3(2.5f, 2.5f, 0), Tool("A").MeshFilter.Mesh!.Bounds.Extents);
        // Extents are half sizes: the region of 500 x 200 becomes a mesh of 5 x 2 units.
        Assert.Equal(new Vector3(2.5f, 1, 0), Tool("B").MeshFilter.Mesh!.Bounds.Extents);
        // A page of the atlas may be some pixels larger than the picture on it.
        Assert.Equal(1.125f, Tool("C").MeshFilter.Mesh!.Bounds.Extents.X, 0.01f);

        // The surface joins another group. Its old group has none left, and goes.
        Tool("C").GetFormatData().TextureId = "Wall";
        // Setting the ID alone isn't enough here: OnValidate tells the tool of the change, and the
        // step lets the groups follow.
        Tool("C").OnValidate();
        host.Step();
        Assert.Equal(3, Assert.Single(SceneObject.FindAll<ParleyInGameAdGroup>()).Ads.Count);
        Assert.Empty(host.Log.Warnings);
    }

    [Fact]
    public void ASurfaceIsMovedAgainstTheWallAhead()
    {
        using var host = new EngineHost(HostOptions.Headless() with { IsPreview = true });
        host.Load(Template.Parse(Xml));
        host.Step();
        // Leaves A as the only active surface, so at first there is nothing ahead of it to snap
        // to.
        SceneObject.Find("B")!.SetActive(false);
        SceneObject.Find("C")!.SetActive(false);
        Assert.Equal(ParleyInGameAdTool.TrySnapToSurfaceResult.SurfaceNotFound, Tool("A").TrySnapToSurface());

        var wall = new SceneObject("Wall");
        wall.Transform.Position = new(0, 0, 30);
        wall.Add(new MeshCollider { Mesh = MeshParser.Parse("quad 100,100") });
        Assert.Equal(ParleyInGameAdTool.TrySnapToSurfaceResult.Success, Tool("A").TrySnapToSurface());
        // The surface stops 0.01 units before the wall at 30, so the two don't lie in one plane.
        Assert.Equal(29.99f, Tool("A").Transform.Position.Z, 0.001f);
    }

    [Fact]
    public void InTheGameTheToolChangesNothing()
    {
        // The same options as above but without IsPreview, which alone makes the difference.
        using var host = new EngineHost(HostOptions.Headless());
        host.Load(Template.Parse(Xml));
        host.Step();

        Assert.Null(Tool("A").MeshFilter.Mesh);
        Assert.Empty(SceneObject.FindAll<ParleyInGameAdGroup>());
    }

    static ParleyInGameAdTool Tool(string name) => SceneObject.Find(name)!.Get<ParleyInGameAdTool>()!;
}
