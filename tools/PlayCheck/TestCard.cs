/*
 * Draws small scenes on a real graphics context, reads the frame back and compares chosen pixels
 * with colours worked out by hand. Check gives every card a fresh EngineHost and only then a new
 * TestCard, so that the card's camera is made under that host. A card builds its objects and calls
 * Expect, which steps one frame and probes it; several cards then change the same objects and call
 * Expect again. The first wrong pixel throws and ends the run.
 */
using System.Numerics;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>Small scenes for what only real GL can show, each with pixels whose colours can be worked out by hand.</summary>
sealed class TestCard
{
    /// <summary>
    /// Limits the distance over all four channels together, alpha included: about 7 steps of 255 if
    /// a single channel is off.
    /// </summary>
    const float Tolerance = 0.03f;

    static readonly Vector2 upperLeft = new(-2, 2);
    static readonly Vector2 lowerRight = new(2, -2);

    readonly Camera camera = new SceneObject("Camera").Add(new Camera { Background = Color.Grey });

    public static void Check(HostOptions played)
    {
        // The cards' hosts take over EngineHost.Current, so the played game's host is kept here
        // and made current again even when a card throws.
        var game = EngineHost.Current;
        Action<TestCard>[] cards = [Sprite, Word, Light, Silhouette, Fog, Grading, ClipShapes, ManyQuads];
        try
        {
            foreach (var card in cards)
            {
                using var host = new EngineHost(played with { DataFolder = null });
                card(new());
            }
        }
        finally
        {
            game.MakeCurrent();
        }
    }

    static void Sprite(TestCard card)
    {
        // Colours are premultiplied: the last pixel adds its blue 0.5 in full to half of the grey
        // 0.5, giving (0.25, 0.25, 0.75). Each pixel is 4 units wide, so probes at 2 hit pixel
        // centres.
        var texture = new Bitmap(2, 2, [255, 0, 0, 255, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 128, 128]).ToTexture();
        texture.Filter = TextureFilter.Point;
        var renderer = new SceneObject().Add(new SpriteRenderer { Sprite = new(texture, pixelsPerUnit: 0.25f) });
        card.Expect("an upright sprite", (upperLeft, Color.Red), (lowerRight, new(0.25f, 0.25f, 0.75f)));
        (renderer.FlipX, renderer.Flash) = (true, 0.5f);
        // Mirroring moves a transparent pixel to the upper left, where the flash must not tint the
        // background.
        card.Expect("a mirrored flash", (upperLeft, Color.Grey), (new(2, 2), new(1, 0.5f, 0.5f)));
    }

    static void Word(TestCard card)
    {
        EngineHost.Current.Load(
            Template.Parse(
                """<Text text="HIH" font="black" fontSize="200" color="#FF0000" align="center" anchor="stretch"/>"""
            )
        );
        card.Expect("a word", (default, Color.Red), (new(0, 2), Color.Grey));
    }

    static void Light(TestCard card)
    {
        card.camera.SceneObject.Add(
            new Lighting
            {
                Ambient = Color.Blue,
                Darkness = 1,
                Mist = new(0, 0.2f, 0),
            }
        );
        new SceneObject().Add(new LightPool { Color = Color.Red, Radius = 4 }).Transform.Position = new(upperLeft, 0);
        // The second probe is 5.7 units from the lamp, beyond its radius: grey times blue leaves
        // (0, 0, 0.5), and the mist adds 0.2 green.
        card.Expect("a lamp at night", (upperLeft, new(0.62f, 0.2f, 0.5f)), (lowerRight, new(0, 0.2f, 0.5f)));
    }

    static void Silhouette(TestCard card)
    {
        card.camera.SceneObject.Add(
            new Lighting
            {
                Ambient = Color.Black,
                Darkness = 1,
                Mist = Color.Black,
            }
        );
        foreach (var place in new[] { upperLeft, lowerRight })
        {
            var figure = Square(place, Color.White, SortingLayer.Default);
            (figure.Highlight, figure.OwnLight) = (Color.Red, 1);
        }
        // Covers the second figure, whose rim must still shine through, though weaker. Ambient and
        // mist are black, so they add nothing to either probe.
        Square(lowerRight, Color.White, SortingLayer.Default).SortingOrder = 1;

        card.Expect(
            "a figure in the light of its rim and a covered one",
            (upperLeft, Color.Red),
            (lowerRight, new(0.55f, 0, 0))
        );
    }

