using System.Security.Cryptography;
using System.Text;

namespace FleetClient;

/// <summary>Calculates MD5 hashes, as 32 upper-case hexadecimal digits.</summary>
public static class MD5Helper
{
    public static string CalcMD5(byte[] data) => Convert.ToHexString(MD5.HashData(data));

    /// <summary>Returns the hash of the text's UTF-8 bytes.</summary>
    public static string CalcMD5(string data) => CalcMD5(Encoding.UTF8.GetBytes(data));

    /// <summary>Returns the hash of a stream, from its current position to its end.</summary>
    public static string CalcMD5(Stream stream) => Convert.ToHexString(MD5.HashData(stream));
}
