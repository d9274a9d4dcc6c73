using SkiaSharp;
using Wrenfield.Dunmarrow.ArtBaker.Interface;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>The upgrade of a building, over the dimmed village.</summary>
static class MenuPicture
{
    public static void Draw(Stage stage)
    {
        Pictures.Day(stage);
        stage.Canvas.DrawColor(new SKColor(0xA00B1220), SKBlendMode.SrcOver);
        Hud hud = new(stage);

        stage.Panel("ui/panel", 190, 84, 900, 560);
        stage.Panel("ui/header", 400, 56, 480, 64);
        stage.Text("UPGRADE WAREHOUSE", 640, 99, 32, SKColors.White, rim: 3);
        hud.Button("red", "close", 1040, 68, 56, 54);

        Stages(stage);
        Gains(stage);
        Costs(stage, hud);
    }

    static void Stages(Stage stage)
    {
        stage.Panel("ui/paper", 220, 142, 400, 300);
        Building("building/Warehouse/2", 322, 312, 0.9f, "Level 2");
        Building("building/Warehouse/3", 512, 312, 0.9f, "Level 3");
        stage.Canvas.Save();
        stage.Canvas.RotateDegrees(90, 418, 244);
        stage.Fit("ui/sign/up", 418, 244, 46);
        stage.Canvas.Restore();

        void Building(string name, float x, float y, float scale, string level)
        {
            stage.Draw("terrain/yard/3", x, y, scale * 0.92f);
            stage.Draw(name + "~shadow", x, y, scale);
            stage.Draw(name, x, y, scale);
            stage.Text(level, x, 428, 22, Skin.Ink);
        }
    }

    static void Gains(Stage stage)
    {
        (string Sign, string Name, string Now, string More, float Share, float Next)[] gains =
        [
            ("shield", "Health", "1,800", "+600", 0.52f, 0.70f),
            ("plus", "Wood storage", "5,000", "+2,500", 0.46f, 0.69f),
            ("plus", "Stone storage", "3,200", "+1,600", 0.40f, 0.60f),
            ("people", "Defence spots", "1", "+1", 0.33f, 0.66f),
        ];
        for (int i = 0; i < gains.Length; i++)
        {
            float y = 142 + i * 76;
            stage.Panel("ui/slot", 636, y, 424, 70);
            stage.Fit($"ui/sign/{gains[i].Sign}", 670, y + 35, 40);
            stage.Text(gains[i].Name, 702, y + 30, 20, Skin.Paper, SKTextAlign.Left, bold: false);
            stage.Text(gains[i].Now, 962, y + 31, 22, SKColors.White, SKTextAlign.Right, 1.5f);
            stage.Text(gains[i].More, 1044, y + 31, 22, new SKColor(0xFF9BE05A), SKTextAlign.Right, 1.5f);
            stage.Panel("ui/bar", 702, y + 41, 344, 17);
            stage.Panel("ui/bar/green", 705, y + 44, 338 * gains[i].Next, 11);
            stage.Panel("ui/bar/blue", 705, y + 44, 338 * gains[i].Share, 11);
        }
    }

    static void Costs(Stage stage, Hud hud)
    {
        (string Icon, string Need, bool Enough)[] costs =
        [
            ("wood", "1,800", true),
            ("stone", "950", true),
            ("metal", "520", false),
        ];
        stage.Text("Costs", 222, 474, 21, Skin.Paper, SKTextAlign.Left, bold: false);
        for (int i = 0; i < costs.Length; i++)
        {
            float x = 220 + i * 136;
            stage.Panel("ui/slot", x, 486, 126, 126);
            stage.Fit($"icon/{costs[i].Icon}", x + 63, 534, 68);
            stage.Text(
                costs[i].Need,
                x + 63,
                600,
                24,
                costs[i].Enough ? SKColors.White : new SKColor(0xFFFF7A62),
                rim: 2
            );
            stage.Fit(costs[i].Enough ? "ui/badge/green" : "ui/badge/red", x + 112, 498, 30);
            stage.Fit(costs[i].Enough ? "ui/sign/check" : "ui/sign/plus", x + 112, 498, 19);
        }

        stage.Text("Builder", 640, 474, 21, Skin.Paper, SKTextAlign.Left, bold: false);
        stage.Panel("ui/slot", 636, 486, 112, 126);
        hud.Portrait("Shotgun", 692, 548, 106);
        stage.Text("-15%", 692, 600, 22, new SKColor(0xFF9BE05A), rim: 2);

        stage.Panel("ui/button/blue", 766, 550, 132, 64);
        stage.Fit("icon/gem", 796, 578, 40);
        stage.Text("48", 848, 590, 28, SKColors.White, rim: 2.5f);
        stage.Panel("ui/button/green", 908, 550, 152, 64);
        stage.Text("UPGRADE", 984, 589, 27, SKColors.White, rim: 2.5f);
        stage.Fit("ui/sign/clock", 930, 515, 36);
        stage.Text("2h 45m", 954, 524, 24, SKColors.White, SKTextAlign.Left, 2);
    }
}
