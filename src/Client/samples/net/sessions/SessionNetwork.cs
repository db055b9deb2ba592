namespace Orv;

/// <summary>Everything that a process needs before its first <see cref="SessionHost"/>.</summary>
public static class SessionNetwork
{
    /// <summary>Adds it to the process scene, which has a <see cref="TimerComponent"/> already. Again it does nothing.</summary>
    public static void AddTo(Scene process)
    {
        process.GetOrAddComponent<OpcodeTypeComponent>();
        process.GetOrAddComponent<SessionStreamDispatcher>();
        process.GetOrAddComponent<MessageDispatcherComponent>();
        process.GetOrAddComponent<NetThreadComponent>();
    }
}
