namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>
/// Parts that many buildings share. Only the walls towards -x (left in the picture) and -y (right) are seen.
/// Things that hang on a wall are built for the -y wall; Turn(-90) takes them to the -x wall.
/// </summary>
static class Joinery
{
    /// <summary>A hall clad in boards that lie across, or stand when <paramref name="upright"/>.</summary>
    public static Part Walls(
        this Model model,
        float width,
        float depth,
        float height,
        Paint paint,
        int seed,
        bool upright = false
    ) =>
        model.Group(() =>
        {
            model.Box(width - 0.04f, depth - 0.04f, height, 0).Paint(paint.Times(0.7f));
            Cladding(width).At(0, -depth / 2);
            Cladding(depth).Turn(-90).At(-width / 2, 0);
            foreach ((int x, int y) in ((int, int)[])[(-1, -1), (1, -1), (-1, 1)])
                model.Box(0.14f, 0.14f, height).At(x * width / 2, y * depth / 2).Paint(paint.Times(0.62f));

            Part Cladding(float length) =>
                model.Group(() =>
                {
                    Dice dice = new(seed + (int)(length * 100));
                    int count = (int)MathF.Round((upright ? length : height) / 0.24f);
                    for (int i = 0; i < count; i++)
                    {
                        float share = (i + 0.5f) / count;
                        Part board = upright
                            ? model.Box(length / count, 0.07f, height, 0.02f).At((share - 0.5f) * length, 0)
                            : model
                                .Box(length, 0.07f + 0.02f * dice.Next(), height / count, 0.02f)
                                .At(0, 0, height * i / count);
                        board.Paint(paint.Times(dice.Between(0.82f, 1.12f)));
                    }
                });
        });

    /// <summary>A wall or plinth of rough blocks.</summary>
    public static Part Masonry(this Model model, float width, float depth, float height, Paint paint, int seed) =>
        model.Group(() =>
        {
            Dice dice = new(seed);
            model.Box(width - 0.06f, depth - 0.06f, height, 0).Paint(paint.Times(0.55f));
            Courses(width).At(0, -depth / 2);
            Courses(depth).Turn(-90).At(-width / 2, 0);

            Part Courses(float length) =>
                model.Group(() =>
                {
                    int rows = Math.Max(1, (int)MathF.Round(height / 0.22f));
                    for (int row = 0; row < rows; row++)
                    for (float x = -length / 2; x < length / 2 - 0.05f; )
                    {
                        float block = MathF.Min(dice.Between(0.25f, 0.5f), length / 2 - x);
                        model
                            .Box(block, 0.1f, height / rows, 0.03f)
                            .At(x + block / 2, dice.Between(-0.02f, 0.02f), height * row / rows)
                            .Paint(paint.Times(dice.Between(0.78f, 1.1f)));
                        x += block;
                    }
                });
        });

    /// <summary>A gable roof with its ridge along x, laid in rows of shingles. Its eaves are at height 0.</summary>
    public static Part Roof(this Model model, float width, float depth, float rise, Paint paint, int seed) =>
        model.Group(() =>
        {
            const float over = 0.22f;
            float half = depth / 2,
                slope = MathF.Sqrt(half * half + rise * rise) * (1 + over / half);
            float angle = float.RadiansToDegrees(MathF.Atan2(rise, half));
            model.Gable(width - 0.1f, depth, rise).Paint(Palette.WoodDark);
            Side();
            Side().Turn(180);
            model.Box(width + 2 * over + 0.05f, 0.2f, 0.12f).At(0, 0, rise + 0.02f).Paint(paint.Times(0.72f));

            Part Side() =>
                model
                    .Group(() =>
                    {
                        Dice dice = new(seed);
                        int rows = Math.Max(3, (int)(slope / 0.27f)),
                            columns = Math.Max(4, (int)(width / 0.3f));
                        float tile = (width + 2 * over) / columns;
                        for (int row = 0; row < rows; row++)
                        for (int column = 0; column < columns; column++)
                            model
                                .Box(tile * 0.99f, slope / rows * 1.25f, 0.06f, 0.02f)
                                .Tilt(-7)
                                .At(
                                    (column + 0.5f) * tile - width / 2 - over + (row % 2 - 0.5f) * 0.05f,
                                    (row + 0.5f) * slope / rows,
                                    0.03f
                                )
                                .Paint(
                                    (dice.Next() < 0.06f ? Palette.WoodDark.Mix(paint, 0.4f) : paint).Times(
                                        dice.Between(0.8f, 1.14f)
                                    )
                                );
                    })
                    .Tilt(angle)
                    .At(0, -half - over, -over * rise / half);
        });

    /// <summary>A lean-to roof of corrugated sheets that rises from the origin towards +y.</summary>
    public static Part SheetRoof(
        this Model model,
        float width,
        float depth,
        float rise,
        Paint paint,
        int seed,
        float rust = 0.55f
    ) =>
        model
            .Group(() =>
            {
                Dice dice = new(seed);
                float length = MathF.Sqrt(depth * depth + rise * rise);
                int ribs = (int)(width / 0.13f);
                for (int i = 0; i < ribs; i++)
                {
                    Paint sheet = paint
                        .Mix(Palette.Rust, Noise.Hash(i / 5, 1, seed) * rust)
                        .Times(dice.Between(0.92f, 1.06f));
                    model
                        .Box(width / ribs * 0.98f, length, i % 2 == 0 ? 0.09f : 0.05f, 0.025f)
                        .At((i + 0.5f) * width / ribs - width / 2, length / 2 + 0.05f * Noise.Hash(i / 5, 2, seed))
                        .Paint(sheet);
                }
            })
            .Tilt(float.RadiansToDegrees(MathF.Atan2(rise, depth)));

