namespace FleetClient;

// The session and the player.
public sealed partial class CSharpCallLuaPort
{
    /// <summary>The scripts' name of a message from the server.</summary>
    public string? GetS2CProtoNameByProtoId(int protoId) =>
        port?.GetS2CProtoNameByProtoId(protoId);

    public void RefreshNetDelay(int netDelayTime) => port?.RefreshNetDelay(netDelayTime);

    /// <summary>Hands over the game server's reply to the login.</summary>
    /// <exception cref="InvalidOperationException">The scripts have no table, so no session can begin.</exception>
    public void LoginNetMsg(NetMsg? netMsg)
    {
        if (port is null)
        {
            throw new InvalidOperationException($"The scripts have no global table {nameof(CSharpCallLuaPort)}.");
        }

        port.LoginNetMsg(netMsg);
    }

    public void LoginQuene(NetMsg? netMsg) => port?.LoginQuene(netMsg);

    public void Logout() => port?.Logout();

    public void TriggerEvent(int eventId, params object?[] paramsData) =>
        port?.TriggerEvent(eventId, paramsData);

    /// <summary>Closes the notice board and tells the scripts that the client is ready.</summary>
    public void CallLuaInitComplete()
    {
        if (port is { } scripts)
        {
            Ports.Panels.CloseNoticeBoard();
            scripts.CsInitComplete();
        }
    }

    /// <summary>The player's role; 0 while there is none.</summary>
    public long GetRoleId() => port?.GetRoleId() ?? 0;

    public string? GetRoleName() => port is { } scripts ? scripts.GetRoleName() : "";

    public string? GetLegionName() => port is { } scripts ? scripts.GetLegionName() : "";

    public bool IsShowLog() => port?.IsShowLog() ?? false;

    public bool IsInviteReject() => port?.IsInviteReject() ?? true;

    /// <summary>A setting of the player's by name; the scripts are not asked.</summary>
    public string GetGameSettingValue(string keyName) => m_isInit ? Player.Instance.GetSettingString(keyName) : "";
}
