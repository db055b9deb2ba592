namespace FleetClient;

// Script files and script text.
public static partial class UtilCS
{
    private const int FirstShifted = 0x20;
    private const int ShiftedCount = 95;
    private const int Shift = 7;

    /// <summary>A function of the scripts made from its text; null while no scripts run.</summary>
    public static object? LoadString(string str) => Neighbours.CompileScript(str, "chunk");

    /// <summary>
    /// Makes a script file unreadable at a glance, in place: printable characters move on within their range. This is
    /// no protection.
    /// </summary>
    public static byte[] EncryptByte(byte[] byteData) => Turn(byteData, Shift);

    /// <summary>Undoes <see cref="EncryptByte"/>, in place.</summary>
    public static byte[] DecryptByte(byte[] byteData) => Turn(byteData, ShiftedCount - Shift);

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
