namespace DioramaEngine;

/// <summary>The layout settings of its rectangle as a behaviour that a view can point at. Below 0 means not set.</summary>
public sealed class LayoutElement : InterfaceElement
{
    public bool IgnoreLayout
    {
        get => RectTransform.IgnoresLayout;
        set => RectTransform.IgnoresLayout = value;
    }

    public float MinWidth
    {
        get => RectTransform.MinWidth;
        set => RectTransform.MinWidth = Math.Max(0, value);
    }

    public float MinHeight
    {
        get => RectTransform.MinHeight;
        set => RectTransform.MinHeight = Math.Max(0, value);
    }

    public float PreferredWidth
    {
        get => ValueOf(RectTransform.Width, LengthKind.Fixed);
        set => RectTransform.Width = value < 0 ? default(Length) : value;
    }

    public float PreferredHeight
    {
        get => ValueOf(RectTransform.Height, LengthKind.Fixed);
        set => RectTransform.Height = value < 0 ? default(Length) : value;
    }

    public float FlexibleWidth
    {
        get => ValueOf(RectTransform.Width, LengthKind.Fill);
        set => RectTransform.Width = value < 0 ? default : new Length(LengthKind.Fill, value);
    }

    public float FlexibleHeight
    {
        get => ValueOf(RectTransform.Height, LengthKind.Fill);
        set => RectTransform.Height = value < 0 ? default : new Length(LengthKind.Fill, value);
    }

    static float ValueOf(Length length, LengthKind kind) => length.Kind == kind ? length.Value : -1;
}

/// <summary>Keeps its rectangle in one shape, as large as its anchors leave room for.</summary>
public sealed class AspectFitter : InterfaceElement
{
    /// <summary>Width by height; 0 for any shape.</summary>
    public float AspectRatio
    {
        get => RectTransform.AspectRatio;
        set => RectTransform.AspectRatio = value;
    }
}

/// <summary>A container with this takes the size of its content, where it would otherwise fill its parent.</summary>
public sealed class FitContent : InterfaceElement;
