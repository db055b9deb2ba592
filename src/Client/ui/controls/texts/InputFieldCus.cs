using FleetEngine;

namespace FleetClient;

/// <summary>
/// Input field used by all panels. The length limit is a text width: a Latin letter counts half as much as a Chinese
/// character.
/// </summary>
[Scripted]
public class InputFieldCus : InputField
{
    /// <summary>Maximum width of the text, counted in Chinese characters. No limit if 0 or less.</summary>
    [Authored] public int m_bytesNum;

    public int BytesNum
    {
        get => m_bytesNum;
        set => m_bytesNum = value;
    }

    public int GetLenght() => Text.Length;

    /// <summary>
    /// Returns the width of a text in units of half a Chinese character. A question mark counts as a full one.
    /// </summary>
    public int GetLenght(string text)
    {
        var width = 0;
        foreach (var character in text)
        {
            width += char.IsAscii(character) && character != '?' ? 1 : 2;
        }

        return width;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Validator = Validate;
    }

    private char Validate(string text, int position, char addedChar)
    {
        // Reserve space for a whole surrogate pair, because the second half follows immediately.
        var width = GetLenght(text) + (char.IsHighSurrogate(addedChar) ? 4 : GetLenght(addedChar.ToString()));
        return m_bytesNum > 0 && width > 2 * m_bytesNum ? '\0' : addedChar;
    }
}
