using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Camera state at the end of a battle: slows down time, moves to the unit that decided the battle and circles it.
/// </summary>
internal sealed class BattleOverBCS(CameraPlace place) : BaseBattleCameraState(place)
{
    private const float SlowTime = 0.7f;
    private const float UsualDistance = 80f;
    private const float TitanDistance = 400f;
    private const float Height = 20f;
    private const float MoveTime = 3f;
    private const float TurnTime = 4f;
    private const float MoveSpeed = 4f;
    private const float LookSpeed = 8f;
    private const float CircleSpeed = -20f;

    private Vector3 focus;
    private Vector3 targetPoint;
    private float passed;
    private bool isEnabled;
    private Action<bool>? finished;

    public override BattleCameraStateTypeEnum BattleCameraStateType => BattleCameraStateTypeEnum.BattleOver;

    public void SetTarget(CombatUnit unit, Action<bool>? finished)
    {
        (focus, this.finished) = (unit.Position, finished);
        var distance = unit is Spaceship { EntityType: EntityType.Orv_Titan } titan
            ? titan.GetHorizontalMaxRadius() + TitanDistance : UsualDistance;
        var away = Camera.Position - focus;
        away = away == default ? default : Vector3.Normalize(away);
        targetPoint = new Vector3(focus.X + (away.X * distance), focus.Y + Height, focus.Z + (away.Z * distance));
    }

    public override void OnEnter()
    {
        (passed, isEnabled) = (0, true);
        Clock.Scale = SlowTime;
    }

    /// <summary>Moves to the unit, then circles it. Uses unscaled time, because this state changes the time scale.</summary>
    public override void OnUpdate(float deltaTime)
    {
        if (!isEnabled)
        {
            return;
        }

        var time = Clock.UnscaledDelta;
        passed += time;
        Camera.LookSoftlyAt(focus, LookSpeed * time);
        if (passed <= MoveTime)
        {
            Camera.MoveSoftlyTo(targetPoint, MoveSpeed * time);
        }
        else if (passed < MoveTime + TurnTime)
        {
            Camera.RotateAround(focus, Vector3.UnitY, CircleSpeed * time);
        }
        else
        {
            End();
            finished?.Invoke(true);
        }
    }

    public override void OnExit() => End();

    public override void OnDestroy()
    {
        base.OnDestroy();
        End();
    }

    private void End()
    {
        if (isEnabled)
        {
            isEnabled = false;
            Clock.Scale = 1f;
        }
    }
}
