using FleetEngine;

namespace FleetClient;

/// <summary>Extension methods to find the UI objects under a finger, now or where the touch began.</summary>
public static class TouchFingerExt
{
    /// <summary>Returns all objects under the finger, topmost first. The list is valid until the next call.</summary>
    public static IReadOnlyList<SceneObject> GetRaycastResults(this Finger finger) => finger.Hits;

    /// <summary>True if the object was under the finger when the touch began.</summary>
    public static bool CheckStartObjContain(this Finger finger, SceneObject sceneObject) =>
        finger.StartHits.Contains(sceneObject);

    /// <summary>True if the topmost object under the start of the touch has this name.</summary>
    public static bool CheckStartName(this Finger finger, string name) =>
        finger.StartHits is [var top, ..] && top.Name == name;

    /// <summary>True if the topmost object under the start of the touch has this tag.</summary>
    public static bool CheckStartTag(this Finger finger, string tag) =>
        finger.StartHits is [var top, ..] && top.Tag == tag;

    /// <summary>True if the name of the topmost object under the finger equals or contains a text.</summary>
    public static bool CheckCurrentNameContain(this Finger finger, string name, bool isEquals) =>
        finger.Hits is [var top, ..]
        && (isEquals ? top.Name == name : top.Name.Contains(name, StringComparison.Ordinal));

    /// <summary>True if there are objects under the finger and all of them have this tag.</summary>
    public static bool CheckOnlyContainTargetTag(this Finger finger, string tag) =>
        finger.Hits is { Count: > 0 } hits && hits.All(hit => hit.Tag == tag);

    public static bool IsStartOrOverGui(this Finger finger) => finger.StartedOverUi || finger.IsOverUi;

    public static void AddOnFingerTap(Action<Finger> handler) => Fingers.Tapped += handler;

    public static void RemovedOnFingerTap(Action<Finger> handler) => Fingers.Tapped -= handler;
}
