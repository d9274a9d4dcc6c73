namespace Wrenfield.Dunmarrow.Diorama;

[Flags]
public enum InteractableUIType
{
    None = 0,
    Button = 1,
    Drag = 2,
    Drop = 4,
    Scroll = 8,
    Slider = 16,
}

/// <summary>A control as focus, locks and pointing hands see it. It implements the interface of each of its types.</summary>
public interface IInteractableUI
{
    IInteractableUIId Id { get; }

    /// <summary>The place at which the hand and the focus mask point.</summary>
    System.Numerics.Vector3 WorldPosition { get; }
    bool IsDestroyed { get; }
    Canvas? Canvas { get; }
    CanvasScaler? CanvasScaler { get; }
    bool UseMaskOnFocus { get; }
    float MaskScale { get; }
    string ClickHandText { get; }
    string DragHandText { get; }
    List<QuestGuideOnFocus> QuestGuides { get; }

    InteractableUIType GetInteractableUIType();
    bool IsInteractable();
}

/// <summary>The text that is shown when a control is focused for a quest.</summary>
[SceneData]
public sealed class QuestGuideOnFocus
{
    public TemplateId questTemplateId;
    public string guideLocaText = "";
}

public interface IButton
{
    void Click(PointerEventData eventData);
}

public interface IDrag
{
    void BeginDrag(PointerEventData eventData);
    void Drag(PointerEventData eventData);
}

public interface IDrop
{
    void Drop(PointerEventData eventData);
}

public interface IScroll
{
    void Scroll(PointerEventData eventData);
}

public interface ISlider
{
    void SetSliderValue(float value);
}
