using System.Numerics;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Collects the recorded actions by frame.</summary>
internal sealed class ReplayLogWriter
{
    public ReplayLogWriter() => NextFrame();

    /// <summary>All frames, including empty ones. Their indices start at 1.</summary>
    public List<LogFrame> Frames { get; } = [];

    /// <summary>Frame of the current logic step, to which new actions are added.</summary>
    public LogFrame Frame => Frames[^1];

    /// <summary>Converts a direction. Scaled up, because the message only stores integers.</summary>
    public static XYZPos ToDirection(Vector3 forward) => PositionHelper.ToXYZPos(forward * 100);

    public void NextFrame() => Frames.Add(new LogFrame { index = Frames.Count + 1 });

    public void Add<T>(LogActionType type, T message) => Add(Frame, type, message);

    /// <summary>Adds an action to an earlier frame.</summary>
    public static void Add<T>(LogFrame frame, LogActionType type, T message) =>
        frame.action.Add(new LogAction { type = type, data = ProtobufNetUtil.Serialize(message) });
}
