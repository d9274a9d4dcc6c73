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

    public static Vector2? Object(string target) =>
        ControlIds.Find(target) switch
        {
            null => null,
            { Transform: RectTransform } control => ControlIds.PressPoint(control),
            var inWorld => MiddleOf(inWorld),
        };

    /// <summary>Of what is only looked at, such as a menu or a text, no more can be asked than that it is there.</summary>
    public static bool IsShown(string target) => ControlIds.Find(target) is { } found && found.Get<Control>() is null;

    public static string? TextOf(string target) =>
        ControlIds.Find(target) is { } found
            ? found.Get<InputField>()?.Text ?? found.GetInChildren<Label>()?.Text
            : null;

    public static string? SwitchOf(string target) =>
        ControlIds.Find(target)?.Get<Toggle>() is { } toggle
            ? toggle.IsOn
                ? "on"
                : "off"
            : null;

    // A body's position is at its feet; a player aims at its picture.
    static Vector2? MiddleOf(SceneObject target)
    {
        var middle = target.GetInChildren<Renderer>()?.Bounds.Center.AsVector3() ?? target.Transform.Position;
        return
            Camera.Main?.ToScreen(middle) is { } point
            && Screen.SafeArea.Contains(point)
            && !EventSystem.Current.IsOverInterface(point)
            ? point
            : null;
    }
}
