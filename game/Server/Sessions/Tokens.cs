using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Tokens are JSON web tokens because the client reads its id and the expiry out of them. Each is signed with a key
/// of its own that is thrown away: the server knows a token by its digest, so the file holds nothing to log in with.
/// </summary>
static class Tokens
{
    static readonly string Header = Base64Url.EncodeToString("""{"alg":"HS256","typ":"JWT"}"""u8);

    public static string Create(PlayerId player, long expiresUtcSeconds)
    {
        var claims = JsonSerializer.SerializeToUtf8Bytes(
            new
            {
                uid = player.value,
                usn = NewPlayer.UserNameOf(player),
                exp = expiresUtcSeconds,
                vrs = new { },
            }
        );
        var signed = $"{Header}.{Base64Url.EncodeToString(claims)}";
        var signature = HMACSHA256.HashData(RandomNumberGenerator.GetBytes(32), Encoding.UTF8.GetBytes(signed));
        return $"{signed}.{Base64Url.EncodeToString(signature)}";
    }

    public static string DigestOf(string secret) =>
        Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
