namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>Bags and chests, closed and open: small on the board and large for menus.</summary>
static class Loot
{
    static readonly (string Type, Action<Model, bool> Build)[] kinds =
    [
        ("TrashBag", (model, open) => Bag(model, open, Palette.SteelDark, 0.9f)),
        ("CommonBag", (model, open) => Bag(model, open, Palette.Canvas, 1)),
        ("ValuableBag", (model, open) => Bag(model, open, Palette.Green, 1.05f)),
        ("RareBag", (model, open) => Bag(model, open, Palette.Blue, 1.1f)),
        ("EpicBag", (model, open) => Bag(model, open, Palette.Violet, 1.15f)),
        ("SupremeBag", (model, open) => Bag(model, open, Palette.Orange, 1.2f)),
        ("WeaponChestSmall", (model, open) =>
            Chest(model, open, Palette.GrassDark, Palette.SteelDark, 0.85f, domed: false)
        ),
        ("WeaponChestMedium", (model, open) => Chest(model, open, Palette.Denim, Palette.Steel, 1, domed: false)),
        ("WeaponChestBig", (model, open) => Chest(model, open, Palette.Black, Palette.Yellow, 1.15f, domed: false)),
        ("SurvivorChestSmallBasic", (model, open) => Chest(model, open, Palette.Wood, Palette.SteelDark, 0.85f)),
        ("SurvivorChestSmallBronze", (model, open) => Chest(model, open, Palette.WoodDark, Palette.Orange, 0.85f)),
        ("SurvivorChestSmallSilver", (model, open) =>
            Chest(model, open, Palette.Teal, Palette.Steel.Times(1.8f), 0.85f)
        ),
        ("SurvivorChestSmallGold", (model, open) => Chest(model, open, Palette.Wood, Palette.Yellow, 0.85f)),
        ("SurvivorChestMedium", (model, open) => Chest(model, open, Palette.Blue, Palette.Yellow, 1)),
        ("SurvivorChestBig", (model, open) => Chest(model, open, Palette.Red, Palette.Yellow, 1.15f)),
        ("LeagueChest", (model, open) => Chest(model, open, Palette.Violet, Palette.Yellow, 1.15f)),
    ];

    public static IEnumerable<Sprite> All() =>
        from kind in kinds
        from open in (bool[])[false, true]
        from place in ((string Folder, Look Look)[])[("prop", Look.Small), ("figure", Look.Figure)]
        select new Sprite($"{place.Folder}/loot/{kind.Type}{(open ? "-open" : "")}", place.Look, model =>
            kind.Build(model, open)
        );

    internal static void Bag(Model model, bool open, Paint cloth, float size) =>
        model
            .Group(() =>
            {
                float neck = open ? 0.2f : 0.09f,
                    top = open ? 0.32f : 0.52f;
                model
                    .Lump(0.31f, 0.04f, 3, 2)
                    .Scale(1, 1, open ? 0.62f : 0.92f)
                    .At(0, 0, top / 2)
                    .Paint(cloth.Times(0.7f), cloth.Times(1.15f));
                model.Cylinder(neck + 0.02f, 0.06f, 10).At(0, 0, top).Paint(Palette.Yellow);
                model
                    .Cylinder(neck, open ? 0.1f : 0.2f, 9, open ? 1.25f : 1.7f)
                    .At(0, 0, top + 0.02f)
                    .Paint(cloth.Times(1.2f))
                    .Facet(0.15f, 1);
                model.Cylinder(neck * 1.05f, 0.01f, 9).At(0, 0, top + (open ? 0.12f : 0.22f)).Paint(cloth.Times(0.25f));
                foreach (float turn in (float[])[195, 235])
                    model
                        .Limb(new(neck, 0, top + 0.03f), new(0.3f, 0, top * 0.72f), 0.02f, 0.028f)
                        .Turn(turn)
                        .Paint(Palette.Yellow);
            })
            .Scale(size);

    internal static void Chest(Model model, bool open, Paint wall, Paint trim, float size, bool domed = true) =>
        model
            .Group(() =>
            {
                float width = domed ? 0.85f : 1.05f;
                trim = trim.Shiny(0.5f);
                for (int i = 0; i < 3; i++)
                    model
                        .Box(width, 0.56f, 0.13f, 0.02f)
                        .At(0, 0, 0.125f * i)
                        .Paint(wall.Times(0.85f + 0.12f * (i % 2)));
                foreach (int side in Sides)
                    model.Box(0.1f, 0.6f, 0.37f, 0.02f).At(side * width * 0.36f, 0).Paint(trim);
                model.Box(width - 0.1f, 0.46f, 0.02f, 0).At(0, 0, 0.37f).Paint(wall.Times(0.15f));
                model
                    .Group(() =>
                    {
                        Lid(width, 0.28f).Paint(wall).Facet(0.05f, 1);
                        foreach (int side in Sides)
                            Lid(0.1f, 0.305f).At(side * width * 0.36f, 0).Paint(trim);
                        model.Box(width - 0.04f, 0.58f, 0.02f, 0).At(0, 0, -0.015f).Paint(wall.Times(0.5f));
                        model
                            .Box(0.17f, 0.07f, 0.2f, 0.03f)
                            .At(0, -0.3f, -0.12f)
                            .Paint(trim.Lit(Palette.Lamplight, 0.8f));
                        model.Box(0.04f, 0.08f, 0.08f, 0.01f).At(0, -0.305f, -0.07f).Paint(Palette.Black);
                    })
                    .At(0, -0.28f)
                    .Tilt(open ? -105 : 0)
                    .At(0, 0.28f, 0.39f);

                Part Lid(float length, float radius) =>
                    domed
                        ? model
                            .Cylinder(radius, length, 12)
                            .Lean(90)
                            .At(-length / 2, 0)
                            .Change(corner =>
                                corner with
                                {
                                    Position = corner.Position with { Z = 0.8f * MathF.Max(0, corner.Position.Z) },
                                }
                            )
                        : model.Box(length, 2 * radius, 0.45f * radius);
            })
            .Turn(-62)
            .Scale(size);
}
