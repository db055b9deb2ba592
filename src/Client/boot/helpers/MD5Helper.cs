using System.Security.Cryptography;
using System.Text;

namespace FleetClient;

/// <summary>MD5 digests as 32 hexadecimal digits in upper case.</summary>
public static class MD5Helper
{
    public static string CalcMD5(byte[] data) => Convert.ToHexString(MD5.HashData(data));

    /// <summary>The digest of the text's UTF-8 bytes.</summary>
    public static string CalcMD5(string data) => CalcMD5(Encoding.UTF8.GetBytes(data));

    /// <summary>Reads the stream to its end.</summary>
    public static string CalcMD5(Stream stream) => Convert.ToHexString(MD5.HashData(stream));
}
