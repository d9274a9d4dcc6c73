namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>
/// What stands between the village and the night: towers and bunkers (2 x 2 cells), fence pieces of one cell
/// that run along x or y or fill four cells, gates of two cells, traps.
/// </summary>
static class Defences
{
    public static IEnumerable<Sprite> All() =>
        [
            .. Levels.Honoured("Tower", 4, cells: 2, Tower),
            .. Levels.Honoured("Bunker", 3, cells: 2, Bunker),
            .. Enumerable.Range(1, 6).SelectMany(Fences),
            .. Enumerable.Range(1, 3).SelectMany(Gates),
            .. Both("building/Spikes", Spikes),
            .. Both("building/BearTrap", BearTrap),
            .. Both("building/Mine", Mine),
            .. Both("building/TeslaCoil", TeslaCoil),
            .. Both("building/Spikes/2", BarbedSpikes),
            .. Both("building/Spikes/3", TarredSpikes),
            .. Both("building/BearTrap/2", ChainedBearTrap),
            .. Both("building/Mine/2", FireMine),
            .. Both("building/TeslaCoil/2", TwinCoil),
            .. Both("building/CryoMine", CryoMine),
            .. Both("building/Dynamite", Dynamite),
            .. Both("building/ruin/4x1", model => LongFence(model, 1, 0.4f)),
            .. Both("building/construction/4x1", model => LongFence(model, 1, 0.4f)),
        ];

    static Sprite[] Both(string name, Action<Model> build)
    {
        var sprite = new Sprite(name, Look.Building, build);
        return [sprite, sprite.Turned()];
    }

    static IEnumerable<Sprite> Fences(int level) =>
        [
            new($"building/Fence/{level}", Look.Building, model => LoneFence(model, level)),
            new($"building/Fence/{level}/post", Look.Building, model => Post(model, level)),
            .. Both($"building/Fence/{level}/long", model => LongFence(model, level, 1)),
            .. Along($"Fence/{level}", "", model => Fence(model, level, 1)),
            .. Along($"Fence/{level}", "-broken", model => Fence(model, level, 0.4f)),
        ];

    static IEnumerable<Sprite> Gates(int level) =>
        [
            .. Along($"Gate/{level}", "", model => Gate(model, level, 0)),
            .. Along($"Gate/{level}", "-open", model => Gate(model, level, 75)),
        ];

    static IEnumerable<Sprite> Along(string name, string state, Action<Model> build) =>
        [
            new($"building/{name}/x{state}", Look.Building, build),
            new($"building/{name}/y{state}", Look.Building, model => model.Group(() => build(model)).Turn(-90)),
        ];

    static Paint Plating(int level) =>
        level switch
        {
            4 => Palette.SteelDark.Times(1.4f),
            5 => Honour.Silver.Plates(),
            _ => Honour.Gold.Plates(),
        };

    static void LoneFence(Model model, int level)
    {
        Fence(model, level, 1);
        foreach (int side in Sides)
            model.Group(() => Post(model, level)).At(side * 0.45f, 0);
    }

    /// <summary>Four cells along x. The stretches to its neighbours begin in the middle of the first and the last cell.</summary>
    static void LongFence(Model model, int level, float whole)
    {
        for (int i = -1; i <= 1; i++)
            model.Group(() => Fence(model, level, whole)).At(i, 0);
        foreach (float x in (float[])[-1.5f, 1.5f])
            model.Group(() => Post(model, level)).At(x, 0).Scale(1, 1, whole < 1 ? 0.5f : 1);
    }

    static void Post(Model model, int level)
    {
        if (level <= 2)
        {
            model.Cylinder(0.17f, 1.25f, 8).Paint(level == 1 ? Palette.Bark : Palette.Rust).Facet(0.1f, 1);
            model.Cylinder(0.185f, 0.09f, 8).At(0, 0, 0.75f).Paint(level == 1 ? Palette.Canvas : Palette.SteelDark);
            model.Cone(0.17f, 0.25f, 8).At(0, 0, 1.25f).Paint(level == 1 ? Palette.WoodPale : Palette.Steel);
            return;
        }
        model.Box(0.38f, 0.38f, 1.3f).Paint(level == 3 ? Palette.Stone : Plating(level));
        model.Box(0.46f, 0.46f, 0.12f).At(0, 0, 1.28f).Paint(level == 3 ? Palette.Concrete : Palette.Yellow);
    }

