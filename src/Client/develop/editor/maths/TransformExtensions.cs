using FleetEngine;

namespace XPlay;

public static class TransformExtensions
{
    /// <summary>Names from the root to this node, joined by "/". "" if the node isn't in a scene.</summary>
    public static string GetScenePath(this Transform? node) =>
        EngineObject.Exists(node) && node.Owner is { IsInScene: true, Scene.IsValid: true } ? node.Path : "";

    /// <summary>Calls back for all descendants, parents before children.</summary>
    public static void ForeachChild(this Transform node, Action<Transform> callback)
    {
        for (var i = 0; i < node.ChildCount; i++)
        {
            node.GetChild(i).ForeachChildWithSelf(callback);
        }
    }

    /// <summary>Calls back for the node and all descendants, parents before children.</summary>
    public static void ForeachChildWithSelf(this Transform node, Action<Transform> callback)
    {
        callback(node);
        node.ForeachChild(callback);
    }
}
