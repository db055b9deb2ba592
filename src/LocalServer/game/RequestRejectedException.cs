using PB;

namespace FleetClient.LocalServer;

/// <summary>Thrown by a feature to reject a request. The message is sent to the player.</summary>
public sealed class RequestRejectedException(string message, ResultType type = ResultType.ERR_LEVEL_FLOAT) : Exception(message)
{
    public ResultType Type { get; } = type;

    /// <summary>For changes that couldn't be saved and were therefore undone.</summary>
    public static RequestRejectedException SaveFailed => new("进度无法保存，请检查磁盘空间。");
}