    static void Fog(TestCard card)
    {
        // The map reaches 4 units each way from its offset: x from -2.2 to 5.8, y from -2.4 to
        // 5.6. The probes lie close to cell borders, so even a small shift of the map shows.
        var fog = card.camera.SceneObject.Add(
            new Murk.FogOfWar
            {
                mapResolution = new(2, 2),
                mapSize = 8,
                mapOffset = new(1.8f, 1.6f),
                plane = Murk.FogOfWarPlane.XY,
                outsideFogStrength = 0.5f,
            }
        );
        // Rows run from the bottom up, so the 0 clears the upper left cell. The probe at x = 6 is
        // off the map and gets half fog: 0.25.
        fog.fogValues = [255, 255, 0, 255];
        card.Expect("fog", (upperLeft, Color.Grey), (-upperLeft, Color.Black), (new(6, 0), new(0.25f, 0.25f, 0.25f)));

        var redOverBlue = new Bitmap(1, 2, [255, 0, 0, 255, 0, 0, 255, 255]).ToTexture();
        (fog.fogColor, fog.fogColorTexture, redOverBlue.Filter) = (Color.White, redOverBlue, TextureFilter.Point);
        card.Expect("coloured fog", (upperLeft, Color.Grey), (new(2, 2), Color.Red), (-upperLeft, Color.Blue));

        // Only the fog's second camera sees these squares.
        foreach (var place in new[] { upperLeft, -upperLeft })
            Square(place, Color.Red, SortingLayer.Default).SceneObject.Layer = 1;
        (card.camera.CullingMask, fog.clearFog, fog.clearFogMask) = (1, true, 2);
        // Masks hold one bit per layer: 1 is layer 0, 2 is layer 1. The red square may show only
        // where the fog is clear.
        card.Expect("clear fog", (upperLeft, Color.Red), (-upperLeft, Color.Blue));
    }

    static void Grading(TestCard card)
    {
        Square(upperLeft, Color.White, SortingLayer.Default);
        Square(lowerRight, Color.White, SortingLayer.Interface);
        // The table multiplies by red and is blended in by half: grey turns to (0.5, 0, 0),
        // halfway (0.5, 0.25, 0.25). The interface layer must stay ungraded.
        card.camera.SceneObject.Add(new ColorGrading { To = ColorTable.Create(Color.Red), Blend = 0.5f });
        card.Expect(
            "grading",
            (upperLeft, new(1, 0.5f, 0.5f)),
            (lowerRight, Color.White),
            (default, new(0.5f, 0.25f, 0.25f))
        );
    }

    static void ClipShapes(TestCard card)
    {
        var area = Rect.FromMinMax(card.camera.ToScreen(new(-4, 0, 0)), card.camera.ToScreen(new(0, 4, 0)));
        // Lies just inside the area's lower right corner: within the scissor, but cut off by a
        // rounding of radius 1.33, and 2.5 units from the area's middle, so outside a round hole
        // of radius 2.
        var corner = new Vector2(-0.2f, 0.2f);
        var cover = new Cover { Clip = new(area) };
        Stage.Current.Sources.Add(cover);
        card.Expect("a scissor", (corner, Color.Red), (-corner, Color.Grey));
        cover.Clip = new(area)
        {
            Kind = ClipKind.Rounded,
            Area = area,
            Radius = area.Width / 3,
        };
        card.Expect("a rounded clip", (upperLeft, Color.Red), (corner, Color.Grey));
        cover.Clip = new(Screen.SafeArea)
        {
            Kind = ClipKind.Circle,
            Area = area,
            Invert = true,
        };
        card.Expect("a round hole", (upperLeft, Color.Grey), (corner, Color.Red));
    }

    static void ManyQuads(TestCard card)
    {
        // 17,000 quads have 68,000 corners, more than the 65,536 a 16-bit index can reach.
        for (var i = 0; i < 17_000; i++)
            Square(upperLeft, Color.Red, SortingLayer.Ground).Transform.LocalScale = new(0.1f);
        Square(lowerRight, Color.Green, SortingLayer.Default);
        card.Expect("a second buffer", (upperLeft, Color.Red), (lowerRight, Color.Green));
    }

    static SpriteRenderer Square(Vector2 place, Color color, SortingLayer layer)
    {
        var renderer = new SceneObject().Add(
            new SpriteRenderer
            {
                Sprite = InterfaceTexture.Current.White,
                Color = color,
                SortingLayer = layer,
            }
        );
        renderer.Transform.Position = new(place, 0);
        return renderer;
    }

    void Expect(string subject, params (Vector2 Place, Color Color)[] probes)
    {
        EngineHost.Current.Step();
        var picture = Screen.Capture();
        foreach (var (place, wanted) in probes)
        {
            var pixel = camera.ToScreen(new(place, 0));
            // Screen y grows upwards but picture rows run downwards, hence the flip. Probes must
            // lie within the view.
            var actual = picture[(int)pixel.X, picture.Height - (int)pixel.Y];
            if (Vector4.Distance(actual.ToVector(), wanted.ToVector()) > Tolerance)
                throw new ScriptException($"The test card shows {subject} wrongly: {actual} at {place}, not {wanted}.");
        }
    }

    sealed class Cover : IDrawSource
    {
        public Clip Clip { get; set; }

        public void Draw(DrawList list, Camera? camera)
        {
            // Fills the whole viewport, once no camera is given, so that the clip alone decides
            // what turns red.
            if (camera is not null)
                return;

            list.Begin(default, InterfaceTexture.Current, list.AddClip(Clip));
            list.AddQuad(
                Matrix3x2.Identity,
                list.Viewport,
                InterfaceTexture.Current.White.Uv,
                Color.Red.ToPremultiplied()
            );
        }
    }
}
