using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>What scripts ask of the objects in a scene.</summary>
public static class GlobalFunc
{
    /// <summary>The object that a ray meets first within a distance, or none.</summary>
    public static SceneObject? GetRaycastGameObject(Vector3 start, Vector3 dir, float distance) =>
        Physics.Cast(new Ray(start, dir), out var hit, distance) ? hit.Transform.Owner : null;

    /// <summary>Exchanges the shader of an object's material, if it has one.</summary>
    /// <param name="go">The object.</param>
    /// <param name="shaderName">The name under which the shader is known.</param>
    /// <param name="isUseShaderMat">Whether all that share the material change with it, or only this object.</param>
    public static void SetShader(SceneObject? go, string shaderName, bool isUseShaderMat)
    {
        var renderer = EngineObject.Exists(go) ? go.GetComponent<Renderer>() : null;
        if ((isUseShaderMat ? renderer?.SharedMaterial : renderer?.Material) is { } material)
        {
            material.Shader = Shader.Find(shaderName);
        }
    }

    /// <summary>
    /// How large something is in the world: the first thing drawn, or the one of this name. Zero without one.
    /// </summary>
    public static Vector3 GetRenderBoundsSize(SceneObject? go, string? childName = null)
    {
        if (!EngineObject.Exists(go))
        {
            return Vector3.Zero;
        }

        var renderer = string.IsNullOrEmpty(childName)
            ? go.GetComponentInChildren<Renderer>()
            : TransformUtil.FindChildTran(go.Transform, childName)?.GetComponent<Renderer>();
        return renderer?.Bounds.Size ?? Vector3.Zero;
    }
}
