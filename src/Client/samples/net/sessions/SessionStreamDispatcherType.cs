namespace Orv;

/// <summary>Types of sessions, which determine the packet dispatcher.</summary>
public static class SessionStreamDispatcherType
{
    public const int SessionStreamDispatcherClientOuter = 1;
    public const int SessionStreamDispatcherServerOuter = 2;
    public const int SessionStreamDispatcherServerInner = 3;
}
