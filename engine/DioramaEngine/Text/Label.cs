using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace DioramaEngine;

public enum TextOverflow
{
    /// <summary>What doesn't fit reaches out of the rectangle.</summary>
    Overflow,

    /// <summary>What doesn't fit gives way to "…".</summary>
    Ellipsis,
}

/// <summary>A text. It is drawn at the real size in pixels, and breaks into the same lines at every size.</summary>
public abstract partial class Label : Graphic
{
    char[] characters = [];
    int length;
    string? text = "";
    bool followsLanguage;

    protected Label() => RayTarget = false;

    /// <summary>Shown as it is. Setting it ends <see cref="Term"/>.</summary>
    [AllowNull]
    public string Text
    {
        get => text ??= new(characters, 0, length);
        set
        {
            SetText(value);
            text = value ?? "";
        }
    }

    /// <summary>A text key, whose text it shows in the current language. In scene files this is "text".</summary>
    [SceneField("text")]
    public string? Term
    {
        get;
        set
        {
            field = value;
            FollowLanguage(IsActiveAndEnabled);
        }
    }

    /// <summary>The font; null for the theme's "body".</summary>
    public Font? Font
    {
        get;
        set => SetForLetters(ref field, value);
    }

    public float FontSize
    {
        get;
        set => SetForLetters(ref field, value);
    } = 18;

    public FontStyle FontStyle
    {
        get;
        set => SetForLetters(ref field, value);
    }

    /// <summary>Whether tags in the text count. Turn it off for what players have written.</summary>
    public bool RichText
    {
        get;
        set => SetForLetters(ref field, value);
    } = true;

    /// <summary>From one line to the next, as a factor of the size.</summary>
    public float LineHeight
    {
        get;
        set => SetForLetters(ref field, value);
    } = 1.25f;

    public Alignment Align
    {
        get;
        set => SetForLetters(ref field, value);
    } = Alignment.Left;

    public bool Wrap
    {
        get;
        set => SetForLetters(ref field, value);
    } = true;

    /// <summary>Whether a text that doesn't fit shrinks, down to <see cref="MinSize"/>.</summary>
    public bool AutoSize
    {
        get;
        set => SetForLetters(ref field, value);
    }

    public float MinSize
    {
        get;
        set => SetForLetters(ref field, value);
    } = 15;

    public TextOverflow Overflow
    {
        get;
        set => SetForLetters(ref field, value);
    }

    /// <summary>The width of the rim around each letter.</summary>
    public float Outline
    {
        get;
        set => SetForLetters(ref field, value);
    }

    public Color OutlineColor { get; set; } = Color.Black;

    /// <summary>Tints each letter from its top (0) to its bottom (1).</summary>
    public Gradient? Gradient { get; set; }

    /// <summary>Only so many letters are drawn; the rest keep their room.</summary>
    public int MaxVisible { get; set; } = int.MaxValue;

    /// <summary>Like <see cref="Text"/>, without making a string.</summary>
    public void SetText(ReadOnlySpan<char> value)
    {
        if (Term is not null)
            Term = null;
        Write(value);
    }

    /// <summary>Has the letters and lines worked out anew.</summary>
    protected void Rebuild()
    {
        hasLetters = false;
        InvalidateLayout();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        FollowLanguage(true);
        drawnScale = 0;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        FollowLanguage(false);
    }

    void FollowLanguage(bool isRunning)
    {
        if (followsLanguage != (isRunning && Term is not null))
        {
            followsLanguage = !followsLanguage;
            if (followsLanguage)
                Localization.Changed += Translate;
            else
                Localization.Changed -= Translate;
        }
        if (Term is not null)
            Translate();
    }

    void Translate() => Write(Localization.Translate(Term ?? Text));

    void Write(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(characters.AsSpan(0, length)))
            return;
        if (value.Length > characters.Length)
            characters = new char[Math.Max(16, value.Length)];
        value.CopyTo(characters);
        (length, text) = (value.Length, null);
        Rebuild();
    }

    void SetForLetters<T>(ref T field, T value)
    {
        hasLetters &= EqualityComparer<T>.Default.Equals(field, value);
        SetForLayout(ref field, value);
    }
}

/// <summary>The label of the interface.</summary>
[SceneName("Text")]
public class PanelLabel : Label;

/// <summary>A label that takes no tags.</summary>
public class PlainText : Label
{
    public PlainText() => RichText = false;
}

/// <summary>A label that stands in the world by itself. Its transform's scale turns its units into the world's.</summary>
public class WorldLabel : Label
{
    public SortingLayer SortingLayer { get; set; } = SortingLayer.Interface;
    public int SortingOrder { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (NearestCanvas is null)
            SceneObject.Add(
                new Canvas
                {
                    Mode = CanvasMode.World,
                    SortingLayer = SortingLayer,
                    SortingOrder = SortingOrder,
                }
            );
    }
}
