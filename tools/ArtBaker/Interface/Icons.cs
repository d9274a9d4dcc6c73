using Wrenfield.Dunmarrow.ArtBaker.Models;

namespace Wrenfield.Dunmarrow.ArtBaker.Interface;

/// <summary>Resources, currencies and weapons as small models, so that they look like the things in the village.</summary>
static class Icons
{
    public static IEnumerable<Sprite> All() =>
        [
            Icon("wood", Wood),
            Icon("stone", Stone),
            Icon("food", Food),
            Icon("wire", Wire),
            Icon("metal", Metal),
            Icon("ammo", Ammo),
            Icon("weaponParts", WeaponParts),
            Icon("gold", Gold),
            Icon("gem", model => model.Group(() => Gem(model)).Scale(1.15f).Raise(32)),
            Icon("time", Hourglass),
            Icon("worker", model => model.Group(() => Weapons.Hammer(model)).Scale(2.3f).Lean(30).Turn(-50).Raise(32)),
            Icon("trophy", model => Trophy(model, Palette.Yellow)),
            Icon("league/1", model => Trophy(model, Palette.Wood)),
            Icon("league/2", model => Trophy(model, Palette.Stone.Times(1.2f))),
            Icon("league/3", model => Trophy(model, Palette.Steel.Times(0.7f))),
            Icon("league/4", model => Trophy(model, Palette.Steel.Times(1.9f))),
            Icon("league/5", model => Trophy(model, Palette.Yellow)),
            .. Weapons
                .ByType.Concat(Weapons.ByName)
                .Select(weapon => Icon($"weapon/{weapon.Key}", model => Weapon(model, weapon.Value))),
        ];

    static Sprite Icon(string name, Action<Model> build) => new($"icon/{name}", Look.Icon, build);

    internal static void Wood(Model model)
    {
        foreach ((float y, float z) in ((float, float)[])[(-0.2f, 0), (0.2f, 0), (0, 0.32f)])
        {
            model
                .Cylinder(0.2f, 1.05f, 10)
                .Lean(90)
                .At(-0.52f, y, z + 0.2f)
                .Turn(-22)
                .Paint(Palette.Bark.Mix(Palette.Wood, 0.4f));
            model
                .Cylinder(0.15f, 1.09f, 10)
                .Lean(90)
                .At(-0.54f, y, z + 0.2f)
                .Turn(-22)
                .Paint(Palette.WoodPale.Times(1.2f));
        }
    }

    internal static void Stone(Model model)
    {
        foreach (
            (float x, float y, float size) in ((float, float, float)[])
                [(0.2f, 0.2f, 0.42f), (-0.3f, 0.05f, 0.32f), (0.12f, -0.35f, 0.27f)]
        )
            model
                .Lump(size, 0.18f, (int)(size * 100), 1)
                .Scale(1.1f, 1, 0.85f)
                .At(x, y, size * 0.6f)
                .Paint(Palette.StoneDark.Times(1.2f), Palette.Stone.Times(1.35f));
    }

    static void Food(Model model)
    {
        model.Cylinder(0.32f, 0.62f, 16, smooth: true).Paint(Palette.Red);
        model.Cylinder(0.325f, 0.2f, 16, smooth: true).At(0, 0, 0.2f).Paint(Palette.White);
        foreach (float z in (float[])[0, 0.58f])
            model.Cylinder(0.345f, 0.06f, 16, smooth: true).At(0, 0, z).Paint(Palette.Steel.Times(1.5f));
        model.Ball(0.2f).At(-0.42f, -0.2f, 0.18f).Paint(Palette.Orange);
        model.Blade(new(-0.42f, -0.2f, 0.36f), new(-0.5f, -0.2f, 0.5f), 0.1f).Paint(Palette.Leaf);
    }

    static void Wire(Model model)
    {
        for (int turn = 0; turn < 3; turn++)
        for (int i = 0; i < 20; i++)
            model
                .Limb(Point(i, turn), Point(i + 1, turn), 0.05f, 0.05f)
                .Paint(Palette.Orange.Mix(Palette.Rust, 0.35f).Times(1.1f - 0.12f * turn).Shiny(0.5f));

        static Vector3 Point(int i, int turn) =>
            new(
                0.45f * MathF.Cos(i * MathF.Tau / 20),
                0.45f * MathF.Sin(i * MathF.Tau / 20),
                0.08f + 0.13f * turn + 0.02f * (i % 2)
            );
    }

