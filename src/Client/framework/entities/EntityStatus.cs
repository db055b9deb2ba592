namespace Orv;

/// <summary>State flags of an <see cref="Entity"/>, stored in one byte.</summary>
[Flags]
public enum EntityStatus : byte
{
    None = 0,
    IsFromPool = 1,
    IsRegister = 2,
    IsComponent = 4,
    IsCreated = 8,
    IsNew = 16,
}
