/*
 * Builds each text once from a Chinese and an English version, for code such as
 * GateLineComponentSystem that returns or shows it.
 */
using FleetClient;

namespace Orv;

/// <summary>Messages of the sample game's client. Other error messages come from the servers.</summary>
internal static class SampleNotices
{
    public static string LoggingIn { get; } = PlayersLanguage.Both("正在登录…", "Logging in ...");

    /// <summary>
    /// TryOpen returns this when reopening throws; the exception's details go to the log.
    /// </summary>
    public static string Unreachable { get; } = PlayersLanguage.Both("无法连接服务器。", "The server can't be reached.");

    public static string Silence { get; } = PlayersLanguage.Both("服务器没有应答。", "The server doesn't answer.");

    public static string LostLine { get; } = PlayersLanguage.Both("与服务器的连接断开了。", "The line to the server broke.");

    public static string NoWay { get; } = PlayersLanguage.Both("无法进入地图。", "There is no way to the map.");
}