    static void Tower(Model model, int level, Honour honour)
    {
        float height = 2.2f + 0.35f * level;
        Paint post = level >= 3 ? Palette.Steel : Palette.WoodDark;
        foreach ((int x, int y) in ((int, int)[])[(-1, -1), (1, -1), (-1, 1), (1, 1)])
            model.Beam(new(x * 0.85f, y * 0.85f, 0), new(x * 0.62f, y * 0.62f, height), 0.17f, 0.17f).Paint(post);
        foreach (int turn in (int[])[0, -90])
        {
            model
                .Beam(new(-0.8f, -0.82f, 0.25f), new(0.68f, -0.68f, height * 0.8f), 0.09f, 0.09f)
                .Turn(turn)
                .Paint(Palette.Wood);
            model
                .Beam(new(0.8f, -0.82f, 0.25f), new(-0.68f, -0.68f, height * 0.8f), 0.09f, 0.09f)
                .Turn(turn)
                .Paint(Palette.Wood);
        }

        if (level == 2)
        {
            model.Walls(1.66f, 1.66f, 1.15f, Palette.WoodPale, 90);
            model.Box(1.76f, 1.76f, 0.1f).At(0, 0, 1.13f).Paint(Palette.WoodDark);
        }

        // The deck is open above the rail so that a survivor is seen on it; he stands at this height.
        for (int i = 0; i < 7; i++)
            model
                .Box(0.25f, 1.75f, 0.15f, 0.02f)
                .At((i - 3) * 0.25f, 0, height)
                .Paint(Palette.WoodPale.Times(1 - 0.12f * (i % 2)));
        model.Mark(Anchor.Spot, new(0, 0, height + 0.15f));
        if (level >= 3)
            model.Searchlight().Turn(-90).At(-0.85f, 0.8f, height + 0.6f);
        if (level >= 4)
        {
            model.Masonry(1.7f, 1.7f, 1.5f, honour.Plated(Palette.Concrete), 94);
            model.Box(1.8f, 1.8f, 0.1f).At(0, 0, 1.5f).Paint(honour.Plated(Palette.StoneDark));
            model.Banner(1.7f, Palette.Orange).At(0.85f, 0.85f, height);
        }
        if (honour != Honour.None)
            Keep(model, height, honour);
        model
            .Group(() =>
            {
                Rail().At(0, -0.82f);
                Rail().Turn(-90).At(-0.82f, 0);
                Rail().At(0, 0.82f);
                Rail().Turn(-90).At(0.82f, 0);
            })
            .At(0, 0, height + 0.12f);
        if (level >= 2)
            model.Sandbags(1.7f, 1, 91).At(0, -0.8f, height + 0.66f);
        model.Box(0.2f, 0.2f, 0.22f).At(-0.92f, -0.92f, height + 0.28f).Paint(Palette.Yellow.Lit(Palette.Lamplight, 3));
        model.Light(new(-1.1f, -1.1f, height + 0.2f), Palette.Lamplight, 3, 1.3f);
        for (int i = 1; i < 9; i++)
            model.Box(0.42f, 0.05f, 0.05f, 0.01f).At(0.25f, -0.98f + 0.02f * i, height * i / 9).Paint(Palette.WoodPale);
        foreach (float x in (float[])[0.05f, 0.45f])
            model.Beam(new(x, -1.0f, 0), new(x, -0.84f, height + 0.1f), 0.06f, 0.06f).Paint(Palette.WoodPale);

        Part Rail() =>
            model.Group(() =>
            {
                for (int i = 0; i < 7; i++)
                    model
                        .Box(0.22f, 0.07f, 0.5f + 0.07f * Noise.Hash(i, level, 92), 0.02f)
                        .At((i - 3) * 0.24f, 0)
                        .Paint(
                            honour
                                .Plated(level >= 3 ? Palette.Steel : Palette.Wood)
                                .Times(0.85f + 0.25f * Noise.Hash(i, level, 93))
                        );
            });
    }

