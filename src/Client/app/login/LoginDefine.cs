namespace FleetClient;

public static class LoginDefine
{
    public const string LastLoginAccountKey = PPDefine.PP_LastLoginAccount;

    /// <summary>Secret that is appended to the data of each request before signing. Configured per deployment.</summary>
    internal static string LoginKey => MainLoader.Instance?.LoginKey ?? "";
}
