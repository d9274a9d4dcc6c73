using Wrenfield.Dunmarrow.ArtBaker.Models;

namespace Wrenfield.Dunmarrow.ArtBaker.Interface;

/// <summary>The shields of the shop, as large as its buildings. The longer one lasts, the finer it is.</summary>
static class Shields
{
    const int Steps = 8;

    /// <summary>The right half of the outline, from the middle of the upper edge to the tip.</summary>
    static readonly Vector2[] RightEdge =
    [
        new(0, 0.5f),
        new(0.2f, 0.44f),
        new(0.4f, 0.42f),
        .. Enumerable
            .Range(0, Steps + 1)
            .Select(step => (float)step / Steps)
            .Select(way => new Vector2(0.4f * (1 - way * way), 0.08f - 0.6f * way)),
    ];

    public static IEnumerable<Sprite> All() =>
        [
            Picture("Guard_2h", Buckler),
            Picture("Shield_1d", model => Heater(model, Palette.Green.Times(1.2f), Palette.WoodPale, 1)),
            Picture("Shield_2d", model => Heater(model, Palette.Blue.Times(1.3f), Palette.Steel.Times(1.5f), 2)),
            Picture("Shield_7d", model => Heater(model, Palette.Red.Times(1.2f), Palette.Yellow.Shiny(0.6f), 3)),
        ];

    static Sprite Picture(string name, Action<Model> build) =>
        new($"icon/shield/{name}", Look.Figure, model => model.Group(() => build(model)).Turn(-62).Raise(30));

    static void Buckler(Model model) =>
        model
            .Group(() =>
            {
                model.Cylinder(0.44f, 0.07f, 28, smooth: true).Paint(Palette.Steel.Times(1.2f));
                model.Cylinder(0.37f, 0.085f, 28).Paint(Palette.Wood.Times(1.15f));
                foreach (float x in (float[])[-0.22f, -0.075f, 0.075f, 0.22f])
                    model
                        .Box(0.012f, 2 * MathF.Sqrt(0.365f * 0.365f - x * x), 0.09f, 0)
                        .At(x, 0)
                        .Paint(Palette.WoodDark);
                model.Cylinder(0.16f, 0.1f, 20, smooth: true).Paint(Palette.SteelDark);
                model.Ball(0.12f).At(0, 0, 0.08f).Paint(Palette.Steel.Times(1.5f));
                for (int i = 0; i < 10; i++)
                    model.Ball(0.02f).At(0.405f, 0, 0.07f).Turn(i * 36).Paint(Palette.Steel.Times(1.9f));
            })
            .Tilt(90);

    static void Heater(Model model, Paint face, Paint trim, int chevrons)
    {
        foreach (int side in Sides)
        {
            foreach (var (corner, next) in RightEdge.Zip(RightEdge.Skip(1)))
            {
                (Vector3 from, Vector3 to) = (OnFace(corner, side), OnFace(next, side));
                model.Quad(Vector3.Zero, from, (from + to) / 2, to).Paint(face);
                model.Limb(from, to, 0.04f, 0.04f).Paint(trim);
                model.Ball(0.04f).At(from).Paint(trim);
            }

            for (int i = 0; i < chevrons; i++)
            {
                float height = 0.02f + 0.085f * chevrons - 0.18f * i;
                model
                    .Beam(OnFace(new(-0.015f, height), side), OnFace(new(0.23f, height - 0.16f), side), 0.08f, 0.08f)
                    .Paint(Palette.White);
            }
        }
        model.Ball(0.05f).At(OnFace(RightEdge[^1], 1)).Paint(trim);
    }

    // The halves meet in a ridge, so that each takes the light in its own way.
    static Vector3 OnFace(Vector2 point, int side) => new(point.X * side, 0.3f * point.X, point.Y);
}
