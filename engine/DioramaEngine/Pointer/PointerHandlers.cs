namespace DioramaEngine;

// An event goes to the object under the pointer, or to the nearest one above it with an enabled behaviour that takes it.

public interface IPointerDown
{
    void OnPointerDown(PointerEventData pointer);
}

/// <summary>Goes to the object that took the press, wherever the pointer is now.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEventData pointer);
}

public interface IPointerClick
{
    void OnPointerClick(PointerEventData pointer);
}

/// <summary>Goes to the object under the pointer and to all above it.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEventData pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEventData pointer);
}

/// <summary>Only reaches an object that also has an <see cref="IPointerDrag"/>.</summary>
public interface IPointerBeginDrag
{
    void OnBeginDrag(PointerEventData pointer);
}

public interface IPointerDrag
{
    void OnDrag(PointerEventData pointer);
}

public interface IPointerEndDrag
{
    void OnEndDrag(PointerEventData pointer);
}

/// <summary>A drag ended over this object; <see cref="PointerEventData.Dragged"/> hears of its end afterwards.</summary>
public interface IPointerDrop
{
    void OnDrop(PointerEventData pointer);
}

public interface IPointerScroll
{
    void OnScroll(PointerEventData pointer);
}
