/*
 * Keeps the tree that transforms form. While linked, a transform stands in just one list, its
 * parent's children or, for a root, its scene's roots, and its place there is its sibling index.
 * SetParent notes the world pose and scene, unlinks, links, restores the pose, then refreshes the
 * active state and tells the behaviours below. Link, Unlink and a changed sibling index raise the
 * host's TreeVersion.
 */
using System.Numerics;

namespace DioramaEngine;

public partial class Transform
{
    public Transform? Parent { get; private set; }
    public Transform Root => Parent?.Root ?? this;
    public IReadOnlyList<Transform> Children => ChildList;
    public int ChildCount => ChildList.Count;

    [SceneIgnore]
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;
            // Clamping lets SetAsLast pass int.MaxValue. The target counts after the removal:
            // moving 1 to 3 among four leaves three, and inserting at 3 appends.
            var (from, to) = (siblings.IndexOf(this), Math.Clamp(value, 0, siblings.Count - 1));
            if (from == to)
                return;

            siblings.RemoveAt(from);
            siblings.Insert(to, this);
            Host.Objects.TreeVersion++;
            Parent?.OnChildrenChanged();
        }
    }

    internal List<Transform> ChildList { get; } = [];
    internal Scene? RootScene { get; private set; }
    /// <summary>
    /// Null only while unlinked, since Parent and RootScene are then both null.
    /// </summary>
    List<Transform>? Siblings => Parent?.ChildList ?? RootScene?.RootList;

    public void SetAsFirst() => SiblingIndex = 0;

    public void SetAsLast() => SiblingIndex = int.MaxValue;

    /// <summary>True for the transform itself, too.</summary>
    public bool IsChildOf(Transform ancestor) => this == ancestor || Parent?.IsChildOf(ancestor) == true;

    /// <summary>Follows names with slashes between them, inactive objects included; ".." goes up.</summary>
    public Transform? Find(ReadOnlySpan<char> path)
    {
        var at = this;
        foreach (var range in path.Split('/'))
        {
            // An empty step stays where it is, so a leading slash changes nothing here; ".." from
            // a root gives null and ends the search.
            at = path[range] switch
            {
                "" or "." => at,
                ".." => at.Parent,
                var name => at.FindChild(name),
            };
            if (at is null)
                return null;
        }
        return at;
    }

    public void SetParent(Transform? parent, bool keepWorldPose = true)
    {
        if (parent == Parent || IsDestroyed)
            return;
        // IsChildOf also holds for the transform itself, so this refuses every cycle; walks up to
        // the root would never end in one.
        if (parent is not null && (parent.IsDestroyed || parent.IsChildOf(this)))
            throw new InvalidOperationException($"{SceneObject} can't become a child of {parent.SceneObject}.");

        // Pose and scene are both read through the parent chain, so they must be taken before
        // Unlink clears it. A child that becomes a root stays in its old root's scene.
        var (position, rotation, scale) = keepWorldPose ? (Position, Rotation, LossyScale) : default;
        var scene = SceneObject.Scene;
        Unlink();
        Link(parent, scene);
        if (keepWorldPose)
        {
            Rotation = rotation;
            LocalScale = ScaleWithin(parent, scale);
            Position = position;
        }
        // Needs the new parent in place, because the active state is worked out from it.
        SceneObject.RefreshActive();
        TellAncestryChanged();
    }

    /// <summary>Called when the transform has a new parent, or its first.</summary>
    protected virtual void OnParentChanged() { }

    /// <summary>Called when a child came, went or changed its place among the others.</summary>
    protected virtual void OnChildrenChanged() { }

    /// <summary>
    /// Called when its object became active or inactive in the hierarchy; the behaviours hear of it next.
    /// </summary>
    protected internal virtual void OnActiveChanged() { }

    /// <summary>
    /// Host is reached through SceneObject, which must be set before this call. The active scene
    /// counts only without a parent.
    /// </summary>
    internal void Enter(Transform? parent) => Link(parent, Host.Objects.ActiveScene);

    internal void Leave()
    {
        // Tearing down a parent may call this again for a child that has already left; Unlink then
        // finds no siblings to remove it from.
        Unlink();
        IsDestroyed = true;
    }

    /// <summary>
    /// Only for roots, as it leaves Parent alone. The transform goes to the end of the scene's
    /// list.
    /// </summary>
    internal void MoveToScene(Scene scene)
    {
        RootScene?.RootList.Remove(this);
        RootScene = scene;
        scene.RootList.Add(this);
    }

    internal void TakeOver(Transform old)
    {
        (Parent, RootScene) = (old.Parent, old.RootScene);
        // Replacing the old entry in place keeps the sibling order. Siblings works here because
        // Parent and RootScene were copied first.
        Siblings![Siblings.IndexOf(old)] = this;
        ChildList.AddRange(old.ChildList);
        old.ChildList.Clear();
        old.IsDestroyed = true;
        (localPosition, localRotation, localScale) = (old.localPosition, old.localRotation, old.localScale);
        localEulerAngles = old.localEulerAngles;
        foreach (var child in ChildList)
        {
            child.Parent = this;
            // The child's cached world matrix was built through the old transform.
            child.MarkMoved();
            child.OnParentChanged();
        }
        OnParentChanged();
        Parent?.OnChildrenChanged();
    }

    private protected override void TearDown() =>
        throw new InvalidOperationException($"The transform of {SceneObject} only ends with its object.");

    static Vector3 ScaleWithin(Transform? parent, Vector3 worldScale)
    {
        var outer = parent?.LossyScale ?? Vector3.One;
        // Works per component and keeps the world scale where the parent's is 0, avoiding a
        // division by zero: (2, 3, 1) under (4, 1, 0) gives (0.5, 3, 1).
        return Vector3.ConditionalSelect(Vector3.Equals(outer, Vector3.Zero), worldScale, worldScale / outer);
    }

    Transform? FindChild(ReadOnlySpan<char> name)
    {
        foreach (var child in ChildList)
        {
            if (name.SequenceEqual(child.Name))
                return child;
        }
        return null;
    }

    void Link(Transform? parent, Scene sceneOfRoot)
    {
        (Parent, RootScene) = (parent, parent is null ? sceneOfRoot : null);
        // Siblings depends on the parent and scene set just above, so the order matters.
        Siblings!.Add(this);
        Host.Objects.TreeVersion++;
        MarkMoved();
        OnParentChanged();
        parent?.OnChildrenChanged();
    }

    void Unlink()
    {
        var parent = Parent;
        Siblings?.Remove(this);
        (Parent, RootScene) = (null, null);
        Host.Objects.TreeVersion++;
        parent?.OnChildrenChanged();
    }

    void TellAncestryChanged()
    {
        // Indexed loops that read the count anew tolerate callbacks that change these lists, where
        // a foreach would throw.
        for (var i = 0; i < SceneObject.Behaviours.Count; i++)
            SceneObject.Behaviours[i].Call(Callback.AncestryChanged);
        for (var i = 0; i < ChildList.Count; i++)
            ChildList[i].TellAncestryChanged();
    }
}
