namespace Orv;

/// <summary>Adds the components that a process needs for <see cref="SessionHost"/>.</summary>
public static class SessionNetworkSetup
{
    /// <summary>
    /// Adds missing components to the process scene, which must already have a <see cref="TimerComponent"/>.
    /// </summary>
    public static void AddTo(Scene process)
    {
        process.GetOrAddComponent<OpcodeTypeComponent>();
        process.GetOrAddComponent<SessionStreamDispatcher>();
        process.GetOrAddComponent<MessageDispatcherComponent>();
        process.GetOrAddComponent<NetThreadComponent>();
    }
}
