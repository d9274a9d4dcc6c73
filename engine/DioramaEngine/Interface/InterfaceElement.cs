namespace DioramaEngine;

/// <summary>A behaviour on a rectangle of the interface. Overrides of its life cycle call the base.</summary>
public abstract class InterfaceElement : DioramaBehaviour
{
    public RectTransform RectTransform => SceneObject.UseTransform<RectTransform>();

    /// <summary>The nearest canvas, on this object or above it.</summary>
    public Canvas? NearestCanvas => GetInParents<Canvas>();

    /// <summary>Whether its rectangle takes the pointer.</summary>
    internal virtual bool CatchesRays => false;

    protected override void OnEnable() => InvalidateLayout();

    protected override void OnDisable() => InvalidateLayout();

    /// <summary>
    /// Call this when something has changed on which the element's size, or the places of its children, depend.
    /// </summary>
    protected void InvalidateLayout()
    {
        if (SceneObject is { IsDestroyed: false })
            RectTransform.Invalidate();
    }

    /// <summary>
    /// Sets a field on which the layout depends, and has the layout worked out anew if the value has changed.
    /// </summary>
    protected void SetForLayout<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        InvalidateLayout();
    }

    /// <summary>Changes how the object and all below it are drawn.</summary>
    internal virtual void Prepare(ref Painter painter) { }

    /// <summary>Changes how only what is below the object is drawn.</summary>
    internal virtual void PrepareChildren(ref Painter painter) { }

    /// <summary>Draws below the object's children.</summary>
    protected internal virtual void Paint(in Painter painter) { }

    /// <summary>Draws over the object's children.</summary>
    protected internal virtual void PaintOver(in Painter painter) { }
}
