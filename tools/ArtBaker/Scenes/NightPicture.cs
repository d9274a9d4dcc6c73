using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>A wave of enemies at the fence, fought off by lamplight and muzzle flashes.</summary>
static class NightPicture
{
    const uint Lamp = 0xFFFFB466,
        Ember = 0xFFFF9A4A,
        Flash = 0xFFFFD9A0,
        Acid = 0xFFA8F060,
        Moon = 0xFF3F5C9C;

    public static void Draw(Stage stage)
    {
        Hud hud = new(stage);
        foreach ((SKPoint place, float share) in Battle(stage))
            hud.Health(place, share);
        hud.Night();
    }

    /// <summary>Draws the fight and tells where the wounded are.</summary>
    public static List<(SKPoint Place, float Share)> Battle(Stage stage)
    {
        Village village = new(stage, new(15.9f, 15.9f), 1.04f);
        village.Build("building/Tower/3", 16.4f, 16.4f, 2);
        village.Settle();
        Lamps(village);
        Defend(village);
        List<(SKPoint Place, float Share)> hurt = Attack(village);
        Blasts(village);
        village.Draw(dark: true);
        return hurt;
    }

    static void Lamps(Village village)
    {
        foreach (
            (float x, float y, float size) in ((float, float, float)[])
                [
                    (10.3f, 13.9f, 3.8f),
                    (13.3f, 13.5f, 3.8f),
                    (6.1f, 11.5f, 3.6f),
                    (15.3f, 15.3f, 3.6f),
                    (7.6f, 13.9f, 3),
                    (15.7f, 6.5f, 3),
                    (13.1f, 5.9f, 3.4f),
                    (9.4f, 7, 3.4f),
                    (3.5f, 10, 3),
                    (11.2f, 15.2f, 2.4f),
                ]
        )
            village.Shine(x, y, size, Lamp);
        village.Shine(23, 23, 14, Moon);
        village.Shine(14, 25, 9, Moon);
        village.Shine(25, 14, 9, Moon);
    }

    static void Defend(Village village)
    {
        Shoot(village, "Sniper", 16.3f, 16.3f, 2, 3.4f);
        Shoot(village, "Heavy", 12.3f, 16.4f, 3, 1.04f);
        Shoot(village, "Assault", 10.4f, 17.2f, 3, 0);
        Shoot(village, "Shotgun", 17.2f, 13.6f, 1, 0);
        Shoot(village, "Pistol", 17.2f, 10.4f, 1, 0);
        Shoot(village, "Assault", 6.0f, 17.2f, 3, 0);
        village.Put("survivor/Launcher/attack/1/0", 15.1f, 14.2f);
        village.Put("survivor/Melee/attack/3/3", 14.3f, 17.3f);
    }

    /// <summary>A survivor who fires: the flash sits at the mouth of the weapon and lights the ground.</summary>
    static void Shoot(Village village, string weapon, float x, float y, int direction, float height)
    {
        float angle = float.DegreesToRadians(direction * 45 - 45);
        (float aheadX, float aheadY) = (MathF.Cos(angle), MathF.Sin(angle));
        village.Put($"survivor/{weapon}/attack/{direction}/0", x, y, height);
        village.Put($"effect/muzzle/{direction}/0", x + aheadX * 0.8f, y + aheadY * 0.8f, height + 0.9f, shines: true);
        village.Put(
            $"projectile/bullet/{direction}",
            x + aheadX * 2.9f,
            y + aheadY * 2.9f,
            height * 0.6f + 0.9f,
            shines: true
        );
        village.Shine(x + aheadX, y + aheadY, 3, Flash, height);
    }

    /// <summary>The first strike the fence, the others come out of the dark in loose groups.</summary>
    static List<(SKPoint, float)> Attack(Village village)
    {
        const float fence = 18.75f;
        List<(SKPoint, float)> hurt = [];
        Dice dice = new(33);
        string[] kinds = ["Zombie", "Zombie", "Zombie", "Zombie", "Spitter", "Dog", "Exploder", "Charger"];
        for (int i = 0; i < 7; i++)
        {
            Add(dice.Pick<string>(kinds[..5]), 17.2f - i * 1.6f, fence + dice.Between(0, 0.25f), "attack", 5, 7);
            Add(dice.Pick<string>(kinds[..5]), fence + dice.Between(0, 0.25f), 17.0f - i * 1.6f, "attack", 5, 5);
        }
        for (int i = 0; i < 58; i++)
        {
            float away = 1.4f + 6.5f * dice.Next(),
                along = dice.Between(3, 23);
            if (i % 2 == 0)
                Add(dice.Pick<string>(kinds), along, fence + away, "walk", 8, along > 18 ? 6 : 7);
            else
                Add(dice.Pick<string>(kinds), fence + away, along, "walk", 8, along > 18 ? 6 : 5);
        }
        Add("Brute", 21.0f, 20.2f, "walk", 8, 6);
        Add("Brute", 12.0f, 21.2f, "walk", 8, 7);
        Add("Brute", 22.2f, 12.4f, "walk", 8, 5);
        return hurt;

        void Add(string kind, float x, float y, string motion, int frames, int direction)
        {
            village.Put($"unit/{kind}/{motion}/{direction}/{dice.Below(frames)}", x, y);
            if (dice.Next() < 0.25f || kind == "Brute")
                hurt.Add((village.Point(x, y, kind == "Brute" ? 2.6f : 1.6f), dice.Between(0.25f, 0.9f)));
        }
    }

    static void Blasts(Village village)
    {
        Blast(village, 15.2f, 21.4f, 3);
        Blast(village, 21.6f, 16.0f, 5);
        village.Put("effect/smoke/4", 15.8f, 22.0f, 1.4f);
        foreach ((float x, float y) in ((float, float)[])[(9.2f, 20.4f), (8.5f, 20.8f), (20.6f, 8.2f)])
        {
            village.Put("effect/fire/5", x, y, shines: true);
            village.Shine(x, y, 2.8f, Ember);
        }
        foreach (
            (float x, float y) in ((float, float)[])
                [(12.4f, 19.6f), (10.3f, 20.2f), (19.7f, 13.6f), (19.6f, 10.4f), (18.9f, 18.9f)]
        )
            village.Put("effect/spark/1", x, y, 0.9f, shines: true);
        village.Put("effect/acid/1", 17.9f, 12.1f, 0.9f, shines: true);
        village.Shine(17.9f, 12.1f, 1.8f, Acid);
        village.Put("projectile/acid", 20.4f, 12.0f, 2.1f, shines: true);
        village.Put("projectile/rocket/1", 18.2f, 15.0f, 2.4f, shines: true);
    }

    static void Blast(Village village, float x, float y, int frame)
    {
        village.Put($"effect/explosion/{frame}", x, y, shines: true);
        village.Shine(x, y, 5.4f, Ember);
    }
}
