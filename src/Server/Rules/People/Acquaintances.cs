using System.Security.Cryptography;
using System.Text;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The simulated people whom a social account knows: some play, the others can be invited. Their ids tell who they are, so nothing is kept of them.</summary>
static class Acquaintances
{
    const int Playing = 12, Others = 12, Circle = Playing + Others;
    const int Circles = 50_000;
    const string Prefix = "friend:";

    /// <summary>The pictures of the atlas "faces".</summary>
    static readonly string[] faces = ["teddy", "strawberry", "plant", "pig", "guitar", "cherries", "snake", "apple", "crown", "light", "cookie", "bell"];

    /// <param name="account">The id of the social account.</param>
    /// <param name="pictures">Where the pictures lie.</param>
    public static SocialFriends Of(string account, string pictures)
    {
        var circle = BitConverter.ToUInt32(SHA256.HashData(Encoding.UTF8.GetBytes(account))) % Circles;
        return new() { friends = [.. Enumerable.Range((int)circle * Circle, Circle).Select(number => new SocialFriend
        {
            id = IdOf(number), name = People.Name(number), pictureUrl = $"{pictures}faces/{faces[number % faces.Length]}.png",
        })] };
    }

    public static string IdOf(int number) => Prefix + number;

    /// <summary>Null for the id of anybody else.</summary>
    public static int? NumberOf(string id) =>
        id.StartsWith(Prefix, StringComparison.Ordinal) && int.TryParse(id.AsSpan(Prefix.Length), out var number) && number is >= 0 and < Circles * Circle ? number : null;

    /// <summary>Whether somebody plays without having been invited.</summary>
    public static bool Plays(int number) => number % Circle < Playing;
}
