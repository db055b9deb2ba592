using PB;

namespace FleetClient;

/// <summary>The battle under way, for those below it.</summary>
public interface IBattle
{
    /// <summary>How the battle was entered; none without one.</summary>
    S2CFightEnter? EnterMessage { get; }

    void ForgetEnterMessage();

    bool IsEntered { get; }

    bool IsGuide { get; }

    /// <summary>The battle is over, though its end is still shown.</summary>
    bool IsOver { get; }

    /// <summary>Whether the battle world listens to this kind of message.</summary>
    bool IsHearing(int protoId);

    void Dispatch(int protoId, byte[] body);

    /// <summary>Ends a battle that runs or loads.</summary>
    void Abort();
}
