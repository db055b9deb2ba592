namespace FleetClient;

/// <summary>Damage type: its effect on shield, armour and structure, in ten-thousandths.</summary>
[ScriptRow]
public sealed partial class DamageTypeTData
{
    public readonly int m_id, m_damageTypeId;
    public readonly string? m_damageTypeName;
    public readonly int m_shieldDamagePercent, m_armorDamagePercent, m_structureDamagePercent, m_specialBuff;
    public readonly string? m_specialBuffInfo;
}

[ScriptPort]
public interface DamageTypeStorageI
{
    DamageTypeTData? GetDataByDamageTypeId(int damageTypeId);
}

/// <summary>Reads damage types from the Lua scripts.</summary>
public sealed class DamageTypeStorage : ScriptStorage<DamageTypeStorage, DamageTypeStorageI>
{
    public DamageTypeTData? GetDataByDamageTypeId(int damageTypeId) => Port?.GetDataByDamageTypeId(damageTypeId);
}
