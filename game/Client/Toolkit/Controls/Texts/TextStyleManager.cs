namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Looks that a label takes on while the game runs. Those that it has from the start are styles of the theme.</summary>
public sealed class TextStyleManager : DataAsset
{
    /// <summary>
    /// Whether the styles have changes that aren't applied yet. Tools that edit the styles need this; the game ignores
    /// it.
    /// </summary>
    public bool hasUnappliedChanges;
    public List<TextStyle> textStyles = [];

    public static TextStyleManager Instance =>
        EngineHost.Current.Service<Slot>().Manager ??= SceneFile.ReadAsset<TextStyleManager>("Styles/TextStyleManager")
            ?? new();

    public TextStyle? GetTextStyle(string id) => textStyles.Find(style => style.id == id);

    public void Apply(Label label, string id)
    {
        if (!TryApply(label, id))
            Log.Warning($"TextStyle {id} on object {label.Name} not found.");
    }

    public bool TryApply(Label label, string id)
    {
        var style = GetTextStyle(id);
        if (label is PlainText plain)
            style?.plainConfig.Apply(plain);
        else
            style?.config.Apply(label);
        return style is not null;
    }

    sealed class Slot
    {
        public TextStyleManager? Manager { get; set; }
    }
}

[SceneData]
public sealed class TextStyle
{
    public string name = "";
    public string id = "";
    public LettersetVellumConfig config = new();
    public VellumTextConfig plainConfig = new();
}

[SceneData]
public sealed class LettersetVellumConfig
{
    /// <summary>If no font is given, the label keeps its own.</summary>
    public Font? Font;
    public FontStyle fontStyles;
    public Color color = Color.White;
    public float size = 12;
    public bool useColorGradient;
    public Gradient? gradient;

    public void Apply(Label label)
    {
        (label.AutoSize, label.Font, label.FontStyle) = (false, Font ?? label.Font, fontStyles);
        (label.Color, label.FontSize, label.Gradient) = (color, size, useColorGradient ? gradient : null);
    }
}

[SceneData]
public sealed class VellumTextConfig
{
    /// <summary>If no font is given, the label keeps its own.</summary>
    public Font? Font;
    public FontStyle fontStyle;
    public Color color = Color.White;
    public int size = 12;

    public void Apply(PlainText label) =>
        (label.Font, label.FontStyle, label.Color, label.FontSize) = (Font ?? label.Font, fontStyle, color, size);
}

public sealed class TextStyleLoader : DioramaBehaviour
{
    public string textStyleId = "";

    List<Label> Labels => [.. SceneObject.GetAll<Label>([]).OrderBy(label => label is not PlainText)];

    public void Apply() => Labels.ForEach(label => TextStyleManager.Instance.Apply(label, textStyleId));

    public void TryApply() => Labels.ForEach(label => TextStyleManager.Instance.TryApply(label, textStyleId));
}
