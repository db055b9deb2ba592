using System.Numerics;

namespace FleetClient;

// Path that the ship was ordered to fly. Retreating ships ignore new orders.
public sealed partial class Spaceship
{
    private MovePath? EditablePath => IsInState(SpaceshipStateIdEnum.Retreating) ? null : LiveEngine?.MovePath;

    public List<PathPoint>? GetPathPoints() => LiveEngine?.MovePath.GetPathPoints();

    /// <summary>
    /// Points of the path that the ship hasn't reached yet. Return the list to its pool with
    /// <see cref="ObjectPoolManager.ReleasePathPointList"/>.
    /// </summary>
    public List<PathPoint>? GetRemainPathPoints() => LiveEngine?.MovePath.GetRemainPathPoints();

    /// <summary>True while the ship flies to a position that the player has chosen.</summary>
    public bool IsMoveToSpecifiedPos() => LiveEngine?.MovePath.MovePathType == MovePathTypeEnum.MoveToSpecifiedPos;

    /// <summary>True while the ship flies to a position or along a path that the player has chosen.</summary>
    public bool IsFollowingOrder() =>
        LiveEngine?.MovePath.MovePathType is MovePathTypeEnum.MoveToSpecifiedPos or MovePathTypeEnum.FollowPath;

    /// <summary>True while the ship waits where the player has sent it, as no enemy is near.</summary>
    public bool IsWaiting() => LiveEngine?.MovePath.IsWaiting == true;

    public void ClearPathPoints() => EditablePath?.ClearPathPoints();

    public void AddPathPoints(List<PathPoint> pathPoints) => EditablePath?.AddPathPoints(pathPoints);

    public void AddPathPoint(PathPointTypeEnum pathPointType, Vector3 pos) =>
        EditablePath?.AddPathPoint(pathPointType, pos, MovePathTypeEnum.None);

    /// <summary>Sends the ship to a position. Positions outside the battlefield are ignored.</summary>
    public void SetMovePos(Vector3 pos)
    {
        if (EditablePath is not { } path || BattleRDataManager.Instance.IsOverBFBorder(pos))
        {
            return;
        }

        if (IsInState(SpaceshipStateIdEnum.FightMainArtillery) && !IsShootingMainArtillery)
        {
            EnterFightMainArtillerySS(false);
        }

        path.ClearPathPoints();
        path.AddPathPoint(PathPointTypeEnum.Normal, pos, MovePathTypeEnum.MoveToSpecifiedPos);
    }

    /// <summary>Which path of the ship is drawn. During the fight, only selected ships show theirs.</summary>
    public SPMovePathHintStateEnum SPMovePathHintState => movePathHint.SPMovePathHintState;

    /// <summary>Sets which path of the ship is drawn. Takes effect at once, even while the battle is paused.</summary>
    public void SetSPMovePathHintState(SPMovePathHintStateEnum state)
    {
        if (IsDestroy)
        {
            return;
        }

        movePathHint.SPMovePathHintState = state;
        if (BattleTimeManager.Instance.IsStopTime())
        {
            movePathHint.Update();
        }
    }

    /// <summary>Shows a path while the player is drawing it.</summary>
    public void UpdateShow(List<PathPoint> pathPoints)
    {
        if (!IsDestroy)
        {
            movePathHint.UpdateShow(pathPoints);
        }
    }
}
