using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class of the control schemes for the battlefield. The mouse wheel zooms in all of them: forward zooms in. Pinching
/// with two fingers zooms, twisting rotates. The first movements decide which one it is, until the fingers are lifted.
/// </summary>
public abstract class BaseBattleOper
{
    private const float WheelDeadZone = 0.001f;
    private const float ZoomPerWheelUnit = 500f;

    /// <summary>
    /// A gesture is recognised when more than this many consecutive frames agree with the frame before them.
    /// </summary>
    private const int GestureFrameThreshold = 2;

    /// <summary>
    /// Greatest deviation from the vertical, in degrees, at which two fingers count as one above the other.
    /// </summary>
    private const float UprightAngle = 15f;

    private bool isWheelTurning;

    private bool isTwoTouchState;
    private bool isZooming;
    private bool isRotating;
    private bool wasPinch;
    private int agreeingFrames;
    private float firstFingerDistance;
    private float secondFingerDistance;

    /// <summary>
    /// True if a finger moves along the line between both fingers (pinch), false if it moves across it (twist).
    /// </summary>
    public static bool IsFingerDirHorizontal(Vector2 moveDir, Vector2 lineDir)
    {
        var isUpright = IsParallel(Angle(lineDir, Vector2.UnitY), UprightAngle);
        return IsParallel(Angle(moveDir, lineDir), isUpright ? 50f : 35f);
    }

    /// <summary>
    /// Angle in degrees by which two fingers rotate around each other: that of the finger that rotates more.
    /// </summary>
    public static float AbsAngle(Vector2 posA, Vector2 deltaA, Vector2 posB, Vector2 deltaB)
    {
        var (a, b) = (GetRotationAngle(posA - posB, deltaA), GetRotationAngle(posB - posA, deltaB));
        return MathF.Abs(a) > MathF.Abs(b) ? a : b;
    }

    /// <summary>Handles touch input. Called once a frame with all fingers.</summary>
    public virtual void Update(IReadOnlyList<Finger> fingers)
    {
        if (!BattleRDataManager.Instance.IsInBattleType(PB.FightType.DeviceShow))
        {
            UpdateMouse();
        }
    }

    public virtual void OnFingerTap(Finger finger)
    {
    }

    public virtual void Destroy()
    {
    }

    /// <summary>
    /// Distance in pixels by which two fingers approached each other in this frame; negative if they moved apart.
    /// </summary>
    protected static float CalcFingerHorDistance(Finger first, Finger second) =>
        Vector2.Distance(first.LastPosition, second.LastPosition) - Vector2.Distance(first.Position, second.Position);

    protected static float CalcFingerVerDistance(Finger first, Finger second) =>
        AbsAngle(first.Position, first.Delta, second.Position, second.Delta);

    /// <summary>Zooms or rotates the camera by a two-finger gesture. Neither finger may have started on the UI.</summary>
    protected void UpdateTwoTouchValue(Finger first, Finger second)
    {
        if (isZooming)
        {
            BattleCameraManager.Instance.UpdateTouchValue(CalcFingerHorDistance(first, second), 0);
        }
        else if (isRotating)
        {
            BattleCameraManager.Instance.UpdateTouchValue(0, CalcFingerVerDistance(first, second));
        }
        else if (first.Delta != default || second.Delta != default)
        {
            DetectGesture(first, second);
        }
    }

    protected void TwoTouchOver()
    {
        if (isTwoTouchState)
        {
            (isTwoTouchState, isZooming, isRotating) = (false, false, false);
            (firstFingerDistance, secondFingerDistance, agreeingFrames) = (0, 0, 0);
            BattleCameraManager.Instance.TwoTouchOver();
        }
    }

    private static bool IsParallel(float angle, float tolerance) => angle < tolerance || angle > 180 - tolerance;

    private static float GetRotationAngle(Vector2 line, Vector2 delta)
    {
        if (delta == default)
        {
            return 0;
        }

        var movedLine = line + delta;
        var angle = Angle(line, movedLine);
        angle = angle > 90 ? 180 - angle : angle;
        return line.X * movedLine.Y - line.Y * movedLine.X > 0 ? angle : -angle;
    }

    private static float Angle(Vector2 from, Vector2 to) => Maths.Angle(new Vector3(from, 0), new Vector3(to, 0));

    private void UpdateMouse()
    {
        var wheelDelta = Input.GetAxis(Input.WheelAxis);
        if (MathF.Abs(wheelDelta) > WheelDeadZone)
        {
            isWheelTurning = true;
            BattleCameraManager.Instance.UpdateTouchValue(-wheelDelta * ZoomPerWheelUnit, 0);
        }
        else if (isWheelTurning)
        {
            isWheelTurning = false;
            BattleCameraManager.Instance.SetIsZoomRun(false);
        }
    }

    private void DetectGesture(Finger first, Finger second)
    {
        isTwoTouchState = true;
        firstFingerDistance += first.Delta.Length();
        secondFingerDistance += second.Delta.Length();
        var movingFinger = secondFingerDistance < firstFingerDistance ? first : second;
        var isPinch = IsFingerDirHorizontal(
            Maths.Normalize(movingFinger.Delta), Maths.Normalize(first.Position - second.Position));
        agreeingFrames = isPinch == wasPinch ? agreeingFrames + 1 : 0;
        wasPinch = isPinch;
        if (agreeingFrames > GestureFrameThreshold)
        {
            (isZooming, isRotating) = (isPinch, !isPinch);
        }
    }
}
