/*
 * Eases the camera towards a point that SetTarget computes once, while each update turns it
 * towards the unit's current position.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>Camera state that moves smoothly to a position in front of a unit and looks back at it.</summary>
internal sealed class FocusTargetBCS(CameraParameters parameters) : BaseBattleCameraState(parameters)
{
    private const float DistanceAhead = 300f;
    private const float Height = 35f;
    private const float MoveSpeed = 3f;
    private const float TurnSpeed = 2f;

    private CombatUnit? unit;
    private Vector3 targetPos;

    public override BattleCameraStateTypeEnum BattleCameraStateType => BattleCameraStateTypeEnum.FocusTarget;

    public void SetTarget(CombatUnit unit)
    {
        this.unit = unit;
        // A unit at (10, 0, 20) that faces +Z gives (10, 35, 320). Without a root transform, the
        // point has the unit's own X and Z.
        targetPos = (unit.Position + ((unit.RootTran?.Forward ?? default) * DistanceAhead)) with { Y = Height };
    }

    public override void OnUpdate(float deltaTime)
    {
        // The camera stays where it is once the unit is destroyed or cleared.
        if (unit is { IsDestroy: false })
        {
            Camera.SlerpLookAt(unit.Position, TurnSpeed * deltaTime);
            Camera.LerpTo(targetPos, MoveSpeed * deltaTime);
        }
    }

    public override void OnExit() => unit = null;
}
