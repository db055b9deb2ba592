namespace FleetClient;

/// <summary>Text of a UI label in the player's language. Panel templates refer to it by id.</summary>
[ScriptRow]
public sealed partial class UIComTextTData
{
    public readonly int m_id, m_textId;
    public readonly string? m_content;
}

[ScriptPort]
public interface UIComTextStorageI
{
    UIComTextTData? GetDataByTextId(int textId);
}

/// <summary>Reads UI texts from the Lua scripts.</summary>
public sealed class UIComTextStorage : ScriptStorage<UIComTextStorage, UIComTextStorageI>
{
    public UIComTextTData? GetData(int textId) => Port?.GetDataByTextId(textId);
}
