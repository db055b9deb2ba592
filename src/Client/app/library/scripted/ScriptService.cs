/*
 * Forwards to LuaManager for starting, login data, memory and compiling, and to the static or
 * singleton Lua call classes for calls into the scripts. Start handles only ScriptException; other
 * exceptions reach the caller.
 */
using PB;

namespace FleetClient;

/// <summary>Gives code in lower layers access to the scripts.</summary>
internal sealed class ScriptService : IScriptService
{
    /// <summary>Starts the scripts. If that fails, shows a message that leads back to the login.</summary>
    public void Start()
    {
        try
        {
            LuaManager.Instance.Init();
        }
        catch (ScriptException error)
        {
            Logger.LogErrorUnlimited(error.Message);
            BackToLogin.ShowMessage("大厅启动失败");
        }
    }

    public void SaveLogin(NetMsg login) => LuaManager.Instance.LoginNetMsg = login;

    public void NotifyServerReady(S2CFightEnter? battle) => LuaCallFunc.S2CInitializedBack(battle);

    public void Logout() => CSharpCallLuaPort.Instance.Logout();

    public void ClearMemory() => LuaManager.Instance.ClearMemory();

    public object? Compile(string text, string chunkName) => LuaManager.Instance.MyLuaEnv?.Compile(text, chunkName);

    /// <summary>
    /// Null means that the scripts aren't initialised; an empty string means that they are, but
    /// gave no name for the id. Callers can tell the two cases apart.
    /// </summary>
    public string? GetMessageName(int protoId) => CSharpCallLuaPort.Instance.IsInit
        ? CSharpCallLuaPort.Instance.GetS2CProtoNameByProtoId(protoId) ?? ""
        : null;

    public void ShowNetDelay(int milliseconds) => CSharpCallLuaPort.Instance.RefreshNetDelay(milliseconds);

    public bool IsShowLog() => CSharpCallLuaPort.Instance.IsShowLog();
}
