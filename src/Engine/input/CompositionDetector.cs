namespace FleetEngine;

/// <summary>
/// Detects whether an input method, such as Pinyin, is composing text. On Linux and macOS, the window library also reports the
/// keys that the input method uses. Letters that haven't become text yet show that a composition is running.
/// </summary>
internal sealed class CompositionDetector
{
    private int pendingLetterCount;
    private bool hadPendingLetters;

    /// <summary>Reads the keys and the text of a frame.</summary>
    /// <returns>True if the keys belong to the input method.</returns>
    public bool DetectComposition()
    {
        // On Linux, an input method that is switched off still delays all text by a frame. Wait for it, or a key that quickly
        // follows a letter would be lost.
        var isComposing = pendingLetterCount > 0 && hadPendingLetters;
        hadPendingLetters = pendingLetterCount > 0;

        // Input methods drop their letters when the window loses the focus.
        if (Input.TypedText.Length > 0 || Input.IsPressedOrRepeated(Key.Escape) || Input.IsPressedOrRepeated(Key.Enter)
            || !EngineHost.Current.Window.IsFocused)
        {
            pendingLetterCount = 0;
        }
        else if (Input.IsPressedOrRepeated(Key.Backspace))
        {
            pendingLetterCount = Math.Max(pendingLetterCount - 1, 0);
        }
        else if (!IsShortcut())
        {
            for (var key = Key.A; key <= Key.Z; key++)
            {
                pendingLetterCount += Input.IsPressedOrRepeated(key) ? 1 : 0;
            }
        }

        return isComposing;
    }

    /// <summary>True if a modifier key other than Shift was held in this frame: such letters produce no text.</summary>
    private static bool IsShortcut()
    {
        for (var key = Key.LeftControl; key <= Key.RightCommand; key++)
        {
            if (Input.IsHeld(key) || Input.WasReleased(key))
            {
                return true;
            }
        }

        return false;
    }
}
