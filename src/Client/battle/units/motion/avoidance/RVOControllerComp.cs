using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Local avoidance of a ship: which ships it avoids, and its radius for others. Ships close to each other use a smaller
/// radius, so that they can pass.
/// </summary>
public sealed partial class RVOControllerComp
{
    private const float TimeHorizon = 10f;
    private const float MinTurnSpeed = 1f;

    /// <summary>Seconds after which a ship that flies away from its destination must turn back.</summary>
    private const float MaxDetourSeconds = 4f;

    private const int OwnSideLayer = 4;
    private const int EnemyLayer = 8;

    private readonly Spaceship ownerSP;
    private readonly AvoidanceAgent agent;
    private bool hasRequestedMovement;
    private float detourSeconds;

    public RVOControllerComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        agent = new AvoidanceAgent { TimeHorizon = TimeHorizon };
        RVOManager.Instance.Add(this, agent);
        sphere = AddSphereCollider();
        RefreshRadius();
        BattleEvents.StateChanged.Listen(OnBattleStateChange);
        BattleEvents.ShieldOpened.Listen(OnShieldChange);
    }

    private bool IsOwnSide => ownerSP.m_campId == BattleRDataManager.Instance.m_ownSideCampId;

    public void AvoidAll() => agent.CollidesWith = BattleDefine.RVOLayer_All;

    /// <summary>Avoids only ships of the same side.</summary>
    public void AvoidIgnoreEnemy() =>
        agent.CollidesWith = IsOwnSide ? BattleDefine.RVOLayer_MVR : BattleDefine.RVOLayer_Enemy;

    /// <summary>Movement towards a position within this time that avoids other ships.</summary>
    public Vector3 CalculateMovementDelta(
        Vector3 sourcePos, Vector3 targetPos, float speed, float maxSpeed, float deltaTime)
    {
        (agent.Position, hasRequestedMovement) = (sourcePos, true);
        detourSeconds = Vector3.Dot(targetPos - sourcePos, ownerSP.Forward) < 0f ? detourSeconds + deltaTime : 0f;
        agent.MustTurnBack = detourSeconds > MaxDetourSeconds || ownerSP.EngineInState(MotionIdEnum.BorderBack);
        agent.SetTarget(targetPos, speed, maxSpeed);
        return agent.GetDisplacement(deltaTime);
    }

    /// <summary>
    /// Updates the ship's position for the others, or hides it if it is inactive. A ship that hasn't requested a movement
    /// counts as keeping its course.
    /// </summary>
    internal void UpdateAgent()
    {
        agent.Position = ownerSP.Position;
        agent.Layer = ownerSP.RootGO is not { ActiveInHierarchy: true } ? 0 : IsOwnSide ? OwnSideLayer : EnemyLayer;
        agent.ActualVelocity = ownerSP.RootTran is { } tran ? tran.Forward * ownerSP.GetCurSpeed() : Vector3.Zero;
        agent.TurnSpeed = MathF.Max(
            ownerSP.GetAttribute(AttributeTypeEnum.SP_MaxRoteSpeed) * ExecuteMove.LargeTurnFraction, MinTurnSpeed);
        (agent.HasRightOfWay, hasRequestedMovement) = (!hasRequestedMovement, false);
    }

    public void Destroy()
    {
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
        BattleEvents.ShieldOpened.Listen(OnShieldChange, isAdd: false);
        RVOManager.Instance.Remove(this, agent);
        sphere.GetComponent<CollisionMC>()?.Destroy();
    }
}
