using System.Collections;
using System.Diagnostics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Starts the Lua scripts with their tables for developer tools, without a player or lobby. Does nothing in release builds.
/// </summary>
public sealed class InitClearUselessRes : Component
{
    /// <summary>True when scripts can be run.</summary>
    public bool IsDone { get; private set; }

    protected override void OnStarted() => Begin();

    [Conditional("DEVELOPER")]
    private void Begin() => StartRoutine(StartAsync());

    private IEnumerator StartAsync()
    {
        ResManager.Instance.Init();
        yield return Wait.Until(static () => ResManager.Instance.IsInit);
        LuaManager.Instance.Init(isForClearUselessRes: true);
        Logger.Log("InitClearUselessRes.StartAsync : init finish");
        IsDone = true;
    }
}
