namespace FleetClient.LocalServer;

internal static class RejectedRequest
{
    /// <summary>
    /// Error code for replies with a message for the player. Above the range of codes that make a call throw, so that the
    /// caller can show the message.
    /// </summary>
    public const int ErrorCode = 200_100;
}