    /// <summary>Walls up to the deck, with loopholes. With gold, three corners rise above the rail.</summary>
    static void Keep(Model model, float height, Honour honour)
    {
        model.Masonry(1.5f, 1.5f, height - 1.55f, honour.Plates(), 88).At(0, 0, 1.55f);
        model.Box(1.66f, 1.66f, 0.14f).At(0, 0, height - 0.2f).Paint(honour.Trim());
        foreach (int turn in (int[])[0, -90])
            model
                .Box(0.16f, 0.1f, 0.6f)
                .At(-0.35f, -0.78f, 2.2f)
                .Turn(turn)
                .Paint(Palette.Black.Lit(Palette.Lamplight, 0.5f));
        if (honour != Honour.Gold)
            return;

        // The corner towards the player stays low, or it would hide the guard.
        foreach ((int x, int y) in ((int, int)[])[(1, -1), (-1, 1), (1, 1)])
        {
            model.Box(0.27f, 0.27f, 1.05f).At(x * 0.86f, y * 0.86f, height - 0.3f).Paint(honour.Plates());
            model.Cone(0.27f, 0.5f, 4).Turn(45).At(x * 0.86f, y * 0.86f, height + 0.74f).Paint(honour.Trim());
        }
    }

    static void Bunker(Model model, int level, Honour honour)
    {
        Paint wall = honour.Plated(
            level switch
            {
                1 => Palette.Stone,
                2 => Palette.Concrete.Mix(Palette.Green, 0.6f),
                _ => Palette.Steel,
            }
        );
        model.Masonry(1.8f, 1.8f, 0.75f + 0.1f * level, wall, 95);
        model.Box(1.9f, 1.9f, 0.12f).At(0, 0, 0.72f + 0.1f * level).Paint(Palette.Concrete);
        model.Box(0.9f, 0.1f, 0.2f).At(0, -0.9f, 0.42f).Paint(Palette.Black.Lit(Palette.Lamplight, 0.5f));
        model.Box(0.9f, 0.1f, 0.2f).Turn(-90).At(-0.9f, 0, 0.42f).Paint(Palette.Black.Lit(Palette.Lamplight, 0.5f));
        float roof = 0.84f + 0.1f * level;
        foreach (float x in (float[])[0.5f, -0.5f])
            model.Mark(Anchor.Spot, new(x, 0, roof));
        if (honour == Honour.None)
        {
            model.Sandbags(1.95f, level, 96).At(0, -0.85f, roof);
            model.Sandbags(1.95f, level, 97).Turn(-90).At(-0.85f, 0, roof);
            model.Sandbags(1.95f, level, 98).At(0, 0.85f, roof);
            model.Sandbags(1.95f, 1, 99).Turn(-90).At(0.85f, 0, roof);
        }
        else
            Battlements(model, roof, honour);
        model.Cylinder(0.26f, 0.06f, 12).At(0, -0.3f, roof).Paint(Palette.Rust);
        model.Crate(0.34f, Palette.Green).At(0.1f, 0.48f, roof);
        if (level >= 2)
            model.Aerial(1.3f).At(0.8f, 0.8f, roof);
        if (level >= 3)
        {
            model.Searchlight().Turn(-90).At(-0.85f, 0.85f, roof + 0.5f);
            if (honour == Honour.None)
            {
                for (int corner = 0; corner < 4; corner++)
                    model.Cylinder(0.27f, roof + 0.3f, 8).At(-0.85f, -0.85f).Turn(90 * corner).Paint(Palette.SteelDark);
            }
        }
    }

    /// <summary>Merlons between round corners, which have domes with gold.</summary>
    static void Battlements(Model model, float roof, Honour honour)
    {
        Paint plates = honour.Plates();
        for (int side = 0; side < 4; side++)
        {
            foreach (float x in (float[])[-0.36f, 0, 0.36f])
            {
                model.Box(0.24f, 0.2f, 0.34f).At(x, -0.84f, roof).Turn(90 * side).Paint(plates);
                model.Box(0.28f, 0.24f, 0.07f).At(x, -0.84f, roof + 0.32f).Turn(90 * side).Paint(honour.Trim());
            }
            model.Cylinder(0.3f, roof + 0.45f, 12).At(-0.8f, -0.8f).Turn(90 * side).Paint(plates);
            model.Cylinder(0.34f, 0.1f, 12).At(-0.8f, -0.8f, roof + 0.4f).Turn(90 * side).Paint(honour.Trim());
            if (honour == Honour.Gold)
                model.Ball(0.29f).At(-0.8f, -0.8f, roof + 0.48f).Turn(90 * side).Paint(honour.Trim());
        }
    }

