using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Which galaxies need their labels moved. A full map has thousands, and the screen shows some dozens.
public sealed partial class LegionEntranceHudPanel
{
    /// <summary>How far beyond the screen's borders labels are still looked at, as a share of its size.</summary>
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

    /// <summary>x and z of the ground that the camera looks at; none of it when it doesn't look down.</summary>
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
