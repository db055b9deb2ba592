using System.Numerics;
using Orv;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>
/// Path of a projectile, drone or satellite. Recorded in segments of several steps, each written to the frame in which it
/// started.
/// </summary>
internal sealed class Flight(Unit unit, int number)
{
    /// <summary>Steps per segment, as replays expect.</summary>
    private const int Length = 5;

    private LogFrame? since;
    private Vector3 from;
    private Vector3 last;
    private Vector3 forward;
    private int steps;

    public Unit Unit => unit;

    /// <summary>Id of the unit in the replay.</summary>
    public int Number => number;

    /// <summary>Last frame in which the unit existed.</summary>
    public int Seen { get; set; }

    /// <summary>Records the next logic step.</summary>
    public void Step(LogFrame frame)
    {
        last = unit.position;
        if (since is null || ++steps == Length)
        {
            End();
            Begin(frame);
        }
    }

    /// <summary>Records the exact current position, for an event at that position.</summary>
    public void Pin(LogFrame frame)
    {
        last = unit.position;
        End();
        Begin(frame);
        Write(frame, last, last);
    }

    /// <summary>Writes the current segment. If it ended early, replays extrapolate the movement.</summary>
    public void End()
    {
        if (since is not null && steps > 0)
        {
            Write(since, from, from + (last - from) * Length / steps);
        }

        since = null;
    }

    private void Begin(LogFrame frame) => (since, from, forward, steps) = (frame, last, unit.Forward, 0);

    private void Write(LogFrame frame, Vector3 start, Vector3 end) => LogWriter.Add(frame, LogActionType.AT_Move, new MoveData
    {
        entityId = number,
        from = PositionHelper.ToXYZPos(start),
        to = PositionHelper.ToXYZPos(end),
        dir = LogWriter.ToDirection(forward),
    });
}
