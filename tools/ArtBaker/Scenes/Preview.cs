using System.Text.RegularExpressions;
using SkiaSharp;
using Wrenfield.Dunmarrow.ArtBaker.Interface;
using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>Shows sprites by name.</summary>
static class Preview
{
    const string Facing = "7";

    static readonly SKColor paper = new(0xFF8A8A7A);

    static IEnumerable<string> Names => Catalogue.All.Select(artwork => artwork.Name);

    /// <summary>Draws the sprites whose names begin like one of the patterns, and tells whether there were any.</summary>
    public static bool Draw(Studio studio, string file, string[] patterns)
    {
        const int width = 1280,
            gap = 6,
            label = 11;
        string[] names = [.. patterns.SelectMany(pattern => Names.Where(name => Regex.IsMatch(name, $"^({pattern})")))];
        if (names.Length == 0)
            return false;

        studio.Prepare(names);
        using Stage ruler = new(studio, 1, 1, 1);
        List<(string Name, SKRect Place)> places = [];
        float x = gap,
            y = gap,
            bottom = 0;
        foreach (string name in names)
        {
            SKSize size = ruler.Bounds(name).Size;
            if (x + size.Width > width && x > gap)
                (x, y) = (gap, bottom);
            places.Add((name, SKRect.Create(new(x, y), size)));
            (x, bottom) = (x + size.Width + gap, Math.Max(bottom, y + size.Height + label + gap));
        }

        using Stage stage = new(studio, width, (int)bottom, View.Density(onBoard: true));
        stage.Canvas.Clear(paper);
        foreach (string layer in (string[])["~shadow", ""])
        foreach ((string name, SKRect place) in places.Where(item => stage.Has(item.Name + layer)))
            stage.Draw(name + layer, place.Left - stage.Bounds(name).Left, place.Top - stage.Bounds(name).Top);
        foreach ((string name, SKRect place) in places.Where(item => Catalogue.ByName[item.Name].Milliseconds == 0))
            stage.Text(
                name[(name.IndexOf('/') + 1)..].Replace("sign/", ""),
                place.MidX,
                place.Bottom + label - 2,
                8,
                Skin.Ink,
                bold: false
            );
        stage.Save(file);
        return true;
    }

    /// <summary>One small picture of every sprite; of clips and turned things, the one that faces the player.</summary>
    public static void Sheet(Stage stage)
    {
        const int columns = 28;
        stage.Canvas.Clear(paper);
        string[] names = [.. Names.Where(IsShown)];
        int rows = (names.Length + columns - 1) / columns;
        (float width, float height) = (1280f / columns, 720f / rows);
        for (int i = 0; i < names.Length; i++)
        {
            (float x, float y) = ((i % columns + 0.5f) * width, i / columns * height);
            string label = names[i]
                [(names[i].IndexOf('/') + 1)..]
                .Replace($"/{Facing}/", " ", StringComparison.Ordinal);
            stage.Fit(names[i], x, y + (height - 6) / 2, Math.Min(width - 4, height - 7));
            stage.Text(
                label.Split(' ')[0].Replace("loot/", "").Replace("Survivor", ""),
                x,
                y + height - 2.5f,
                5.5f,
                Skin.Ink,
                bold: false
            );
        }

        bool IsShown(string name)
        {
            if (
                name.Split('/')[0] is "figure" or "picture"
                || name.EndsWith("-down", StringComparison.Ordinal)
                || name.EndsWith("-turned", StringComparison.Ordinal)
                || name.EndsWith("-open", StringComparison.Ordinal)
            )
                return false;
            string[] words = name.Split('/');
            return words[0] switch
            {
                "survivor" or "unit" => words[2] == (words[0] == "unit" ? "attack" : "walk")
                    && words[3] == Facing
                    && words[4] == "2",
                "projectile" => words.Length == 2 || words[2] == Facing,
                "effect" => words is [_, _] or [_, "muzzle", Facing, "0"] or [_, _, "2"],
                _ => true,
            };
        }
    }
}
