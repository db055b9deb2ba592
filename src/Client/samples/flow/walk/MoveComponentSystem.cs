using System.Numerics;
using FleetEngine;
using Orv.EventType;

namespace Orv;

public static class MoveComponentSystem
{
    /// <summary>Minimum length of a segment that has a direction.</summary>
    private const float MinSegmentLength = 0.01f;
    private const double MinSpeed = 0.0001;

    /// <summary>
    /// Cancels the current movement and moves the unit along a path. Returns true on arrival; false if the movement can't
    /// start, for example with fewer than two points or without speed, or if it is cancelled or replaced.
    /// </summary>
    /// <param name="path">Points of the path. The first one must be the unit's position.</param>
    /// <param name="speed">World units per second.</param>
    /// <param name="turnTime">See <see cref="MoveComponent.TurnTime"/>.</param>
    public static async OrvTask<bool> MoveToAsync(
        this MoveComponent self, List<Vector3> path, float speed, int turnTime = 100, OrvCancellationToken? token = null)
    {
        self.Stop();
        if (path.Count < 2 || !(speed > 0) || token.IsCancel())
        {
            return false;
        }

        self.Targets.AddRange(path);
        (self.IsTurnHorizontal, self.TurnTime, self.Speed) = (true, turnTime, speed);
        var movement = OrvTask<bool>.Create(fromPool: true);
        self.Callback = movement.SetResult;
        var unit = self.GetParent<Unit>()!;
        Game.EventSystem.Publish(new MoveStart { unit = unit });
        self.StartMove();
        token?.Add(Cancel);
        bool hasArrived;
        try
        {
            hasArrived = await movement;
        }
        finally
        {
            token?.Remove(Cancel);
        }

        if (hasArrived)
        {
            Game.EventSystem.Publish(new MoveStop { unit = unit });
        }

        return hasArrived;

        void Cancel() => self.Stop();
    }

    /// <summary>Updates the unit's position for the current time, which may pass several points.</summary>
    /// <param name="isCancelled">
    /// True if the movement is being cancelled. It then doesn't count as arrived, even at the last point.
    /// </param>
    public static void MoveForward(this MoveComponent self, bool isCancelled)
    {
        var unit = self.GetParent<Unit>()!;
        var time = LogicTime - self.StartTime;
        while (time > 0)
        {
            self.UpdateTransform(unit, time);
            time -= self.NeedTime;
            if (time < 0)
            {
                return;
            }

            if (self.N >= self.Targets.Count - 1)
            {
                self.Arrive(unit, !isCancelled);
                return;
            }

            self.SetNextTarget();
        }
    }

    public static void StartMove(this MoveComponent self)
    {
        self.BeginTime = self.StartTime = LogicTime;

        // Default for paths whose segments are too short to have a direction.
        self.From = self.To = self.GetParent<Unit>()!.Rotation;
        self.SetNextTarget();

        // Called every step, like a frame timer. A frame timer would log an error when it is removed at the end.
        self.MoveTimer = StateFrameTimerComponent.Instance!.NewRepeatedTimer(frames: 1, TimerType.MoveTimer, self);
    }

    public static void SetNextTarget(this MoveComponent self)
    {
        var unit = self.GetParent<Unit>()!;
        self.N++;
        var segment = self.GetFaceV();
        self.StartPos = unit.Position;
        self.StartTime += self.NeedTime;
        self.NeedTime = (long)(segment.Length() / self.Speed * 1000);
        if (self.TurnTime < 0 || (self.TurnTime > 0 && segment.LengthSquared() < MinSegmentLength * MinSegmentLength))
        {
            return;
        }

        if (self.TurnTime > 0)
        {
            self.From = unit.Rotation;
        }

        var direction = self.IsTurnHorizontal ? segment with { Y = 0 } : segment;
        if (MathF.Abs(direction.X) > MinSegmentLength || MathF.Abs(direction.Z) > MinSegmentLength)
        {
            self.To = Maths.LookRotation(direction);
            if (self.TurnTime == 0)
            {
                unit.Rotation = self.To;
            }
        }
    }

    public static Vector3 GetFaceV(this MoveComponent self) => self.NextTarget - self.PreTarget;

    /// <summary>Sets the unit's position. A running movement isn't affected and overwrites it.</summary>
    public static bool FlashTo(this MoveComponent self, Vector3 target)
    {
        self.GetParent<Unit>()!.Position = target;
        return true;
    }

    /// <summary>Ends the movement at the position for the current time.</summary>
    public static void Stop(this MoveComponent self)
    {
        if (self.Targets.Count > 0)
        {
            self.MoveForward(isCancelled: true);
        }

        self.Clear();
    }

    /// <summary>Ends the movement at the last updated position.</summary>
    public static void Clear(this MoveComponent self) => self.Reset()?.Invoke(false);

    public static bool IsArrived(this MoveComponent self) => self.Targets.Count == 0;

    /// <summary>Returns true if the speed is valid and the unit is moving. Has no effect on the movement.</summary>
    public static bool ChangeSpeed(this MoveComponent self, float speed) => !self.IsArrived() && speed >= MinSpeed;

    private static long LogicTime => Game.Scene.GetComponent<StateFrameComponent>()!.CurrentTime;

    private static void UpdateTransform(this MoveComponent self, Unit unit, long time)
    {
        if (time >= self.NeedTime)
        {
            unit.Position = self.NextTarget;
            if (self.TurnTime > 0)
            {
                unit.Rotation = self.To;
            }

            return;
        }

        unit.Position = Vector3.Lerp(self.StartPos, self.NextTarget, (float)time / self.NeedTime);
        if (self.TurnTime > 0)
        {
            unit.Rotation = Quaternion.Slerp(self.From, self.To, Math.Min((float)time / self.TurnTime, 1));
        }
    }

    private static void Arrive(this MoveComponent self, Unit unit, bool hasArrived)
    {
        unit.Position = self.NextTarget;
        if (self.TurnTime >= 0)
        {
            unit.Rotation = self.To;
        }

        self.Reset()?.Invoke(hasArrived);
    }

    /// <summary>Resets all fields and returns the callback to call.</summary>
    private static Action<bool>? Reset(this MoveComponent self)
    {
        (self.StartTime, self.StartPos, self.BeginTime, self.NeedTime) = (0, default, 0, 0);
        StateFrameTimerComponent.Instance?.Remove(ref self.MoveTimer);
        self.Targets.Clear();
        (self.Speed, self.N, self.TurnTime, self.IsTurnHorizontal) = (0, 0, 0, false);
        var callback = self.Callback;
        self.Callback = null;
        return callback;
    }
}
