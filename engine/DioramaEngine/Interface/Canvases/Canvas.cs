using System.Numerics;

namespace DioramaEngine;

public enum CanvasMode
{
    /// <summary>Over all cameras. Its world units are the screen's pixels.</summary>
    Overlay,

    /// <summary>Fills the picture of its camera and is drawn in that camera's pass.</summary>
    Camera,

    /// <summary>Lies in the world, wherever its transform puts it.</summary>
    World,
}

/// <summary>Draws the interface below it, in the order of the tree. One within another only changes the sorting.</summary>
public sealed class Canvas : InterfaceElement
{
    public CanvasMode Mode { get; set; }

    /// <summary>Without one, a canvas in the world takes the main camera, and one for a camera lies over the screen.</summary>
    public Camera? Camera { get; set; }
    public SortingLayer SortingLayer { get; set; } = SortingLayer.Interface;
    public int SortingOrder { get; set; }

    /// <summary>For a canvas within another: its own order counts.</summary>
    public bool OverrideSorting { get; set; }

    /// <summary>Whether the canvas takes touches. Off, it lets them through to what lies behind.</summary>
    public bool TakesPointer { get; set; } = true;

    /// <summary>The outermost canvas above it, or itself.</summary>
    public Canvas Root => Transform.Parent?.GetInParents<Canvas>()?.Root ?? this;

    /// <summary>Pixels for each unit of a canvas on the screen.</summary>
    public float Scale => Get<CanvasScaler>()?.Scale ?? 1;

    /// <summary>From the world to pixels.</summary>
    public Matrix3x2 View => DrawingCamera?.View ?? Matrix3x2.Identity;

    internal SortKey Key => new(SortingLayer, SortingOrder);

    internal Camera? DrawingCamera =>
        Mode switch
        {
            CanvasMode.Overlay => null,
            CanvasMode.Camera => Alive(Camera),
            _ => Alive(Camera) ?? Camera.Main,
        };

    /// <summary>A new root object with a scaled canvas over the screen.</summary>
    public static Canvas CreateOverlay(string name, int sortingOrder = 0)
    {
        var root = new SceneObject(name, transform: new RectTransform());
        root.Add<CanvasScaler>();
        return root.Add(new Canvas { SortingOrder = sortingOrder });
    }

    /// <summary>Makes a canvas that covers the screen as large as the screen is now.</summary>
    internal void Fit()
    {
        if (Mode == CanvasMode.World || Root != this)
            return;

        var (rect, camera, scale) = (RectTransform, DrawingCamera, Scale);
        var pixels = camera?.PixelRect.Size ?? Screen.Size;
        (rect.Width, rect.Height) = (pixels.X / scale, pixels.Y / scale);
        rect.LocalScale = new(scale / (camera?.PixelsPerUnit ?? 1));
        rect.Position = new(camera?.Transform.Position.AsVector2() ?? pixels / 2, 0);
    }

    internal override void Prepare(ref Painter painter)
    {
        if (OverrideSorting)
            painter.Key = Key;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Host.Service<CanvasList>().All.Add(this);
        Fit();
    }

    protected override void OnDisable() => Host.Service<CanvasList>().All.Remove(this);
}

/// <summary>Scales a canvas on the screen so that its base size fits. Further width or height becomes room.</summary>
public sealed class CanvasScaler : InterfaceElement
{
    public Vector2 BaseSize { get; set; } = new(1280, 720);
    public float MinScale { get; set; } = 0.5f;

    public float Scale => Math.Max(MinScale, Math.Min(Host.Screen.Width / BaseSize.X, Host.Screen.Height / BaseSize.Y));
}

/// <summary>Fades and locks its object and all below it.</summary>
public sealed class CanvasGroup : InterfaceElement, IFadable
{
    const float Faded = 0.01f;

    public float Alpha { get; set; } = 1;
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the group takes touches. Off, it lets them through to what lies behind.</summary>
    public bool BlocksRays { get; set; } = true;
    public bool IgnoreParentGroups { get; set; }

    /// <summary>Whether no group on the object or above it forbids its use.</summary>
    public static bool AllowsInteraction(Transform? transform)
    {
        for (; transform is not null; transform = transform.Parent)
        {
            if (transform.Get<CanvasGroup>() is not { Enabled: true } group)
                continue;
            if (!group.Interactable || group.IgnoreParentGroups)
                return group.Interactable;
        }
        return true;
    }

    /// <summary>Whether no group on the object or above it has faded.</summary>
    public static bool IsSeen(Transform? transform)
    {
        for (; transform is not null; transform = transform.Parent)
        {
            if (transform.Get<CanvasGroup>() is not { Enabled: true } group)
                continue;
            var isSeen = group.Alpha >= Faded;
            if (!isSeen || group.IgnoreParentGroups)
                return isSeen;
        }
        return true;
    }

    internal override void Prepare(ref Painter painter) =>
        painter.Alpha = Math.Clamp(Alpha, 0, 1) * (IgnoreParentGroups ? 1 : painter.Alpha);
}
