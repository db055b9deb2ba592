using FleetEngine;

namespace FleetClient;

/// <summary>Engine functions under one fixed list of arguments, as scripts can't tell their forms apart.</summary>
[Scripted]
public static class LuaCallOverrideLose
{
    /// <summary>Whether a ray meets anything within a distance, and what it meets first.</summary>
    public static bool Raycast(Ray ray, out RayHit hitInfo, float maxDistance) =>
        Physics.Cast(ray, out hitInfo, maxDistance);
}
