using PB;

namespace FleetClient;

/// <summary>Keeps the player's place in the queue before the game server.</summary>
public sealed class LoginQueueCtrl : BaseCtrlSingleton<LoginQueueCtrl>
{
    private LoginQueueInfo? queueInfo;

    /// <summary>None while there is no place to tell of.</summary>
    public LoginQueueInfo? GetQueueInfo() => queueInfo;

    /// <summary>Takes a new place; anything else forgets the last one.</summary>
    public override void SetParm<T1>(T1 t1) => queueInfo = t1 as LoginQueueInfo;
}
