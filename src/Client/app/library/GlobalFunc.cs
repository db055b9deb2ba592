using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Functions that scripts use on scene objects.</summary>
public static class GlobalFunc
{
    /// <summary>First object hit by a ray within a distance, or null.</summary>
    public static SceneObject? GetRaycastGameObject(Vector3 start, Vector3 dir, float distance) =>
        Physics.Raycast(new Ray(start, dir), out var hit, distance) ? hit.Transform.Owner : null;

    /// <summary>Replaces the shader of an object's material, if it has one.</summary>
    /// <param name="isUseShaderMat">
    /// True to change the shared material and thereby all objects that use it; false to change only this object.
    /// </param>
    public static void SetShader(SceneObject? sceneObject, string shaderName, bool isUseShaderMat)
    {
        var renderer = EngineObject.Exists(sceneObject) ? sceneObject.GetComponent<Renderer>() : null;
        if ((isUseShaderMat ? renderer?.SharedMaterial : renderer?.Material) is { } material)
        {
            material.Shader = Shader.Find(shaderName);
        }
    }

    /// <summary>World size of the first renderer, or of the child with this name. Zero if there is none.</summary>
    public static Vector3 GetRenderBoundsSize(SceneObject? sceneObject, string? childName = null)
    {
        if (!EngineObject.Exists(sceneObject))
        {
            return Vector3.Zero;
        }

        var renderer = string.IsNullOrEmpty(childName)
            ? sceneObject.GetComponentInChildren<Renderer>()
            : TransformUtil.FindChildTran(sceneObject.Transform, childName)?.GetComponent<Renderer>();
        return renderer?.Bounds.Size ?? Vector3.Zero;
    }
}