    /// <summary>A window that is dark glass by day and lamplight at night.</summary>
    public static Part Window(this Model model, float width = 0.55f, float height = 0.55f) =>
        model.Group(() =>
        {
            model.Box(width + 0.16f, 0.1f, height + 0.16f).At(0, 0, -0.08f).Paint(Palette.WoodPale);
            model.Box(width, 0.12f, height, 0.01f).Paint(Palette.Glass.Lit(Palette.Lamplight, 1.25f));
            model.Box(0.05f, 0.14f, height, 0.01f).Paint(Palette.WoodPale);
            model.Box(width, 0.14f, 0.05f, 0.01f).At(0, 0, height * 0.5f).Paint(Palette.WoodPale);
            model.Box(width + 0.26f, 0.18f, 0.07f).At(0, -0.02f, -0.12f).Paint(Palette.WoodDark);
        });

    public static Part Door(this Model model, Paint paint, float width = 0.72f) =>
        model.Group(() =>
        {
            const float height = 1.5f;
            model.Box(width + 0.2f, 0.12f, height + 0.1f).Paint(Palette.WoodDark);
            for (int i = 0; i < 4; i++)
                model
                    .Box(width / 4, 0.16f, height, 0.02f)
                    .At((i - 1.5f) * width / 4, 0)
                    .Paint(paint.Times(i % 2 == 0 ? 1 : 0.86f));
            model.Box(0.07f, 0.24f, 0.07f).At(width * 0.32f, 0, 0.66f).Paint(Palette.Yellow);
            model.Box(width + 0.4f, 0.42f, 0.1f).At(0, -0.16f).Paint(Palette.Stone);
        });

    /// <summary>A lantern on a bracket that lights the wall it hangs on.</summary>
    public static Part WallLamp(this Model model) =>
        model.Group(() =>
        {
            model.Box(0.05f, 0.3f, 0.05f).At(0, -0.12f, 0.2f).Paint(Palette.SteelDark);
            model.Box(0.14f, 0.14f, 0.18f).At(0, -0.24f, 0).Paint(Palette.Yellow.Lit(Palette.Lamplight, 2.6f));
            model.Cone(0.14f, 0.1f, 6).At(0, -0.24f, 0.18f).Paint(Palette.SteelDark);
            model.Light(new(0, -0.6f, 0.42f), Palette.Lamplight);
        });

    public static Part Chimney(this Model model, float height) =>
        model.Group(() =>
        {
            model.Masonry(0.42f, 0.42f, height, Palette.Brick, 5);
            model.Box(0.54f, 0.54f, 0.1f).At(0, 0, height).Paint(Palette.StoneDark);
            model.Box(0.26f, 0.26f, 0.14f).At(0, 0, height + 0.06f).Paint(Palette.Black);
            model.Mark(Anchor.Chimney, new(0, 0, height + 0.2f));
        });

    public static Part Crate(this Model model, float size, Paint paint) =>
        model.Group(() =>
        {
            model.Box(size * 0.94f, size * 0.94f, size * 0.94f, 0.02f).Paint(paint.Times(0.82f));
            foreach (int z in (int[])[0, 1])
                model.Box(size, size, size * 0.17f, 0.02f).At(0, 0, z * size * 0.83f).Paint(paint);
            foreach ((int x, int y) in ((int, int)[])[(-1, -1), (1, -1), (-1, 1)])
                model
                    .Box(size * 0.17f, size * 0.17f, size, 0.02f)
                    .At(x * size * 0.42f, y * size * 0.42f)
                    .Paint(paint.Times(1.08f));
        });

    public static Part Barrel(this Model model, Paint paint) =>
        model.Group(() =>
        {
            model.Cylinder(0.24f, 0.66f, 12, smooth: true).Paint(paint.Times(0.8f), paint);
            foreach (float z in (float[])[0.02f, 0.3f, 0.6f])
                model.Cylinder(0.26f, 0.06f, 12, smooth: true).At(0, 0, z).Paint(paint.Times(0.62f));
        });

    public static Part Sandbags(this Model model, float length, int rows, int seed) =>
        model.Group(() =>
        {
            Dice dice = new(seed);
            for (int row = 0; row < rows; row++)
            {
                int count = (int)(length / 0.42f) - row % 2;
                for (int i = 0; i < count; i++)
                    model
                        .Ball(0.25f, 1)
                        .Scale(1, 0.68f, 0.46f)
                        .Turn(dice.Between(-9, 9))
                        .At((i - (count - 1) / 2f) * 0.42f, dice.Between(-0.03f, 0.03f), 0.11f + row * 0.19f)
                        .Paint(Palette.Canvas.Times(dice.Between(0.8f, 1.08f)));
            }
        });
}
