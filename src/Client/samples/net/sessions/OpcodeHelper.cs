namespace Orv;

/// <summary>Classifies messages by opcode, and logs them.</summary>
public static class OpcodeHelper
{
    private static readonly HashSet<ushort> unloggedOpcodes = [OuterOpcode.C2G_Ping, OuterOpcode.G2C_Ping];

    public static bool IsOuterMessage(ushort opcode) => opcode < OpcodeRangeDefine.OuterMaxOpcode;

    /// <summary>True for messages between servers. Also true for <see cref="ActorResponse"/>.</summary>
    public static bool IsInnerMessage(ushort opcode) => opcode > OpcodeRangeDefine.OuterMaxOpcode;

    public static bool IsNeedLogMessage(ushort opcode) => !unloggedOpcodes.Contains(opcode);

    /// <summary>Logs a message if the developer option is set.</summary>
    public static void LogMsg(int zone, ushort opcode, object message) => LogMsg("zone", zone, opcode, message);

    /// <inheritdoc cref="LogMsg(int, ushort, object)"/>
    public static void LogMsg(ushort opcode, long actorId, object message) =>
        LogMsg("actorId", actorId, opcode, message);

    private static void LogMsg(string label, long id, ushort opcode, object message)
    {
        if (Game.Options.Develop != 0 && IsNeedLogMessage(opcode))
        {
            Log.Debug("{0}: {1} {2}", label, id, MessageLogFormatter.ToLogText(message));
        }
    }
}