    static void Metal(Model model)
    {
        foreach ((float y, float z) in ((float, float)[])[(-0.24f, 0), (0.24f, 0), (0, 0.26f)])
            model.Box(1.0f, 0.4f, 0.25f, 0.07f).At(0, y, z).Turn(-25).Paint(Palette.Steel.Times(1.35f));
    }

    internal static void Ammo(Model model)
    {
        for (int i = -1; i <= 1; i++)
            model.Cartridge().At(i * 0.22f, i * -0.22f).Raise(20);
    }

    static void WeaponParts(Model model) =>
        model
            .Group(() =>
            {
                model.Cylinder(0.4f, 0.2f, 18, smooth: true).Paint(Palette.Steel.Times(1.3f));
                for (int i = 0; i < 8; i++)
                    model.Box(0.2f, 0.2f, 0.2f).At(0.46f, 0).Turn(i * 45).Paint(Palette.Steel.Times(1.3f));
                model.Cylinder(0.17f, 0.22f, 12).Paint(Palette.SteelDark);
                model.Cylinder(0.11f, 0.23f, 12).Paint(Palette.Orange);
            })
            .Tilt(35)
            .Turn(-45)
            .At(0, 0, 0.4f);

    static void Gold(Model model)
    {
        model.Coin().At(0.2f, 0);
        model.Coin().At(0.24f, 0.02f, 0.13f);
        model.Coin().Tilt(42).Turn(-45).At(-0.22f, -0.12f, 0.5f);
    }

    /// <summary>A weapon from its side, aslant and as large as the other icons.</summary>
    static void Weapon(Model model, Action<Model> build)
    {
        Part weapon = model.Group(() => build(model));
        Vector3[] points = [.. model.Triangles.ToArray().Select(triangle => triangle.A.Position)];
        float length = Vector3.Distance(points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
        weapon.Scale(MathF.Min(1.6f / length, 2.7f)).Lean(-24).Turn(-52).Raise(32);
    }

    static void Trophy(Model model, Paint metal) =>
        model
            .Group(() =>
            {
                metal = metal.Shiny(0.7f);
                model.Box(0.5f, 0.5f, 0.16f).Turn(45).Paint(Palette.WoodDark);
                model.Cylinder(0.18f, 0.28f, 12, 0.3f, smooth: true).At(0, 0, 0.16f).Paint(metal);
                model.Cylinder(0.08f, 0.18f, 16, 3.4f, smooth: true).At(0, 0, 0.4f).Paint(metal);
                model.Cylinder(0.272f, 0.38f, 16, 1.25f, smooth: true).At(0, 0, 0.58f).Paint(metal);
                model.Cylinder(0.28f, 0.01f, 16).At(0, 0, 0.96f).Paint(metal.Times(0.35f));
                foreach (int side in Sides)
                    for (int i = 0; i < 6; i++)
                        model.Limb(Handle(side, i), Handle(side, i + 1), 0.04f, 0.04f).Paint(metal);

                static Vector3 Handle(int side, int i) =>
                    View.Right * side * (0.28f + 0.22f * MathF.Sin(i * MathF.PI / 6))
                    + Vector3.UnitZ * (0.73f + 0.16f * MathF.Cos(i * MathF.PI / 6));
            })
            .Raise(30);

    static void Hourglass(Model model) =>
        model
            .Group(() =>
            {
                foreach (int side in Sides)
                {
                    model.Cylinder(0.36f, 0.1f, 14).At(0, 0, 0.42f).Scale(1, 1, side).Paint(Palette.Wood);
                    model
                        .Cylinder(0.05f, 0.42f, 14, 5.4f, smooth: true)
                        .Scale(1, 1, side)
                        .Paint(side < 0 ? Palette.Yellow : Palette.Floodlight.Times(0.6f).Shiny(0.7f));
                    model
                        .Cylinder(0.035f, 0.9f, 6)
                        .At(View.Right * side * 0.32f - Vector3.UnitZ * 0.45f)
                        .Paint(Palette.WoodDark);
                }
            })
            .Raise(36);

    internal static void Gem(Model model)
    {
        Paint gem = Palette.Teal.Mix(Palette.Green, 0.3f).Times(1.9f).Shiny(0.7f);
        model.Cylinder(0.2f, 0.42f, 8, 2.3f).Paint(gem.Times(0.55f), gem).Facet(0.28f, 4);
        model.Cylinder(0.46f, 0.2f, 8, 0.62f).At(0, 0, 0.42f).Paint(gem.Times(1.2f)).Facet(0.3f, 6);
    }
}
