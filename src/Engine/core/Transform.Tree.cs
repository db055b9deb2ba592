using System.Numerics;
using System.Text;

namespace FleetEngine;

/// <summary>Hierarchy of transforms: parents, ordered children and paths.</summary>
public sealed partial class Transform
{
    /// <summary>The only child. Most objects have just one, which then needs no array.</summary>
    private Transform onlyChild = null!;

    /// <summary>All children, once there are several. Null while <see cref="onlyChild"/> is used.</summary>
    private Transform[]? children;

    public Transform? Parent { get; private set; }

    public Transform Root
    {
        get
        {
            var transform = this;
            while (transform.Parent is { } parent)
            {
                transform = parent;
            }

            return transform;
        }
    }

    public int ChildCount { get; private set; }

    private Span<Transform> Children =>
        children is null ? new Span<Transform>(ref onlyChild)[..ChildCount] : children.AsSpan(0, ChildCount);

    /// <summary>Names from the root to this object, joined by "/". Empty once it is destroyed.</summary>
    public string Path
    {
        get
        {
            if (IsDestroyed)
            {
                return "";
            }

            var path = new StringBuilder(Owner.Name);
            for (var ancestor = Parent; ancestor is not null; ancestor = ancestor.Parent)
            {
                path.Insert(0, '/').Insert(0, ancestor.Owner.Name);
            }

            return path.ToString();
        }
    }

    /// <summary>
    /// Index among the parent's children, or among the scene's root objects. Setting it moves the object; the value is
    /// clamped.
    /// </summary>
    public int SiblingIndex
    {
        get => Parent is null ? Owner.RootScene?.IndexOf(Owner) ?? 0 : Parent.Children.IndexOf(this);
        set
        {
            if (Parent is null)
            {
                Owner.RootScene?.Move(Owner, value);
                return;
            }

            Parent.RemoveChild(this);
            Parent.InsertChild(Math.Clamp(value, 0, Parent.ChildCount), this);
            Parent.Observer?.OnChildrenChanged();
        }
    }

    /// <summary>Incremented when any transform gets another parent, to invalidate values cached from ancestors.</summary>
    internal static int TreeVersion { get; set; }

    public Transform GetChild(int index) => Children[index];

    /// <summary>Finds a descendant by its path from here ("a/b/c"). It may be inactive.</summary>
    public Transform? Find(string path)
    {
        var transform = this;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            transform = transform.FindChild(name);
            if (transform is null)
            {
                return null;
            }
        }

        return transform;
    }

    /// <summary>Finds this object or a descendant by name, depth-first.</summary>
    public Transform? FindRecursive(string name, bool includeInactive = true)
    {
        if (!Exists(this) || !includeInactive && !Owner.ActiveInHierarchy)
        {
            return null;
        }

        if (Owner.Name == name)
        {
            return this;
        }

        foreach (var child in Children)
        {
            if (child.FindRecursive(name, includeInactive) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>
    /// Sets the parent and makes the object its last child. Null or a destroyed parent makes it a root object of its
    /// scene. Preserves either the world position, rotation and scale or the local ones. Ignored if this object is
    /// destroyed.
    /// </summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        parent = Exists(parent) ? parent : null;
        if (parent == Parent && (parent is not null || Owner.RootScene is not null) || IsUsedAfterDestroy() || IsDestroyRequested)
        {
            return;
        }

        if (parent is not null && parent.IsSelfOrDescendantOf(this))
        {
            EngineLog.Error($"{Path} can't be its own parent or descendant.");
            return;
        }

        var (position, rotation, scale) = keepWorld ? (Position, Rotation, LossyScale) : default;
        var scene = Owner.Scene;
        TreeVersion++;
        RemoveFromParent();
        Parent = parent;
        if (parent is null)
        {
            scene.AddRoot(Owner);
        }
        else
        {
            parent.InsertChild(parent.ChildCount, this);
            parent.Observer?.OnChildrenChanged();
        }

        staleValues = StaleValues.None;
        InvalidateWorldValues();
        if (keepWorld)
        {
            SetPositionAndRotation(position, rotation);
            var parentScale = parent?.LossyScale ?? Vector3.One;
            LocalScale =
                new Vector3(GetRatio(scale.X, parentScale.X), GetRatio(scale.Y, parentScale.Y), GetRatio(scale.Z, parentScale.Z));
        }

        Observer?.OnParentChanged(keepWorld);
        Owner.Refresh();

        static float GetRatio(float inner, float outer) => outer == 0f ? 1f : inner / outer;
    }

    /// <summary>Sets the parent and resets local position, rotation and scale.</summary>
    public void SetParentAndReset(Transform? parent)
    {
        SetParent(parent, keepWorld: false);
        LocalPosition = Vector3.Zero;
        LocalRotation = Quaternion.Identity;
        LocalScale = Vector3.One;
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>True if this transform is the given one or a descendant of it.</summary>
    public bool IsSelfOrDescendantOf(Transform other)
    {
        for (var ancestor = this; ancestor is not null; ancestor = ancestor.Parent)
        {
            if (ancestor == other)
            {
                return true;
            }
        }

        return false;
    }

    internal void RemoveFromParent()
    {
        if (Parent is { } parent)
        {
            Parent = null;
            parent.RemoveChild(this);
            parent.Observer?.OnChildrenChanged();
        }
        else
        {
            Owner.RootScene?.Release(Owner);
        }
    }

    private Transform? FindChild(string name)
    {
        foreach (var child in Children)
        {
            if (child.Owner.Name == name && Exists(child))
            {
                return child;
            }
        }

        return null;
    }

    private void InsertChild(int index, Transform child)
    {
        if (ChildCount == (children?.Length ?? 1))
        {
            var larger = new Transform[ChildCount * 2];
            Children.CopyTo(larger);
            (children, onlyChild) = (larger, null!);
        }

        ChildCount++;
        var all = Children;
        all[index..^1].CopyTo(all[(index + 1)..]);
        all[index] = child;
    }

    private void RemoveChild(Transform child)
    {
        var all = Children;
        var index = all.IndexOf(child);
        all[(index + 1)..].CopyTo(all[index..]);
        all[^1] = null!;
        ChildCount--;
    }
}
