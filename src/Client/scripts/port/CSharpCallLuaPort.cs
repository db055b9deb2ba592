namespace FleetClient;

/// <summary>
/// The client's way into the scripts. It is bound to their table when the game server is ready, and lets go of it on
/// the way back to the login. Until then questions have the answers given here, and what is told goes nowhere. An error
/// in a script reaches the caller.
/// </summary>
public sealed partial class CSharpCallLuaPort : BaseManager<CSharpCallLuaPort>
{
    private CSharpCallLuaPortInterface? port;

    /// <summary>Binds the scripts' table, if there is one.</summary>
    public void Init()
    {
        port ??=
            LuaManager.Instance.GetFromGlobal<CSharpCallLuaPortInterface>(nameof(CSharpCallLuaPort));
        m_isInit = port is not null;
    }

    public override void Destroy() => (port, m_isInit) = (null, false);
}