    /// <summary>One cell of fence along x, <paramref name="whole"/> of its full height.</summary>
    static void Fence(Model model, int level, float whole)
    {
        Dice dice = new(100 + level);
        const int count = 5;
        for (int i = 0; i < count; i++)
        {
            float x = (i + 0.5f) / count - 0.5f,
                height = (0.95f + 0.16f * dice.Next()) * (whole < 1 ? dice.Between(0.15f, 0.75f) : 1);
            switch (level)
            {
                case 1:
                    model.Cylinder(0.105f, height, 7).At(x, 0).Paint(Palette.Wood.Times(dice.Between(0.8f, 1.1f)));
                    model.Cone(0.105f, 0.2f, 7).At(x, 0, height).Paint(Palette.WoodPale);
                    break;
                case 2:
                    model
                        .Box(0.21f, 0.08f, height + 0.1f)
                        .Lean(dice.Between(-2, 2))
                        .At(x, 0.02f * (i % 2))
                        .Paint(Palette.Steel.Mix(Palette.Rust, dice.Next() * 0.8f));
                    break;
                case >= 4:
                    model.Box(0.205f, 0.34f, height * 0.45f).At(x, 0).Paint(Palette.Concrete);
                    model
                        .Box(0.2f, 0.2f, height + 0.12f)
                        .At(x, 0)
                        .Paint(Plating(level).Times(dice.Between(0.85f, 1.15f)));
                    model.Cone(0.05f, 0.3f, 5).Tilt(70).At(x, -0.1f, height * 0.6f).Paint(Palette.Steel.Times(1.6f));
                    break;
                default:
                    model
                        .Box(0.205f, 0.26f, height * 0.95f + 0.06f)
                        .At(x, 0)
                        .Paint(Palette.Concrete.Times(dice.Between(0.9f, 1.08f)));
                    break;
            }
        }
        if (whole < 1)
        {
            model.Beam(new(-0.3f, -0.35f, 0.05f), new(0.35f, -0.1f, 0.12f), 0.1f, 0.06f).Paint(Palette.Wood);
            return;
        }
        model.Box(1.02f, 0.08f, 0.1f).At(0, -0.12f, 0.3f).Paint(Palette.WoodDark);
        model.Box(1.02f, 0.08f, 0.1f).At(0, -0.12f, 0.74f).Paint(level >= 4 ? Palette.Yellow : Palette.WoodDark);
        if (level >= 2)
            for (int i = 0; i < 9; i++)
                model
                    .Beam(
                        new(i / 8f - 0.5f, -0.08f, 1.18f),
                        new((i + 1) / 8f - 0.5f, 0.08f, 1.18f + 0.1f * (i % 2)),
                        0.03f,
                        0.03f
                    )
                    .Paint(Palette.Steel);
    }

    /// <summary>Two cells of gate along x; the wings turn outwards by <paramref name="open"/> degrees.</summary>
    static void Gate(Model model, int level, float open)
    {
        Paint wing = level == 1 ? Palette.WoodPale : Palette.Rust.Mix(Palette.Steel, 0.4f);
        foreach (int side in Sides)
        {
            model.Box(0.24f, 0.24f, 1.65f).At(side * 0.9f, 0).Paint(level >= 3 ? Palette.Concrete : Palette.WoodDark);
            model.Box(0.15f, 0.15f, 0.2f).At(side * 0.9f, 0, 1.66f).Paint(Palette.Yellow.Lit(Palette.Lamplight, 3));
            model.Light(new(side * 0.9f, -0.3f, 1.7f), Palette.Lamplight, 2.2f, 0.9f);
            model
                .Group(() =>
                {
                    for (int i = 0; i < 4; i++)
                        model
                            .Box(0.19f, 0.08f, 1.1f + 0.06f * (i % 2))
                            .At(-0.1f - 0.19f * i, 0, 0.06f)
                            .Paint(wing.Times(0.85f + 0.09f * (i % 3)));
                    model
                        .Beam(new(-0.05f, -0.07f, 0.2f), new(-0.74f, -0.07f, 1.02f), 0.1f, 0.06f)
                        .Paint(Palette.WoodDark);
                })
                .Turn(open)
                .Apply(Matrix4x4.CreateScale(side, 1, 1))
                .At(side * 0.8f, 0);
        }
    }

