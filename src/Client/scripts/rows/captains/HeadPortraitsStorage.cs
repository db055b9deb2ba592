namespace FleetClient;

/// <summary>Portrait that players can choose for their profile.</summary>
[ScriptRow]
public sealed partial class HeadPortraitsTData
{
    public readonly int m_id, m_portraitId;
    public readonly string? m_portraitName, m_portraitIcon;
    public readonly int m_skinFaceIconRI, m_skinPaintingRI, m_isDault;
    public readonly int[]? m_unlockType;
    public readonly string? m_unlockInfo;
}

[ScriptPort]
public interface HeadPortraitsStorageI
{
    HeadPortraitsTData? GetData(int portraitId);
}

/// <summary>Reads player portraits from the Lua scripts.</summary>
public sealed class HeadPortraitsStorage : ScriptStorage<HeadPortraitsStorage, HeadPortraitsStorageI>
{
    public HeadPortraitsTData? GetData(int portraitId) => Port?.GetData(portraitId);
}
