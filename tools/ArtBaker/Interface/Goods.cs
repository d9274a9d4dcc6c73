using Wrenfield.Dunmarrow.ArtBaker.Models;

namespace Wrenfield.Dunmarrow.ArtBaker.Interface;

/// <summary>What the shop sells besides things from the village: gold, gems, bundles and rights. As large as its chests.</summary>
static class Goods
{
    public static IEnumerable<Sprite> All() =>
        [
            Good("Gems_Small", model => Pouch(model, Palette.Violet, 0.4f, Icons.Gem, 5)),
            Good("Gems_Big", model => Coffer(model, Palette.Violet, Icons.Gem, 0.36f)),
            Good("Gold_Small", model => Pouch(model, Palette.Canvas, 0.3f, Heap, 6)),
            Good("Gold_Big", model => Coffer(model, Palette.Wood, Heap, 0.34f)),
            Good("Patron", Rosette),
            Good("AdFree", Television),
            Good("Challenge_Pass", Ticket),
            Good("Settler_Bundle", model => Crate(model, Icons.Wood, Icons.Stone, Icons.Ammo)),
            Good("Defender_Bundle", model =>
                Crate(model, body => Gun(body, "Heavy", 2), body => Gun(body, "Assault", 3.2f), Heap)
            ),
        ];

    static Sprite Good(string name, Action<Model> build) => new($"figure/good/{name}", Look.Figure, build);

