using PB;

namespace FleetClient;

/// <summary>
/// Script functions for folders that can't reference the script code; see <see cref="Ports"/>. All except
/// <see cref="Start"/> may be called while no scripts are running.
/// </summary>
public interface IScriptService
{
    /// <summary>Starts the scripts after a login. Call only once.</summary>
    void Start();

    /// <summary>Stores the server's login reply, which is passed to the scripts when the server is ready.</summary>
    void SaveLogin(NetMsg loginReply);

    /// <summary>Tells the scripts that the server accepts all requests, and which battle the player returns to, if any.</summary>
    void NotifyServerReady(S2CFightEnter? battleToResume);

    /// <summary>Notifies the scripts that the session has ended.</summary>
    void Logout();

    void ClearMemory();

    /// <summary>Compiles a Lua function from source. Null while no scripts are running.</summary>
    object? Compile(string text, string chunkName);

    /// <summary>
    /// Returns the name that the scripts use for a protocol id: "" if unknown, null while no scripts are running.
    /// </summary>
    string? GetMessageName(int protoId);

    /// <summary>Passes the network round-trip time to the scripts, which display it.</summary>
    void ShowNetDelay(int milliseconds);

    /// <summary>True if the scripts want the client to write its log.</summary>
    bool IsShowLog();
}
