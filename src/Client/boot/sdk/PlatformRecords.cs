namespace FleetClient;

// What the publisher's platform says and takes, as JSON with these names.

/// <summary>An answer to a login, as the client reads it.</summary>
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

/// <summary>Says for whom one of the platform's web pages is opened.</summary>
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
