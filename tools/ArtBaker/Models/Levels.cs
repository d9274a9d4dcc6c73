namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>What marks the two levels after those for which a building has a design of its own.</summary>
enum Honour
{
    None,
    Silver,
    Gold,
}

static class Levels
{
    /// <summary>The plates that walls gain with an honour: bright steel, then dark bronze.</summary>
    public static Paint Plates(this Honour honour) =>
        honour == Honour.Gold ? Palette.Black.Mix(Palette.Yellow, 0.3f).Shiny(0.5f) : Palette.Steel.Times(1.2f);

    /// <summary>The usual paint of a wall, unless an honour plates it.</summary>
    public static Paint Plated(this Honour honour, Paint usual) => honour == Honour.None ? usual : honour.Plates();

    /// <summary>The metal of rims, ribs and caps.</summary>
    public static Paint Trim(this Honour honour) =>
        honour == Honour.Gold ? Palette.Yellow.Shiny(0.6f) : Palette.Steel.Times(1.8f);

    /// <summary>A building at each of its levels, counted from 1, as it stands and after a quarter turn.</summary>
    public static IEnumerable<Sprite> Of(string building, int count, Action<Model, int> build, string state = "") =>
        from level in Enumerable.Range(1, count)
        let sprite = new Sprite($"building/{building}/{level}{state}", Look.Building, model => build(model, level))
        from view in (Sprite[])[sprite, sprite.Turned()]
        select view;

    /// <summary>The levels of a building, and two more at which the last is plated and raised: silver, then gold.</summary>
    public static IEnumerable<Sprite> Honoured(
        string building,
        int designed,
        int cells,
        Action<Model, int, Honour> build,
        string state = ""
    ) =>
        Of(
            building,
            designed + 2,
            (model, level) =>
            {
                var honour = (Honour)Math.Max(0, level - designed);
                build(model, Math.Min(level, designed), honour);
                if (honour != Honour.None)
                    Yard(model, cells / 2f - 0.05f, honour);
            },
            state
        );

    /// <summary>A paved yard with a rim of metal and two banners.</summary>
    static void Yard(Model model, float half, Honour honour)
    {
        bool gold = honour == Honour.Gold;
        Paint metal = honour.Trim();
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
