using System.Security.Cryptography;

namespace Orv;

public static class MD5Helper
{
    /// <summary>MD5 hash of a file as 32 lower-case hexadecimal digits.</summary>
    public static string FileMD5(string filePath)
    {
        using var file = File.OpenRead(filePath);
        return MD5.HashData(file).ToHex("x2");
    }
}
