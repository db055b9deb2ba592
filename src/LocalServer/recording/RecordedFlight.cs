using System.Numerics;
using Orv;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>
/// Path of a projectile, drone or satellite. Recorded in segments of several steps, each written to the frame in which it
/// started.
/// </summary>
internal sealed class RecordedFlight(Unit unit, int number)
{
    /// <summary>Steps per segment, as replays expect.</summary>
    private const int Length = 5;

    private LogFrame? firstFrame;
    private Vector3 segmentStart;
    private Vector3 lastPosition;
    private Vector3 segmentDirection;
    private int stepCount;

    public Unit Unit => unit;

    /// <summary>Id of the unit in the replay.</summary>
    public int Number => number;

    /// <summary>Last frame in which the unit existed.</summary>
    public int LastFrame { get; set; }

    /// <summary>Records the next logic step.</summary>
    public void Update(LogFrame frame)
    {
        lastPosition = unit.position;
        if (firstFrame is null || ++stepCount == Length)
        {
            EndSegment();
            BeginSegment(frame);
        }
    }

    /// <summary>Records the exact current position, for an event at that position.</summary>
    public void RecordPosition(LogFrame frame)
    {
        lastPosition = unit.position;
        EndSegment();
        BeginSegment(frame);
        Write(frame, lastPosition, lastPosition);
    }

    /// <summary>Writes the current segment. If it ended early, replays extrapolate the movement.</summary>
    public void EndSegment()
    {
        if (firstFrame is not null && stepCount > 0)
        {
            Write(firstFrame, segmentStart, segmentStart + (lastPosition - segmentStart) * Length / stepCount);
        }

        firstFrame = null;
    }

    private void BeginSegment(LogFrame frame) =>
        (firstFrame, segmentStart, segmentDirection, stepCount) = (frame, lastPosition, unit.Forward, 0);

    private void Write(LogFrame frame, Vector3 start, Vector3 end) =>
        ReplayLogWriter.Add(frame, LogActionType.AT_Move, new MoveData
    {
        entityId = number,
        from = PositionHelper.ToXYZPos(start),
        to = PositionHelper.ToXYZPos(end),
        dir = ReplayLogWriter.ToDirection(segmentDirection),
    });
}
