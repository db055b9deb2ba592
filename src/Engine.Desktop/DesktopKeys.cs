using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>The window library's key codes beside the engine's keys.</summary>
internal static class DesktopKeys
{
    private static readonly Dictionary<KeyboardKey, Key> ByCode = Pair();

    public static (KeyboardKey Code, Key Key)[] All { get; } =
        [.. ByCode.Select(static pair => (pair.Key, pair.Value))];

    public static Key? Find(KeyboardKey code) => ByCode.TryGetValue(code, out var key) ? key : null;

    private static Dictionary<KeyboardKey, Key> Pair()
    {
        var pairs = new Dictionary<KeyboardKey, Key>
        {
            [KeyboardKey.LeftSuper] = Key.LeftCommand,
            [KeyboardKey.RightSuper] = Key.RightCommand,
        };
        Range(KeyboardKey.A, Key.A, 26);
        Range(KeyboardKey.Zero, Key.Digit0, 10);
        Range(KeyboardKey.F1, Key.F1, 12);

        // All others have the same name on both sides.
        foreach (var key in Enum.GetValues<Key>())
        {
            if (key != Key.None && !pairs.ContainsValue(key))
            {
                pairs[Enum.Parse<KeyboardKey>(key.ToString())] = key;
            }
        }

        pairs[KeyboardKey.KpEnter] = Key.Enter;
        return pairs;

        void Range(KeyboardKey firstCode, Key firstKey, int count)
        {
            for (var i = 0; i < count; i++)
            {
                pairs[firstCode + i] = firstKey + i;
            }
        }
    }
}