    static void Pouch(Model model, Paint cloth, float size, Action<Model> content, int count)
    {
        model.Group(() => Loot.Bag(model, open: true, cloth, 1.15f)).At(0.12f, 0.12f);
        for (int i = 0; i < count; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * 2.4f);
            float reach = i < 3 ? 0.13f : 0.1f;
            Vector3 place = i < 3 ? new(0.12f + reach * cos, 0.12f + reach * sin, 0.4f) : OnGround(i - 3, count - 3);
            model.Group(() => content(model)).Scale(size * (i < 3 ? 0.8f : 1)).Turn(i * 77).At(place);
        }
    }

    // Returns a place in front of the bag. The places run from the left to the right of the picture.
    static Vector3 OnGround(int i, int count) =>
        View.Right * (0.62f * (i + 0.5f) / count - 0.31f) * 1.5f + new Vector3(-0.2f, -0.2f, 0);

    static void Coffer(Model model, Paint wall, Action<Model> content, float size)
    {
        Loot.Chest(model, open: true, wall, Palette.Yellow, 1.1f);
        for (int i = 0; i < 14; i++)
        {
            (float along, float across) = ((i % 5 - 2) * 0.16f, (i / 5 - 1) * 0.14f);
            model
                .Group(() => content(model))
                .Scale(size * 0.8f)
                .Turn(i * 67)
                .At(along, across, 0.36f + 0.07f * (1 - MathF.Abs(along) * 2) + 0.02f * (i % 3))
                .Turn(-62);
        }
    }

    /// <summary>A gun seen from its side, standing on its stock.</summary>
    static void Gun(Model model, string type, float size) =>
        model.Group(() => Weapons.ByType[type](model)).Scale(size).Lean(-30).At(0, 0, 0.2f * size).Turn(-52);

    static void Heap(Model model)
    {
        for (int i = 0; i < 4; i++)
            model.Coin().At(0.05f * (i % 2), 0.04f * (i % 3), 0.13f * i);
    }

    /// <summary>A seal with two ribbons, which those get who keep the village going.</summary>
    static void Rosette(Model model) =>
        model
            .Group(() =>
            {
                foreach (int side in Sides)
                    model
                        .Beam(new(side * 0.1f, 0.05f, 0), new(side * 0.32f, 0.05f, -0.72f), 0.03f, 0.26f)
                        .Paint(Palette.Red.Times(side < 0 ? 1.1f : 0.85f));
                for (int i = 0; i < 16; i++)
                    model
                        .Ball(0.12f)
                        .Scale(1, 0.45f, 1)
                        .At(0.4f * MathF.Cos(i * MathF.Tau / 16), 0, 0.4f * MathF.Sin(i * MathF.Tau / 16))
                        .Paint(Palette.Red.Times(1.35f));
                Disc(0.4f, 0.12f, Palette.Yellow.Shiny(0.6f));
                Disc(0.31f, 0.15f, Palette.Yellow.Times(0.78f).Shiny(0.4f));
                Star(model, 0.25f, -0.17f, Palette.White);

                void Disc(float radius, float thickness, Paint paint) =>
                    model.Cylinder(radius, thickness, 28, smooth: true).Tilt(90).Paint(paint);
            })
            .At(0, 0, 0.75f)
            .Turn(-45)
            .Raise(34);

    /// <summary>Five points that face -y.</summary>
    static void Star(Model model, float radius, float depth, Paint paint)
    {
        for (int i = 0; i < 10; i++)
        {
            (Vector3 from, Vector3 to) = (Point(i), Point(i + 1));
            model.Quad(new(0, depth - 0.05f, 0), to, (from + to) / 2, from).Paint(paint.Times(i % 2 == 0 ? 1 : 0.82f));
        }

        Vector3 Point(int i)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 5);
            float reach = i % 2 == 0 ? radius : radius * 0.45f;
            return new(sin * reach, depth, cos * reach);
        }
    }

    /// <summary>An old set with its plug pulled.</summary>
    static void Television(Model model) =>
        model
            .Group(() =>
            {
                model.Box(1.05f, 0.5f, 0.78f, 0.08f).Paint(Palette.Wood, Palette.WoodPale);
                model.Box(0.7f, 0.06f, 0.58f, 0.06f).At(-0.12f, -0.25f, 0.1f).Paint(Palette.Black);
                model.Box(0.62f, 0.06f, 0.5f, 0.06f).At(-0.12f, -0.265f, 0.14f).Paint(Palette.Glass.Times(1.4f));
                foreach (float height in (float[])[0.55f, 0.36f])
                    model.Cylinder(0.06f, 0.07f, 12).Tilt(90).At(0.38f, -0.25f, height).Paint(Palette.Yellow);
                for (int i = 0; i < 3; i++)
                    model.Box(0.16f, 0.04f, 0.025f, 0).At(0.38f, -0.25f, 0.14f + 0.05f * i).Paint(Palette.Black);
                foreach (int side in Sides)
                {
                    model.Limb(new(0, 0, 0.78f), new(side * 0.36f, 0, 1.2f), 0.02f, 0.03f).Paint(Palette.Steel);
                    model
                        .Beam(
                            new(side * 0.34f - 0.12f, -0.34f, 0.12f),
                            new(-side * 0.34f - 0.12f, -0.34f, 0.66f),
                            0.1f,
                            0.05f
                        )
                        .Paint(Palette.Red.Times(1.5f));
                }
            })
            .Turn(-58);

    static void Ticket(Model model) =>
        model
            .Group(() =>
            {
                Paint gold = Palette.Yellow.Times(1.1f).Shiny(0.5f);
                model.Box(1.2f, 0.05f, 0.62f, 0.02f).Paint(gold);
                model.Box(1.04f, 0.06f, 0.48f, 0.02f).At(0, 0, 0.07f).Paint(Palette.Orange);
                model.Box(0.98f, 0.07f, 0.42f, 0.02f).At(0, 0, 0.1f).Paint(gold);
                foreach (int side in Sides)
                    for (int i = 0; i < 4; i++)
                        model
                            .Cylinder(0.045f, 0.09f, 10)
                            .Tilt(90)
                            .At(side * 0.6f, 0.045f, 0.1f + 0.14f * i)
                            .Paint(Palette.WoodDark);
                model.Group(() => Star(model, 0.19f, -0.05f, Palette.White)).At(0, 0, 0.31f);
            })
            .Lean(-16)
            .At(0, 0, 0.3f)
            .Turn(-45)
            .Raise(30);

    /// <summary>An open crate with one thing on top and two in front of it.</summary>
    static void Crate(Model model, Action<Model> onTop, Action<Model> left, Action<Model> right)
    {
        for (int i = 0; i < 3; i++)
            model
                .Box(0.9f, 0.66f, 0.15f, 0.02f)
                .At(0, 0, 0.15f * i)
                .Turn(-62)
                .Paint(Palette.Wood.Times(0.9f + 0.1f * (i % 2)));
        foreach (int side in Sides)
            model.Box(0.09f, 0.7f, 0.46f, 0.02f).At(side * 0.4f, 0).Turn(-62).Paint(Palette.WoodDark);
        model.Group(() => onTop(model)).Scale(0.62f).At(0, 0, 0.45f);
        model.Group(() => left(model)).Scale(0.5f).At(View.Right * -0.42f + new Vector3(-0.42f, -0.42f, 0));
        model.Group(() => right(model)).Scale(0.5f).At(View.Right * 0.36f + new Vector3(-0.42f, -0.42f, 0));
    }
}
