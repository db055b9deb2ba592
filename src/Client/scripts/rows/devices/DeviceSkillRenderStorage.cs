/*
 * Tells how the skill of a device looks and moves, by skill render id. DeviceSkillRenderStorage
 * relays the id to its Port and returns null if there is no port or no result.
 */
namespace FleetClient;

/// <summary>Appearance and speed of a device skill.</summary>
[ScriptRow]
public sealed partial class DeviceSkillRenderTData
{
    public readonly int m_id, m_skillRenderId;
    /// <summary>
    /// A C# enum can hold a number that has no name, so a switch on this value needs a default
    /// case.
    /// </summary>
    public readonly SkillTypeEnum m_skillType;
    public readonly string? m_skillRN, m_trailRN, m_hitEffectRN;
    public readonly float m_cycleGenerationTime;
    public readonly int m_perShootNumber, m_virtualMuzzleNum;
    public readonly float m_lifeTime;
    /// <summary>
    /// The attribute gives int as the type for this key, while the field is a float. Consider both
    /// when changing either.
    /// </summary>
    [ScriptKey("lifeTDistance", typeof(int))] public readonly float m_lifeTDistance;
    public readonly int m_penetrationType, m_rangeOfAction, m_haloRange;
}

[ScriptPort]
public interface DeviceSkillRenderStorageI
{
    DeviceSkillRenderTData? GetDataBySkillRenderId(int skillRenderId);
}

/// <summary>Reads the appearance of device skills from the Lua scripts.</summary>
public sealed class DeviceSkillRenderStorage : ScriptStorage<DeviceSkillRenderStorage, DeviceSkillRenderStorageI>
{
    public DeviceSkillRenderTData? GetDataBySkillRenderId(int skillRenderId) =>
        Port?.GetDataBySkillRenderId(skillRenderId);
}
