/*
 * Checks that a destroyed part of the interface leaves a fading picture behind, by comparing the
 * vertices drawn before and after.
 */
namespace DioramaEngine.Tests;

public sealed class AfterimageTests : InterfaceTest
{
    /// <summary>
    /// A copy, so that later frames can't change what was kept.
    /// </summary>
    static Vertex[] Drawn => Stage.Current.List.Vertices.ToArray();

    [Fact]
    public void WhatHasGoneFadesWhereItStoodAndTakesNoTouches()
    {
        Load(
            "<Object><ScrollRect name='List' size='300'><Button text='Build'/></ScrollRect><Image size='9' anchor='top'/></Object>"
        );
        Host.Run(2);
        var (list, before) = (Find<ScrollRect>("List").SceneObject, Drawn);

        Afterimage.Leave(list);
        EngineObject.DestroyNow(list);
        Host.Run(2);

        Assert.Equal(
            before.Select(corner => (corner.Position, corner.Uv)),
            Drawn.Select(corner => (corner.Position, corner.Uv))
        );
        // The top byte of a color is its alpha, which must have dropped but not to zero.
        Assert.InRange(Drawn[0].Color >> 24, 1u, (before[0].Color >> 24) - 1);
        Assert.False(EventSystem.Current.IsOverInterface(Screen.Size / 2));

        Host.Run(10);
        // Only the image's four corners remain.
        Assert.Equal(before[^4..], Drawn);
        Assert.Empty(SceneObject.FindAll<Afterimage>(includeInactive: true));
    }
}
