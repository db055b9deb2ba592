using System.Collections;

namespace FleetClient;

/// <summary>Starts coroutines from classes that aren't components.</summary>
public static class CoroutineEx
{
    /// <summary>Starts a coroutine. Its first step runs in the next frame.</summary>
    public static CoroutineHandler Start(IEnumerator enumerator)
    {
        var handler = new CoroutineHandler(enumerator);
        handler.Start();
        return handler;
    }
}
