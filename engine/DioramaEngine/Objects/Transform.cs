using System.Numerics;

namespace DioramaEngine;

/// <summary>An object's pose: x to the right, y up, z away from the viewer; angles in degrees.</summary>
public partial class Transform : SceneElement
{
    Vector3 localPosition;
    Vector3 localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Vector3? localEulerAngles = Vector3.Zero;
    Matrix4x4 world;
    bool worldIsStale = true;

    /// <summary>Set whenever its pose in the world changes; whoever watches it clears it.</summary>
    [SceneIgnore]
    public bool HasChanged { get; set; } = true;

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set => Change(ref localPosition, value);
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set => Change(ref localScale, value);
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (Change(ref localRotation, value))
                localEulerAngles = null;
        }
    }

    /// <summary>
    /// The rotation as three angles. They read back as they were set, so a turn can be counted past 360°.
    /// </summary>
    public Vector3 LocalEulerAngles
    {
        get => localEulerAngles ??= Rotations.ToEuler(localRotation);
        set
        {
            LocalRotation = Rotations.FromEuler(value);
            localEulerAngles = value;
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 EulerAngles
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.FromEuler(value);
    }

    /// <summary>The product of all scales from the root down; exact unless an uneven scale lies above a turn.</summary>
    public Vector3 LossyScale => Parent is null ? localScale : Parent.LossyScale * localScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Matrix4x4 WorldMatrix
    {
        get
        {
            Settle();
            return SettledWorld;
        }
    }

    /// <summary><see cref="WorldMatrix"/> as the flat picture sees it.</summary>
    public Matrix3x2 FlatMatrix
    {
        get
        {
            Settle();
            ref readonly var m = ref SettledWorld;
            return new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
        }
    }

    ref readonly Matrix4x4 SettledWorld
    {
        get
        {
            if (worldIsStale)
            {
                world = Matrix4x4.CreateScale(localScale);
                if (!localRotation.IsIdentity)
                    world *= Matrix4x4.CreateFromQuaternion(localRotation);
                world.Translation = localPosition;
                if (Parent is not null)
                    world *= Parent.SettledWorld;
                worldIsStale = false;
            }
            return ref world;
        }
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, WorldMatrix);

    public Vector3 ToLocal(Vector3 point)
    {
        if (Matrix4x4.Invert(WorldMatrix, out var inverse))
            return Vector3.Transform(point, inverse);

        // A scale of 0 along z is common in flat scenes and must not cost x and y.
        return Matrix3x2.Invert(FlatMatrix, out var flat)
            ? new(Vector2.Transform(point.AsVector2(), flat), 0)
            : Vector3.Zero;
    }

    /// <summary>Turns its z axis towards the point.</summary>
    public void LookAt(Vector3 point, Vector3 up) => Rotation = Rotations.Look(point - Position, up);

    /// <summary>Called before the pose in the world is read, for a kind whose place is worked out late.</summary>
    protected virtual void Settle() { }

    bool Change<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (field.Equals(value))
            return false;

        field = value;
        MarkMoved();
        return true;
    }

    // Below a stale transform all are stale, so the walk can stop there unless somebody has cleared the mark.
    void MarkMoved()
    {
        if (worldIsStale && HasChanged)
            return;

        worldIsStale = HasChanged = true;
        foreach (var child in ChildList)
            child.MarkMoved();
    }
}
