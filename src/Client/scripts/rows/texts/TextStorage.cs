namespace FleetClient;

/// <summary>Text in the player's language, by the id used in code.</summary>
[ScriptRow]
public sealed partial class TextTData
{
    public readonly int m_id, m_textId;
    public readonly string? m_content;
}

[ScriptPort]
public interface TextStorageI
{
    TextTData? GetDataByTextId(int textId);
}

/// <summary>Reads localised texts from the Lua scripts.</summary>
public sealed class TextStorage : ScriptStorage<TextStorage, TextStorageI>
{
    public TextTData? GetDataByTextId(int textId) => Port?.GetDataByTextId(textId);
}
