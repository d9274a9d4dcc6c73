/*
 * Sets out a still village scene from sprites and, when asked, turns it into a night battle. The
 * constructor places the camera, then lays ground, buildings and woods; BringNight fades the
 * lighting and adds lights, defenders, walking enemies and effects. Objects are placed through Put
 * and Shine, which turn board coordinates into screen-plane positions with OnBoard, and Play sets
 * a clip running on a placed sprite. The random draws come from one shared generator, so the order
 * of the calls shapes the picture.
 */
using System.Numerics;

namespace Wrenfield.Dunmarrow;

/// <summary>A corner of a village set out by hand from baked pictures, by day and under attack. Nothing is simulated.</summary>
sealed class SampleVillage
{
    const int FenceLine = 18;

    /// <summary>
    /// The fixed seed makes the scene come out the same on each run. One more draw anywhere shifts
    /// the results of the draws after it.
    /// </summary>
    readonly Random dice = new(7);
    readonly Lighting lighting;

    public SampleVillage()
    {
        var camera = new SceneObject("Camera") { Tag = "MainCamera" };
        camera.Transform.Position = OnBoard(15.9f, 15.9f);
        camera.Add<Camera>().OrthographicSize = 7.2f;
        camera.Add<TouchCamera>().Bounds = Rect.Around(OnBoard(12, 12).AsVector2(), new(40, 30));
        camera.Add<Vignette>();
        lighting = camera.Add<Lighting>();
        LayGround();
        Build();
        PlantWoods();
    }

    public void BringNight()
    {
        Tween.Value(() => lighting.Ambient, color => lighting.Ambient = color, Color.FromRgb(0x273A74), 1);
        Tween.Value(() => lighting.Darkness, share => lighting.Darkness = share, 1, 1);
        foreach (var (x, y, radius) in new[] { (23, 23, 14), (14, 25, 9), (25, 14, 9) })
            Shine(x, y, radius, 0x3F5C9C);
        // The first two lights lie 0.3 below the two lanterns of Build on both axes, as 10.3, 13.9
        // does for the lantern at 10.6, 14.2. A lantern that moves needs its light moved by hand.
        foreach (
            var (x, y) in new[]
            {
                (10.3f, 13.9f),
                (13.3f, 13.5f),
                (15.3f, 15.3f),
                (7.6f, 13.9f),
                (15.7f, 6.5f),
                (11.2f, 15.2f),
            }
        )
            Shine(x, y, 3.5f, 0xFFB466);

        Defend("Sniper", 16.3f, 16.3f, direction: 2, height: 3.4f);
        Defend("Heavy", 12.3f, 16.4f, direction: 3, height: 1.04f);
        Defend("Assault", 10.4f, 17.2f, direction: 3);
        Defend("Assault", 6, 17.2f, direction: 3);
        Defend("Shotgun", 17.2f, 13.6f, direction: 1);
        Defend("Pistol", 17.2f, 10.4f, direction: 1);
        string[] kinds = ["Zombie", "Zombie", "Zombie", "Zombie", "Spitter", "Fanatic", "Exploder", "Charger", "Brute"];
        for (var i = 0; i < 60; i++)
        {
            // Away runs from 18.8 to 26, so the enemies start outside the fence. Even ones get it
            // as y and odd ones as x, which splits them evenly between the two fenced sides. By
            // the formula in Defend their clips 7 and 5 mean 270 and 180 degrees, opposite to the
            // defenders' 3 and 1.
            var (kind, along, away) = (kinds[dice.Next(kinds.Length)], Between(3, 23), FenceLine + Between(0.8f, 8));
            Play(i % 2 == 0 ? Put(along, away) : Put(away, along), $"unit/{kind}/walk/{(i % 2 == 0 ? 7 : 5)}");
        }
        foreach (
            var (x, y, clip) in new[]
            {
                (15.2f, 21.4f, "explosion"),
                (21.6f, 16, "explosion"),
                (9.2f, 20.4f, "fire"),
                (20.6f, 8.2f, "fire"),
            }
        )
        {
            Play(Put(x, y, layer: SortingLayer.Effects), $"effect/{clip}");
            Shine(x, y, clip == "fire" ? 2.8f : 5.4f, 0xFF9A4A);
        }
    }

    static Vector3 OnBoard(float x, float y, float height = 0)
    {
        // The board is turned by 45 degrees, so x - y runs across and x + y runs up, shortened by
        // the cosine of the tilt (about 0.785). Height only lifts, by its sine (about 0.62). For
        // example 12, 12 at height 0 lands at 0, 13.32.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(38.31f));
        return new((x - y) / MathF.Sqrt(2), (x + y) / MathF.Sqrt(2) * cos + height * sin, 0);
    }

    /// <summary>
    /// FootOffset takes back exactly the lift that the height gave: at height 3.4 the sprite sits
    /// about 2.11 higher and the offset is -2.11, which leads back to the ground point.
    /// </summary>
    static SpriteRenderer Put(
        float x,
        float y,
        float height = 0,
        SortingLayer layer = SortingLayer.Default,
        int order = 0
    )
    {
        var renderer = new SceneObject().Add<SpriteRenderer>();
        renderer.Transform.Position = OnBoard(x, y, height);
        (renderer.SortingLayer, renderer.SortingOrder, renderer.FootOffset) = (layer, order, -OnBoard(0, 0, height).Y);
        return renderer;
    }

