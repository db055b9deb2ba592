/*
 * Runs the closing shot on a timer: three seconds of approach, four of circling, then a single
 * callback. SetTarget must come before OnEnter, because it stores the focus and works out the
 * destination from where the camera is at that moment. OnUpdate then drives the shot, and
 * isEnabled marks it as running. Leaving or destroying the state early restores time without
 * calling back.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Camera state at the end of a battle: slows down time, moves to the unit that decided the battle and circles it.
/// </summary>
internal sealed class BattleOverBCS(CameraParameters parameters) : BaseBattleCameraState(parameters)
{
    private const float SlowTimeScale = 0.7f;
    private const float DefaultDistance = 80f;
    private const float TitanDistance = 400f;
    private const float Height = 20f;
    private const float MoveTime = 3f;
    private const float TurnTime = 4f;
    private const float MoveSpeed = 4f;
    private const float LookSpeed = 8f;
    /// <summary>
    /// Degrees per second, so the four seconds of circling cover about 80 degrees.
    /// </summary>
    private const float CircleSpeed = -20f;

    private Vector3 focusPosition;
    private Vector3 cameraDestination;
    private float elapsedSeconds;
    private bool isEnabled;
    private Action<bool>? onFinished;

    public override BattleCameraStateTypeEnum BattleCameraStateType => BattleCameraStateTypeEnum.BattleOver;

    public void SetTarget(CombatUnit unit, Action<bool>? onFinished) =>
        SetTarget(
            unit.Position, unit is Spaceship { EntityType: EntityType.Orv_Titan } titan
                ? titan.GetHorizontalMaxRadius() + TitanDistance : DefaultDistance, onFinished);

    public void SetTarget(Vector3 position, float distance, Action<bool>? onFinished)
    {
        (focusPosition, this.onFinished) = (position, onFinished);
        var awayDirection = Camera.Position - focusPosition;
        // Normalizing a zero vector would give NaN; a zero direction instead puts the destination
        // straight above the focus.
        awayDirection = awayDirection == default ? default : Vector3.Normalize(awayDirection);
        // The direction is normalized with its vertical part, so a higher camera ends up closer
        // horizontally: offset (80, 60, 0) with distance 80 gives 64 sideways.
        cameraDestination =
            new Vector3(
                focusPosition.X + (awayDirection.X * distance), focusPosition.Y + Height,
                focusPosition.Z + (awayDirection.Z * distance));
    }

    public override void OnEnter()
    {
        (elapsedSeconds, isEnabled) = (0, true);
        Clock.Scale = SlowTimeScale;
    }

    /// <summary>Moves to the unit, then circles it. Uses unscaled time, because this state changes the time scale.</summary>
    public override void OnUpdate(float deltaTime)
    {
        if (!isEnabled)
        {
            return;
        }

        var unscaledDelta = Clock.UnscaledDelta;
        elapsedSeconds += unscaledDelta;
        Camera.SlerpLookAt(focusPosition, LookSpeed * unscaledDelta);
        if (elapsedSeconds <= MoveTime)
        {
            Camera.LerpTo(cameraDestination, MoveSpeed * unscaledDelta);
        }
        else if (elapsedSeconds < MoveTime + TurnTime)
        {
            Camera.RotateAround(focusPosition, Vector3.UnitY, CircleSpeed * unscaledDelta);
        }
        else
        {
            // Ends first, so the callback runs at normal speed and later frames cannot call it
            // again.
            End();
            onFinished?.Invoke(true);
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
        // Resets the time scale only once per shot, so a later OnExit or OnDestroy leaves a scale
        // set since then alone.
        if (isEnabled)
        {
            isEnabled = false;
            Clock.Scale = 1f;
        }
    }
}
