namespace Orv;

/// <summary>The kinds of sessions, by who takes in their packets.</summary>
public static class SessionStreamDispatcherType
{
    public const int SessionStreamDispatcherClientOuter = 1;
    public const int SessionStreamDispatcherServerOuter = 2;
    public const int SessionStreamDispatcherServerInner = 3;
}
