using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Screen positions of the labels above and below galaxies.
public sealed partial class ReprisalMapGalaxyAgent
{
    /// <summary>Screen position of the label above a galaxy; (0, 0) if the galaxy is unknown.</summary>
    public Vector2 GetGalaxyScreenTopAnchor(int galaxyId) =>
        GetMapGalaxyData(galaxyId) is { } galaxy ? ToScreen(galaxy, galaxy.m_topAnchor, 0.25f) : default;

    /// <summary>Screen position of the label below a galaxy; (0, 0) if the galaxy is unknown.</summary>
    public Vector2 GetGalaxyScreenBottomAnchor(int galaxyId) =>
        GetMapGalaxyData(galaxyId) is { } galaxy ? ToScreen(galaxy, galaxy.m_bottomAnchor, -0.55f) : default;

    /// <summary>
    /// Converts a label position to the screen. Shifts it sideways, because galaxies seen from the side are tilted.
    /// </summary>
    /// <param name="lean">Sideways shift as a fraction of the galaxy's size.</param>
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
