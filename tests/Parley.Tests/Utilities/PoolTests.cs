/*
 * Checks the reuse of arrays in a pool and the creation and destruction of render textures, the
 * latter by what they log.
 */
namespace Parley.Tests;

public class PoolTests
{
    [Fact]
    public void AnArrayComesBackAsItWasLeft()
    {
        var pool = new ParleyArrayPool<int>(initialCapacity: 0, arrayLength: 8);
        var array = pool.GetArray();
        array[7] = 5;
        pool.ReleaseArray(array);

        // The pool hands out the same array without clearing it, so the 5 is still there. Whoever
        // takes an array must not count on zeros.
        Assert.Same(array, pool.GetArray());
        Assert.Equal((8, 5), (array.Length, array[7]));
        Assert.Throws<ArgumentOutOfRangeException>("arrayLength", () => new ParleyArrayPool<int>(2, 0));
    }

    [Fact]
    public void ARenderTextureIsDestroyedOnce()
    {
        using var run = new ParleyRun();
        ParleyRenderTextures.LogFlags = ParleyRenderTexturesLogFlags.Everything;
        var target = ParleyRenderTextures.CreateRenderTexture(64, 32);

        ParleyRenderTextures.DestroyRenderTexture(target);
        // The texture is gone after this step, and destroying it again is then refused like a null
        // argument.
        run.Host.Step();

        Assert.Throws<ArgumentNullException>("renderTexture", () => ParleyRenderTextures.DestroyRenderTexture(target));
        // Only messages with a coloured prefix split into two parts, so other log entries drop out
        // and the texts are compared without their prefix.
        Assert.Equal(
            ["Created RenderTexture 64x32.", "Destroying RenderTexture 64x32."],
            run.Host.Log.Entries.Select(entry => entry.Message.Split("</color> "))
                .Where(parts => parts.Length > 1)
                .Select(parts => parts[1])
        );
    }
}
