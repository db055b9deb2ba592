using System.Numerics;
using PB;

namespace FleetClient;

// What other ships do to its flight.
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
    /// Another ship has run into it. Big ships slow it most, and its own propulsion holds against them. One that is slower
    /// already stays so: sped up, it would press on whoever rammed it.
    /// </summary>
    public void CollisionDeceleration(
        EntityType entityType, CollisionTypeEnum collisionType, SpaceshipPartTypeEnum spaceshipPartType)
    {
        var held = MathF.Sqrt(MathF.Max(MotionData.m_propulsion, 0f)) / 6f + 5f - (int)entityType;
        var speed = MotionData.m_curSpeed;
        var isHull = collisionType == CollisionTypeEnum.SPPart;
        if (isHull && spaceshipPartType == SpaceshipPartTypeEnum.Forward)
        {
            speed = MathF.Min(0.33f * speed + 0.67f * held, held);
        }
        else if (collisionType == CollisionTypeEnum.Shield
            || (isHull && spaceshipPartType is SpaceshipPartTypeEnum.Left or SpaceshipPartTypeEnum.Right))
        {
            held += 5f;
            speed = MathF.Min(0.5f * speed + 0.5f * held, held);
        }

        MotionData.m_curSpeed = Math.Clamp(speed, 0f, MathF.Max(MotionData.m_curSpeed, 0f));
    }
}
