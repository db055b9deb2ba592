/*
 * Translates keys both ways through one table, built once from the Key enum: DesktopInput polls
 * All for held keys and passes queued codes to FindKey.
 */
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Maps the window library's key codes to <see cref="Key"/>.</summary>
internal static class DesktopKeys
{
    /// <summary>
    /// Skips the lowest Key value and lists Enter twice, for both Enter keys.
    /// </summary>
    public static (KeyboardKey Code, Key Key)[] All { get; } =
    [
        .. Array.ConvertAll(Enum.GetValues<Key>()[1..], static key => (GetKeyCode(key), key)),
        (KeyboardKey.KpEnter, Key.Enter),
    ];

    public static Key? FindKey(KeyboardKey code)
    {
        foreach (var (keyCode, key) in All)
        {
            if (keyCode == code)
            {
                return key;
            }
        }

        return null;
    }

    /// <summary>
    /// Ranges are mapped by distance, so both enums must number them consecutively: Key.C is 2
    /// after Key.A, giving KeyboardKey.A + 2.
    /// </summary>
    private static KeyboardKey GetKeyCode(Key key) => key switch
    {
        >= Key.A and <= Key.Z => KeyboardKey.A + (key - Key.A),
        >= Key.Digit0 and <= Key.Digit9 => KeyboardKey.Zero + (key - Key.Digit0),
        >= Key.F1 and <= Key.F12 => KeyboardKey.F1 + (key - Key.F1),
        Key.LeftCommand => KeyboardKey.LeftSuper,
        Key.RightCommand => KeyboardKey.RightSuper,

        // All others have the same name in both enums.
        _ => Enum.Parse<KeyboardKey>(key.ToString()),
    };
}
