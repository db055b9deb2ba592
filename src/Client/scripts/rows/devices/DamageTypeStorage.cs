namespace FleetClient;

/// <summary>How a kind of damage spreads over shield, armour and structure, in ten-thousandths.</summary>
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

/// <summary>Asks the scripts for kinds of damage.</summary>
public sealed class DamageTypeStorage : ScriptStorage<DamageTypeStorage, DamageTypeStorageI>
{
    public DamageTypeTData? GetDataByDamageTypeId(int damageTypeId) => Port?.GetDataByDamageTypeId(damageTypeId);
}
