using SkiaSharp;
using Wrenfield.Dunmarrow.ArtBaker.Models;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>The morning after the last night: a long table before the farmhouse, and no weapon in any hand.</summary>
static class PeacePicture
{
    const float TableY = 5,
        TableStart = 7.6f,
        Piece = 1.2f,
        SeatDistance = 0.86f;

    const int Pieces = 4;

    static readonly Pose sitting = new()
    {
        Sink = 0.2f,
        Nod = -14,
        LeftLeg = 84,
        RightLeg = 84,
        LeftKnee = 84,
        RightKnee = 84,
        LeftArm = 42,
        LeftElbow = 52,
        RightArm = 50,
        RightElbow = 40,
    };

    static readonly Pose toasting = sitting with { RightArm = 120, RightElbow = 30, Nod = -20 };

    static readonly Pose toastingUp = new()
    {
        Nod = -16,
        LeftArm = 8,
        LeftElbow = 20,
        RightArm = 96,
        RightElbow = 36,
    };

    static readonly Pose waving = new()
    {
        Nod = -14,
        LeftArm = 12,
        LeftElbow = 20,
        RightArm = 150,
        RightElbow = 30,
    };

    static readonly Pose dancing = new()
    {
        Lean = -4,
        Sway = 7,
        Nod = -16,
        LeftArm = 140,
        LeftElbow = 30,
        RightArm = 60,
        RightElbow = 60,
        LeftLeg = 42,
        LeftKnee = 66,
    };

    static readonly Pose running = new Pose
    {
        Lean = 12,
        Nod = -18,
        LeftArm = 70,
        RightArm = 96,
    }.Step(1, 42);

    public static void Draw(Stage stage)
    {
        Village village = new(stage, new(9.4f, 5.1f), 1.6f);
        village.Settle();
        Table(stage, village);
        Garland(stage, village);
        Guests(stage, village);
        village.Draw(dark: false);
        Morning(stage);
    }

    /// <summary>The sun has just come over the woods, and petals drift through its light.</summary>
    static void Morning(Stage stage)
    {
        using SKPaint sun = new()
        {
            BlendMode = SKBlendMode.SoftLight,
            Shader = SKShader.CreateLinearGradient(
                new(0, 0),
                new(1000, 720),
                [new(0xC8FFC45A), new(0x10FFC45A)],
                SKShaderTileMode.Clamp
            ),
        };
        stage.Canvas.DrawRect(0, 0, 1280, 720, sun);
        Dice dice = new(61);
        for (int i = 0; i < 60; i++)
        {
            using SKPaint petal = new()
            {
                ColorFilter = SKColorFilter.CreateBlendMode(
                    new(i % 3 == 0 ? 0xFFFFE9C8 : 0xFFFFB9A8),
                    SKBlendMode.Modulate
                ),
            };
            stage.Draw("effect/petal", dice.Between(0, 1280), dice.Between(0, 720), dice.Between(0.5f, 1.1f), petal);
        }
    }

    /// <summary>Flags on a string behind the table, above the heads.</summary>
    static void Garland(Stage stage, Village village)
    {
        Paint[] colours =
        [
            Palette.Red.Times(1.3f),
            Palette.Yellow,
            Palette.Teal.Times(1.4f),
            Palette.Orange,
            Palette.Blue,
        ];
        const int flags = 4;
        for (int i = 0; i < Pieces; i++)
        {
            int piece = i;
            stage.Make($"feast/garland/{i}", Look.Building, model =>
            {
                for (int flag = 0; flag < flags; flag++)
                {
                    (Vector3 from, Vector3 to) = (Hook(piece, flag), Hook(piece, flag + 1));
                    model.Limb(from, to, 0.02f, 0.02f).Paint(Palette.Canvas);
                    Vector3 middle = (from + to) / 2;
                    model
                        .Blade(middle, middle - Vector3.UnitZ * 0.42f, 0.27f)
                        .Paint(colours[(piece * flags + flag) % colours.Length]);
                }
                if (piece is 0 or Pieces - 1)
                    model
                        .Cylinder(0.05f, 2.9f, 7)
                        .At(piece == 0 ? -Piece / 2 : Piece / 2, 0)
                        .Paint(Palette.WoodDark, Palette.Wood);
            });
            village.Put($"feast/garland/{i}", TableStart + (i + 0.5f) * Piece, TableY + 1.6f);
        }

        static Vector3 Hook(int piece, int flag)
        {
            float along = (piece + flag / (float)flags) / Pieces;
            return new((flag / (float)flags - 0.5f) * Piece, 0, 2.85f - 1.6f * along * (1 - along));
        }
    }

    /// <summary>Small tables side by side, since a long one could not stand behind one guest and before another.</summary>
    static void Table(Stage stage, Village village)
    {
        for (int i = 0; i < Pieces; i++)
        {
            int seed = i;
            string name = $"feast/table/{i}";
            stage.Make(name, Look.Small, model => Laid(model, seed));
            float x = TableStart + (i + 0.5f) * Piece;
            village.Put(name, x, TableY);
            foreach (int side in (int[])[-1, 1])
                village.Put("feast/seat", x, TableY + side * SeatDistance);
        }
        stage.Make("feast/seat", Look.Small, model =>
        {
            model.Box(1.15f, 0.3f, 0.07f).At(0, 0, 0.26f).Paint(Palette.WoodPale);
            foreach (int side in (int[])[-1, 1])
                model.Box(0.08f, 0.26f, 0.27f).At(side * 0.45f, 0).Paint(Palette.WoodDark);
        });
    }

