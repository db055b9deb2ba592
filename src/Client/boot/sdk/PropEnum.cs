namespace FleetClient;

/// <summary>Properties of the publisher's platform, by their exact names.</summary>
public enum PropEnum
{
    channelType = 0,
    game = 1,
    media = 2,
    exitGame = 3,
    sdkVersionName = 4,
}
