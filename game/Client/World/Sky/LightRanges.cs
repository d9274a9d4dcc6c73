namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Circles around all lights, for the base editor's view of the night.</summary>
public sealed class LightCircles : UITypeViewBase
{
    public SceneObject? circles;

    public override void ToggleUIChanged(bool newValue) =>
        circles?.SetActive(newValue && ViewContexts.UI.IsBaseEditorMenu);
}

public sealed class FloatViewLightPoolRadius : FloatView
{
    protected override void Show() => Found<LightPool>(null).Radius = Value;
}

public sealed class FloatViewLightPoolBrightness : FloatView
{
    protected override void Show() => Found<LightPool>(null).Brightness = Value;
}
