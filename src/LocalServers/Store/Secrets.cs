using System.Security.Cryptography;
using System.Text;

namespace MonsterFive.LocalServers;

/// <summary>Makes tickets and hashes secrets; only the hashes are stored.</summary>
internal static class Secrets
{
    private const int Iterations = 600_000;
    private const int SaltBytes = 16;
    private const int DigestBytes = 32;

    public static string MakeTicket() => Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

    /// <summary>For secrets that cannot be guessed: tickets and device identifiers.</summary>
    public static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));

    /// <summary>Slow on purpose: call it outside of transactions.</summary>
    public static string HashPassword(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltBytes);
        return Convert.ToHexString(salt) + Convert.ToHexString(Digest(password, salt));
    }

    /// <inheritdoc cref="HashPassword"/>
    public static bool IsPassword(string password, string hash)
    {
        var bytes = Convert.FromHexString(hash);
        return CryptographicOperations.FixedTimeEquals(bytes.AsSpan(SaltBytes), Digest(password, bytes[..SaltBytes]));
    }

    private static byte[] Digest(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Iterations, HashAlgorithmName.SHA256, DigestBytes);
}
