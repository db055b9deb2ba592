using PB;

namespace FleetClient;

/// <summary>State of the current battle for folders that can't reference the battle code; see <see cref="Ports"/>.</summary>
public interface IBattleService
{
    /// <summary>Server message that started the battle. Null if there is no battle.</summary>
    S2CFightEnter? EnterMessage { get; }

    void ClearEnterMessage();

    bool IsEntered { get; }

    /// <summary>
    /// True while only the server that started the battle can continue it. False in replays, device previews and test
    /// flights, and once the battle is decided or cancelled.
    /// </summary>
    bool NeedsServer { get; }

    bool IsGuide { get; }

    /// <summary>True once the battle is decided, even while its ending is still shown.</summary>
    bool IsOver { get; }

    /// <summary>True if the battle handles server messages with this protocol id.</summary>
    bool HasListener(int protoId);

    void Dispatch(int protoId, byte[] body);

    /// <summary>Cancels a running or loading battle.</summary>
    void Abort();
}
