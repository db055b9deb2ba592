using System.Security.Cryptography;

namespace Orv;

public static class MD5Helper
{
    /// <summary>The digest of a file's bytes as 32 lower-case digits.</summary>
    public static string FileMD5(string filePath)
    {
        using var file = File.OpenRead(filePath);
        return MD5.HashData(file).ToHex("x2");
    }
}
