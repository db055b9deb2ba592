using FleetEngine;

namespace FleetClient;

public static class TransformUtil
{
    /// <summary>Returns the object's component of this type. Enables it, and adds it if it is missing.</summary>
    public static T GetOrAddComponent<T>(SceneObject sceneObject) where T : Component, new() =>
        sceneObject.GetOrAddComponent<T>();

    /// <summary>Finds an object by name in the root and its descendants, depth-first.</summary>
    public static SceneObject? FindChildCustom(this SceneObject? root, string name, bool includeInactive) =>
        root?.Transform.FindRecursive(name, includeInactive)?.Owner;

    /// <summary>Sets the parent and resets the local position, rotation and scale.</summary>
    public static void SetParent(Transform child, Transform? parent) => child.SetParentAndReset(parent);

    /// <summary>Sets the layer of an object and all its descendants.</summary>
    public static void SetLayer(Transform transform, int layer) => transform.Owner.SetLayerWithChildren(layer);

    /// <summary>Like <see cref="FindChildCustom"/>, but searches only active objects.</summary>
    public static Transform? FindChildTran(Transform? root, string name) =>
        root?.FindRecursive(name, includeInactive: false);

    /// <summary>
    /// Returns the path of an object, with names separated by "/". If a stop root is given, the path starts below the nearest
    /// ancestor with that name, or at the top if there is none.
    /// </summary>
    public static string GetRootPath(Transform? child, string stopRoot = "")
    {
        var path = child?.Owner.Name ?? "";
        for (var ancestor = child?.Parent; ancestor is not null && ancestor.Owner.Name != stopRoot; ancestor = ancestor.Parent)
        {
            path = $"{ancestor.Owner.Name}/{path}";
        }

        return path;
    }
}
