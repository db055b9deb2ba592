using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Draws the ships' orbits around their targets, their paths, and their collision radii.</summary>
internal sealed class FlightLines : FieldLines
{
    private const float Thin = 1.2f;
    private const float Thick = 1.8f;

    private readonly List<Vector3> way = [];

    protected override void DrawAll()
    {
        foreach (var ship in SPManager.Instance.GetAllAliveSPs() ?? [])
        {
            var color = ship.m_campId == BattleRDataManager.Instance.m_ownSideCampId ? UiTheme.Accent : UiTheme.Enemy;
            DrawCircle(color with { A = 0.5f }, Thin, ship.Position, ship.GetHorizontalMaxRadius());
            if (ship.EngineInState(MotionIdEnum.MoveAround) && ship.GetTargetSP() is { } target)
            {
                DrawCircle(color with { A = 0.35f }, Thin, target.Position, ship.GetActualMoveAroundRadius());
            }

            DrawWay(ship, color);
        }
    }

    private void DrawWay(Spaceship ship, Color color)
    {
        way.Clear();
        way.Add(ship.Position);
        if (ship.GetRemainPathPoints() is { } points)
        {
            way.AddRange(points.Select(static point => point.Pos));
            ObjectPoolManager.Instance.ReleasePathPointList(points);
        }

        Draw(color, Thick, [.. way]);
    }
}
