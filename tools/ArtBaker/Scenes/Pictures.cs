using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>The pictures that show the art direction, composed from baked sprites.</summary>
static class Pictures
{
    public static void DrawAll(Studio studio, string folder)
    {
        Directory.CreateDirectory(folder);
        Save("village-day.png", Day);
        Save("village-night.png", NightPicture.Draw);
        Save("menu.png", MenuPicture.Draw);
        Save("sheet.png", Preview.Sheet);

        void Save(string file, Action<Stage> draw)
        {
            using Stage stage = new(studio, 1280, 720, 1.5f);
            draw(stage);
            stage.Save(Path.Combine(folder, file));
        }
    }

    public static void Day(Stage stage)
    {
        Village village = Life(stage);
        Hud hud = new(stage);
        hud.Timer(village.Point(2.2f, 15.9f, 2.2f), "12m 40s", 0.62f);
        hud.Bubble(village.Point(12.1f, 2.1f, 2.1f), "food");
        hud.Bubble(village.Point(2.1f, 12.2f, 3.9f), "wood");
        hud.Day();
    }

    public static Village Life(Stage stage)
    {
        Village village = new(stage, new(9.0f, 9.0f), 0.8f);
        village.Settle();
        foreach (
            (string name, float x, float y) in ((string, float, float)[])
                [
                    ("Shotgun/walk/3/2", 5.0f, 2.6f),
                    ("Pistol/idle/5/0", 9.3f, 6.1f),
                    ("Melee/idle/7/1", 7.5f, 7.6f),
                    ("Sniper/walk/1/5", 12.0f, 5.1f),
                    ("Assault/idle/7/0", 4.2f, 0.9f),
                    ("Heavy/walk/3/3", 5.1f, 8.9f),
                    ("Flamethrower/walk/0/6", 14.6f, 4.9f),
                    ("Shotgun/build/4/2", 4.2f, 15.6f),
                    ("Pistol/walk/7/3", 4.9f, 12.9f),
                    ("Assault/walk/5/1", 5.2f, -3.0f),
                    ("Shotgun/idle/6/1", 13.7f, 0.6f),
                    ("Melee/walk/4/4", 13.4f, 14.9f),
                ]
        )
            village.Put($"survivor/{name}", x, y);
        village.Fill(
            Anchor.Spot,
            "survivor/Sniper/idle/6/0",
            "survivor/Pistol/idle/7/0",
            "survivor/Assault/idle/4/0",
            "survivor/Pistol-Ines/idle/5/0"
        );
        village.Fill(Anchor.Chimney, "effect/smoke/3", "effect/smoke/7");
        village.Put("effect/fire/2", 8.4f, 6.4f);
        village.Draw(dark: false);
        return village;
    }
}
