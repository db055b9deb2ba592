namespace FleetClient;

/// <summary>Obfuscates script files in place by shifting printable characters. Not a security measure.</summary>
public static class ScriptCipher
{
    private const int FirstShifted = 0x20;
    private const int ShiftedCount = 95;
    private const int Shift = 7;

    public static byte[] Encrypt(byte[] file) => Turn(file, Shift);

    public static byte[] Decrypt(byte[] file) => Turn(file, ShiftedCount - Shift);

    private static byte[] Turn(byte[] data, int shift)
    {
        foreach (ref var value in data.AsSpan())
        {
            var place = value - FirstShifted;
            if (place is >= 0 and < ShiftedCount)
            {
                value = (byte)(FirstShifted + (place + shift) % ShiftedCount);
            }
        }

        return data;
    }
}
