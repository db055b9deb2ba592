namespace FleetClient;

/// <summary>What the game server knows about a player's age.</summary>
[Scripted]
public enum AuthenticationStateEnum
{
    /// <summary>It has not said anything yet.</summary>
    None = -1,

    /// <summary>The player has not proven name and age.</summary>
    NotAuthentication = 0,
    UnderAge = 1,
    Adult = 2,
}
