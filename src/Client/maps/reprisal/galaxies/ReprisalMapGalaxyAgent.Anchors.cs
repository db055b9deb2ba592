using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Points of the screen that labels hang from.
public sealed partial class ReprisalMapGalaxyAgent
{
    /// <summary>(0, 0) for a galaxy that isn't shown.</summary>
    public Vector2 GetGalaxyScreenTopAnchor(int galaxyId) =>
        GetMapGalaxyData(galaxyId) is { } galaxy ? ToScreen(galaxy, galaxy.m_topAnchor, 0.25f) : default;

    /// <inheritdoc cref="GetGalaxyScreenTopAnchor"/>
    public Vector2 GetGalaxyScreenBottomAnchor(int galaxyId) =>
        GetMapGalaxyData(galaxyId) is { } galaxy ? ToScreen(galaxy, galaxy.m_bottomAnchor, -0.55f) : default;

    /// <summary>What is seen from the side leans, and its labels go with it.</summary>
    /// <param name="lean">To the camera, as a share of the galaxy's size.</param>
    private static Vector2 ToScreen(ReprisalMapGalaxyData galaxy, Vector3 anchor, float lean)
    {
        var way = galaxy.m_position - DungeonCameraMgr.Instance.GetCameraPosition();
        if (MathF.Abs(way.X) > 1f)
        {
            var sine = MathF.Abs(Maths.Normalize(way with { Y = 0f }).X);
            anchor.X -= MathF.Sign(way.X) * sine * galaxy.m_modelScale * lean;
        }

        return DMathfUtil.WorldToScreenPointOffset(anchor);
    }
}
