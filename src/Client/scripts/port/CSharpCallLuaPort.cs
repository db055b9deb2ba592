namespace FleetClient;

/// <summary>
/// Facade for calls from C# to the Lua scripts. Connected to their table when the game server is ready, and disconnected
/// when returning to the login. While disconnected, queries return defaults and commands do nothing. Script errors are
/// thrown to the caller.
/// </summary>
public sealed partial class CSharpCallLuaPort : BaseManager<CSharpCallLuaPort>
{
    private CSharpCallLuaPortInterface? port;

    /// <summary>Connects to the scripts' port table, if it exists.</summary>
    public void Init()
    {
        port ??=
            LuaManager.Instance.GetFromGlobal<CSharpCallLuaPortInterface>(nameof(CSharpCallLuaPort));
        m_isInit = port is not null;
    }

    public override void Destroy() => (port, m_isInit) = (null, false);
}
