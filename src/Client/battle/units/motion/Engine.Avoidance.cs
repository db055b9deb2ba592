using System.Numerics;
using PB;

namespace FleetClient;

// Effects of other ships on the movement.
public sealed partial class Engine
{
    public void AvoidAll() => rvoControllerComp.AvoidAll();

    public void AvoidIgnoreEnemy() => rvoControllerComp.AvoidIgnoreEnemy();

    public bool IsLetFriendSPGo(Vector3 targetPos) => rvoControllerComp.IsLetFriendSPGo(targetPos);

    public Vector3 CalculateMovementDelta(
        Vector3 sourcePos, Vector3 targetPos, float speed, float maxSpeed, float deltaTime) =>
        rvoControllerComp.CalculateMovementDelta(sourcePos, targetPos, speed, maxSpeed, deltaTime);

    public void ApplyCollisionRollAngle(float collisionRollAngle) =>
        MotionData.m_collisionRollAngle = collisionRollAngle;

    /// <summary>
    /// Slows the ship down after a collision. Larger attackers slow it more, stronger propulsion reduces the effect. Never
    /// speeds the ship up, as it would push against the attacker.
    /// </summary>
    public void CollisionDeceleration(
        EntityType entityType, CollisionTypeEnum collisionType, SpaceshipPartTypeEnum spaceshipPartType)
    {
        var slowedSpeed = MathF.Sqrt(MathF.Max(MotionData.m_propulsion, 0f)) / 6f + 5f - (int)entityType;
        var speed = MotionData.m_curSpeed;
        var isHull = collisionType == CollisionTypeEnum.SPPart;
        if (isHull && spaceshipPartType == SpaceshipPartTypeEnum.Forward)
        {
            speed = MathF.Min(0.33f * speed + 0.67f * slowedSpeed, slowedSpeed);
        }
        else if (collisionType == CollisionTypeEnum.Shield
            || (isHull && spaceshipPartType is SpaceshipPartTypeEnum.Left or SpaceshipPartTypeEnum.Right))
        {
            slowedSpeed += 5f;
            speed = MathF.Min(0.5f * speed + 0.5f * slowedSpeed, slowedSpeed);
        }

        MotionData.m_curSpeed = Math.Clamp(speed, 0f, MathF.Max(MotionData.m_curSpeed, 0f));
    }
}
