namespace FleetClient;

/// <summary>
/// What the shell needs of the parts of the client that stand on it, in the words of their owners, who plug in at
/// <see cref="UtilCS.Neighbours"/>. As it stands: no battle, no boxes, no scripts and no publisher. Main thread.
/// </summary>
public interface IShellNeighbours
{
    /// <summary>Ends a battle that runs or loads.</summary>
    void DestroyBattleLoader()
    {
    }

    /// <summary>Closes every message box of the start.</summary>
    void CloseMessageBoxes()
    {
    }

    /// <summary>How loud the clicks of the start are, 0 to 1.</summary>
    void SetClickVolume(float value)
    {
    }

    /// <summary>Logs the account out of the publisher's platform, which answers with a text.</summary>
    void LogoutOfPlatform(Action<string> answer)
    {
    }

    /// <summary>Names the player in crash reports.</summary>
    void SetCrashUserId(string roleName)
    {
    }

    /// <summary>Tells the scripts that the session is over.</summary>
    void LogoutScripts()
    {
    }

    void ClearScriptMemory()
    {
    }

    /// <summary>Makes a function of the scripts from its text; null while no scripts run.</summary>
    object? CompileScript(string text, string chunkName) => null;
}
