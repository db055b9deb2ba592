namespace FleetClient;

/// <summary>Steps of a new player from the first launch to the first battle, for analytics.</summary>
public enum ENewPlayerStep
{
    Launch = 0,
    RequestProxyServer = 1,
    HotupdateStart = 2,
    HotupdateFinished = 3,
    LoginSdk = 4,
    LoginLoginServer = 5,
    LoginGameServer = 6,
    PlayStartUpVideo = 7,
    EnterFirstBattle = 8,
}
