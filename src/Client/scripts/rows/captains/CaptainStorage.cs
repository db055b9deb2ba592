/*
 * Describes captains and looks them up by captain id through the script port, with null if there
 * is no port or no result. A row holds group ids rather than the skills and skins themselves,
 * which other storages supply.
 */
namespace FleetClient;

[ScriptRow]
public sealed partial class CaptainTData
{
    public readonly int m_id, m_captainId;
    public readonly string? m_captainName;
    public readonly int m_captainSex, m_mainType, m_subType, m_rare, m_baseRank, m_maxRank;
    public readonly int[][]? m_baseAttribute;
    /// <summary>
    /// m_skillGroupId is the key that CaptainSkillStorage takes.
    /// </summary>
    public readonly int m_skillGroupId, m_templateId;
    public readonly int[][]? m_unlock;
    /// <summary>
    /// m_skinGroupId is only half of the key for CaptainSkinStorage, which needs a skin id too.
    /// </summary>
    public readonly int m_relationGroupId, m_skinGroupId, m_storyGroupId, m_fragmentId, m_compoundNum;
    public readonly int[][]? m_exclusiveItem;
    public readonly int m_isShow;
}

[ScriptPort]
public interface CaptainStorageI
{
    CaptainTData? GetDataByCaptainId(int captainId);
}

/// <summary>Reads captains from the Lua scripts.</summary>
public sealed class CaptainStorage : ScriptStorage<CaptainStorage, CaptainStorageI>
{
    public CaptainTData? GetDataByCaptainId(int captainId) => Port?.GetDataByCaptainId(captainId);
}
