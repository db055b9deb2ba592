using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Finds the galaxies whose labels must be moved. A full map has thousands of galaxies, of which a few dozen are visible.
public sealed partial class LegionEntranceHudPanel
{
    /// <summary>Margin around the screen in which labels are still updated, as a fraction of the screen size.</summary>
    private const float ScreenMargin = 0.2f;

    private void UpdateVisibleLabels()
    {
        var visibleArea = FindVisibleArea();
        foreach (var label in m_galaxyHUDDict.Values)
        {
            var position = label.GetTargetVector3();
            if (visibleArea.Contains(new Vector2(position.X, position.Z)))
            {
                label.Update();
            }
            else
            {
                label.DisableLabel();
            }
        }

        foreach (var shipCountLabel in shipCountLabels.Values)
        {
            shipCountLabel.Update();
        }
    }

    /// <summary>Visible part of the ground, in world x and z. Empty if the camera doesn't look down.</summary>
    private static Rect FindVisibleArea()
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var corner = 0; corner < 4; corner++)
        {
            var (x, y) = (corner % 2 == 0 ? -ScreenMargin : 1f + ScreenMargin, corner < 2 ? -ScreenMargin : 1f + ScreenMargin);
            var ray = DungeonCameraMgr.Instance.ScreenPointToRay(new Vector3(x * App.ScreenWidth, y * App.ScreenHeight, 0f));
            if (ray.Direction.Y >= 0f)
            {
                return default;
            }

            var groundPoint = ray.Origin - ray.Direction * (ray.Origin.Y / ray.Direction.Y);
            min = Vector2.Min(min, new Vector2(groundPoint.X, groundPoint.Z));
            max = Vector2.Max(max, new Vector2(groundPoint.X, groundPoint.Z));
        }

        return Rect.FromCorners(min, max);
    }
}
