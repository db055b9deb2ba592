using System.Numerics;
using PB;

namespace FleetClient;

// Motion of the ship. Speeds are in units per second, angles in degrees.
public sealed partial class Spaceship
{
    private readonly Engine engine;
    private readonly RigidbodyComp rigidbodyComp;
    private readonly AssignOrbitComp assignOrbitComp;
    private readonly AssignLongitudeComp assignLongitudeComp;
    private readonly SPMovePathHintComp movePathHint;

    /// <summary>
    /// Direction from the target in which the ship takes its position: index into
    /// <see cref="AssignLongitudeComp.Directions"/>.
    /// </summary>
    public int LongitudeIndex { get; set; }

    /// <summary>Engine that moves the ship. Null during construction and after <see cref="Destroy"/>.</summary>
    private Engine? LiveEngine => IsDestroy ? null : engine;

    /// <summary>Null during a retreat as well: the ship would turn round in its jump door.</summary>
    private Engine? ControllableEngine => IsInState(SpaceshipStateIdEnum.Retreating) ? null : LiveEngine;

    public bool EngineInState(MotionIdEnum motionId) => LiveEngine?.IsInState(motionId) ?? false;

    public bool IsInMotionState(MotionIdEnum motionId) => EngineInState(motionId);

    public float GetPropulsion() => LiveEngine?.MotionData.m_propulsion ?? 0;

    public float GetCurSpeed() => LiveEngine?.MotionData.m_curSpeed ?? 0;

    public float GetMaxSpeed() => LiveEngine?.MotionData.m_maxSpeed ?? 0;

    /// <summary>Direction in which the ship wants to fly.</summary>
    public Vector3 GetDesiredDirection() => LiveEngine?.MotionData.m_desireDir ?? default;

    /// <summary>
    /// Slows the ship down after another one has run into it. <paramref name="entityType"/> is that of the other ship; the
    /// other parameters say where this ship was hit.
    /// </summary>
    public void CollisionDeceleration(
        EntityType entityType, CollisionTypeEnum collisionType, SpaceshipPartTypeEnum spaceshipPartType) =>
        LiveEngine?.CollisionDeceleration(entityType, collisionType, spaceshipPartType);

    public void ApplyCollisionRollAngle(float angle) => LiveEngine?.ApplyCollisionRollAngle(angle);

    public void SetMeetEnemyType(MeetEnemyTypeEnum type) => LiveEngine?.MeetEnemyType = type;

    public void ChangeMeetEnemyType() => LiveEngine?.ChangeMeetEnemyType();

    /// <summary>
    /// Chooses anew on which side the ship passes its target. Only affects the player's own ships, unless both sides must be
    /// treated alike.
    /// </summary>
    public void CalLRMeetEnemyType()
    {
        if (BattlePlayerManager.Instance.TreatsSidesAlike
            || (m_campId == BattleRDataManager.Instance.m_ownSideCampId && m_roleType == RoleTypeEnum.MainViewRole))
        {
            LiveEngine?.CalLRMeetEnemyType();
        }
    }

    public void LaunchEngine() => ControllableEngine?.Launch();

    public void ShutDownEngine() => ControllableEngine?.ShutDown();

    public bool IsLaunchEngine() => LiveEngine?.IsLaunch ?? false;

    public void NoneMS() => LiveEngine?.NoneMS();

    /// <summary>Makes the ship circle its target.</summary>
    public void MobilityMS(MeetEnemyTypeEnum meetEnemyType) => ControllableEngine?.MobilityMS(meetEnemyType);

    public void DontMoveMS() => ControllableEngine?.DontMoveMS();

    public void MoveOnStandby() => ControllableEngine?.MoveOnStandbyMS();

    public void LOGOnlyMS() => LiveEngine?.LOGOnlyMS();

    public void ImmobileLookAtMS() => LiveEngine?.ImmobileLookAtMS();

    public void RetreatMS() => LiveEngine?.RetreatMS();

    /// <summary>Makes the ship follow the positions that another client sends.</summary>
    public void SyncMS() => LiveEngine?.SyncMS();

    public void RollbackMS() => LiveEngine?.Rollback();

    public void AvoidAll() => LiveEngine?.AvoidAll();

    public void AvoidIgnoreEnemy() => LiveEngine?.AvoidIgnoreEnemy();

    public bool IsLetFriendSPGo(Vector3 targetPos) => LiveEngine?.IsLetFriendSPGo(targetPos) ?? false;

    public Vector3 CalculateMovementDelta(
        Vector3 sourcePos, Vector3 targetPos, float speed, float maxSpeed, float deltaTime) =>
        LiveEngine?.CalculateMovementDelta(sourcePos, targetPos, speed, maxSpeed, deltaTime) ?? default;

    public void SetSyncData(Vector3 pos, Vector3 dir, float speed) =>
        LiveEngine?.MotionData.SetSyncData(pos, dir, speed);

    /// <summary>
    /// Sets whether another ship is too close. While the player moves this ship before the battle, its outline shows that.
    /// Ignored during the fight.
    /// </summary>
    public void SetIsCollisionSP(bool isCollisionSP)
    {
        if (IsDestroy || BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            return;
        }

        if (m_isDrag)
        {
            SetOutLine(!isCollisionSP);
        }

        m_isCollisionSP = isCollisionSP;
    }

    /// <summary>True while the ship touches another one.</summary>
    public bool IsCollisionSP() => !IsDestroy && rigidbodyComp.IsCollisionSP();

    public void RigidbodyCompClear()
    {
        if (!IsDestroy)
        {
            rigidbodyComp.Clear();
        }
    }
}
