namespace FleetClient;

// Messages of the publisher's platform. Fields are named as in its JSON.

/// <summary>Response to a login, as read by the client.</summary>
public sealed class QuorvexLoginData
{
    public string status = "";
    public string userId = "";
    public string token = "";
    public string game = "";
    public string channelNo = "";
    public string bind = "";
    public string isGuest = "";
    public string adult = "";
    public string age = "";
    public string memo = "";
    public string mmid = "";
    public string ddid = "";
    public string nickName = "";
}

/// <summary>Player data for opening one of the platform's web pages.</summary>
public sealed class QuorvexCommonWebParam
{
    public string url = "";
    public string userId = "";
    public string token = "";
    public string roleName = "";
    public string roleId = "";
    public string zoneId = "1";
    public string zoneName = "default";
    public string userIdinside = "1";
}
