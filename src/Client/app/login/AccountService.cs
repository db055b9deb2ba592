namespace FleetClient;

/// <summary>Gives code in lower layers access to the login data.</summary>
internal sealed class AccountService : IAccountService
{
    public long AccountId => LoginManager.ProxyAuthResult?.accountId ?? 0;

    public string? Token => LoginManager.ProxyAuthResult?.token;

    public int LoginNodeId => LoginManager.ProxyAuthResult?.loginNodeId ?? 0;

    public void OpenWebPage(string url) => LuaCallFunc.OpenURL(url);

    public void FetchNotices() => LoginManager.Instance.GetNoticeInfo();
}
