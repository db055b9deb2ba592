namespace Orv.Config;

/// <summary>One level of a captain skill: triggers and effects.</summary>
public sealed class CaptainSkill : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int skillGroupId { get; set; }
    [KeyColumn(3)] public int skillLevel { get; set; }
    [Column(4)] public string? skillIconRN { get; set; }

    /// <summary>Name that is shown in battle when the skill is triggered.</summary>
    [Column(5)] public string? skillName { get; set; }

    [Column(6)] public string? info { get; set; }
    [Column(7)] public int attributeTarget { get; set; }
    [Column(8)] public int targetFeatureTag { get; set; }
    [Column(9)] public string? attributeEffect { get; set; }
    [Column(10)] public string? triggerSetting { get; set; }
    [Column(11)] public string? conditionSetting { get; set; }
    [Column(12)] public string? effectTarget { get; set; }
    [Column(13)] public string? combatEffect { get; set; }

    /// <summary>JSON: one string array for each effect that a trigger can show.</summary>
    [Column(14)] public string? showEffectSetting { get; set; }
}

/// <summary>Skills by group and level.</summary>
[Config]
public sealed class CaptainSkillCategory : MultiKeyTable<CaptainSkillCategory, CaptainSkill>
{
    /// <summary>Returns the first row of a group in the file, regardless of its level, or null.</summary>
    public CaptainSkill? GetBySkillGroupId(int skillGroupId) => list.Find(row => row.skillGroupId == skillGroupId);
}
