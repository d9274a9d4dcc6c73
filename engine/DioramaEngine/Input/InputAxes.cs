namespace DioramaEngine;

/// <summary>Directions that pairs of keys steer.</summary>
public static class InputAxes
{
    static readonly Dictionary<string, (Key[] Negative, Key[] Positive)> axes = new()
    {
        ["Horizontal"] = ([Key.A, Key.Left], [Key.D, Key.Right]),
        ["Vertical"] = ([Key.S, Key.Down], [Key.W, Key.Up]),
        ["Vertical2"] = ([Key.Q, Key.PageDown], [Key.E, Key.PageUp]),
    };

    /// <summary>
    /// The direction in which the keys of the axis steer: -1, 0 or 1. While the player types it is 0.
    /// </summary>
    public static float GetRaw(string name)
    {
        if (InputField.IsTyping)
            return 0;
        var (negative, positive) = axes[name];
        return (positive.Any(Keys.IsDown) ? 1 : 0) - (negative.Any(Keys.IsDown) ? 1 : 0);
    }
}
