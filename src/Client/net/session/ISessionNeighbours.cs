using PB;

namespace FleetClient;

/// <summary>
/// What the network needs of the rest of the client, in the words of its owners, who plug in at
/// <see cref="NetworkManager.Neighbours"/>. As it stands: no account, no scripts, no panels and no battle. Main thread.
/// </summary>
public interface ISessionNeighbours
{
    // What the login proxy has answered.
    long AccountId => 0;

    string? Token => null;

    int LoginNodeId => 0;

    void SetRoleInfo(RoleInfo? role)
    {
    }

    // Scripts.

    /// <summary>Keeps the accepted login for the scripts, which read it when they start.</summary>
    void KeepLoginNetMsg(NetMsg login)
    {
    }

    void StartScripts()
    {
    }

    /// <summary>The server is ready for everything; there may be a battle to go back to.</summary>
    void S2CInitializedBack(S2CFightEnter? fightReenterData)
    {
    }

    bool IsShowLog() => false;

    /// <summary>
    /// The scripts' name of a message from the server: "" when they don't know it, null while none run.
    /// </summary>
    string? GetS2CProtoNameByProtoId(int protoId) => null;

    void RefreshNetDelay(int milliseconds)
    {
    }

    // Panels.

    /// <summary>Shows a short text that floats away by itself.</summary>
    void ShowFlutter(string text)
    {
    }

    void OpenLoginQueue(LoginQueueInfo place)
    {
    }

    void CloseLoginQueue()
    {
    }

    void OpenLoading()
    {
    }

    /// <summary>Plays the film for new players, which starts the scripts at its end.</summary>
    void PlayBeginVideo()
    {
    }

    // The battle under way.

    /// <summary>How the current battle was entered; null without one.</summary>
    S2CFightEnter? FightEnter => null;

    void ForgetFightEnter()
    {
    }

    bool IsEnterBattle() => false;

    bool IsBattleGuide() => false;

    /// <summary>The battle is over, though its end is still shown.</summary>
    bool IsBattleEnd() => false;

    /// <summary>Whether the battle world listens to this kind of message.</summary>
    bool IsNeedDispatchToHotfix(int protoId) => false;

    void DispatchMessage(int protoId, byte[] body)
    {
    }
}
