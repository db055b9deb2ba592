namespace FleetClient;

/// <summary>What the publisher's platform can be asked for, by these names.</summary>
public enum PropEnum
{
    channelType = 0,
    game = 1,
    media = 2,
    exitGame = 3,
    sdkVersionName = 4,
}
