/*
 * Gives the fan-out a named class for each kind of view, so that other views can declare such
 * fields directly; the element type must be a reference, and null is a permitted value. FloatsView
 * and BoolsView work differently: they are lists that pass one value on when ForEach is called,
 * and do not store it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public class ReferenceTypeViews<TView, TValue> : FanOut<TView, TValue?>
    where TView : ReferenceTypeView<TValue>
    where TValue : class;

public sealed class StringViews : ReferenceTypeViews<StringView, string>;

/// <summary>Holds two texts for the layout.</summary>
public sealed class StringDuoView : ReferenceTypeView<StringDuo>
{
    public string? stringOne;
    public string? stringTwo;

    /// <summary>
    /// A null value sets both texts to null, so none is left over from before.
    /// </summary>
    protected override void Show() => (stringOne, stringTwo) = (RawValue?.stringOne, RawValue?.stringTwo);
}

public sealed class StringDuoViews : ReferenceTypeViews<StringDuoView, StringDuo>;

public sealed class SpriteViews : ReferenceTypeViews<SpriteView, Sprite>;

public sealed class TextureViews : ReferenceTypeViews<TextureView, Texture>;

public sealed class EnumViews : ReferenceTypeViews<EnumView, Enum>;

public sealed class ObjectViews : ReferenceTypeViews<ObjectView, object>;

public sealed class RequirementViews : ReferenceTypeViews<RequirementView, Requirement>;

[SceneData]
public sealed class FloatsView
{
    public List<FloatView> floatViews = [];

    public void ForEach(float value)
    {
        // An entry for which Alive gives null is skipped, and the others still get the value.
        foreach (var view in floatViews)
            EngineObject.Alive(view)?.RawValue = value;
    }
}

[SceneData]
public sealed class BoolsView
{
    public List<BoolView> boolViews = [];

    public void ForEach(bool value)
    {
        foreach (var view in boolViews)
            EngineObject.Alive(view)?.RawValue = value;
    }
}
