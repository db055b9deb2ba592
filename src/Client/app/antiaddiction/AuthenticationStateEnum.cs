namespace FleetClient;

/// <summary>Age status of a player, as sent by the game server.</summary>
[Scripted]
public enum AuthenticationStateEnum
{
    /// <summary>Not received yet.</summary>
    None = -1,

    /// <summary>The player hasn't verified name and age.</summary>
    NotAuthentication = 0,
    UnderAge = 1,
    Adult = 2,
}
