namespace FleetClient;

// The session and the player.
public sealed partial class CSharpCallLuaPort
{
    /// <summary>The scripts' name of a message from the server.</summary>
    public string? GetS2CProtoNameByProtoId(int protoId) =>
        m_cSharpCallLuaInterface?.GetS2CProtoNameByProtoId(protoId);

    public void RefreshNetDelay(int netDelayTime) => m_cSharpCallLuaInterface?.RefreshNetDelay(netDelayTime);

    /// <summary>Hands over the game server's reply to the login.</summary>
    /// <exception cref="InvalidOperationException">The scripts have no table, so no session can begin.</exception>
    public void LoginNetMsg(NetMsg? netMsg)
    {
        if (m_cSharpCallLuaInterface is null)
        {
            throw new InvalidOperationException($"The scripts have no global table {nameof(CSharpCallLuaPort)}.");
        }

        m_cSharpCallLuaInterface.LoginNetMsg(netMsg);
    }

    public void LoginQuene(NetMsg? netMsg) => m_cSharpCallLuaInterface?.LoginQuene(netMsg);

    public void Logout() => m_cSharpCallLuaInterface?.Logout();

    public void TriggerEvent(int eventId, params object?[] paramsData) =>
        m_cSharpCallLuaInterface?.TriggerEvent(eventId, paramsData);

    /// <summary>Closes the notice board and tells the scripts that the client is ready.</summary>
    public void CallLuaInitComplete()
    {
        if (m_cSharpCallLuaInterface is { } scripts)
        {
            Ports.Panels.CloseNoticeBoard();
            scripts.CsInitComplete();
        }
    }

    /// <summary>The player's role; 0 while there is none.</summary>
    public long GetRoleId() => m_cSharpCallLuaInterface?.GetRoleId() ?? 0;

    public string? GetRoleName() => m_cSharpCallLuaInterface is { } scripts ? scripts.GetRoleName() : "";

    public string? GetLegionName() => m_cSharpCallLuaInterface is { } scripts ? scripts.GetLegionName() : "";

    public bool IsShowLog() => m_cSharpCallLuaInterface?.IsShowLog() ?? false;

    public bool IsInviteReject() => m_cSharpCallLuaInterface?.IsInviteReject() ?? true;

    /// <summary>A setting of the player's by name; the scripts are not asked.</summary>
    public string GetGameSettingValue(string keyName) => m_isInit ? Player.Instance.GetSettingString(keyName) : "";
}
