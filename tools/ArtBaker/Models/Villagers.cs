namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>The faces that players choose for their profile. Those that have to be earned wear something finer.</summary>
static class Villagers
{
    static readonly Pose still = new() { Lean = 2, Nod = -8 };

    static readonly (string Name, Figure Figure)[] cast =
    [
        (
            "Portrait_1",
            new(Palette.SkinLight, Palette.Green, Palette.Denim, Palette.Leather)
            {
                Head = model => Survivors.Hat(model, Palette.GrassDry, Palette.SkinLight),
            }
        ),
        (
            "Portrait_2",
            new(Palette.SkinDark, Palette.Orange, Palette.Denim, Palette.Leather)
            {
                Head = model => Survivors.Helmet(model, Palette.Yellow),
            }
        ),
        (
            "Portrait_3",
            new(Palette.SkinLight, Palette.Red, Palette.Denim, Palette.Leather)
            {
                Head = model => Survivors.Braids(model, Palette.WoodDark),
            }
        ),
        (
            "Portrait_4",
            new(Palette.SkinDark, Palette.Teal, Palette.Canvas, Palette.Leather)
            {
                Head = model => Survivors.Hood(model, Palette.Blue),
            }
        ),
        (
            "Portrait_5",
            new(Palette.SkinLight, Palette.Violet, Palette.Denim, Palette.Leather)
            {
                Girth = 1.1f,
                Head = model =>
                {
                    Survivors.Bandana(model, Palette.Violet);
                    Survivors.Beard(model, Palette.Steel.Times(1.4f));
                },
            }
        ),
        (
            "Portrait_6",
            new(Palette.SkinDark, Palette.Brick, Palette.Denim, Palette.Leather)
            {
                Head = model =>
                {
                    Survivors.Bandana(model, Palette.Rust);
                    Goggles(model);
                },
            }
        ),
        (
            "Portrait_7",
            new(Palette.SkinLight, Palette.Blue, Palette.Denim, Palette.Leather)
            {
                Head = model =>
                {
                    Survivors.Braids(model, Palette.Yellow);
                    Laurel(model);
                },
            }
        ),
        (
            "Portrait_8",
            new(Palette.SkinLight, Palette.Red, Palette.Denim, Palette.Leather)
            {
                Girth = 1.15f,
                Head = model =>
                {
                    Survivors.Bandana(model, Palette.WoodDark);
                    Survivors.Beard(model, Palette.WoodDark);
                    Crown(model);
                },
            }
        ),
    ];

    public static IEnumerable<Sprite> All() =>
        cast.Select(each => Clips.Portrait($"figure/player/{each.Name}", each.Figure, still));

    static void Goggles(Model model)
    {
        model.Cylinder(0.222f, 0.05f, 14, smooth: true).At(-0.01f, 0, 0.1f).Paint(Palette.Leather);
        foreach (int side in Sides)
        {
            model
                .Cylinder(0.07f, 0.07f, 12, smooth: true)
                .Lean(90)
                .At(0.16f, side * 0.085f, 0.13f)
                .Paint(Palette.Steel);
            model.Cylinder(0.05f, 0.08f, 12).Lean(90).At(0.16f, side * 0.085f, 0.13f).Paint(Palette.Glass.Times(2));
        }
    }

    static void Laurel(Model model)
    {
        for (int i = -4; i <= 4; i++)
        {
            float angle = i * 0.36f;
            Vector3 foot = new(0.2f * MathF.Cos(angle), 0.2f * MathF.Sin(angle), 0.12f);
            model.Blade(foot, foot + new Vector3(0.03f, 0.07f * MathF.Sign(i), 0.11f), 0.08f).Paint(Palette.Yellow);
        }
    }

    static void Crown(Model model)
    {
        Paint gold = Palette.Yellow.Times(1.1f).Shiny(0.7f);
        model.Cylinder(0.2f, 0.09f, 16, 1.06f, smooth: true).At(-0.01f, 0, 0.13f).Paint(gold);
        for (int i = 0; i < 8; i++)
        {
            float angle = i * MathF.Tau / 8;
            Vector3 foot = new(0.205f * MathF.Cos(angle) - 0.01f, 0.205f * MathF.Sin(angle), 0.2f);
            model.Cone(0.055f, 0.1f, 6).At(foot).Paint(gold);
            model
                .Ball(0.026f, 1)
                .Scale(0.6f, 1, 1)
                .Turn(i * 45)
                .At(foot - Vector3.UnitZ * 0.04f)
                .Paint(Palette.Red.Times(1.3f));
        }
    }
}
