using FleetEngine;

namespace XPlay;

public static class TransformExtensions
{
    /// <summary>The names from the root to this node, joined by "/"; "" for one that is in no scene.</summary>
    public static string GetScenePath(this Transform? node) =>
        EngineObject.Exists(node) && node.Owner is { IsInScene: true, Scene.IsValid: true } ? node.Path : "";

    /// <summary>Calls back for all below the node, each before its own children.</summary>
    public static void ForeachChild(this Transform node, Action<Transform> callback)
    {
        for (var i = 0; i < node.ChildCount; i++)
        {
            node.GetChild(i).ForeachChildWithSelf(callback);
        }
    }

    /// <summary>The same, beginning with the node.</summary>
    public static void ForeachChildWithSelf(this Transform node, Action<Transform> callback)
    {
        callback(node);
        node.ForeachChild(callback);
    }
}
