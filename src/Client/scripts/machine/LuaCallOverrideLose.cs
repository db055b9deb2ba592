using FleetEngine;

namespace FleetClient;

/// <summary>Engine functions with a single signature, because scripts can't choose between overloads.</summary>
[Scripted]
public static class LuaCallOverrideLose
{
    /// <summary>Casts a ray up to a maximum distance and returns the first hit.</summary>
    public static bool Raycast(Ray ray, out RayHit hitInfo, float maxDistance) =>
        Physics.Raycast(ray, out hitInfo, maxDistance);
}
