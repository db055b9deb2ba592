using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Position, rotation and scale relative to the parent, and place in the hierarchy. Every object has exactly one
/// transform. World values are cached and recomputed when read after a change.
/// </summary>
public sealed partial class Transform : Component
{
    // Fields needed to update a moving hierarchy are declared together to reduce cache misses, which take most of the
    // time.
    private StaleValues staleValues;
    private bool hasChanged = true;
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 localToWorld = Matrix4x4.Identity;
    private Quaternion worldRotation = Quaternion.Identity;

    internal Transform()
    {
    }

    /// <summary>World values that must be recomputed.</summary>
    [Flags]
    private enum StaleValues : byte
    {
        None = 0,
        Place = 1,
        Rotation = 2,
        All = Place | Rotation,
    }

    /// <summary>Receives the changes of this transform.</summary>
    internal ITransformObserver? Observer { get; set; }

    /// <summary>
    /// Called when the world transform changes, then not again until it was read. The change is still in progress, so
    /// handlers must not read the new values until later.
    /// </summary>
    internal Action? WorldChanged { get; set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition != value && CanChange())
            {
                localPosition = value;
                InvalidateWorldValues();
                Observer?.OnMoved();
            }
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            var rotation = Maths.EnsureValid(value);
            if (localRotation != rotation && CanChange())
            {
                localRotation = rotation;
                InvalidateWorldValues();
                Observer?.OnMoved();
            }
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale != value && CanChange())
            {
                localScale = value;
                InvalidateWorldValues();
                Observer?.OnMoved();
            }
        }
    }

    /// <summary>Euler angles in degrees, applied in the order z, x, y. Returned values are from 0 to below 360.</summary>
    public Vector3 LocalEuler
    {
        get => Maths.ToEuler(localRotation);
        set => LocalRotation = Maths.Euler(value);
    }

    public Vector3 Position
    {
        get
        {
            Update();
            return localToWorld.Translation;
        }

        set => LocalPosition = Parent is null ? value : Parent.InverseTransformPoint(value);
    }

    public Quaternion Rotation
    {
        get
        {
            if ((staleValues & StaleValues.Rotation) != 0)
            {
                staleValues &= ~StaleValues.Rotation;
                worldRotation = Parent is { } parent
                    ? Quaternion.Normalize(parent.Rotation * localRotation)
                    : localRotation;
            }

            return worldRotation;
        }

        set => LocalRotation = Parent is null
            ? value
            : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * Maths.EnsureValid(value));
    }

    public Vector3 Euler
    {
        get => Maths.ToEuler(Rotation);
        set => Rotation = Maths.Euler(value);
    }

    /// <summary>
    /// World scale along the object's own axes. Only approximate if a parent is rotated and scaled unevenly.
    /// </summary>
    public Vector3 LossyScale
    {
        get
        {
            var unrotated = LocalToWorld * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Rotation));
            return new Vector3(unrotated.M11, unrotated.M22, unrotated.M33);
        }
    }

    /// <summary>Direction that the object faces. Setting a zero vector has no effect.</summary>
    public Vector3 Forward
    {
        get => Vector3.Transform(Maths.Forward, Rotation);
        set
        {
            if (Maths.Normalize(value) != Vector3.Zero)
            {
                Rotation = Maths.LookRotation(value);
            }
        }
    }

    public Vector3 Up
    {
        get => Vector3.Transform(Maths.Up, Rotation);
        set => Rotation = Maths.FromToRotation(Maths.Up, value);
    }

    public Vector3 Right => Vector3.Transform(Maths.Right, Rotation);

    /// <summary>Matrix for row vectors: world point = local point * matrix.</summary>
    public Matrix4x4 LocalToWorld
    {
        get
        {
            Update();
            return localToWorld;
        }
    }

    /// <summary>Matrix of the local position, rotation and scale.</summary>
    internal Matrix4x4 LocalToParent
    {
        get
        {
            var local = localRotation.IsIdentity ? Matrix4x4.Identity : Matrix4x4.CreateFromQuaternion(localRotation);
            local.X *= localScale.X;
            local.Y *= localScale.Y;
            local.Z *= localScale.Z;
            local.W = new Vector4(localPosition, 1f);
            return local;
        }
    }

    public Matrix4x4 WorldToLocal =>
        Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : default;

    /// <summary>Set to true whenever the world transform changes. Only reset by the code that uses it.</summary>
    public bool HasChanged
    {
        get => hasChanged;
        set
        {
            hasChanged = value;
            if (!value)
            {
                // A transform with outdated world values isn't notified of further changes, so update them now.
                Update();
            }
        }
    }

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    public Vector3 TransformDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 TransformVector(Vector3 local) => Vector3.TransformNormal(local, LocalToWorld);

    public Vector3 InverseTransformDirection(Vector3 world) =>
        Vector3.Transform(world, Quaternion.Conjugate(Rotation));

    /// <summary>Converts a world point to local space. Returns 0 along an axis whose scale is 0.</summary>
    public Vector3 InverseTransformPoint(Vector3 world)
    {
        if (LocalToWorld.IsIdentity)
        {
            return world;
        }

        if (Matrix4x4.Invert(LocalToWorld, out var inverse))
        {
            return Vector3.Transform(world, inverse);
        }

        var rotated = Vector3.Transform(world - Position, Quaternion.Conjugate(Rotation));
        var scale = LossyScale;
        return new Vector3(Divide(rotated.X, scale.X), Divide(rotated.Y, scale.Y), Divide(rotated.Z, scale.Z));

        static float Divide(float value, float divisor) => divisor == 0f ? 0f : value / divisor;
    }

    /// <summary>Sets position and rotation in world space.</summary>
    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    /// <summary>Faces a world point. Has no effect if the object is at that point.</summary>
    public void LookAt(Vector3 point, Vector3? up = null)
    {
        var direction = point - Position;
        if (Maths.Normalize(direction) != Vector3.Zero)
        {
            Rotation = Maths.LookRotation(direction, up ?? Maths.Up);
        }
    }

    /// <summary>Adds a rotation in degrees, about the object's own axes or those of the world.</summary>
    public void Rotate(Vector3 euler, bool inWorld = false) => Rotate(Maths.Euler(euler), inWorld);

    public void Rotate(Vector3 axis, float degrees, bool inWorld = false) =>
        Rotate(Maths.AngleAxis(degrees, axis), inWorld);

    /// <summary>Moves the object on a circle about a world point, and rotates it by the same angle.</summary>
    public void RotateAround(Vector3 point, Vector3 axis, float degrees)
    {
        var rotation = Maths.AngleAxis(degrees, axis);
        Position = point + Vector3.Transform(Position - point, rotation);
        Rotate(rotation, inWorld: true);
    }

    public void Translate(Vector3 offset, bool inWorld = false) =>
        Position += inWorld ? offset : TransformDirection(offset);

    /// <summary>Copies the local values of another transform.</summary>
    internal void CopyFrom(Transform original)
    {
        (localPosition, localRotation, localScale) =
            (original.localPosition, original.localRotation, original.localScale);
        InvalidateWorldValues();
    }

    internal override void FinishDestroy()
    {
        base.FinishDestroy();
        (localPosition, localScale, localRotation) = (Vector3.Zero, Vector3.One, Quaternion.Identity);
        (localToWorld, worldRotation) = (Matrix4x4.Identity, Quaternion.Identity);
        staleValues = StaleValues.None;
    }

    private void Rotate(Quaternion rotation, bool inWorld)
    {
        if (inWorld)
        {
            Rotation = Quaternion.Normalize(rotation * Rotation);
        }
        else
        {
            LocalRotation = Quaternion.Normalize(localRotation * rotation);
        }
    }

    /// <summary>
    /// False, with a logged warning, if the object is destroyed. The check is skipped for outdated transforms, which
    /// can't be destroyed.
    /// </summary>
    private bool CanChange() => staleValues == StaleValues.All || !IsUsedAfterDestroy();

    /// <summary>
    /// Marks the world values of this transform and its descendants as outdated. If they are all outdated already, the
    /// descendants have been marked and notified too.
    /// </summary>
    private void InvalidateWorldValues()
    {
        if (staleValues != StaleValues.All)
        {
            InvalidateAll();
        }
    }

    private void InvalidateAll()
    {
        staleValues = StaleValues.All;
        hasChanged = true;
        WorldChanged?.Invoke();
        foreach (var child in Children)
        {
            child.InvalidateWorldValues();
        }
    }

    private void Update()
    {
        if ((staleValues & StaleValues.Place) != 0)
        {
            ComputeLocalToWorld();
        }
    }

    private void ComputeLocalToWorld()
    {
        staleValues &= ~StaleValues.Place;
        if (Parent is not { } parent)
        {
            localToWorld = LocalToParent;
            return;
        }

        parent.Update();
        ref readonly var parentMatrix = ref parent.localToWorld;
        localToWorld.W =
            parentMatrix.X * localPosition.X + parentMatrix.Y * localPosition.Y + parentMatrix.Z * localPosition.Z
                + parentMatrix.W;
        if (localRotation.IsIdentity)
        {
            // Fast path, because most objects aren't rotated relative to their parent.
            localToWorld.X = parentMatrix.X * localScale.X;
            localToWorld.Y = parentMatrix.Y * localScale.Y;
            localToWorld.Z = parentMatrix.Z * localScale.Z;
            return;
        }

        var q = localRotation;
        var (x, y, z) = (q.X + q.X, q.Y + q.Y, q.Z + q.Z);
        var (xx, yy, zz) = (q.X * x, q.Y * y, q.Z * z);
        var (xy, xz, yz) = (q.X * y, q.X * z, q.Y * z);
        var (wx, wy, wz) = (q.W * x, q.W * y, q.W * z);
        localToWorld.X =
            (parentMatrix.X * (1f - yy - zz) + parentMatrix.Y * (xy + wz) + parentMatrix.Z * (xz - wy)) * localScale.X;
        localToWorld.Y =
            (parentMatrix.X * (xy - wz) + parentMatrix.Y * (1f - xx - zz) + parentMatrix.Z * (yz + wx)) * localScale.Y;
        localToWorld.Z =
            (parentMatrix.X * (xz + wy) + parentMatrix.Y * (yz - wx) + parentMatrix.Z * (1f - xx - yy)) * localScale.Z;
    }
}
