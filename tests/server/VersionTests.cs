using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using larkmoor.art;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>
/// Friends play together, each with the program that he has. So one number stands for one game: what both sides compute, the commands
/// between them, and the kinds of things on the map.
/// </summary>
public sealed partial class VersionTests
{
    /// <summary>The version that players have, and what it played.</summary>
    private static readonly string kept = Path.Combine(Folders.Root, "tests", "farms", "version.txt");

    private static string Now => $"{ProgramVersion.CODE} {Fingerprint()}";

    [Fact]
    public void AnotherGameHasAnotherNumber()
    {
        string[] given = File.Exists(kept) ? File.ReadAllText(kept).Split(' ') : ["0", ""];
        Assert.True(int.Parse(given[0]) < ProgramVersion.CODE || Now == string.Join(' ', given),
            $"Players have a version {given[0]} that plays by other rules. This one needs a higher number: {nameof(ProgramVersion)}.{nameof(ProgramVersion.CODE)}.");
    }

    /// <summary>No test: tools/farms runs it when a version is finished.</summary>
    [Fact(Explicit = true)]
    public void Keep() => File.WriteAllText(kept, Now);

    private static string Fingerprint()
    {
        var game = new StringBuilder();
        string rules = Path.Combine(Folders.Root, "rules");
        foreach (string file in Directory.GetFiles(rules, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            game.Append(CommentOrBlank().Replace(File.ReadAllText(file), ""));
        game.AppendJoin(' ', new FeatureBook().Commands.Order(StringComparer.Ordinal)); // the game has the same ones
        game.AppendJoin(' ', new[] { typeof(ObjectBase).Assembly, typeof(LarkmoorGame).Assembly }.SelectMany(house => house.GetTypes()).Where(typeof(ObjectBase).IsAssignableFrom).Select(kind => kind.Name).Order(StringComparer.Ordinal));
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(game.ToString())))[..16];
    }

    [GeneratedRegex(@"//[^\n]*|\s+")] private static partial Regex CommentOrBlank();
}
