using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class of movement states. Most set a path with a single point in each frame, unless the ship has a path from the
/// player.
/// </summary>
public abstract class MotionState : SMState<Engine, MotionIdEnum>
{
    protected Spaceship m_ownerSP => m_owner.OwnerSP;

    protected MovePath m_movePath => m_owner.MovePath;

    protected void SetPathPoint(PathPointTypeEnum type, Vector3 pos)
    {
        m_movePath.ClearPathPoints();
        m_movePath.AddPathPoint(type, pos, MovePathTypeEnum.SetByMotionSM);
    }

    /// <summary>
    /// Direction from the target, rotated by this angle from the direction to the ship, on the side where the ship passes.
    /// </summary>
    protected Vector3 GetCirclingDirection(Spaceship target, float degrees)
    {
        var toTarget = Maths.Normalize(target.Position - m_ownerSP.Position) with { Y = 0 };
        var side = m_owner.MeetEnemyType == MeetEnemyTypeEnum.Left
            ? new Vector3(toTarget.Z, 0, -toTarget.X) : new Vector3(-toTarget.Z, 0, toTarget.X);
        var (sin, cos) = PortableMath.SinCos(degrees * Maths.DegreesToRadians);
        return side * sin - toTarget * cos;
    }
}
