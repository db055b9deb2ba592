namespace Orv;

/// <summary>Types of locks. Each type has its own keys, such as the id of a unit.</summary>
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

    /// <summary>Upper limit of the types, exclusive.</summary>
    public const int Max = 100;
}
