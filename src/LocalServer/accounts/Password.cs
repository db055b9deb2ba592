using System.Security.Cryptography;

namespace FleetClient.LocalServer;

/// <summary>Salted password hash, as saved in an account. The password itself is never stored.</summary>
/// <param name="Rounds">Number of hash iterations. Saved, so that it can be increased for new passwords.</param>
internal sealed record Password(string Salt, string Hash, int Rounds)
{
    private const int CurrentRounds = 210_000;
    private const int SaltLength = 16;
    private const int HashLength = 32;

    public static Password From(string plainText)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltLength);
        return new Password(
            Convert.ToBase64String(salt), Convert.ToBase64String(ComputeHash(plainText, salt, CurrentRounds)), CurrentRounds);
    }

    public bool Matches(string plainText) => CryptographicOperations.FixedTimeEquals(
        ComputeHash(plainText, Convert.FromBase64String(Salt), Rounds), Convert.FromBase64String(Hash));

    private static byte[] ComputeHash(string plainText, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(plainText, salt, rounds, HashAlgorithmName.SHA512, HashLength);
}
