using FleetEngine;

namespace FleetClient;

/// <summary>Finds and places objects in their trees.</summary>
public static class TransformUtil
{
    /// <summary>The object's component of this class, switched on; added when there is none.</summary>
    public static T GetOrAddComponent<T>(SceneObject thing) where T : Component, new() =>
        thing.GetOrAddComponent<T>();

    /// <summary>The first object of this name: the root itself, then depth-first below it.</summary>
    public static SceneObject? FindChildCustom(this SceneObject? root, string name, bool includeInactive) =>
        root?.Transform.FindDeep(name, includeInactive)?.Owner;

    /// <summary>Puts an object below another one, at its origin, unturned and in its size.</summary>
    public static void SetParent(Transform child, Transform? parent) => child.SetParentAndReset(parent);

    /// <summary>Moves an object with all below it to a layer.</summary>
    public static void SetLayer(Transform transform, int layer) => transform.Owner.SetLayerWithChildren(layer);

    /// <summary>Like <see cref="FindChildCustom"/>, among active objects only.</summary>
    public static Transform? FindChildTran(Transform? root, string name) =>
        root?.FindDeep(name, includeInactive: false);

    /// <summary>
    /// The names from the topmost object down to this one, joined by "/". With a stop root the path begins below the
    /// nearest object of that name; without an object of that name, at the top.
    /// </summary>
    public static string GetRootPath(Transform? child, string stopRoot = "")
    {
        var path = child?.Owner.Name ?? "";
        for (var place = child?.Parent; place is not null && place.Owner.Name != stopRoot; place = place.Parent)
        {
            path = $"{place.Owner.Name}/{path}";
        }

        return path;
    }
}
