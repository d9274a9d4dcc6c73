namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>Short clips of light and smoke, and what flies through the air. Hits throw sparks and dust, never blood.</summary>
static class Effects
{
    public static IEnumerable<Sprite> All()
    {
        foreach (
            Sprite sprite in (IEnumerable<Sprite>)
                [
                    .. Clip("explosion", Look.Blaze, 10, 55, Explosion),
                    .. Clip("smoke", Look.Bare, 10, 110, Smoke),
                    .. Clip("dust", Look.Bare, 6, 70, Dust),
                    .. Clip("fire", Look.Blaze, 8, 85, Fire),
                    .. Clip("flame", Look.Blaze, 7, 55, Flame),
                    .. Clip("spark", Look.Blaze, 5, 45, (model, t) => Burst(model, t, Palette.Flash, Palette.Orange)),
                    .. Clip("acid", Look.Blaze, 6, 60, (model, t) => Burst(model, t, Palette.Acid, Palette.Green)),
                    .. Clip("flare", Look.Blaze, 8, 60, Flare),
                    .. Clip("flash", Look.Blaze, 6, 50, Flash),
                    .. Clip("shock", Look.Blaze, 4, 70, Shock),
                    .. Clip("lightning", Look.Blaze, 6, 55, Lightning),
                    .. Clip("ice", Look.Bare, 4, 70, Ice),
                    .. Clip("heal", Look.Blaze, 10, 70, (model, t) =>
                        Rise(model, t, 1.4f, () => model.Cross(0.2f, default), Palette.Acid)
                    ),
                    .. Clip("levelup", Look.Blaze, 12, 70, LevelUp),
                    .. Clip("splash", Look.Blaze, 4, 70, (model, t) => Ripple(model, t, 0.16f, Palette.Floodlight)),
                ]
        )
            yield return sprite;

        for (int i = 0; i < Clips.Directions; i++)
        {
            float heading = Clips.Heading(i);
            foreach (int frame in (int[])[0, 1])
                yield return new(
                    $"effect/muzzle/{i}/{frame}",
                    Look.Blaze,
                    model => model.Group(() => Muzzle(model, frame)).Turn(heading),
                    40
                );
            yield return new($"projectile/bullet/{i}", Look.Blaze, model =>
                model.Group(() => Bullet(model)).Turn(heading)
            );
            yield return new($"projectile/rocket/{i}", Look.Blaze, model =>
                model.Group(() => Rocket(model)).Turn(heading)
            );
        }
        yield return new("projectile/song", Look.Blaze, Note);
        yield return new("projectile/acid", Look.Blaze, model =>
            model.Lump(0.16f, 0.15f, 2, 2).Paint(Palette.Green, Palette.Acid)
        );
    }

    static IEnumerable<Sprite> Clip(string name, Look look, int frames, int milliseconds, Action<Model, float> build) =>
        Enumerable
            .Range(0, frames)
            .Select(frame => new Sprite(
                $"effect/{name}/{frame}",
                look,
                model => build(model, frame / (float)frames),
                milliseconds
            ));

    /// <summary>Shells of fire, the hottest nearest to the camera, that swell, redden and turn to soot.</summary>
    static void Explosion(Model model, float t)
    {
        float size = 0.55f + 0.8f * MathF.Sqrt(t),
            fade = MathF.Min(1, 2.4f * (1 - t));
        Dice dice = new(600);
        for (int shell = 0; shell < 3; shell++)
        for (int i = 0; i < 9; i++)
        {
            float angle = i * 2.4f + shell,
                reach = size * (0.95f - 0.3f * shell) * MathF.Sqrt((i + 0.5f) / 9);
            float heat = 0.5f + 0.28f * shell + 0.25f * dice.Next() - 0.85f * t * t;
            Vector3 middle =
                new Vector3(0, 0, 0.55f + 0.7f * t)
                + (View.Right * MathF.Cos(angle) + View.Up * MathF.Sin(angle)) * reach;
            model
                .Lump(size * dice.Between(0.28f, 0.42f) * (1 - 0.18f * shell), 0.1f, i, 2)
                .At(middle - View.Forward * 0.7f * shell)
                .Paint(Ramp(heat).Cover(fade));
        }
        for (int i = 0; i < 11 && t < 0.6f; i++)
        {
            float angle = i * 0.57f + 0.2f,
                length = dice.Between(0.25f, 0.6f);
            Vector3 way = View.Right * MathF.Cos(angle) + View.Up * MathF.Sin(angle),
                foot = way * (size * 1.2f + 0.5f * t) + Vector3.UnitZ * 0.6f;
            model.Limb(foot, foot + way * length, 0.045f * (1 - t), 0.01f).Paint(Palette.Flash);
        }
    }