    /// <summary>
    /// The path needs at least one slash, since its second part becomes the object's name:
    /// "building/Fence/1/y" is named "Fence".
    /// </summary>
    static void Put(string picture, float x, float y, SortingLayer layer = SortingLayer.Default, int order = 0)
    {
        var renderer = Put(x, y, 0, layer, order);
        (renderer.Name, renderer.Sprite) = (picture.Split('/')[1], Sprites.Get(picture));
    }

    static void Shine(float x, float y, float radius, int color, float height = 0)
    {
        var light = new SceneObject("Light").Add(
            new LightPool
            {
                Radius = radius,
                Color = Color.FromRgb(color),
                Flicker = 0.07f,
            }
        );
        light.Transform.Position = OnBoard(x, y, height);
    }

    static void Build()
    {
        foreach (
            var (picture, x, y, cells) in new[]
            {
                ("MainBuilding/3", 9.6f, 9.8f, 5),
                ("Shed/2", 15.7f, 8.1f, 3),
                ("Shed/1", 8, 15.7f, 3),
                ("PlantTomato", 15.6f, 12.1f, 3),
                ("Lumbermill/3", 2.1f, 12.2f, 3),
                ("Bunker/2", 12.4f, 16.4f, 2),
                ("Tower/3", 16.4f, 16.4f, 2),
            }
        )
        {
            // Order 2 ranks the yard above the grass at 0 and the patches at 1, which share its
            // layer. The cell count picks the yard's picture.
            Put($"terrain/yard/{cells}", x, y, SortingLayer.Ground, order: 2);
            Put($"building/{picture}", x, y);
        }
        Put("building/Lantern", 10.6f, 14.2f);
        Put("building/Lantern", 13.6f, 13.8f);
        Put("building/Wreck/1", 21.6f, 11.4f);
        Put("prop/crates", 14.3f, 15.6f);
        // Starting at a half centres the pieces in their cells: 0.5 to 17.5 gives 18 pieces on
        // each of the two sides.
        for (var along = 0.5f; along < FenceLine; along++)
        {
            Put("building/Fence/1/y", FenceLine, along);
            Put("building/Fence/1/x", along, FenceLine);
        }
    }

    float Between(float from, float to) => float.Lerp(from, to, dice.NextSingle());

    void Play(SpriteRenderer renderer, string clip)
    {
        var player = renderer.SceneObject.Add(new ClipPlayer { Clip = Sprites.GetClip(clip), Loops = true });
        // A random start keeps sprites with the same clip from moving in step.
        player.Position = Between(0, 1);
    }

    void LayGround()
    {
        for (var x = -22; x < 48; x += 4)
        for (var y = -22; y < 48; y += 4)
            Put($"terrain/grass/{dice.Next(4)}", x, y, SortingLayer.Ground);
        string[] patches = ["dark", "dark", "light", "dry", "earth"];
        for (var i = 0; i < 190; i++)
            Put(
                $"terrain/patch/{patches[i % patches.Length]}/{dice.Next(4)}",
                Between(-12, 36),
                Between(-12, 36),
                SortingLayer.Ground,
                order: 1
            );
    }

    void PlantWoods()
    {
        // A number from 1 to 3 is appended, so an entry ends where the number fits: "Bush/" gives
        // "Bush/2" and "Tree0" gives "Tree02". The entry listed twice is drawn twice as often.
        string[] trees = ["TreeFinBig/", "TreeFinBig/", "TreeFinSmall/", "Tree0", "TreeAutumn0", "Bush/"];
        for (var i = 0; i < 1200; i++)
        {
            var (x, y) = (Between(-12, 38), Between(-12, 38));
            // This is the distance outside the 18 by 18 square, taken on the farther axis and
            // negative within it. The point 20, 5 gives 11 - 9 = 2 and gets a flower or tuft; 25,
            // 5 gives 7, far enough for a tree on every third turn. Points inside stay bare.
            var beyondFence = Math.Max(Math.Abs(x - FenceLine / 2f), Math.Abs(y - FenceLine / 2f)) - FenceLine / 2f;
            if (beyondFence > 5.5f && i % 3 == 0)
                Put($"building/{trees[dice.Next(trees.Length)]}{dice.Next(1, 4)}", x, y);
            else if (beyondFence > 0)
                Put($"terrain/{(i % 5 == 0 ? "flower" : "tuft")}/{dice.Next(4)}", x, y);
        }
    }

    void Defend(string weapon, float x, float y, int direction, float height = 0)
    {
        // Directions count from 1 in steps of 45 degrees: 1 is 0, 2 is 45 and 3 is 90. The flash
        // and its light are pushed out along this vector.
        var ahead = Directions.FromDegrees(direction * 45 - 45);
        Play(Put(x, y, height), $"survivor/{weapon}/attack/{direction}");
        Play(
            Put(x + ahead.X * 0.8f, y + ahead.Y * 0.8f, height + 0.9f, SortingLayer.Effects),
            $"effect/muzzle/{direction}"
        );
        Shine(x + ahead.X, y + ahead.Y, 3, 0xFFD9A0, height);
    }
}
