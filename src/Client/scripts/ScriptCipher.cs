/*
 * Shifts by 7 to encrypt and by 95 - 7 = 88 to decrypt, together a full turn, and overwrites the
 * caller's array, which LuaManager therefore copies first.
 */
namespace FleetClient;

/// <summary>Obfuscates script files in place by shifting printable characters. Not a security measure.</summary>
public static class ScriptCipher
{
    private const int FirstCharacter = 0x20;
    private const int CharacterCount = 95;
    private const int Shift = 7;

    public static byte[] Encrypt(byte[] file) => ShiftCharacters(file, Shift);

    public static byte[] Decrypt(byte[] file) => ShiftCharacters(file, CharacterCount - Shift);

    private static byte[] ShiftCharacters(byte[] data, int shift)
    {
        foreach (ref var value in data.AsSpan())
        {
            var index = value - FirstCharacter;
            // Line breaks, tabs and the bytes of non-ASCII UTF-8 characters are outside this range
            // and stay unchanged.
            if (index is >= 0 and < CharacterCount)
            {
                // Wraps at the end: 'z' (0x7A) has index 90, and (90 + 7) % 95 = 2 gives 0x22.
                value = (byte)(FirstCharacter + (index + shift) % CharacterCount);
            }
        }

        return data;
    }
}
