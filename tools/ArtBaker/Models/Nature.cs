namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>Trees, bushes, rocks and other things that grow or lie on the land.</summary>
static class Nature
{
    public static IEnumerable<Sprite> All()
    {
        for (int i = 1; i <= 3; i++)
        {
            int seed = i;
            yield return new($"building/Tree0{seed}", Look.Building, model =>
                Broadleaf(model, seed, Palette.LeafDark, Palette.Leaf)
            );
            yield return new($"building/TreeAutumn0{seed}", Look.Building, model =>
                Broadleaf(model, seed + 3, Palette.Rust, Palette.LeafWarm)
            );
            yield return new($"building/TreeDead0{seed}", Look.Building, model => Dead(model, seed));
            yield return new($"building/TreeFinBig/{seed}", Look.Building, model => Pine(model, seed, 1.25f));
            yield return new($"building/TreeFinSmall/{seed}", Look.Building, model => Pine(model, seed + 3, 0.8f));
            yield return new($"building/Bush/{seed}", Look.Small, model => Bush(model, seed));
        }
        for (int i = 1; i <= 6; i++)
        {
            int seed = i;
            yield return new($"building/Stone0{seed}", Look.Small, model => Rocks(model, seed));
        }
        yield return new("building/Log01", Look.Small, model => Trunk(model, 1.5f, 30));
        yield return new("building/Log02", Look.Small, model => Trunk(model, 1.0f, -50));
        yield return new("building/Stump", Look.Small, Stump);
        yield return new("building/Mushroom01", Look.Small, Mushrooms);
    }

    static void Broadleaf(Model model, int seed, Paint low, Paint high)
    {
        Dice dice = new(400 + seed);
        float height = dice.Between(1.2f, 1.5f);
        model.Cylinder(0.17f, height + 0.3f, 7, 0.6f).Paint(Palette.Bark.Times(0.75f), Palette.Bark);
        for (int i = 0; i < 4; i++)
            model
                .Limb(
                    new(0, 0, 0.05f),
                    new(0.3f * MathF.Cos(i * 1.6f + seed), 0.3f * MathF.Sin(i * 1.6f + seed), 0),
                    0.09f,
                    0.03f
                )
                .Paint(Palette.Bark.Times(0.8f));

        model
            .Group(() =>
            {
                model.Lump(0.8f, 0.09f, seed, 1).Scale(1, 1, 0.86f).At(0, 0, height + 0.55f);
                for (int i = 0; i < 6; i++)
                {
                    float angle = i * 1.05f + seed,
                        reach = dice.Between(0.5f, 0.68f);
                    model
                        .Lump(dice.Between(0.36f, 0.52f), 0.1f, seed * 9 + i, 1)
                        .Scale(1, 1, 0.84f)
                        .At(MathF.Cos(angle) * reach, MathF.Sin(angle) * reach, height + dice.Between(0.2f, 0.72f));
                }
                model.Lump(0.48f, 0.1f, seed * 11, 1).At(dice.Between(-0.15f, 0.15f), 0.1f, height + 1.1f);
            })
            .Paint(low, high)
            .Facet(0.1f, seed);
    }

    static void Pine(Model model, int seed, float size)
    {
        Dice dice = new(420 + seed);
        model
            .Group(() =>
            {
                model.Cylinder(0.13f, 0.7f, 7, 0.8f).Paint(Palette.Bark.Times(0.7f), Palette.Bark);
                for (int tier = 0; tier < 5; tier++)
                {
                    float radius = 0.82f - 0.145f * tier,
                        foot = 0.38f + 0.42f * tier;
                    const int branches = 9;
                    for (int i = 0; i < branches; i++)
                    {
                        float angle = (i + 0.5f * (tier % 2)) * MathF.Tau / branches + dice.Between(-0.1f, 0.1f);
                        Vector3 tip = new(
                            MathF.Cos(angle) * radius * dice.Between(0.9f, 1.1f),
                            MathF.Sin(angle) * radius,
                            foot - 0.06f
                        );
                        Vector3 side = new Vector3(-MathF.Sin(angle), MathF.Cos(angle), 0) * radius * 0.4f,
                            top = new(0, 0, foot + 0.68f);
                        Vector3 middle = tip * 0.72f + new Vector3(0, 0, foot * 0.28f + 0.06f);
                        Paint needle = Palette.Pine.Mix(Palette.Leaf, 0.07f * tier).Times(dice.Between(0.88f, 1.12f));
                        model.Quad(top, middle - side, tip, middle + side).Paint(Palette.PineDark, needle);
                    }
                }
                model.Cone(0.16f, 0.5f, 6).At(0, 0, 2.42f).Paint(Palette.Pine, Palette.Leaf);
            })
            .Scale(size);
    }

