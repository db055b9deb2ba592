/*
 * Builds each player-facing text once, from a Chinese and an English version, when the class is
 * initialized; later reads return that same string.
 */
using FleetClient;

namespace Orv;

/// <summary>Messages of the sample game's client. Other error messages come from the servers.</summary>
internal static class SampleMessages
{
    public static string LoggingIn { get; } = PlayerLanguage.CombineLanguages("正在登录…", "Logging in ...");

    public static string Unreachable { get; } =
        PlayerLanguage.CombineLanguages("无法连接服务器。", "The server can't be reached.");

    /// <summary>
    /// LoginHelper.GetErrorMessage picks this for ERR_Cancel, the result of a timeout, instead of
    /// the reply's own message.
    /// </summary>
    public static string NoReply { get; } = PlayerLanguage.CombineLanguages("服务器没有应答。", "The server doesn't answer.");

    public static string ConnectionLost { get; } =
        PlayerLanguage.CombineLanguages("与服务器的连接断开了。", "The line to the server broke.");

    public static string MapUnavailable { get; } =
        PlayerLanguage.CombineLanguages("无法进入地图。", "There is no way to the map.");
}
