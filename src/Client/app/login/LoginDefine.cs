namespace FleetClient;

public static class LoginDefine
{
    public const string LastLoginAccountKey = PPDefine.PP_LastLoginAccount;

    /// <summary>Put behind the data of each request before it is signed; the deployment says what it is.</summary>
    internal static string LoginKey => MainLoader.Instance?.LoginKey ?? "";
}
