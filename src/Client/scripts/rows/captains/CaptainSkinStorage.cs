/*
 * Looks up the appearance of a captain by two ids together. CaptainSkinStorage passes both to its
 * Port in the same order and returns the result, or null if there is no port.
 */
namespace FleetClient;

/// <summary>Alternative appearance of a captain, with its images.</summary>
[ScriptRow]
public sealed partial class CaptainSkinTData
{
    public readonly int m_id, m_skinGroupId, m_skinId;
    public readonly string? m_skinName;
    public readonly int m_rare;
    public readonly string? m_skinFaceIconRN, m_skinPaintingRN;
    public readonly int m_isDault;
    public readonly string? m_unlockInfo;
}

[ScriptPort]
public interface CaptainSkinStorageI
{
    /// <summary>
    /// Both parameters are ints, so the compiler won't notice if a caller swaps them: the group
    /// comes first, then the skin.
    /// </summary>
    CaptainSkinTData? GetDataByGroupAndSkinId(int skinGroupId, int skinId);
}

/// <summary>Reads captain skins from the Lua scripts.</summary>
public sealed class CaptainSkinStorage : ScriptStorage<CaptainSkinStorage, CaptainSkinStorageI>
{
    public CaptainSkinTData? GetDataByGroupAndSkinId(int skinGroupId, int skinId) =>
        Port?.GetDataByGroupAndSkinId(skinGroupId, skinId);
}
