using SkiaSharp;
using Wrenfield.Dunmarrow.ArtBaker.Interface;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>The controls around the village, built from interface parts.</summary>
sealed class Hud(Stage stage)
{
    public void Day()
    {
        Level(14, 12, "12", 0.62f);
        float x = 316;
        foreach (
            (string icon, string amount) in ((string, string)[])
                [("wood", "2,480"), ("stone", "1,365"), ("food", "964"), ("metal", "412"), ("ammo", "1,150")]
        )
        {
            Chip(icon, amount, x, 14, 118);
            x += 128;
        }
        Chip("gold", "18,740", 972, 14, 142);
        Chip("gem", "326", 1128, 14, 118);
        Button("green", "plus", 1226, 16, 38, 36);

        Round("blue", "hammer", 54, 664);
        Round("blue", "people", 136, 664);
        Round("orange", "star", 218, 664);
        stage.Canvas.Save();
        stage.Panel("ui/button/orange", 1042, 632, 222, 72);
        stage.Fit("ui/sign/moon", 1080, 664, 38);
        stage.Text("NIGHT 24", 1172, 675, 30, SKColors.White, rim: 2.5f);
        stage.Canvas.Restore();
    }

    public void Night()
    {
        Level(14, 12, "12", 0.62f);
        stage.Panel("ui/chip", 420, 12, 440, 44);
        stage.Fit("ui/sign/moon", 446, 33, 30);
        stage.Panel("ui/bar", 470, 23, 330, 22);
        stage.Panel("ui/bar/red", 473, 26, 206, 16);
        foreach ((float x, float size) in ((float, float)[])[(560, 24), (679, 30), (796, 38)])
            stage.Fit("ui/sign/skull", x, 33, size);
        stage.Text("WAVE 3 / 5", 640, 78, 22, SKColors.White, rim: 2.5f);
        Chip("ammo", "846", 1140, 14, 124);

        // The survivors of the night with their health and their skill.
        string[] crew = ["Sniper", "Heavy", "Shotgun", "Assault", "Flamethrower"];
        for (int i = 0; i < crew.Length; i++)
        {
            float x = 392 + i * 102;
            stage.Panel("ui/slot", x, 622, 90, 86);
            Portrait(crew[i], x + 45, 657, 64);
            stage.Panel("ui/bar", x + 6, 690, 78, 13);
            stage.Panel(i == 2 ? "ui/bar/orange" : "ui/bar/green", x + 8, 692, 74 - 11 * (i * 2 % 5), 9);
        }
        Round("red", "shield", 1150, 664);
        Round("orange", "star", 1228, 664);
    }

    public void Chip(string icon, string amount, float x, float y, float width)
    {
        stage.Panel("ui/chip", x + 12, y + 1, width - 12, 38);
        stage.Fit($"icon/{icon}", x + 17, y + 20, 40);
        stage.Text(amount, x + 24 + (width - 24) / 2, y + 28, 21, Skin.Paper, rim: 1.5f);
    }

    public void Button(string colour, string sign, float x, float y, float width, float height)
    {
        stage.Canvas.Save();
        stage.Canvas.Translate(x, y);
        stage.Canvas.Scale(0.6f);
        stage.Panel($"ui/button/{colour}", 0, 0, width / 0.6f, height / 0.6f);
        stage.Canvas.Restore();
        stage.Fit($"ui/sign/{sign}", x + width / 2, y + height / 2 - 2, height * 0.62f);
    }

    public void Portrait(string survivor, float x, float y, float size) =>
        stage.Fit($"portrait/{survivor}", x, y, size);

    public void Bubble(SKPoint at, string icon)
    {
        stage.Fit("ui/badge/blue", at.X, at.Y, 46);
        stage.Fit($"icon/{icon}", at.X, at.Y, 32);
    }

    public void Timer(SKPoint at, string text, float share)
    {
        stage.Panel("ui/bar", at.X - 52, at.Y, 104, 20);
        stage.Panel("ui/bar/orange", at.X - 49, at.Y + 3, 98 * share, 14);
        stage.Text(text, at.X, at.Y + 16, 16, SKColors.White, rim: 2);
        stage.Fit("ui/sign/hammer", at.X - 56, at.Y + 9, 32);
    }

    public void Health(SKPoint at, float share, string colour = "red")
    {
        stage.Canvas.Save();
        stage.Canvas.Translate(at.X - 17, at.Y);
        stage.Canvas.Scale(0.5f);
        stage.Panel("ui/bar", 0, 0, 68, 20);
        stage.Panel($"ui/bar/{colour}", 3, 3, MathF.Max(14, 62 * share), 14);
        stage.Canvas.Restore();
    }

    void Level(float x, float y, string level, float share)
    {
        stage.Panel("ui/chip", x + 28, y + 5, 226, 38);
        stage.Text("Mill Creek", x + 66, y + 24, 18, Skin.Paper, SKTextAlign.Left, 1.5f);
        stage.Panel("ui/bar", x + 62, y + 28, 176, 12);
        stage.Panel("ui/bar/blue", x + 64, y + 30, 172 * share, 8);
        stage.Fit("ui/badge/orange", x + 28, y + 26, 56);
        stage.Text(level, x + 28, y + 36, 27, SKColors.White, rim: 2.5f);
    }

    void Round(string colour, string sign, float x, float y)
    {
        stage.Fit($"ui/badge/{colour}", x, y, 70);
        stage.Fit($"ui/sign/{sign}", x, y, 40);
    }
}
