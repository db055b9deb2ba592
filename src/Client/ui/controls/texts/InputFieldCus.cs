using FleetEngine;

namespace FleetClient;

/// <summary>
/// The input field of all panels. Its limit counts widths: as many Chinese characters as it says, or twice as many
/// Latin letters.
/// </summary>
[Scripted]
public class InputFieldCus : InputField
{
    /// <summary>The limit; none at 0 or below.</summary>
    [Authored] public int m_bytesNum;

    public int BytesNum
    {
        get => m_bytesNum;
        set => m_bytesNum = value;
    }

    /// <summary>The number of characters typed so far.</summary>
    public int GetLenght() => Text.Length;

    /// <summary>A text's width in halves of a Chinese character. A question mark counts as one of those.</summary>
    public int GetLenght(string text)
    {
        var width = 0;
        foreach (var letter in text)
        {
            width += char.IsAscii(letter) && letter != '?' ? 1 : 2;
        }

        return width;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Validator = Validate;
    }

    private char Validate(string text, int position, char added)
    {
        // The second half of a character outside the basic plane comes right behind the first and must have room too.
        var width = GetLenght(text) + (char.IsHighSurrogate(added) ? 4 : GetLenght(added.ToString()));
        return m_bytesNum > 0 && width > 2 * m_bytesNum ? '\0' : added;
    }
}
