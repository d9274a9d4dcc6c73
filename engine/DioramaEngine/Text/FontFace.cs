using System.Collections.Concurrent;
using SkiaSharp;

namespace DioramaEngine;

/// <summary>One font file. Measures are in ems and unhinted, so a text breaks alike at every resolution.</summary>
sealed class FontFace
{
    const float MeasuringSize = 1000;
    const uint PositioningTag = 'G' << 24 | 'P' << 16 | 'O' << 8 | 'S';

    // Font files never change while the program runs, so all hosts share them.
    static readonly ConcurrentDictionary<string, FontFace> loaded = new();

    readonly ConcurrentDictionary<int, (ushort Glyph, float Advance)> characters = new();
    readonly SKFont font;
    readonly KerningTable kerning;
    readonly float emsPerUnit;

    FontFace(string path)
    {
        var typeface = SKTypeface.FromFile(path) ?? throw new InvalidDataException($"'{path}' is not a font.");
        font = new SKFont(typeface, MeasuringSize) { Hinting = SKFontHinting.None, LinearMetrics = true };
        kerning = new KerningTable(typeface.TryGetTableData(PositioningTag, out var table) ? table : []);
        emsPerUnit = 1f / typeface.UnitsPerEm;
        CapHeight = font.Metrics.CapHeight > 0 ? font.Metrics.CapHeight / MeasuringSize : 0.7f;
        IsHeavy = typeface.FontWeight >= (int)SKFontStyleWeight.Bold || Path.GetFileName(path).Contains("Black");
    }

    public float CapHeight { get; }
    public bool IsHeavy { get; }

    public static FontFace Load(string path) => loaded.GetOrAdd(path, static path => new FontFace(path));

    /// <summary>Glyph 0 means that the font lacks the character.</summary>
    public (ushort Glyph, float Advance) Find(int character) =>
        characters.GetOrAdd(character, static (character, face) => face.Measure(character), this);

    public float Kerning(ushort left, ushort right) => kerning.Between(left, right) * emsPerUnit;

    /// <summary>The glyph's shape at a size in pixels, with y down from the baseline.</summary>
    public SKPath Outline(ushort glyph, float size)
    {
        lock (font)
        {
            var path = font.GetGlyphPath(glyph) ?? new SKPath();
            path.Transform(SKMatrix.CreateScale(size / MeasuringSize, size / MeasuringSize));
            return path;
        }
    }

    (ushort, float) Measure(int character)
    {
        lock (font)
        {
            var glyph = font.GetGlyph(character);
            return (glyph, font.GetGlyphWidths([glyph])[0] / MeasuringSize);
        }
    }
}
