using System.Collections;
using System.Diagnostics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Starts the scripts as developers' tools need them: their tables and what they know of the content, without a player and
/// without the lobby. In a program that is made to be handed out it does nothing.
/// </summary>
public sealed class InitClearUselessRes : Component
{
    /// <summary>Scripts can run now.</summary>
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
