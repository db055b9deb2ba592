using PB;

namespace FleetClient;

/// <summary>The scripts, for those below them. All but <see cref="Start"/> may be called while none run.</summary>
public interface IScripts
{
    /// <summary>Starts the scripts after a login, once.</summary>
    void Start();

    /// <summary>Keeps the accepted login for the scripts, which get it when the server is ready.</summary>
    void KeepLogin(NetMsg login);

    /// <summary>The server is ready for everything; there may be a battle to go back to.</summary>
    void ServerReady(S2CFightEnter? battle);

    /// <summary>Tells the scripts that the session is over.</summary>
    void Logout();

    void ClearMemory();

    /// <summary>A function made from its text; none while no scripts run.</summary>
    object? Compile(string text, string chunkName);

    /// <summary>The scripts' name of a message: "" when they don't know it, none while none run.</summary>
    string? NameOfMessage(int protoId);

    /// <summary>Passes on how long a message takes there and back.</summary>
    void ShowNetDelay(int milliseconds);

    /// <summary>Whether the scripts want the log switched on.</summary>
    bool IsShowLog();
}
