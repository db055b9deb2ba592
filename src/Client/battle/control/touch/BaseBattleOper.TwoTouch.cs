using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Two fingers pinch or twist. Which of the two is told from their first movements, and holds until they leave.
public abstract partial class BaseBattleOper
{
    /// <summary>How many frames in a row have to agree with the one before them, and one more.</summary>
    private const int MaxThreshold = 2;

    /// <summary>How many degrees off the vertical fingers still are one above the other.</summary>
    private const float UprightAngle = 15f;

    private bool isTwoTouchState;
    private bool isZoom;
    private bool isRota;
    private bool lastResult;
    private int sameResults;
    private float fingerAccA;
    private float fingerAccB;

    /// <summary>Whether a finger moves along the line to the other one, by the directions of both.</summary>
    public static bool IsFingerDirHorizontal(Vector2 moveDir, Vector2 lineDir)
    {
        var isUpright = IsAlong(Angle(lineDir, Vector2.UnitY), UprightAngle);
        return IsAlong(Angle(moveDir, lineDir), isUpright ? 50f : 35f);
    }

    /// <summary>The degrees by which two fingers turn about each other: what the one that turns more does.</summary>
    public static float AbsAngle(Vector2 posA, Vector2 deltaA, Vector2 posB, Vector2 deltaB)
    {
        var (a, b) = (Turn(posA - posB, deltaA), Turn(posB - posA, deltaB));
        return MathF.Abs(a) > MathF.Abs(b) ? a : b;
    }

    /// <summary>The two must not have begun on the interface.</summary>
    protected void UpdateTwoTouchValue(Finger first, Finger second)
    {
        if (isZoom)
        {
            BattleCameraManager.Instance.UpdateTouchValue(CalcFingerHorDistance(first, second), 0);
        }
        else if (isRota)
        {
            BattleCameraManager.Instance.UpdateTouchValue(0, CalcFingerVerDistance(first, second));
        }
        else if (first.Delta != default || second.Delta != default)
        {
            Classify(first, second);
        }
    }

    /// <summary>How much nearer they came to each other in this frame.</summary>
    protected static float CalcFingerHorDistance(Finger first, Finger second) =>
        Vector2.Distance(first.LastPosition, second.LastPosition) - Vector2.Distance(first.Position, second.Position);

    protected static float CalcFingerVerDistance(Finger first, Finger second) =>
        AbsAngle(first.Position, first.Delta, second.Position, second.Delta);

    protected void TwoTouchOver()
    {
        if (isTwoTouchState)
        {
            (isTwoTouchState, isZoom, isRota) = (false, false, false);
            (fingerAccA, fingerAccB, sameResults) = (0, 0, 0);
            BattleCameraManager.Instance.TwoTouchOver();
        }
    }

    private void Classify(Finger first, Finger second)
    {
        isTwoTouchState = true;
        fingerAccA += first.Delta.Length();
        fingerAccB += second.Delta.Length();
        var mover = fingerAccB < fingerAccA ? first : second;
        var isPinch = IsFingerDirHorizontal(
            Maths.Normalize(mover.Delta), Maths.Normalize(first.Position - second.Position));
        sameResults = isPinch == lastResult ? sameResults + 1 : 0;
        lastResult = isPinch;
        if (sameResults > MaxThreshold)
        {
            (isZoom, isRota) = (isPinch, !isPinch);
        }
    }

    private static bool IsAlong(float angle, float tolerance) => angle < tolerance || angle > 180 - tolerance;

    private static float Turn(Vector2 line, Vector2 delta)
    {
        if (delta == default)
        {
            return 0;
        }

        var moved = line + delta;
        var angle = Angle(line, moved);
        angle = angle > 90 ? 180 - angle : angle;
        return line.X * moved.Y - line.Y * moved.X > 0 ? angle : -angle;
    }

    private static float Angle(Vector2 from, Vector2 to) => Maths.Angle(new Vector3(from, 0), new Vector3(to, 0));
}
