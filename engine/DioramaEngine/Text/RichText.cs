using System.Globalization;
using System.Text;

namespace DioramaEngine;

[Flags]
public enum FontStyle
{
    Normal = 0,
    Bold = 1,
    Italic = 2,
    UpperCase = 4,
}

/// <summary>How a stretch of text looks. Its size is a factor of the label's; no colour means the label's.</summary>
readonly record struct TextLook(FontStyle Style, float Size = 1, Color? Color = null)
{
    public bool Is(FontStyle style) => (Style & style) != 0;
}

/// <summary>A character or a sprite in a text. Its measures are in ems of the label's size.</summary>
record struct Letter(int Character, int Source, TextLook Look)
{
    public FontFace? Face { get; init; }
    public ushort Glyph { get; init; }
    public Sprite? Sprite { get; init; }
    public float Advance { get; init; }

    /// <summary>What is added before it unless it begins a line.</summary>
    public float Kerning { get; init; }

    /// <summary>Whether the letter must be drawn heavier, since a heavy font has borrowed it from a thin one.</summary>
    public bool NeedsWeight { get; init; }
    public readonly bool IsSpace => Character is ' ' or '\n' or '\u200B' or '\u3000';
}

/// <summary>Turns a text into letters. What only looks like a tag stays as it is.</summary>
sealed class RichText
{
    /// <summary>In ems.</summary>
    public const float SpriteHeight = 1.25f;

    readonly List<(Range Tag, TextLook Outer)> open = [];

    public void Read(
        ReadOnlySpan<char> text,
        Font font,
        FontStyle style,
        float fontSize,
        bool hasTags,
        List<Letter> letters
    )
    {
        letters.Clear();
        open.Clear();
        var look = new TextLook(style);
        for (var at = 0; at < text.Length; )
        {
            if (hasTags && text[at] == '<' && text[at..].IndexOf('>') is > 1 and var length && TryTag(text, at, length))
            {
                at += length + 1;
                continue;
            }
            Rune.DecodeFromUtf16(text[at..], out var rune, out var taken);
            if (look.Is(FontStyle.UpperCase))
            {
                // German writes SS for ß among capitals, which ToUpper leaves as it is.
                if (rune.Value == 'ß')
                    letters.Add(Shape('S', at, look, font, letters));
                rune = rune.Value == 'ß' ? new('S') : Rune.ToUpper(rune, Localization.Culture);
            }
            if (rune.Value != '\r')
                letters.Add(Shape(rune.Value == '\t' ? ' ' : rune.Value, at, look, font, letters));
            at += taken;
        }

        bool TryTag(ReadOnlySpan<char> text, int start, int length)
        {
            var tag = text.Slice(start + 1, length - 1);
            if (tag[0] == '/')
                return TryClose(text, tag[1..], ref look);

            var name = tag.IndexOfAny('=', ' ') is >= 0 and var end ? tag[..end] : tag;
            var value = tag[(tag.IndexOf('=') + 1)..].Trim("\"' /");
            if (name is "br" or "br/")
                letters.Add(new('\n', start, look));
            else if (name is "sprite" && Sprites.Get(value.ToString()) is var sprite)
                letters.Add(new('\uFFFC', start, look) { Sprite = sprite, Advance = SpriteWidth(sprite) * look.Size });
            else if (Changed(look, name, value, fontSize) is { } inner)
            {
                open.Add((new Range(start + 1, start + 1 + name.Length), look));
                look = inner;
            }
            else
                return false;
            return true;
        }
    }

    public static Letter Shape(int character, int source, TextLook look, Font font, List<Letter> before)
    {
        if (character is '\n' or '\u200B')
            return new(character, source, look);

        font = look.Is(FontStyle.Bold) ? font.Bold : font;
        var (face, glyph, advance) = font.Lookup(character);
        return new(character, source, look)
        {
            Face = face,
            Glyph = glyph,
            Advance = advance * look.Size,
            Kerning = before is [.., var last] && last.Face == face ? face.Kerning(last.Glyph, glyph) * look.Size : 0,
            NeedsWeight = font.Main.IsHeavy && !face.IsHeavy,
        };
    }

    static float SpriteWidth(Sprite sprite) => SpriteHeight * sprite.Size.X / sprite.Size.Y;

    // A style is a colour role of the theme. So is a tag of its own name, such as the one around a subscriber's name.
    static TextLook? Changed(TextLook look, ReadOnlySpan<char> name, ReadOnlySpan<char> value, float fontSize) =>
        name switch
        {
            "b" => look with { Style = look.Style | FontStyle.Bold },
            "i" => look with { Style = look.Style | FontStyle.Italic },
            "color" or "style" => Theme.Current.TryColor(value, out var color) ? look with { Color = color } : look,
            "VIP" => look with { Color = Theme.Current.Color("vip") },
            "size" when float.TryParse(value.TrimEnd('%'), CultureInfo.InvariantCulture, out var size) => look with
            {
                Size = Math.Clamp(
                    value[^1] == '%' ? size / 100 : size / fontSize + (value[0] is '+' or '-' ? 1 : 0),
                    0.25f,
                    4
                ),
            },
            _ => null,
        };

    bool TryClose(ReadOnlySpan<char> text, ReadOnlySpan<char> name, ref TextLook look)
    {
        for (var i = open.Count - 1; i >= 0; i--)
        {
            if (!text[open[i].Tag].SequenceEqual(name))
                continue;
            look = open[i].Outer;
            open.RemoveRange(i, open.Count - i);
            return true;
        }
        return name is "b" or "i" or "color" or "style" or "size";
    }
}
