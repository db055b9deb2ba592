namespace FleetClient;

/// <summary>The kinds of ways into the game.</summary>
public enum LoginProcessTypeEnum
{
    None = 0,
    Normal = 1,
}

/// <summary>How far the player is on the way into the game.</summary>
public enum NormalLPStateEnum
{
    None = 0,
    RequestLoginServerList = 1,
    LoginLoginServer = 2,
    ConnectionGameServer = 3,
    Authentication = 4,
    LoginGameServer = 5,
}

/// <summary>What the login site has said last.</summary>
public enum LoginLoginServerStateEnum
{
    None = 0,
    LoginLoginServerSuccess = 1,
    LoginLoginServerFail = 2,
}

/// <summary>Whether the player's real name has been verified.</summary>
public enum LoginAuthenticationStateEnum
{
    None = 0,
    AuthenticationSuccess = 1,
    AuthenticationFail = 2,
}
