using System.Numerics;

namespace DioramaEngine;

/// <summary>What a renderer is told about the camera that it draws for.</summary>
public readonly record struct RenderContext(Camera Camera, DrawList List, Rect VisibleArea, float ShadowAlpha);

/// <summary>Shows something in the world. Within a layer and an order, a higher foot line lies further back.</summary>
[OwnObject]
public abstract class Renderer : DioramaBehaviour
{
    // Small enough to only decide between equal foot lines.
    const float WeightOfZ = 0.001f;

    SortingGroup? group;
    bool groupIsKnown;
    MaterialBlock? block;
    Material? merged;

    public SortingLayer SortingLayer { get; set; } = SortingLayer.Default;
    public int SortingOrder { get; set; }

    /// <summary>How far its foot line lies above its position. Negative for what flies or stands on a roof.</summary>
    public float FootOffset { get; set; }
    public virtual Material? Material { get; set; }

    /// <summary>Values that only this renderer gives its material. They cost a draw call.</summary>
    public MaterialBlock Block => block ??= new();

    /// <summary>The part of the world that it covers.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Whether a camera saw it when the world was last drawn.</summary>
    public bool IsVisible => IsActiveAndEnabled && SeenInFrame >= Host.Time.Frame - 1;

    internal int StageSlot { get; set; }
    internal int SeenInFrame { get; set; } = int.MinValue;
    internal virtual Texture? Page => null;

    protected SortKey Key
    {
        get
        {
            if (!groupIsKnown)
                (group, groupIsKnown) = (SortingGroup.Outermost(Transform), true);

            // A mark on the ground or a flash keeps its own layer, whatever it belongs to.
            return group is not null && (SortingLayer == SortingLayer.Default || SortingLayer == group.SortingLayer)
                ? new(group.SortingLayer, group.SortingOrder, Depth(group.Transform, group.FootOffset), SortingOrder)
                : new(SortingLayer, SortingOrder, Depth(Transform, FootOffset));
        }
    }

    /// <summary>The material with the values of <see cref="Block"/>.</summary>
    protected Material? EffectiveMaterial => Material is null ? null : WithBlock(Material, ref merged);

    internal void ForgetGroup() => groupIsKnown = false;

    /// <summary>Whether the camera, which sees that part of the flat world, has anything of it to draw.</summary>
    internal virtual bool IsSeenBy(Camera camera, Rect area) => Reaches(area);

    /// <summary>Whether anything that it draws lies in that part of the world.</summary>
    protected internal virtual bool Reaches(Rect area) => Bounds.Overlaps(area);

    protected internal abstract void Draw(in RenderContext context);

    /// <summary>At night: hides the light of what stands behind it and adds its own.</summary>
    protected internal virtual void DrawShine(in RenderContext context) { }

    /// <summary>At night: draws itself once more, over the darkness and over what covers it.</summary>
    internal virtual void DrawHighlight(DrawList list, Material figures, float darkness) { }

    protected override void OnEnable()
    {
        ForgetGroup();
        Host.Service<Stage>().Add(this);
    }

    protected override void OnDisable() => Host.Service<Stage>().Remove(this);

    protected override void OnAncestryChanged() => ForgetGroup();

    /// <summary>The material with the values of <see cref="Block"/>, in an object that the caller keeps for it.</summary>
    private protected Material WithBlock(Material material, ref Material? merged)
    {
        if (block is not { IsEmpty: false })
            return material;

        merged ??= new();
        (merged.Shader, merged.Blend) = (material.Shader, material.Blend);
        merged.Clear();
        merged.CopyFrom(material);
        merged.CopyFrom(block);
        return merged;
    }

    static float Depth(Transform transform, float footOffset)
    {
        Vector3 position = transform.Position;
        return position.Y + footOffset + position.Z * WeightOfZ;
    }
}

/// <summary>The renderers on and below its object are sorted as one, and among themselves by their order.</summary>
public sealed class SortingGroup : DioramaBehaviour
{
    public SortingLayer SortingLayer { get; set; } = SortingLayer.Default;
    public int SortingOrder { get; set; }

    /// <inheritdoc cref="Renderer.FootOffset"/>
    public float FootOffset { get; set; }

    internal static SortingGroup? Outermost(Transform? transform) =>
        transform is null
            ? null
            : Outermost(transform.Parent)
                ?? (transform.Get<SortingGroup>() is { IsActiveAndEnabled: true } own ? own : null);

    protected override void OnEnable() => TellRenderers(Transform);

    protected override void OnDisable() => TellRenderers(Transform);

    static void TellRenderers(Transform transform)
    {
        var behaviours = transform.SceneObject.Behaviours;
        for (var i = 0; i < behaviours.Count; i++)
            (behaviours[i] as Renderer)?.ForgetGroup();
        foreach (var child in transform.ChildList)
            TellRenderers(child);
    }
}
