using System.Numerics;
using PB;

namespace FleetClient;

// How it moves. Speeds are units a second, angles degrees.
public sealed partial class Spaceship
{
    public float ActualMoveAroundRadius => GetActualMoveAroundRadius();

    /// <summary>Its way around a target, see <see cref="BattleDefine.SPLongitudeDirDic"/>.</summary>
    public int LongitudeIndex { get; set; }

    public bool EngineInState(MotionIdEnum motionId) => false;

    public bool IsInMotionState(MotionIdEnum motionId) => false;

    public float GetPropulsion() => 0;

    public float GetCurSpeed() => 0;

    public float GetMaxSpeed() => 0;

    /// <summary>Another thing has run into it.</summary>
    public void CollisionDeceleration(
        EntityType entityType, CollisionTypeEnum collisionType, SpaceshipPartTypeEnum spaceshipPartType)
    {
    }

    public void ApplyCollisionRollAngle(float angle)
    {
    }

    public void SetMeetEnemyType(MeetEnemyTypeEnum type)
    {
    }

    public void ChangeMeetEnemyType()
    {
    }

    public void CalLRMeetEnemyType()
    {
    }

    public void LaunchEngine()
    {
    }

    public void ShutDownEngine()
    {
    }

    public bool IsLaunchEngine() => false;

    public List<PathPoint>? GetPathPoints() => null;

    /// <summary>To be given back with <see cref="ObjectPoolManager.ReleasePathPointList"/>.</summary>
    public List<PathPoint>? GetRemainPathPoints() => null;

    /// <summary>It flies to a place where the player has sent it.</summary>
    public bool IsMoveToSpecifiedPos() => false;

    public void ClearPathPoints()
    {
    }

    public void AddPathPoints(List<PathPoint> pathPoints)
    {
    }

    public void AddPathPoint(PathPointTypeEnum pathPointType, Vector3 pos)
    {
    }

    /// <summary>Sends it somewhere on the field. A place outside changes nothing.</summary>
    public void SetMovePos(Vector3 pos)
    {
    }

    public void NoneMS()
    {
    }

    /// <summary>It moves by itself.</summary>
    public void MobilityMS(MeetEnemyTypeEnum meetEnemyType)
    {
    }

    public void DontMoveMS()
    {
    }

    public void MoveOnStandby()
    {
    }

    public void LOGOnlyMS()
    {
    }

    public void ImmobileLookAtMS()
    {
    }

    public void RetreatMS()
    {
    }

    /// <summary>It moves as another client says.</summary>
    public void SyncMS()
    {
    }

    public void RollbackMS()
    {
    }

    public void AvoidAll()
    {
    }

    public void AvoidIgnoreEnemy()
    {
    }

    public bool IsLetFriendSPGo(Vector3 targetPos) => false;

    public Vector3 CalculateMovementDelta(
        Vector3 sourcePos, Vector3 targetPos, float speed, float maxSpeed, float deltaTime) => default;

    public void SetSyncData(Vector3 pos, Vector3 dir, float speed)
    {
    }

    public float GetActualMoveAroundRadius() => 0;

    public void SetActualMoveAroundRadius(float value)
    {
    }

    public float GetNormalMoveAroundRadius() => 0;

    public bool IsCollisionSP() => false;

    public void RigidbodyCompClear()
    {
    }
}
