using System.Numerics;

namespace FleetClient;

// Where it was told to fly. One that retreats takes no more orders.
public sealed partial class Spaceship
{
    private MovePath? OpenPath => IsInState(SpaceshipStateIdEnum.Retreating) ? null : LiveEngine?.MovePath;

    public List<PathPoint>? GetPathPoints() => LiveEngine?.MovePath.GetPathPoints();

    /// <summary>To be given back with <see cref="ObjectPoolManager.ReleasePathPointList"/>.</summary>
    public List<PathPoint>? GetRemainPathPoints() => LiveEngine?.MovePath.GetRemainPathPoints();

    /// <summary>It flies to a place where the player has sent it.</summary>
    public bool IsMoveToSpecifiedPos() => LiveEngine?.MovePath.MovePathType == MovePathTypeEnum.MoveToSpecifiedPos;

    public void ClearPathPoints() => OpenPath?.ClearPathPoints();

    public void AddPathPoints(List<PathPoint> pathPoints) => OpenPath?.AddPathPoints(pathPoints);

    public void AddPathPoint(PathPointTypeEnum pathPointType, Vector3 pos) =>
        OpenPath?.AddPathPoint(pathPointType, pos, MovePathTypeEnum.None);

    /// <summary>Sends it somewhere on the field. A place outside changes nothing.</summary>
    public void SetMovePos(Vector3 pos)
    {
        if (OpenPath is not { } path || BattleRDataManager.Instance.IsOverBFBorder(pos))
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

    /// <summary>Of the ships only selected ones show their way.</summary>
    public SPMovePathHintStateEnum SPMovePathHintState => movePathHint.SPMovePathHintState;

    /// <summary>While the battle stands still, it shows at once.</summary>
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

    /// <summary>Draws a path that the player is laying.</summary>
    public void UpdateShow(List<PathPoint> pathPoints)
    {
        if (!IsDestroy)
        {
            movePathHint.UpdateShow(pathPoints);
        }
    }
}