    /// <summary>Two jaws around a plate, on a chain.</summary>
    static void BearTrap(Model model)
    {
        model.Cylinder(0.3f, 0.05f, 14).Paint(Palette.SteelDark);
        model.Cylinder(0.13f, 0.04f, 10).At(0, 0, 0.05f).Paint(Palette.Rust);
        for (int i = 0; i < 16; i++)
            model.Cone(0.055f, 0.24f, 5).Lean(24).At(0.32f, 0, 0.03f).Turn(22.5f * i).Paint(Palette.Steel.Times(1.5f));
        for (int i = 0; i < 4; i++)
            model
                .Ball(0.05f, 1)
                .Scale(1.5f, 0.9f, 0.6f)
                .At(-0.38f - 0.09f * i, 0.03f * (i % 2), 0.03f)
                .Paint(Palette.Steel);
    }

    /// <summary>A flat drum in a heap of earth, with a red lamp on top.</summary>
    static void Mine(Model model)
    {
        model.Lump(0.36f, 0.2f, 12, 1).Scale(1, 1, 0.28f).Paint(Palette.Earth);
        model.Cylinder(0.26f, 0.13f, 14).At(0, 0, 0.05f).Paint(Palette.Green.Times(0.8f));
        model.Cylinder(0.2f, 0.03f, 14).At(0, 0, 0.18f).Paint(Palette.Yellow);
        model.Ball(0.06f, 1).At(0, 0, 0.23f).Paint(Palette.Red.Lit(Palette.Eyes, 2));
        model.Light(new(0, 0, 0.35f), Palette.Eyes, 0.9f, 0.7f);
    }

    /// <summary>A coil around a mast, below a ball that hums.</summary>
    static void TeslaCoil(Model model)
    {
        model.Box(0.78f, 0.78f, 0.22f).Paint(Palette.Concrete);
        model.Box(0.3f, 0.2f, 0.32f).At(-0.24f, -0.24f, 0.2f).Paint(Palette.Yellow);
        model.Cylinder(0.13f, 1.7f, 10).At(0, 0, 0.2f).Paint(Palette.SteelDark);
        for (int i = 0; i < 8; i++)
            model
                .Cylinder(0.27f - 0.012f * i, 0.085f, 14, smooth: true)
                .At(0, 0, 0.36f + 0.16f * i)
                .Paint(Palette.Orange.Mix(Palette.Rust, 0.3f));
        model.Ball(0.26f).At(0, 0, 1.98f).Paint(Palette.Steel.Times(1.5f).Lit(Palette.Floodlight, 0.7f));
        model.Light(new(0, 0, 2), Palette.Floodlight, 2.2f, 0.8f);
    }

    /// <summary>A barricade of sharpened stakes, one cell long along x.</summary>
    static void Spikes(Model model)
    {
        model.Beam(new(-0.5f, 0, 0.28f), new(0.5f, 0, 0.28f), 0.12f, 0.12f).Paint(Palette.WoodDark);
        for (int i = 0; i < 5; i++)
            foreach (int side in Sides)
            {
                Vector3 foot = new(i * 0.22f - 0.44f, -side * 0.32f, 0),
                    tip = new(i * 0.22f - 0.44f + side * 0.04f, side * 0.42f, 0.62f);
                model.Limb(foot, tip, 0.055f, 0.015f).Paint(Palette.Wood, Palette.WoodPale);
            }
    }

    static void BarbedSpikes(Model model)
    {
        Spikes(model);
        for (int i = 0; i < 9; i++)
            model
                .Ball(0.07f, 1)
                .Scale(0.8f, 1, 1)
                .At(0.11f * i - 0.44f, 0.1f * MathF.Sin(i * 2.2f), 0.42f + 0.07f * MathF.Cos(i * 2.2f))
                .Paint(Palette.Steel.Times(1.5f));
        model.Limb(new(-0.5f, 0, 0.42f), new(0.5f, 0, 0.42f), 0.035f, 0.035f).Paint(Palette.Steel);
    }

    /// <summary>Black to the tips, in a puddle of tar.</summary>
    static void TarredSpikes(Model model)
    {
        model.Cylinder(0.46f, 0.03f, 14).Scale(1, 0.9f, 1).Paint(Palette.Black.Shiny(0.8f));
        BarbedSpikes(model);
        foreach (int side in Sides)
            model.Cylinder(0.13f, 0.28f, 10).At(side * 0.34f, -0.28f, 0).Paint(Palette.Rust);
        for (int i = 0; i < 4; i++)
            model
                .Cone(0.06f, 0.16f, 6)
                .At(0.26f * i - 0.38f, 0.16f * (i % 2 * 2 - 1), 0.5f)
                .Paint(Palette.Orange.Lit(Palette.Fire, 2));
    }

