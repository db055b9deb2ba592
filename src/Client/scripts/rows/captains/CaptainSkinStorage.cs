namespace FleetClient;

/// <summary>How a captain looks.</summary>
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
    CaptainSkinTData? GetDataByGroupAndSkinId(int groundId, int SkinId);
}

/// <summary>Asks the scripts for the looks of captains.</summary>
public sealed class CaptainSkinStorage : ScriptStorage<CaptainSkinStorage, CaptainSkinStorageI>
{
    public CaptainSkinTData? GetDataByGroupAndSkinId(int groundId, int SkinId) =>
        Port?.GetDataByGroupAndSkinId(groundId, SkinId);
}