    /// <summary>The colour of fire from white heat at 1 to soot at 0.</summary>
    static Paint Ramp(float heat) =>
        heat switch
        {
            > 0.75f => Palette.Orange.Mix(Palette.Flash, MathF.Min(1, (heat - 0.75f) * 4)),
            > 0.45f => Palette.Red.Mix(Palette.Orange, (heat - 0.45f) / 0.3f),
            _ => Palette.Charred.Mix(Palette.Red, MathF.Max(0, heat - 0.1f) / 0.35f),
        };

    static void Smoke(Model model, float t)
    {
        for (int i = 0; i < 6; i++)
        {
            float age = (t + i / 6f) % 1,
                angle = i * 2.2f;
            model
                .Lump(0.12f + 0.3f * age, 0.12f, i, 2)
                .At(
                    0.12f * MathF.Cos(angle) + 0.55f * age * age,
                    0.1f * MathF.Sin(angle) - 0.2f * age,
                    0.1f + 1.9f * age
                )
                .Paint(Palette.Concrete.Times(0.9f + 0.3f * age).Cover(0.6f * MathF.Sin(MathF.PI * MathF.Sqrt(age))));
        }
    }

    static void Dust(Model model, float t)
    {
        for (int i = 0; i < 7; i++)
        {
            float angle = i * 0.9f,
                reach = 0.1f + 0.45f * MathF.Sqrt(t);
            model
                .Lump(0.08f + 0.12f * t, 0.15f, i, 1)
                .At(MathF.Cos(angle) * reach, MathF.Sin(angle) * reach, 0.08f + 0.2f * t)
                .Paint(Palette.Sand.Cover(0.75f * (1 - t)));
        }
    }

    static void Fire(Model model, float t)
    {
        // Three shells of tongues, the hotter ones nearer to the camera.
        for (int shell = 0; shell < 3; shell++)
        for (int i = 0; i < 5; i++)
        {
            float phase = (t + i * 0.31f + shell * 0.17f) * MathF.Tau,
                angle = i * 1.257f + shell;
            float high = (0.95f - 0.27f * shell) * (0.8f + 0.25f * MathF.Sin(phase)),
                reach = (0.2f - 0.05f * shell) * (i == 0 ? 0 : 1);
            Paint paint = Ramp(0.55f + 0.24f * shell);
            model
                .Group(() =>
                {
                    model.Ball(0.17f - 0.035f * shell, 1);
                    model.Cone(0.168f - 0.035f * shell, high, 9).Lean(9 * MathF.Sin(phase + i));
                })
                .At(
                    new Vector3(MathF.Cos(angle) * reach, MathF.Sin(angle) * reach, 0.15f) - View.Forward * 0.5f * shell
                )
                .Paint(paint, paint.Mix(Palette.Red, 0.3f));
        }
    }

    /// <summary>The breath of a flamethrower, seen from above and turned by the client.</summary>
    static void Flame(Model model, float t)
    {
        for (int i = 0; i < 12; i++)
        {
            float age = (t + i / 12f) % 1;
            model
                .Lump(0.07f + 0.3f * age, 0.2f, i, 1)
                .Apply(
                    Matrix4x4.CreateTranslation(View.Right * 2.4f * age + View.Up * 0.12f * age * MathF.Sin(i * 2.2f))
                )
                .Paint(Ramp(1.05f - 0.65f * age).Cover(0.9f - 0.6f * age));
        }
    }

