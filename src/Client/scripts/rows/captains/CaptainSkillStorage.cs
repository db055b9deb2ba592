namespace FleetClient;

/// <summary>One level of a captain skill: what triggers it, and its effects.</summary>
[ScriptRow]
public sealed partial class CaptainSkillTData
{
    public readonly int m_id, m_skillGroupId, m_skillLevel, m_skillIconRI;
    public readonly string? m_skillName, m_info;
    public readonly int m_attributeTarget, m_targetFeatureTag;
    public readonly int[][]? m_attributeEffect, m_triggerSetting, m_conditionSetting, m_effectTarget, m_combatEffect;
    public readonly string[][]? m_showEffectSetting;
}

[ScriptPort]
public interface CaptainSkillStorageI
{
    CaptainSkillTData? GetDataBySkillGroupId(int skillGroupId);
}

/// <summary>Reads captain skills from the Lua scripts.</summary>
public sealed class CaptainSkillStorage : ScriptStorage<CaptainSkillStorage, CaptainSkillStorageI>
{
    public CaptainSkillTData? GetDataBySkillGroupId(int skillGroupId) => Port?.GetDataBySkillGroupId(skillGroupId);
}
