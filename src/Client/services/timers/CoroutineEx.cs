using System.Collections;

namespace FleetClient;

/// <summary>Runs routines for classes that are no components.</summary>
public static class CoroutineEx
{
    /// <summary>Starts a routine; its first step comes one frame later.</summary>
    public static CoroutineHandler Start(IEnumerator enumerator)
    {
        var handler = new CoroutineHandler(enumerator);
        handler.Start();
        return handler;
    }
}
