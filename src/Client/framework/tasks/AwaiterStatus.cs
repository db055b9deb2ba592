namespace Orv;

/// <summary>How far an <see cref="OrvTask"/> has come.</summary>
public enum AwaiterStatus : byte
{
    Pending = 0,
    Succeeded = 1,
    Faulted = 2,
}
