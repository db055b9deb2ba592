/*
 * Forwards to the Transform's path, returning "" before touching Transform if EngineObject.Exists
 * is false.
 */
using FleetEngine;

namespace XPlay;

public static class SceneObjectExtensions
{
    /// <inheritdoc cref="TransformExtensions.GetScenePath"/>
    public static string GetScenePath(this SceneObject? obj) =>
        EngineObject.Exists(obj) ? obj.Transform.GetScenePath() : "";
}
