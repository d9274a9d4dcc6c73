/*
 * Walks the tree below each root canvas in two ways that mirror each other: Draw paints it for a
 * camera's pass, and RayCast finds what lies under a pixel. Canvases enter and leave All as they
 * are enabled and disabled; the constructor hooks their fitting into the layout step. Both walks
 * pass their state down by value, so nothing leaks from one sibling to the next. A new rule for
 * canvases, groups or clips needs its counterpart in the other walk, or touches stop matching the
 * picture.
 */
using System.Numerics;

namespace DioramaEngine;

/// <summary>A host's canvases: it fits them to the screen, draws them, and finds what lies under a pixel.</summary>
sealed class CanvasList : IDrawSource
{
    // Overlay canvases lie over those of all cameras.
    const ulong OverlayRank = 1ul << 56;

    /// <summary>
    /// Scratch space for one ray cast. Turn is the count of hits before this one, so a higher turn
    /// was drawn later.
    /// </summary>
    readonly List<(ulong Rank, int Turn, SceneObject Target)> hits = [];

    public CanvasList()
    {
        var host = EngineHost.Current;
        host.Hook(FrameStep.Layout, Fit);
        host.Service<Stage>().Sources.Add(this);
        host.Service<EventSystem>();
    }

    public List<Canvas> All { get; } = [];

    public void Draw(DrawList list, Camera? camera)
    {
        foreach (var canvas in All)
        {
            if (canvas.Root != canvas || !IsDrawnBy(canvas, camera))
                continue;
            Draw(canvas.Transform, list, canvas.Key);
        }
    }

    /// <summary>Draws the object and all below it into the list's present pass.</summary>
    public static void Draw(Transform transform, DrawList list, SortKey key) =>
        Draw(
            transform,
            new Painter
            {
                List = list,
                Key = key,
                Clip = new(list.Viewport),
                View = list.View,
                Alpha = 1,
            }
        );

    /// <summary>Adds the objects under the pixel, the topmost first.</summary>
    public void RayCast(Vector2 point, List<RayHit> results)
    {
        hits.Clear();
        foreach (var canvas in All)
        {
            var camera = canvas.DrawingCamera;
            // A canvas in the world without any camera ends here too, as IsDrawnBy is false for it
            // when the camera is null.
            if (canvas.Root != canvas || !IsDrawnBy(canvas, camera) || camera is { IsActiveAndEnabled: false })
                continue;
            var world = camera?.ToWorld(point).AsVector2() ?? point;
            Cast(canvas.Transform, world, canvas.Key.Value | (camera is null ? OverlayRank : 0), blocks: true);
        }
        // Of two siblings with equal rank and turns 3 and 7, the one with 7 comes first because it
        // is painted over the other. Turns are unique, so the unstable sort can't shuffle ties.
        hits.Sort(static (a, b) => (b.Rank, b.Turn).CompareTo((a.Rank, a.Turn)));
        foreach (var hit in hits)
            results.Add(new(hit.Target, IsInterface: true));
    }

    /// <summary>
    /// A world canvas with no camera of its own shows in each camera that sees its layer; others
    /// belong to one camera, or to the pass without one.
    /// </summary>
    static bool IsDrawnBy(Canvas canvas, Camera? camera) =>
        canvas is { Mode: CanvasMode.World, Camera: null }
            ? camera?.Sees(canvas.SceneObject.Layer) == true
            : canvas.DrawingCamera == camera;

    static void Draw(Transform transform, Painter painter)
    {
        if (transform is not RectTransform rect)
        {
            DrawChildren(transform, painter);
            return;
        }

        var behaviours = rect.SceneObject.BehaviourSpan;
        if (behaviours.Length > 0)
            (painter.ToPixels, painter.Rect) = (rect.FlatMatrix * painter.View, rect.SettledRect);
        foreach (var behaviour in behaviours)
        {
            if (behaviour is Canvas { Enabled: false })
                return;
            Running(behaviour)?.Prepare(ref painter);
        }

        // Changes for the children go into this copy. A waiting button sets its alpha to 0 and so
        // hides its content, while PaintOver still draws the dots with the button's own alpha.
        var inner = painter;
        foreach (var behaviour in behaviours)
        {
            // Zero alpha skips only the painting, not the walk: a group below that ignores its
            // parents can be visible again.
            if (painter.Alpha > 0)
                Running(behaviour)?.Paint(painter);
            Running(behaviour)?.PrepareChildren(ref inner);
        }
        if (!inner.Clip.Scissor.IsEmpty)
            DrawChildren(rect, inner);
        foreach (var behaviour in behaviours)
        {
            if (painter.Alpha > 0)
                Running(behaviour)?.PaintOver(painter);
        }
    }

    static void DrawChildren(Transform transform, in Painter painter)
    {
        for (var i = 0; i < transform.ChildCount; i++)
        {
            if (transform.ChildList[i].SceneObject.ActiveSelf)
                Draw(transform.ChildList[i], painter);
        }
    }

    static InterfaceElement? Running(DioramaBehaviour behaviour) =>
        behaviour.IsActiveAndEnabled ? behaviour as InterfaceElement : null;

    void Fit()
    {
        foreach (var canvas in All)
            canvas.Fit();
    }

    void Cast(Transform transform, Vector2 world, ulong rank, bool blocks)
    {
        var (catches, clip) = (false, (ClipShape?)null);
        foreach (var behaviour in transform.SceneObject.BehaviourSpan)
        {
            switch (behaviour)
            {
                // This case must precede the next, which would merely skip a disabled canvas and
                // leave its children open to hits.
                case Canvas canvas when !canvas.Enabled || !canvas.TakesPointer:
                    return;
                case { IsActiveAndEnabled: false }:
                    break;
                case Canvas { OverrideSorting: true } canvas:
                    // The overlay bit is carried over, so a nested canvas with its own order still
                    // lies above those of cameras.
                    rank = canvas.Key.Value | (rank & OverlayRank);
                    break;
                case CanvasGroup group:
                    blocks = group.BlocksRays && (blocks || group.IgnoreParentGroups);
                    break;
                case ClipShape shape:
                    clip = shape;
                    break;
                case InterfaceElement element:
                    catches |= element.CatchesRays;
                    break;
            }
        }

        if ((catches || clip is not null) && transform is RectTransform rect)
        {
            // A matrix without an inverse, as from a scale of zero, leaves no area to hit, here or
            // below.
            if (!Matrix3x2.Invert(rect.FlatMatrix, out var toLocal))
                return;
            var local = Vector2.Transform(world, toLocal);
            if (catches && blocks && rect.SettledRect.Contains(local))
                hits.Add((rank, hits.Count, rect.SceneObject));
            // Tested after the object's own hit, since a shape cuts only what is below it.
            if (clip?.Keeps(local) == false)
                return;
        }
        foreach (var child in transform.ChildList)
        {
            if (child.SceneObject.ActiveSelf)
                Cast(child, world, rank, blocks);
        }
    }
}
