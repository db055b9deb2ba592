namespace Assets.QuorvexSdk.Bean;

// Responses of the publisher's platform. Fields are named as in its JSON.

public class BaseBean
{
    /// <summary>Result of the request: "1" for success.</summary>
    public string status = "";
}

/// <summary>Response to a login, as read by Lua scripts.</summary>
public sealed class LoginCallbackBean : BaseBean
{
    public string adult = "";
    public string bind = "";
    public string channelNo = "";
    public string game = "";
    public string isGuest = "";
    public string memo = "";
    public string registTime = "";
    public string token = "";
    public string userId = "";
}
