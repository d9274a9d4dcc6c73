namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>The village before a night, on the morning after a win, and on the night that it fell.</summary>
static class Moods
{
    const uint Lamp = 0xFFFFB466,
        Ember = 0xFFFF8A3A,
        Moon = 0xFF4A68AC;

    static readonly (float X, float Y)[] lanterns =
    [
        (6.4f, 3.8f),
        (3.8f, 6.3f),
        (13.4f, 6.2f),
        (3.8f, 10.3f),
        (6.4f, 11.8f),
        (10.6f, 14.2f),
        (13.6f, 13.8f),
    ];

    /// <summary>The lamps are lit, the guards stand at their posts, and something comes out of the woods.</summary>
    public static void Nightfall(Stage stage)
    {
        Village village = new(stage, new(14.5f, 14.5f), 1.15f);
        village.Build("building/Tower/3", 16.4f, 16.4f, 2);
        village.Settle();
        foreach ((float x, float y) in lanterns)
            village.Shine(x, y, 4, Lamp);
        village.Shine(9.6f, 12.6f, 4, Lamp);
        village.Shine(16.4f, 16.4f, 4.6f, Lamp, 2);
        village.Shine(24, 24, 15, Moon);
        village.Put("survivor/Sniper/idle/2/0", 16.3f, 16.3f, 3.4f);
        village.Put("survivor/Heavy/idle/3/0", 12.3f, 16.4f, 1.04f);
        village.Put("survivor/Assault/idle/3/0", 10.2f, 17.0f);
        village.Put("survivor/Pistol/idle/1/0", 17.0f, 11.6f);
        Dice dice = new(51);
        for (int i = 0; i < 16; i++)
        {
            (float along, float away) = (dice.Between(6, 24), dice.Between(22, 26));
            (float x, float y) = i % 2 == 0 ? (along, away) : (away, along);
            village.Put($"unit/Zombie/walk/{(i % 2 == 0 ? 7 : 5)}/{dice.Below(8)}", x, y);
        }
        village.Draw(dark: true);
    }

    /// <summary>The first light finds everybody on their feet, and the attackers before the fence.</summary>
    public static void Victory(Stage stage)
    {
        Village village = new(stage, new(14.2f, 14.2f), 1.15f);
        village.Build("building/Tower/3", 16.4f, 16.4f, 2);
        village.Settle();
        village.Put("survivor/Sniper/idle/7/0", 16.3f, 16.3f, 3.4f);
        (string Name, float X, float Y)[] people =
        [
            ("Assault/idle/7/0", 11.2f, 13.0f),
            ("Shotgun/idle/6/1", 12.6f, 12.4f),
            ("Melee/idle/5/1", 13.6f, 11.4f),
            ("Pistol/idle/7/0", 10.2f, 14.6f),
            ("Pistol-Ines/idle/6/0", 14.8f, 14.8f),
            ("Heavy/walk/6/3", 14.4f, 10.0f),
        ];
        foreach ((string name, float x, float y) in people)
            village.Put($"survivor/{name}", x, y);
        village.Fill(Anchor.Chimney, "effect/smoke/3", "effect/smoke/7");
        Dice dice = new(52);
        for (int i = 0; i < 20; i++)
        {
            (float along, float away) = (dice.Between(7, 20), dice.Between(19.2f, 22.5f));
            (float x, float y) = i % 2 == 0 ? (along, away) : (away, along);
            village.Put($"unit/Zombie/die/{dice.Below(8)}/5", x, y);
        }
        village.Draw(dark: false);
    }

    /// <summary>The farmhouse burns, and nobody is left at the fence.</summary>
    public static void Defeat(Stage stage)
    {
        Village village = new(stage, new(7.6f, 7.6f), 1.15f);
        village.Settle(home: "building/ruin/5");
        (float X, float Y)[] fires =
        [
            (8.2f, 9.0f),
            (10.8f, 8.6f),
            (9.4f, 11.2f),
            (11.4f, 10.8f),
            (8.0f, 15.4f),
            (15.4f, 8.4f),
        ];
        foreach ((float x, float y) in fires)
        {
            village.Put("effect/fire/5", x, y, 0.4f, shines: true);
            village.Put("effect/smoke/4", x + 0.3f, y + 0.3f, 2.2f);
            village.Shine(x, y, 4.6f, Ember);
        }
        village.Shine(22, 22, 14, Moon);
        Dice dice = new(53);
        for (int i = 0; i < 30; i++)
        {
            // The attackers come along the paths, and around the house.
            (float along, float across) =
                i < 20
                    ? (dice.Between(1, 17), dice.Between(4.1f, 5.9f))
                    : (dice.Between(7, 13), dice.Between(12.7f, 13.6f));
            (float x, float y) = i % 2 == 0 ? (along, across) : (across, along);
            village.Put($"unit/Zombie/walk/{5 + dice.Below(3)}/{dice.Below(8)}", x, y);
        }
        village.Draw(dark: true);
    }
}
