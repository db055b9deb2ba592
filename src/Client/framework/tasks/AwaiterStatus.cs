namespace Orv;

/// <summary>State of an <see cref="OrvTask"/>.</summary>
public enum AwaiterStatus : byte
{
    Pending = 0,
    Succeeded = 1,
    Faulted = 2,
}
