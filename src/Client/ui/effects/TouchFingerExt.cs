using FleetEngine;

namespace FleetClient;

/// <summary>What of the interface a finger touches, and where it went down.</summary>
public static class TouchFingerExt
{
    /// <summary>All that is under the finger, topmost first. The list holds until the next search.</summary>
    public static IReadOnlyList<SceneObject> GetRaycastResults(this Finger finger) => finger.Hits;

    /// <summary>Whether an object is under the place where the finger went down.</summary>
    public static bool CheckStartObjContain(this Finger finger, SceneObject go) => finger.StartHits.Contains(go);

    /// <summary>Whether the topmost object under the place where the finger went down has this name.</summary>
    public static bool CheckStartName(this Finger finger, string name) =>
        finger.StartHits is [var top, ..] && top.Name == name;

    /// <summary>Whether the topmost object under the place where the finger went down has this tag.</summary>
    public static bool CheckStartTag(this Finger finger, string tag) =>
        finger.StartHits is [var top, ..] && top.Tag == tag;

    /// <summary>Whether the topmost object under the finger has this name, or one that holds it.</summary>
    public static bool CheckCurrentNameContain(this Finger finger, string name, bool isEquals) =>
        finger.Hits is [var top, ..]
        && (isEquals ? top.Name == name : top.Name.Contains(name, StringComparison.Ordinal));

    /// <summary>Whether there is something under the finger, and nothing without this tag.</summary>
    public static bool CheckOnlyContainTargetTag(this Finger finger, string tag) =>
        finger.Hits is { Count: > 0 } hits && hits.All(hit => hit.Tag == tag);

    public static bool IsStartOrOverGui(this Finger finger) => finger.StartedOverUi || finger.IsOverUi;

    public static void AddOnFingerTap(Action<Finger> handler) => Fingers.Tapped += handler;

    public static void RemovedOnFingerTap(Action<Finger> handler) => Fingers.Tapped -= handler;
}
