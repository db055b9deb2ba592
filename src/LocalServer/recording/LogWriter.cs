using System.Numerics;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Collects what happens, frame by frame.</summary>
internal sealed class LogWriter
{
    public LogWriter() => NextFrame();

    /// <summary>From 1. Those in which nothing has happened are here too.</summary>
    public List<LogFrame> Frames { get; } = [];

    /// <summary>The one that goes on.</summary>
    public LogFrame Frame => Frames[^1];

    /// <summary>A direction. Its length says nothing, but a long one is more exact.</summary>
    public static XYZPos ToDirection(Vector3 forward) => PositionHelper.ToXYZPos(forward * 100);

    public void NextFrame() => Frames.Add(new LogFrame { index = Frames.Count + 1 });

    public void Add<T>(LogActionType type, T message) => Add(Frame, type, message);

    /// <summary>Adds what is known only now to a frame that has passed.</summary>
    public static void Add<T>(LogFrame frame, LogActionType type, T message) =>
        frame.action.Add(new LogAction { type = type, data = ProtobufNetUtil.Serialize(message) });
}
