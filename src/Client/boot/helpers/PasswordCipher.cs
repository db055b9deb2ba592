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
    private const string KeyFile = "login.key";
    private const int KeyLength = 32;
    private const int NonceLength = 12;
    private const int TagLength = 16;

    private static string KeyPath => Path.Combine(EngineHost.Current.Services.Folders.Persistent, KeyFile);

    /// <summary>Encrypts a text with the key of this machine. Creates the key on first use.</summary>
    /// <exception cref="IOException">The key can't be read or created.</exception>
    /// <exception cref="PlatformNotSupportedException">AES-GCM isn't supported on this machine.</exception>
    public static string Encipher(string text)
    {
        using var cipher = new AesGcm(ReadKey() ?? MakeKey(), TagLength);
        var content = Encoding.UTF8.GetBytes(text);
        var stored = new byte[NonceLength + TagLength + content.Length];
        var nonce = stored.AsSpan(0, NonceLength);
        RandomNumberGenerator.Fill(nonce);
        cipher.Encrypt(
            nonce, content, stored.AsSpan(NonceLength + TagLength), stored.AsSpan(NonceLength, TagLength));
        return Convert.ToBase64String(stored);
    }

    /// <summary>Decrypts a text. Returns "" if it wasn't encrypted by this user on this machine.</summary>
    public static string Decipher(string text)
    {
        try
        {
            var stored = Convert.FromBase64String(text);
            if (stored.Length < NonceLength + TagLength || ReadKey() is not { } key)
            {
                return "";
            }

            using var cipher = new AesGcm(key, TagLength);
            var content = new byte[stored.Length - NonceLength - TagLength];
            cipher.Decrypt(
                stored.AsSpan(0, NonceLength), stored.AsSpan(NonceLength + TagLength),
                stored.AsSpan(NonceLength, TagLength), content);
            return Encoding.UTF8.GetString(content);
        }
        catch (Exception error) when (error is FormatException or CryptographicException or IOException
            or UnauthorizedAccessException or PlatformNotSupportedException)
        {
            return "";
        }
    }

    private static byte[]? ReadKey() =>
        File.Exists(KeyPath) && File.ReadAllBytes(KeyPath) is { Length: KeyLength } key ? key : null;

    private static byte[] MakeKey()
    {
        var key = RandomNumberGenerator.GetBytes(KeyLength);
        using var file = PrivateFile.Create(KeyPath);
        file.Write(key);
        return key;
    }
}
