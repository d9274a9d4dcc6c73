namespace Wrenfield.Dunmarrow.Diorama;

// The engine's chain of fonts follows the language by itself, so the studio's labels have nothing to add.
public class LettersetWrenfield : WorldLabel;

public class LettersetVellumWrenfield : PanelLabel;

/// <summary>Looks that a label takes on while the game runs. Those that it has from the start are styles of the theme.</summary>
public sealed class TextStyleManager : DataAsset
{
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
        if (GetTextStyle(id) is not { } style)
            return false;

        (label.AutoSize, label.Font, label.FontStyle) = (false, style.Font ?? label.Font, style.fontStyle);
        (label.Color, label.FontSize, label.Gradient) = (style.color, style.size, style.gradient);
        return true;
    }

    sealed class Slot
    {
        public TextStyleManager? Manager { get; set; }
    }
}

[SceneData]
public sealed class TextStyle
{
    public string id = "";
    public Font? Font;
    public FontStyle fontStyle;
    public Color color = Color.White;
    public float size = 12;
    public Gradient? gradient;
}

public sealed class TextStyleLoader : DioramaBehaviour
{
    public string textStyleId = "";

    public void Apply() =>
        SceneObject.GetAll<Label>([]).ForEach(label => TextStyleManager.Instance.Apply(label, textStyleId));

    public void TryApply() =>
        SceneObject.GetAll<Label>([]).ForEach(label => TextStyleManager.Instance.TryApply(label, textStyleId));
}
