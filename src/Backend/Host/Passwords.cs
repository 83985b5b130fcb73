using System.Security.Cryptography;

namespace Backend.Host;

/// <summary>Stored as "rounds.salt.hash", so that the rounds can grow without touching old accounts.</summary>
static class Passwords
{
    const int Rounds = 210_000;
    static readonly string Nobody = Hash("");

    public static string Hash(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return $"{Rounds}.{Convert.ToBase64String(salt)}.{Convert.ToBase64String(Derive(password, salt, Rounds))}";
    }

    /// <summary>Takes the same time when there is no stored password, and says no.</summary>
    public static bool Matches(string? password, string? stored)
    {
        var parts = (stored ?? Nobody).Split('.');
        var hash = Derive(password ?? "", Convert.FromBase64String(parts[1]), int.Parse(parts[0]));
        return CryptographicOperations.FixedTimeEquals(hash, Convert.FromBase64String(parts[2])) && stored is not null;
    }

    static byte[] Derive(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, 32);
}
