using System.Numerics;

namespace FleetEngine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Copies an object with all its children: components, active states and authored members
    /// (<see cref="AuthoredAttribute"/>). The copy has the same name and local position. Its callbacks run within this
    /// call, after all objects were created.
    /// </summary>
    /// <param name="parent">Null makes the copy a root object of the current scene.</param>
    public static SceneObject Instantiate(SceneObject original, Transform? parent = null)
    {
        var copy = TreeCopier.Copy(original, parent);
        copy.Wake();
        return copy;
    }

    /// <summary>Creates a copy at a world position.</summary>
    public static SceneObject Instantiate(
        SceneObject original, Vector3 position, Quaternion rotation, Transform? parent = null)
    {
        var copy = TreeCopier.Copy(original, parent);
        copy.Transform.SetPositionAndRotation(position, rotation);
        copy.Wake();
        return copy;
    }

    /// <summary>Copies the object of a component and returns the copied component.</summary>
    public static T Instantiate<T>(T original, Transform? parent = null)
        where T : Component
    {
        var index = original.Owner.components.FindAll(static component => Exists(component)).IndexOf(original);
        return (T)Instantiate(original.Owner, parent).components[index];
    }

    /// <summary>Copies tag, layer, active state and local transform.</summary>
    internal void CopySettings(SceneObject original)
    {
        tag = original.tag;
        layer = original.layer;
        active = original.active;
        IsHidden = original.IsHidden;
        Transform.CopyFrom(original.Transform);
    }
}
