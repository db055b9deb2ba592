namespace FleetClient;

public enum LoginProcessTypeEnum
{
    None = 0,
    Normal = 1,
}

/// <summary>Current step of the login process.</summary>
public enum NormalLPStateEnum
{
    None = 0,
    RequestLoginServerList = 1,
    LoginLoginServer = 2,
    ConnectionGameServer = 3,
    Authentication = 4,
    LoginGameServer = 5,
}

/// <summary>Result of the last authentication at the login site.</summary>
public enum LoginLoginServerStateEnum
{
    None = 0,
    LoginLoginServerSuccess = 1,
    LoginLoginServerFail = 2,
}

/// <summary>Result of the verification of the player's legal name.</summary>
public enum LoginAuthenticationStateEnum
{
    None = 0,
    AuthenticationSuccess = 1,
    AuthenticationFail = 2,
}
