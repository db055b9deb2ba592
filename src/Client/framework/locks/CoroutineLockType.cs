namespace Orv;

/// <summary>What a lock's key stands for.</summary>
public static class CoroutineLockType
{
    public const int None = 0;
    public const int Location = 1;
    public const int ActorLocationSender = 2;
    public const int Mailbox = 3;
    public const int UnitId = 4;
    public const int DB = 5;
    public const int Resources = 6;
    public const int ResourcesLoader = 7;

    /// <summary>Types lie below this.</summary>
    public const int Max = 100;
}
