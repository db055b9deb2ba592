namespace FleetClient;

// Script functions for the login session and the player's data.
public sealed partial class CSharpCallLuaPort
{
    /// <summary>Returns the name that the scripts use for a server message.</summary>
    public string? GetS2CProtoNameByProtoId(int protoId) =>
        port?.GetS2CProtoNameByProtoId(protoId);

    public void RefreshNetDelay(int netDelayTime) => port?.RefreshNetDelay(netDelayTime);

    /// <summary>Passes the game server's login reply to the scripts.</summary>
    /// <exception cref="InvalidOperationException">The scripts have no port table, so the session can't start.</exception>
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

    public void TriggerEvent(int eventId, params object?[] arguments) =>
        port?.TriggerEvent(eventId, arguments);

    /// <summary>Closes the notice board and tells the scripts that the client is initialised.</summary>
    public void CallLuaInitComplete()
    {
        if (port is { } scripts)
        {
            Ports.Panels.CloseNoticeBoard();
            scripts.CsInitComplete();
        }
    }

    /// <summary>Role id of the player's character; 0 if there is none.</summary>
    public long GetRoleId() => port?.GetRoleId() ?? 0;

    public string? GetRoleName() => port is { } scripts ? scripts.GetRoleName() : "";

    public string? GetLegionName() => port is { } scripts ? scripts.GetLegionName() : "";

    public bool IsShowLog() => port?.IsShowLog() ?? false;

    public bool IsInviteReject() => port?.IsInviteReject() ?? true;

    /// <summary>Returns a player setting by name. Doesn't call the scripts.</summary>
    public string GetGameSettingValue(string keyName) => m_isInit ? Player.Instance.GetSettingString(keyName) : "";
}