    static void ChainedBearTrap(Model model)
    {
        model.Group(() => BearTrap(model)).Scale(1.15f);
        foreach (int side in Sides)
        {
            model.Box(0.1f, 0.1f, 0.4f).At(side * 0.38f, 0.34f, 0).Paint(Palette.WoodDark);
            model.Limb(new(side * 0.38f, 0.34f, 0.32f), new(0, 0, 0.06f), 0.03f, 0.03f).Paint(Palette.Yellow);
        }
    }

    static void FireMine(Model model)
    {
        model.Lump(0.38f, 0.2f, 12, 1).Scale(1, 1, 0.28f).Paint(Palette.Charred);
        model.Cylinder(0.28f, 0.2f, 14).At(0, 0, 0.05f).Paint(Palette.Red);
        model.Cylinder(0.22f, 0.03f, 14).At(0, 0, 0.25f).Paint(Palette.Yellow);
        foreach (int side in Sides)
            model.Cylinder(0.07f, 0.3f, 10).At(side * 0.22f, 0.2f, 0).Paint(Palette.Steel);
        model.Ball(0.07f, 1).At(0, 0, 0.31f).Paint(Palette.Orange.Lit(Palette.Fire, 3));
        model.Light(new(0, 0, 0.4f), Palette.Fire, 1, 0.8f);
    }

    static void TwinCoil(Model model)
    {
        TeslaCoil(model);
        foreach (int side in Sides)
        {
            model.Cylinder(0.07f, 1.1f, 8).At(side * 0.3f, side * 0.3f, 0.2f).Paint(Palette.SteelDark);
            model.Ball(0.13f).At(side * 0.3f, side * 0.3f, 1.35f).Paint(Palette.Violet.Lit(Palette.Floodlight, 1.6f));
        }
        model.Cylinder(0.34f, 0.06f, 16).At(0, 0, 1.8f).Paint(Palette.Yellow);
    }

    /// <summary>A white drum in a ring of frost.</summary>
    static void CryoMine(Model model)
    {
        model.Cylinder(0.42f, 0.03f, 16).Paint(Palette.White.Mix(Palette.Floodlight, 0.5f));
        model.Cylinder(0.25f, 0.16f, 14).At(0, 0, 0.03f).Paint(Palette.White);
        model.Cylinder(0.26f, 0.05f, 14).At(0, 0, 0.08f).Paint(Palette.Blue);
        for (int i = 0; i < 7; i++)
            model
                .Cone(0.05f, 0.2f + 0.06f * (i % 3), 5)
                .Lean(14)
                .At(0.34f, 0, 0.02f)
                .Turn(51 * i)
                .Paint(Palette.Floodlight.Lit(Palette.Floodlight, 0.8f));
        model.Ball(0.06f, 1).At(0, 0, 0.22f).Paint(Palette.Blue.Lit(Palette.Floodlight, 2.5f));
        model.Light(new(0, 0, 0.35f), Palette.Floodlight, 1, 0.7f);
    }

    /// <summary>A crate of red sticks, with a plunger.</summary>
    static void Dynamite(Model model)
    {
        model.Box(0.66f, 0.5f, 0.2f).Paint(Palette.Wood);
        for (int i = 0; i < 8; i++)
            model
                .Cylinder(0.075f, 0.36f, 10)
                .At(0.155f * (i % 4) - 0.23f, 0.16f * (i / 4) - 0.08f, 0.12f)
                .Paint(Palette.Red.Times(1.2f));
        model.Box(0.2f, 0.2f, 0.3f).At(0.12f, -0.34f, 0).Paint(Palette.WoodDark);
        model.Limb(new(0.12f, -0.34f, 0.3f), new(0.12f, -0.34f, 0.52f), 0.02f, 0.02f).Paint(Palette.Steel);
        model.Box(0.26f, 0.06f, 0.05f).At(0.12f, -0.34f, 0.52f).Paint(Palette.Yellow);
        model.Ball(0.05f, 1).At(-0.23f, -0.08f, 0.52f).Paint(Palette.Orange.Lit(Palette.Fire, 3));
        model.Light(new(-0.23f, -0.08f, 0.6f), Palette.Fire, 0.8f, 0.7f);
    }
}
