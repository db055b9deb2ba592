namespace Orv;

/// <summary>
/// Timer types. A timer started with a type calls the handler that has the same type in its <see cref="TimerAttribute"/>.
/// </summary>
public static class TimerType
{
    public const int WaitTimer = 0;
    public const int SessionIdleChecker = 1;
    public const int ActorLocationSenderChecker = 2;
    public const int ActorMessageSenderChecker = 3;
    public const int MoveTimer = 1001;
    public const int AITimer = 1002;
    public const int SessionAcceptTimeout = 1003;
    public const int DroneAutoCDTime = 2001;
    public const int DroneAutoLifeTime = 2002;
    public const int DroneLifeTime = 2003;
    public const int ArroundChangeForward = 2004;
    public const int DroneNormalDeviceCDTime = 2005;
    public const int DroneBombingCDTime = 2006;
    public const int DroneCooperateCDTime = 2007;
    public const int DroneCooperateLifeTime = 2008;
    public const int DroneInvincibleTime = 2009;
    public const int DroneFlyCDTime = 2010;
}
