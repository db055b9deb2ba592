/*
 * Looks up a ship trait by character id and level together, so each call gives one level of the
 * trait. The storage passes both to its Port and returns null if there is no port or no result.
 */
namespace FleetClient;

/// <summary>One level of a ship trait: its triggers and effects.</summary>
[ScriptRow]
public sealed partial class SpaceshipCharacterPlanTData
{
    public readonly int m_id, m_characterId;
    public readonly string? m_characterName;
    public readonly int m_level;
    public readonly string? m_characterInfo, m_iconRN;
    public readonly int m_stageCondition;
    public readonly int[][]? m_cost;
    /// <summary>
    /// From here to m_showEffectSetting, the fields have the same names and types as in
    /// CaptainSkillTData.
    /// </summary>
    public readonly int m_attributeTarget, m_targetFeatureTag;
    public readonly int[][]? m_attributeEffect, m_triggerSetting, m_conditionSetting, m_effectTarget, m_combatEffect;
    public readonly string[][]? m_showEffectSetting;
    public readonly int[][]? m_otherAttr;
}

[ScriptPort]
public interface SpaceshipCharacterPlanStorageI
{
    /// <summary>
    /// Both parameters are ints, so swapped arguments would compile: the character id comes first.
    /// </summary>
    SpaceshipCharacterPlanTData? GetData(int characterId, int level);
}

/// <summary>Reads ship traits from the Lua scripts.</summary>
public sealed class SpaceshipCharacterPlanStorage :
    ScriptStorage<SpaceshipCharacterPlanStorage, SpaceshipCharacterPlanStorageI>
{
    public SpaceshipCharacterPlanTData? GetData(int characterId, int level) => Port?.GetData(characterId, level);
}
