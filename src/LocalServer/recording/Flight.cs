using System.Numerics;
using Orv;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>
/// The way of one bullet, drone or satellite. Records give it in stretches of some steps, each written into the frame in
/// which it began.
/// </summary>
internal sealed class Flight(Unit unit, int number)
{
    /// <summary>What a player of records takes a stretch for.</summary>
    private const int Length = 5;

    private LogFrame? since;
    private Vector3 from;
    private Vector3 last;
    private Vector3 forward;
    private int steps;

    public Unit Unit => unit;

    /// <summary>Its number in the record, where all are small.</summary>
    public int Number => number;

    /// <summary>The last frame that it was there in.</summary>
    public int Seen { get; set; }

    /// <summary>One logic step further.</summary>
    public void Step(LogFrame frame)
    {
        last = unit.position;
        if (since is null || ++steps == Length)
        {
            End();
            Begin(frame);
        }
    }

    /// <summary>Says exactly where it is, for what happens there next.</summary>
    public void Pin(LogFrame frame)
    {
        last = unit.position;
        End();
        Begin(frame);
        Write(frame, last, last);
    }

    /// <summary>Writes the stretch that it is on. What ended early is taken to go on as before.</summary>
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
