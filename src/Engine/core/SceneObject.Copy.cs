using System.Numerics;

namespace FleetEngine;

/// <summary>Copies of live objects and of templates.</summary>
public sealed partial class SceneObject
{
    /// <summary>
    /// Copies an object with all below it: components, switches and authored members (<see cref="AuthoredAttribute"/>).
    /// The copy has the original's name and local place. Its first callbacks run within the call, when all is there.
    /// </summary>
    /// <param name="parent">None puts the copy among the roots of the current scene.</param>
    public static SceneObject Instantiate(SceneObject original, Transform? parent = null)
    {
        var copy = TreeCopier.Copy(original, parent);
        copy.Wake();
        return copy;
    }

    /// <summary>A copy at a place in the world.</summary>
    public static SceneObject Instantiate(
        SceneObject original, Vector3 position, Quaternion rotation, Transform? parent = null)
    {
        var copy = TreeCopier.Copy(original, parent);
        copy.Transform.SetPositionAndRotation(position, rotation);
        copy.Wake();
        return copy;
    }

    /// <summary>Copies the object that carries a component and gives the copy's component.</summary>
    public static T Instantiate<T>(T original, Transform? parent = null)
        where T : Component
    {
        var index = original.Owner.components.FindAll(static component => Exists(component)).IndexOf(original);
        return (T)Instantiate(original.Owner, parent).components[index];
    }

    /// <summary>Takes over what is not a component's.</summary>
    internal void TakeOver(SceneObject original)
    {
        tag = original.tag;
        layer = original.layer;
        active = original.active;
        IsHidden = original.IsHidden;
        Transform.TakeOver(original.Transform);
    }
}
