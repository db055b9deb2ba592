namespace Orv;

/// <summary>What the number of a message tells, and the log of messages.</summary>
public static class OpcodeHelper
{
    private static readonly HashSet<ushort> ignoreDebugLogMessageSet = [OuterOpcode.C2G_Ping, OuterOpcode.G2C_Ping];

    public static bool IsOuterMessage(ushort opcode) => opcode < OpcodeRangeDefine.OuterMaxOpcode;

    /// <summary>Whether servers send it to each other. The plain answer of units counts as such a message too.</summary>
    public static bool IsInnerMessage(ushort opcode) => opcode > OpcodeRangeDefine.OuterMaxOpcode;

    public static bool IsNeedLogMessage(ushort opcode) => !ignoreDebugLogMessageSet.Contains(opcode);

    /// <summary>Writes the message down while somebody develops.</summary>
    public static void LogMsg(int zone, ushort opcode, object message) => LogMsg("zone", zone, opcode, message);

    /// <inheritdoc cref="LogMsg(int, ushort, object)"/>
    public static void LogMsg(ushort opcode, long actorId, object message) =>
        LogMsg("actorId", actorId, opcode, message);

    private static void LogMsg(string what, long id, ushort opcode, object message)
    {
        if (Game.Options.Develop != 0 && IsNeedLogMessage(opcode))
        {
            Log.Debug("{0}: {1} {2}", what, id, MessageText.Of(message));
        }
    }
}
