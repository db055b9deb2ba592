namespace FleetClient;

/// <summary>
/// Properties that can be requested from the publisher's platform. The names are sent as they are, so don't rename them.
/// </summary>
public enum PropEnum
{
    channelType = 0,
    game = 1,
    media = 2,
    exitGame = 3,
    sdkVersionName = 4,
}
