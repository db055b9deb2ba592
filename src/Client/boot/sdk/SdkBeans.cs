namespace Assets.QuorvexSdk.Bean;

// Answers of the publisher's platform, as JSON with these names.

public class BaseBean
{
    /// <summary>"1" means success.</summary>
    public string status = "";
}

/// <summary>An answer to a login, as scripts read it.</summary>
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
