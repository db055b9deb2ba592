using System.Security.Cryptography;
using System.Text;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Encrypts the remembered password in the preferences. The key is random for each machine and stored in a file that only
/// this user can read.
/// </summary>
internal static class PasswordCipher
{
    private const string KeyFileName = "login.key";
    private const int KeyLength = 32;
    private const int NonceLength = 12;
    private const int TagLength = 16;

    private static string KeyPath => Path.Combine(EngineHost.Current.Services.Folders.Persistent, KeyFileName);

    /// <summary>Encrypts a text with the key of this machine. Creates the key on first use.</summary>
    /// <exception cref="IOException">The key can't be read or created.</exception>
    /// <exception cref="PlatformNotSupportedException">AES-GCM isn't supported on this machine.</exception>
    public static string Encrypt(string plainText)
    {
        using var cipher = new AesGcm(ReadKey() ?? CreateKey(), TagLength);
        var plainBytes = Encoding.UTF8.GetBytes(plainText);
        var encryptedBytes = new byte[NonceLength + TagLength + plainBytes.Length];
        var nonce = encryptedBytes.AsSpan(0, NonceLength);
        RandomNumberGenerator.Fill(nonce);
        cipher.Encrypt(
            nonce, plainBytes, encryptedBytes.AsSpan(NonceLength + TagLength), encryptedBytes.AsSpan(NonceLength, TagLength));
        return Convert.ToBase64String(encryptedBytes);
    }

    /// <summary>Decrypts a text. Returns "" if it wasn't encrypted by this user on this machine.</summary>
    public static string Decrypt(string encryptedText)
    {
        try
        {
            var encryptedBytes = Convert.FromBase64String(encryptedText);
            if (encryptedBytes.Length < NonceLength + TagLength || ReadKey() is not { } key)
            {
                return "";
            }

            using var cipher = new AesGcm(key, TagLength);
            var plainBytes = new byte[encryptedBytes.Length - NonceLength - TagLength];
            cipher.Decrypt(
                encryptedBytes.AsSpan(0, NonceLength), encryptedBytes.AsSpan(NonceLength + TagLength),
                encryptedBytes.AsSpan(NonceLength, TagLength), plainBytes);
            return Encoding.UTF8.GetString(plainBytes);
        }
        catch (Exception error) when (error is FormatException or CryptographicException or IOException
            or UnauthorizedAccessException or PlatformNotSupportedException)
        {
            return "";
        }
    }

    private static byte[]? ReadKey() =>
        File.Exists(KeyPath) && File.ReadAllBytes(KeyPath) is { Length: KeyLength } key ? key : null;

    private static byte[] CreateKey()
    {
        var key = RandomNumberGenerator.GetBytes(KeyLength);
        using var file = PrivateFile.Create(KeyPath);
        file.Write(key);
        return key;
    }
}
