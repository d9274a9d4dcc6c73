namespace Wrenfield.Dunmarrow.ArtBaker.Models;

static class Levels
{
    /// <summary>A building at each of its levels, counted from 1, as it stands and after a quarter turn.</summary>
    public static IEnumerable<Sprite> Of(string building, int count, Action<Model, int> build, string state = "") =>
        from level in Enumerable.Range(1, count)
        let sprite = new Sprite($"building/{building}/{level}{state}", Look.Building, model => build(model, level))
        from view in (Sprite[])[sprite, sprite.Turned()]
        select view;

    /// <summary>The levels of a building, and two more at which it only gains honours: silver, then gold.</summary>
    public static IEnumerable<Sprite> Honoured(
        string building,
        int designed,
        int cells,
        Action<Model, int> build,
        string state = ""
    ) =>
        Of(
            building,
            designed + 2,
            (model, level) =>
            {
                build(model, Math.Min(level, designed));
                if (level > designed)
                    Honours(model, cells / 2f - 0.05f, gold: level == designed + 2);
            },
            state
        );

    static void Honours(Model model, float half, bool gold)
    {
        Paint metal = gold ? Palette.Yellow.Shiny(0.6f) : Palette.Steel.Times(1.8f);
        // A paved yard with a rim of that metal tells these levels from afar.
        model.Box(2 * half + 0.16f, 2 * half + 0.16f, 0.05f).Paint(metal);
        model.Masonry(2 * half, 2 * half, 0.07f, gold ? Palette.Plaster : Palette.Concrete, 91);
        foreach (int side in Sides)
            model
                .Group(() =>
                {
                    model.Box(0.3f, 0.3f, 0.9f).Paint(Palette.StoneDark);
                    model.Box(0.38f, 0.38f, 0.1f).At(0, 0, 0.88f).Paint(metal);
                    model.Banner(2.5f, gold ? Palette.Yellow : Palette.Denim).Scale(0.75f, 0.75f, 1);
                })
                .At(side * half, -side * half);
    }
}
