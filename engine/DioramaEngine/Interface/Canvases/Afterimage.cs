using System.Numerics;

namespace DioramaEngine;

/// <summary>
/// The last picture of an object, fading out where that stood. So the object itself can go at once: it takes no more
/// touches, and is cleaned up before its successor comes.
/// </summary>
public sealed class Afterimage : InterfaceElement
{
    const float Seconds = 0.14f;

    readonly DrawList picture = new();
    int glyphVersion;
    float leftAt;

    /// <summary>Call it while the object is still active and shows what it did.</summary>
    public static void Leave(SceneObject leaving)
    {
        var original = leaving.Transform;
        if (!leaving.ActiveInHierarchy || original.Parent?.GetInParents<Canvas>()?.Root is not { } canvas)
            return;

        var image = new Afterimage { leftAt = Time.UnscaledNow, glyphVersion = GlyphAtlas.Current.Version };
        image.picture.BeginPass(null, new(Vector2.Zero, Screen.Size), null, canvas.View);
        CanvasList.Draw(original, image.picture, canvas.Key);
        image.picture.EndPass();
        if (image.picture.QuadCount == 0)
            return;

        var place = new RectTransform();
        new SceneObject(nameof(Afterimage), original.Parent, transform: place).Add(image);
        place.SetAnchor(Anchor.Stretch);
        place.SiblingIndex = original.SiblingIndex;
    }

    protected override void OnUpdate()
    {
        if (Time.UnscaledNow - leftAt >= Seconds)
            Destroy(SceneObject);
    }

    protected override void OnDisable() => Destroy(SceneObject);

    protected internal override void Paint(in Painter painter)
    {
        // Once the atlas has been emptied, other glyphs lie where the picture's were.
        if (glyphVersion != GlyphAtlas.Current.Version)
            return;

        var alpha = painter.Alpha * (1 - Math.Clamp((Time.UnscaledNow - leftAt) / Seconds, 0, 1));
        var list = painter.List;
        foreach (var call in picture.Calls)
        {
            var clip = call.Clip == default ? painter.ClipId : list.AddClip(picture[call.Clip]);
            list.Begin(painter.Key, call.Texture, clip, call.Material);
            var corners = list.AddQuads(call.Quads);
            picture.Vertices.Slice(call.FirstQuad * 4, corners.Length).CopyTo(corners);
            foreach (ref var corner in corners)
                corner.Color = Faded(corner.Color, alpha);
        }
    }

    // Colours are premultiplied, so all four bytes fade alike.
    static uint Faded(uint color, float alpha) =>
        Color.Pack(new Vector4((byte)color, (byte)(color >> 8), (byte)(color >> 16), color >> 24) * (alpha / 255));
}