    static void Laid(Model model, int seed)
    {
        foreach (int side in (int[])[-1, 1])
            model.Box(0.09f, 0.7f, 0.5f).At(side * 0.45f, 0).Paint(Palette.WoodDark);
        model.Box(1.18f, 0.86f, 0.07f).At(0, 0, 0.5f).Paint(Palette.Wood);
        model.Box(1.19f, 0.5f, 0.03f, 0.01f).At(0, 0, 0.56f).Paint(Palette.White);
        foreach (int side in (int[])[-1, 1])
        {
            foreach (float x in (float[])[-0.3f, 0.3f])
            {
                model.Cylinder(0.12f, 0.025f, 12, 1.2f, smooth: true).At(x, side * 0.26f, 0.585f).Paint(Palette.Teal);
                model
                    .Lump(0.06f, 0.2f, seed + side)
                    .At(x, side * 0.26f, 0.64f)
                    .Paint(seed % 2 == 0 ? Palette.Yellow : Palette.Green);
            }
        }
        switch (seed % 4)
        {
            case 0:
                model.Ball(0.17f).Scale(1, 1, 0.75f).At(0, 0, 0.7f).Paint(Palette.Orange);
                model.Cylinder(0.03f, 0.09f, 6).At(0, 0, 0.81f).Paint(Palette.LeafDark);
                break;
            case 1:
                model.Cylinder(0.07f, 0.22f, 10, 0.8f, smooth: true).At(0, 0, 0.59f).Paint(Palette.Blue);
                for (int i = 0; i < 7; i++)
                {
                    float angle = i * 0.9f;
                    Vector3 top = new(0.13f * MathF.Cos(angle), 0.13f * MathF.Sin(angle), 0.98f + 0.04f * (i % 3));
                    model.Limb(new(0, 0, 0.78f), top, 0.012f, 0.01f).Paint(Palette.Leaf);
                    model.Ball(0.05f, 1).At(top).Paint(i % 2 == 0 ? Palette.Red.Times(1.3f) : Palette.Yellow);
                }
                break;
            case 2:
                foreach (float x in (float[])[-0.1f, 0.1f])
                    model.Ball(0.1f).Scale(1.7f, 1, 0.8f).Turn(30).At(x, x, 0.65f).Paint(Palette.WoodPale);
                break;
            default:
                model.Cylinder(0.16f, 0.14f, 12, 1.1f, smooth: true).At(0, 0, 0.59f).Paint(Palette.SteelDark);
                model.Cylinder(0.15f, 0.02f, 12).At(0, 0, 0.72f).Paint(Palette.Orange);
                break;
        }
    }

    static void Mug(Model model)
    {
        model.Cylinder(0.065f, 0.15f, 10, smooth: true).At(0.07f, 0, -0.05f).Paint(Palette.Yellow);
        model.Cylinder(0.06f, 0.03f, 10, smooth: true).At(0.07f, 0, 0.09f).Paint(Palette.White);
    }

    static void Guests(Stage stage, Village village)
    {
        int count = 0;
        // Who sits behind the table looks at us, and who sits before it shows his back.
        Sit("Shotgun", 0, 1, toasting);
        Sit("Pistol-Ines", 1, 1, sitting);
        Sit("Heavy", 2, 1, toasting);
        Sit("Assault-Sabine", 3, 1, sitting);
        Sit("Pistol", 0, -1, sitting);
        Sit("Launcher", 2, -1, sitting);
        Sit("Sniper-Vesna", 3, -1, toasting);
        Stand("Heavy-Harlan", 6.9f, 4.7f, 0, toastingUp);
        Stand("Melee", 4.9f, 5.9f, 0, dancing);
        Stand("Assault", 5.9f, 4.9f, 4, dancing);
        Stand("Pistol-Ines", 4.8f, 3.9f, 4, running, 0.7f);
        Stand("Melee", 5.7f, 3.1f, 4, running, 0.66f);
        // The guard of the tower has only come up for the view.
        Stand("Sniper", 1.5f, 1.5f, 7, waving, height: 3.05f);

        void Sit(string kind, int piece, int side, Pose pose) =>
            Stand(
                kind,
                TableStart + (piece + 0.5f) * Piece,
                TableY + side * SeatDistance - 0.05f,
                side > 0 ? 7 : 3,
                pose
            );

        void Stand(string kind, float x, float y, int direction, Pose pose, float size = 1, float height = 0)
        {
            string name = $"feast/guest/{count++}";
            Figure figure = Survivors.Unarmed(kind) with { Hand = pose == toasting || pose == toastingUp ? Mug : null };
            if (size < 1)
                figure = figure with { Size = size, HeadSize = 1.25f, Body = null };
            stage.Make(name, Look.Body, model => figure.Build(model, pose, Clips.Heading(direction)));
            village.Put(name, x, y, height);
        }
    }
}
