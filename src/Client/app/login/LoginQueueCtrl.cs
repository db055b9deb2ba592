using PB;

namespace FleetClient;

/// <summary>Stores the player's position in the login queue of the game server.</summary>
public sealed class LoginQueueCtrl : BaseCtrlSingleton<LoginQueueCtrl>
{
    private LoginQueueInfo? queueInfo;

    /// <summary>The player's position in the login queue. Null if the player isn't in a queue.</summary>
    public LoginQueueInfo? GetQueueInfo() => queueInfo;

    /// <summary>Sets the position. Any other type of argument clears it.</summary>
    public override void SetParm<T1>(T1 t1) => queueInfo = t1 as LoginQueueInfo;
}
