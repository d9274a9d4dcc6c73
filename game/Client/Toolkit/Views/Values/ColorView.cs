/*
 * Views that give a colour to a picture, label or material property, after running it through a
 * list of modifications. RawValue keeps the colour as given, and Value works out the modified one
 * at each read. Nothing watches the list, so a change to it is seen at the next Show.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(ColorViewImageColor))]
public abstract class ColorView : ValueTypeView<Color>
{
    /// <summary>
    /// Applied in order, and the order counts: a channel of 0.2 with Add 0.5 and then Multiply 0.5
    /// gives 0.35, the other way round 0.6.
    /// </summary>
    public List<ColorModification> modifications = [];

    public Color Value
    {
        get
        {
            var color = RawValue;
            foreach (var modification in modifications)
                color = modification.Apply(color);
            return color;
        }
    }
}

[SceneData]
public sealed class ColorModification
{
    public Type type;
    public Color value;

    public enum Type
    {
        Add,
        Multiply,
    }

    /// <summary>
    /// Returns a new colour, and throws for a type that is neither Add nor Multiply.
    /// </summary>
    public Color Apply(Color to) =>
        type switch
        {
            Type.Add => Color.FromVector(to.ToVector() + value.ToVector()),
            Type.Multiply => to * value,
            _ => throw ModificationText.Unknown(type),
        };
}

/// <summary>Sets the colour of anything that has one: a picture, a text, a sprite.</summary>
public sealed class ColorViewImageColor : ColorView
{
    public ITintable Image
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Image.Color = Value;
}

public sealed class ColorViewPanelLabelColorView : ColorView
{
    public Label Label
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override void Show() => Label.Color = Value;
}

public sealed class ColorViewMaterialProperty : ColorView
{
    public string colorPropertyName = "";

    public Renderer RendererComponent
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => RendererComponent.Block.SetColor(colorPropertyName, Value);
}
