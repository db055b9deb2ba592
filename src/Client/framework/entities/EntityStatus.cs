namespace Orv;

/// <summary>Flags about the state of an entity.</summary>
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
