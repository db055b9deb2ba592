using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Finds the galaxies whose labels must be moved. A full map has thousands of galaxies, of which a few dozen are visible.
public sealed partial class LegionEntranceHudPanel
{
    /// <summary>Margin around the screen in which labels are still updated, as a fraction of the screen size.</summary>
    private const float Beyond = 0.2f;

    private void FollowGalaxies()
    {
        var sight = FindSight();
        foreach (var galaxy in m_galaxyHUDDict.Values)
        {
            var place = galaxy.GetTargetVector3();
            if (sight.Contains(new Vector2(place.X, place.Z)))
            {
                galaxy.Update();
            }
            else
            {
                galaxy.Rest();
            }
        }

        foreach (var top in topItems.Values)
        {
            top.Update();
        }
    }

    /// <summary>Visible part of the ground, in world x and z. Empty if the camera doesn't look down.</summary>
    private static Rect FindSight()
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var corner = 0; corner < 4; corner++)
        {
            var (x, y) = (corner % 2 == 0 ? -Beyond : 1f + Beyond, corner < 2 ? -Beyond : 1f + Beyond);
            var ray = DungeonCameraMgr.Instance.ScreenPointToRay(new Vector3(x * App.ScreenWidth, y * App.ScreenHeight, 0f));
            if (ray.Direction.Y >= 0f)
            {
                return default;
            }

            var ground = ray.Origin - ray.Direction * (ray.Origin.Y / ray.Direction.Y);
            min = Vector2.Min(min, new Vector2(ground.X, ground.Z));
            max = Vector2.Max(max, new Vector2(ground.X, ground.Z));
        }

        return Rect.FromCorners(min, max);
    }
}