    static void Burst(Model model, float t, Paint core, Paint rim)
    {
        Dice dice = new(620);
        for (int i = 0; i < 9; i++)
        {
            Vector3 way = Vector3.Normalize(
                new Vector3(MathF.Cos(i * 2.4f), MathF.Sin(i * 2.4f), dice.Between(-0.3f, 1.1f))
            );
            float near = 0.08f + 0.5f * t,
                far = near + 0.3f * (1 - t) * dice.Between(0.6f, 1.3f);
            model.Limb(way * near, way * far, 0.035f * (1 - 0.6f * t), 0.008f).Paint(rim.Mix(core, 1 - t));
        }
        if (t < 0.5f)
            model.Lump(0.2f * (1 - t), 0.3f, 5, 1).Paint(core);
    }

    static void Muzzle(Model model, int frame)
    {
        float size = frame == 0 ? 1 : 0.62f;
        model.Limb(new(0.1f, 0, 0), new(0.55f * size, 0, 0), 0.1f * size, 0.02f).Paint(Palette.Flash);
        model.Limb(Vector3.Zero, new(0.85f * size, 0, 0), 0.06f * size, 0.01f).Paint(Palette.Yellow);
        foreach (int side in Sides)
        {
            model
                .Limb(Vector3.Zero, new Vector3(0.3f, side * 0.3f, 0) * size, 0.07f * size, 0.01f)
                .Paint(Palette.Orange);
            model
                .Limb(Vector3.Zero, new Vector3(0.26f, 0, side * 0.3f) * size, 0.06f * size, 0.01f)
                .Paint(Palette.Orange);
        }
    }

    static void Bullet(Model model)
    {
        model.Limb(new(-0.75f, 0, 0), Vector3.Zero, 0.006f, 0.035f).Paint(Palette.Orange.Cover(0.85f));
        model.Limb(new(-0.25f, 0, 0), new(0.05f, 0, 0), 0.015f, 0.04f).Paint(Palette.Flash);
    }

    static void Rocket(Model model)
    {
        model.Limb(new(-0.2f, 0, 0), new(0.12f, 0, 0), 0.07f, 0.07f).Paint(Palette.Green);
        model.Cone(0.08f, 0.16f, 8).Lean(90).At(0.12f, 0, 0).Paint(Palette.Red);
        model.Limb(new(-0.75f, 0, 0), new(-0.22f, 0, 0), 0.02f, 0.09f).Paint(Palette.Fire);
        model.Limb(new(-0.5f, 0, 0), new(-0.2f, 0, 0), 0.02f, 0.06f).Paint(Palette.Flash);
    }

    /// <summary>Sparks that leap from a burning flare.</summary>
    static void Flare(Model model, float t)
    {
        model.Limb(new(-0.2f, 0.15f, 0.04f), new(0, 0, 0.1f), 0.05f, 0.05f).Paint(Palette.Red);
        model
            .Lump(0.15f + 0.03f * Clips.Wave(2 * t), 0.3f, (int)(8 * t), 1)
            .At(0, 0, 0.18f)
            .Paint(Palette.Eyes, Palette.Flash);
        for (int i = 0; i < 12; i++)
        {
            float age = (t + i * 0.37f) % 1;
            model
                .Ball(0.045f * (1.1f - age), 0)
                .At(0.45f * age, 0, 0.2f + 2.6f * age * (1 - 0.8f * age))
                .Turn(137 * i)
                .Paint(Palette.Flash.Mix(Palette.Eyes, age));
        }
    }

    static void Shock(Model model, float t)
    {
        Dice dice = new(640 + (int)(10 * t));
        for (int bolt = 0; bolt < 4; bolt++)
        {
            Vector3 from = new(0, 0, 0.7f);
            Vector3 way =
                (View.Right * MathF.Cos(bolt * 1.6f + 5 * t) + View.Up * MathF.Sin(bolt * 1.6f + 5 * t)) * 0.14f;
            for (int i = 0; i < 4; i++)
            {
                Vector3 to =
                    from + way + View.Right * dice.Between(-0.11f, 0.11f) + View.Up * dice.Between(-0.11f, 0.11f);
                model.Limb(from, to, 0.03f - 0.005f * i, 0.025f - 0.005f * i).Paint(Palette.Floodlight);
                from = to;
            }
        }
    }

