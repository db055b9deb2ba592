using PB;

namespace FleetClient.LocalServer;

/// <summary>A feature throws this to turn a request down. The player is told why.</summary>
public sealed class Refusal(string message, ResultType type = ResultType.ERR_LEVEL_FLOAT) : Exception(message)
{
    public ResultType Type { get; } = type;

    /// <summary>What the player did can't be kept, so it hasn't happened.</summary>
    public static Refusal NotStored => new("进度无法保存，请检查磁盘空间。");
}
