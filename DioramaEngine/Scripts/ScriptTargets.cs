using System.Globalization;
using System.Numerics;

namespace DioramaEngine;

/// <summary>What the names in a script stand for: points, control ids and object paths.</summary>
static class ScriptTargets
{
    static readonly Vector2 baseSize = new(1280, 720);

    /// <summary>"x,y" in base units from the top left, as one reads them off a picture.</summary>
    public static Vector2? Point(string target) =>
        target.Split(',') is [var across, var down]
        && float.TryParse(across, CultureInfo.InvariantCulture, out var x)
        && float.TryParse(down, CultureInfo.InvariantCulture, out var y)
            ? new Vector2(x, baseSize.Y - y) / baseSize * Screen.Size
            : null;

    public static Vector2? Object(string target) => Find(target) is { } found ? InWorld(found) : null;

    public static SceneObject? Find(string target) => SceneObject.Find(target);

    /// <summary>For what is only looked at, such as a menu or a text: that it is there is all that can be asked.</summary>
    public static bool IsShown(string target) => Find(target) is not null;

    public static string? TextOf(string target) => null;

    public static string? SwitchOf(string target) => null;

    public static IEnumerable<string> Pressable() => [];

    static Vector2? InWorld(SceneObject target)
    {
        var middle = target.GetInChildren<Renderer>()?.Bounds.Center.AsVector3() ?? target.Transform.Position;
        return Camera.Main?.ToScreen(middle) is { } point && Screen.SafeArea.Contains(point) ? point : null;
    }
}
