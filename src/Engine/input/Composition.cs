namespace FleetEngine;

/// <summary>
/// Detects whether an input method, such as Pinyin, is composing text. On Linux and macOS, the window library also reports the
/// keys that the input method uses. Letters that haven't become text yet show that a composition is running.
/// </summary>
internal sealed class Composition
{
    private int letters;
    private bool hadLetters;

    /// <summary>Reads the keys and the text of a frame.</summary>
    /// <returns>True if the keys belong to the input method.</returns>
    public bool Step()
    {
        // On Linux, an input method that is switched off still delays all text by a frame. Wait for it, or a key that quickly
        // follows a letter would be lost.
        var isComposing = letters > 0 && hadLetters;
        hadLetters = letters > 0;

        // Input methods drop their letters when the window loses the focus.
        if (Input.TypedText.Length > 0 || Input.IsStruck(Key.Escape) || Input.IsStruck(Key.Enter)
            || !EngineHost.Current.Window.IsFocused)
        {
            letters = 0;
        }
        else if (Input.IsStruck(Key.Backspace))
        {
            letters = Math.Max(letters - 1, 0);
        }
        else if (!IsShortcut())
        {
            for (var letter = Key.A; letter <= Key.Z; letter++)
            {
                letters += Input.IsStruck(letter) ? 1 : 0;
            }
        }

        return isComposing;
    }

    /// <summary>True if a modifier key other than Shift was held in this frame: such letters produce no text.</summary>
    private static bool IsShortcut()
    {
        for (var key = Key.LeftControl; key <= Key.RightCommand; key++)
        {
            if (Input.IsHeld(key) || Input.WentUp(key))
            {
                return true;
            }
        }

        return false;
    }
}
