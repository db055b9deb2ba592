/*
 * Describes the defence plans of ships and looks them up by plan id through the script port, with
 * null if there is no port or no result.
 */
namespace FleetClient;

/// <summary>One level of a defence plan: a ship's shield and its effects.</summary>
[ScriptRow]
public sealed partial class SpaceshipDefensePlanTData
{
    public readonly int m_id, m_defensePlanId;
    public readonly string? m_defenseName;
    /// <summary>
    /// The lookup takes no level, unlike that of ship traits, so a caller can't ask for a certain
    /// one and should read the level from the row it gets.
    /// </summary>
    public readonly int m_defensePlanLevel;
    public readonly string? m_describe;
    public readonly int m_unlockSpaceshipLevel, m_unlockSpaceshipStage;
    public readonly int[][]? m_attributeEffect, m_triggerSetting, m_conditionSetting;
    public readonly int m_defenseEffect;
    /// <summary>
    /// Can be null, as can m_showEffect, so check before looping.
    /// </summary>
    public readonly int[]? m_defenseBuff;
    public readonly int m_shieldShape, m_defenseTime;
    public readonly int[]? m_showEffect;
}

[ScriptPort]
public interface SpaceshipDefensePlanStorageI
{
    SpaceshipDefensePlanTData? GetDataByDefensePlanId(int defensePlanId);
}

/// <summary>Reads defence plans from the Lua scripts.</summary>
public sealed class SpaceshipDefensePlanStorage :
    ScriptStorage<SpaceshipDefensePlanStorage, SpaceshipDefensePlanStorageI>
{
    public SpaceshipDefensePlanTData? GetDataByDefensePlanId(int defensePlanId) =>
        Port?.GetDataByDefensePlanId(defensePlanId);
}
