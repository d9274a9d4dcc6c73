/*
 * Checks views that fetch a sprite table, an animator controller or a texture through the asset
 * host. Each test sets a key or path, runs the host until the load shows an effect, and then looks
 * at what the view holds after a failed load, a clear or an unknown key. The small content folder
 * is made anew for each test and removed by Dispose.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Views whose assets are files of their own.</summary>
public sealed class SelectorAssetTests : IDisposable
{
    const string TwoPixels =
        "iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAAAAADRSSBWAAAAC0lEQVR4nGNg+A8AAQIBAEK+vGgAAAAASUVORK5CYII=";

    /// <summary>
    /// Mask.png starts empty because only text is given here; the texture test writes the real
    /// bytes before it asks for the key.
    /// </summary>
    readonly TestAssets assets = new(
        ("Tables/Mask.png", ""),
        ("Tables/Icons.xml", "<SpriteDictionary/>"),
        ("Tables/Gate.xml", """<AnimatorController><AnimatorState name="Shut"/></AnimatorController>""")
    );

    public void Dispose() => assets.Dispose();

    [Fact]
    public void ATableIsHeldWhileItIsShownAndOutlastsALoadThatFails()
    {
        var selector = Load<StringViewSpriteDictionarySelector>(
            """
            <SpriteRenderer>
              <StringViewSpriteDictionarySelector>
                <dictionary><pairs><item key="a" value="Tables/Icons"/><item key="lost" value="Tables/Lost"/></pairs></dictionary>
              </StringViewSpriteDictionarySelector>
              <StringViewSpriteRendererSpriteSelector/>
            </SpriteRenderer>
            """
        );
        var target = selector.StringViewSpriteRendererSpriteSelector;

        selector.RawValue = "a";
        assets.Host.RunUntil(() => target.IconDictionary is not null);
        // The table knows this key but its file does not exist, so the load starts and fails. The
        // handle and the target must both still have the first table two frames after the failure
        // is logged.
        selector.RawValue = "lost";
        assets.Host.RunUntil(() => assets.Host.Log.Errors.Count + assets.Host.Log.Warnings.Count > 0);
        assets.Host.Run(2);
        Assert.Same(selector.BundleHandle!.Asset, target.IconDictionary);

        // A key that the table lacks starts no load: handle and target are empty at once, without
        // a frame.
        selector.RawValue = "unknown";
        Assert.Equal((null, null), (selector.BundleHandle, target.IconDictionary));
    }

    [Fact]
    public void AnAnimatorHasItsControllerUntilTheViewIsCleared()
    {
        var view = Load<AsyncAnimatorControllerView>("<Image><AsyncAnimatorControllerView/><Animator/></Image>");

        view.Load(AssetPath.FromPath("Tables/Gate"));
        assets.Host.RunUntil(() => view.Animator.CurrentState.Name == "Shut");
        view.Clear();

        Assert.Null(view.Animator.Controller);
    }

    [Fact]
    public void ATextureIsLoadedByItsKeyAndOneThatTheTableLacksIsAFault()
    {
        File.WriteAllBytes(assets.PathOf("content/Tables/Mask.png"), Convert.FromBase64String(TwoPixels));
        var view = Load<StringToTextureView>(
            """<StringToTextureView><textureDictionary><pairs><item key="a" value="Tables/Mask"/></pairs></textureDictionary></StringToTextureView>"""
        );

        view.RawValue = "a";
        assets.Host.RunUntil(() => view.textureViews.Value is not null);

        // The fault leaves the view as it was, so the texture of key "a", two pixels wide, is
        // still there afterwards.
        Assert.Throws<KeyNotFoundException>(() => view.RawValue = "b");
        Assert.Equal(2, view.textureViews.Value?.Width);
    }
}