    static void Dead(Model model, int seed)
    {
        Dice dice = new(440 + seed);
        Branch(Vector3.Zero, new Vector3(dice.Between(-0.1f, 0.1f), 0, 1), 0.15f, 4);

        void Branch(Vector3 from, Vector3 way, float radius, int depth)
        {
            Vector3 to = from + way * (0.25f + 0.16f * depth);
            model.Limb(from, to, radius, radius * 0.66f).Paint(Palette.Bark.Mix(Palette.StoneDark, 0.45f));
            for (int i = 0; depth > 1 && i < 2; i++)
                Branch(
                    to,
                    Vector3.Normalize(way + new Vector3(dice.Between(-0.9f, 0.9f), dice.Between(-0.9f, 0.9f), 0.1f)),
                    radius * 0.66f,
                    depth - 1
                );
        }
    }

    static void Bush(Model model, int seed)
    {
        Dice dice = new(460 + seed);
        model
            .Group(() =>
            {
                for (int i = 0; i < 5; i++)
                    model
                        .Lump(dice.Between(0.2f, 0.33f), 0.12f, seed * 8 + i, 1)
                        .Scale(1, 1, 0.85f)
                        .At(dice.Between(-0.32f, 0.32f), dice.Between(-0.32f, 0.32f), dice.Between(0.14f, 0.26f));
            })
            .Paint(Palette.LeafDark, Palette.Leaf)
            .Facet(0.1f, seed);
        for (int i = 0; seed == 2 && i < 9; i++)
            model
                .Ball(0.045f, 1)
                .At(dice.Between(-0.45f, 0.1f), dice.Between(-0.45f, 0.1f), dice.Between(0.2f, 0.5f))
                .Paint(Palette.Red);
    }

    static void Rocks(Model model, int seed)
    {
        Dice dice = new(480 + seed);
        for (int i = 0; i < 1 + seed % 4; i++)
        {
            float size = dice.Between(0.32f, 0.62f) / (1 + 0.5f * i);
            model
                .Lump(size, 0.2f, seed * 6 + i, 1)
                .Scale(1.15f, 0.95f, dice.Between(0.7f, 1.05f))
                .Turn(40 * seed)
                .At(i == 0 ? 0 : dice.Between(-0.6f, 0.6f), i == 0 ? 0 : dice.Between(-0.6f, 0.1f), size * 0.42f)
                .Paint(Palette.StoneDark, Palette.Stone.Times(1.12f))
                .Facet(0.1f, seed + i);
        }
        Moss(model, dice);
    }

    static void Moss(Model model, Dice dice)
    {
        for (int i = 0; i < 5; i++)
        {
            Vector3 foot = new(dice.Between(-0.6f, 0.4f), -0.5f - dice.Between(0, 0.15f), 0);
            model
                .Blade(foot, foot + new Vector3(dice.Between(-0.1f, 0.1f), 0, dice.Between(0.12f, 0.28f)), 0.06f)
                .Paint(Palette.GrassDark, Palette.GrassLight);
        }
    }

    static void Trunk(Model model, float length, float turn) =>
        model
            .Group(() =>
            {
                model.Cylinder(0.2f, length, 9).Lean(90).At(-length / 2, 0, 0.18f).Paint(Palette.Bark).Facet(0.15f, 1);
                model
                    .Cylinder(0.16f, length + 0.03f, 9)
                    .Lean(90)
                    .At(-length / 2 - 0.015f, 0, 0.18f)
                    .Paint(Palette.WoodPale);
                model.Limb(new(0.1f, 0, 0.2f), new(0.25f, -0.25f, 0.42f), 0.06f, 0.04f).Paint(Palette.Bark);
            })
            .Turn(turn);

    static void Stump(Model model)
    {
        model.Cylinder(0.27f, 0.32f, 9, 0.8f).Paint(Palette.Bark.Times(0.8f), Palette.Bark).Facet(0.12f, 2);
        model.Cylinder(0.19f, 0.03f, 9).At(0, 0, 0.31f).Paint(Palette.WoodPale);
        for (int i = 0; i < 5; i++)
            model
                .Limb(new(0, 0, 0.08f), new(0.42f * MathF.Cos(i * 1.3f), 0.42f * MathF.Sin(i * 1.3f), 0), 0.1f, 0.03f)
                .Paint(Palette.Bark.Times(0.85f));
    }

    static void Mushrooms(Model model)
    {
        foreach (
            (float x, float y, float size) in ((float, float, float)[])
                [(0, 0, 1), (-0.2f, -0.08f, 0.66f), (0.12f, -0.22f, 0.5f)]
        )
        {
            model.Cylinder(0.05f * size, 0.2f * size, 7, 0.8f).At(x, y).Paint(Palette.White);
            model.Ball(0.14f * size, 1).Scale(1, 1, 0.66f).At(x, y, 0.2f * size).Paint(Palette.Red);
        }
    }
}