    /// <summary>A bolt from the clouds that splits on its way down, and the light where it strikes.</summary>
    static void Lightning(Model model, float t)
    {
        Dice dice = new(660 + (int)(4 * t));
        Vector3 from = Vector3.Zero;
        for (int i = 0; i < 12; i++)
        {
            Vector3 to = from + View.Up * 0.55f + View.Right * dice.Between(-0.32f, 0.32f);
            float thick = 0.09f * (1 - t);
            model.Limb(from, to, thick, thick).Paint(Palette.Floodlight);
            if (i % 3 == 2)
                model
                    .Limb(to, to + View.Right * dice.Between(-0.9f, 0.9f) - View.Up * 0.6f, thick * 0.6f, 0.01f)
                    .Paint(Palette.Blue.Times(2));
            from = to;
        }
        Ripple(model, t, 1.3f, Palette.Floodlight);
        Burst(model, t, Palette.White, Palette.Floodlight);
    }

    /// <summary>What the diva sends ahead.</summary>
    static void Note(Model model)
    {
        model.Ball(0.12f, 1).Scale(1.3f, 1.3f, 0.9f).Paint(Palette.Violet.Mix(Palette.Flash, 0.4f));
        model.Limb(View.Right * 0.11f, View.Right * 0.11f + View.Up * 0.42f, 0.03f, 0.03f).Paint(Palette.Flash);
        model
            .Limb(View.Right * 0.11f + View.Up * 0.42f, View.Right * 0.3f + View.Up * 0.28f, 0.05f, 0.02f)
            .Paint(Palette.Flash);
    }

    static void Ice(Model model, float t)
    {
        for (int i = 0; i < 8; i++)
            model
                .Cone(0.1f, (0.35f + 0.12f * (i % 3)) * MathF.Min(1, 0.3f + 2 * t), 5)
                .Lean(24)
                .At(0.26f, 0)
                .Turn(45 * i)
                .Paint(Palette.Blue.Times(2).Cover(0.85f), Palette.Floodlight);
    }

    /// <summary>Signs that rise in a ring and fade.</summary>
    static void Rise(Model model, float t, float height, Func<Part> sign, Paint paint)
    {
        for (int i = 0; i < 7; i++)
        {
            float age = Math.Clamp(1.4f * t + 0.1f - 0.4f * Noise.Hash(i, 1, 650), 0.02f, 0.98f);
            sign()
                .Scale(0.3f + MathF.Sin(MathF.PI * age))
                .Tilt(38)
                .Turn(-45)
                .At(0.5f * MathF.Cos(i * 2.4f), 0.5f * MathF.Sin(i * 2.4f), 0.2f + height * age)
                .Paint(paint.Cover(MathF.Min(1, 3 * (1 - age))));
        }
    }

    /// <summary>A ring that runs outwards over the ground.</summary>
    static void Ripple(Model model, float t, float reach, Paint paint)
    {
        const int pieces = 24;
        float outer = reach * (0.25f + 0.75f * MathF.Sqrt(t)),
            inner = outer * (0.55f + 0.42f * t);
        for (int i = 0; i < pieces; i++)
            model
                .Quad(Round(i) * inner, Round(i) * outer, Round(i + 1) * outer, Round(i + 1) * inner)
                .Paint(paint.Cover(0.9f * (1 - t)));

        static Vector3 Round(int i) => new(MathF.Cos(i * MathF.Tau / pieces), MathF.Sin(i * MathF.Tau / pieces), 0);
    }

    static void Flash(Model model, float t)
    {
        Ripple(model, t, 1.5f, Palette.Floodlight);
        model.Group(() => Burst(model, t, Palette.White, Palette.Floodlight)).Scale(2.4f).At(0, 0, 0.4f);
    }

    static void LevelUp(Model model, float t)
    {
        Ripple(model, t, 0.9f, Palette.Flash);
        Rise(model, t, 2.2f, () => model.Cylinder(0.13f, 0.02f, 4).Scale(0.7f, 1.2f, 1), Palette.Flash);
    }
}
