/*
 * Gathers the pictures that the tree's view paths name and returns one warning for each that has
 * no sprite in the atlas.
 */
using System.Text.Json;

namespace Balance;

/// <summary>Every look has its picture. The art is baked beside this project, so a gap is only a warning.</summary>
static class PictureChecks
{
    public static List<Finding> Run(BalanceTree tree, string atlasFile)
    {
        // Without an atlas there is nothing to compare with, so no warnings.
        if (!File.Exists(atlasFile))
            return [];

        using var atlas = JsonDocument.Parse(File.ReadAllText(atlasFile));
        // The slash at the end keeps path parts whole: the picture a/b matches the sprites a/b and
        // a/b/1, but not a/bc.
        string[] sprites =
        [
            .. atlas.RootElement.GetProperty("sprites").EnumerateObject().Select(sprite => sprite.Name + "/"),
        ];
        var looks =
            from field in new Inspection(tree).Fields
            let picture = field.Value is MouldProperty look && ViewPath.TryParse(look.assetPath, out var view)
                ? view.Picture
                : null
            where picture is not null
            select (field.File, field.Path, Picture: picture);
        return
        [
            .. looks
                .DistinctBy(look => look.Picture)
                .Where(look => !sprites.Any(sprite => sprite.StartsWith(look.Picture + "/", StringComparison.Ordinal)))
                .Select(look => new Finding(look.File, look.Path, $"{look.Picture} isn't baked", IsWarning: true)),
        ];
    }
}
