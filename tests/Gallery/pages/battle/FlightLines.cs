/*
 * Draws, for every living ship, its radius, its orbit if it is circling a target, and its
 * remaining path, in the colour of its side. BattlefieldLines calls DrawAll on each frame and
 * hides unused lines.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Draws the ships' orbits around their targets, their paths, and their collision radii.</summary>
internal sealed class FlightLines : BattlefieldLines
{
    private const float ThinWidth = 1.2f;
    private const float ThickWidth = 1.8f;

    private readonly List<Vector3> path = [];

    protected override void DrawAll()
    {
        foreach (var ship in SPManager.Instance.GetAllAliveSPs() ?? [])
        {
            var color = ship.m_campId == BattleRDataManager.Instance.m_ownSideCampId ? UiTheme.Accent : UiTheme.Enemy;
            DrawCircle(color with { A = 0.5f }, ThinWidth, ship.Position, ship.GetHorizontalMaxRadius());
            if (ship.EngineInState(MotionIdEnum.MoveAround) && ship.GetTargetSP() is { } target)
            {
                // Centred on the target and not on the ship, since this is the circle that the
                // ship follows.
                DrawCircle(color with { A = 0.35f }, ThinWidth, target.Position, ship.GetActualMoveAroundRadius());
            }

            DrawPath(ship, color);
        }
    }

    private void DrawPath(Spaceship ship, Color color)
    {
        path.Clear();
        path.Add(ship.Position);
        if (ship.GetRemainPathPoints() is { } points)
        {
            // The positions are copied out first, because the list goes back to the pool on the
            // next line and must not be read after that.
            path.AddRange(points.Select(static point => point.Pos));
            ObjectPoolManager.Instance.ReleasePathPointList(points);
        }

        DrawLine(color, ThickWidth, [.. path]);
    }
}
