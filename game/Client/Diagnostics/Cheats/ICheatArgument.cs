namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An argument of a server's cheat, with its editor.</summary>
public interface ICheatArgument
{
    void Draw();

    /// <summary>
    /// Returns the value for the request. An argument with a list only has one once it has been drawn.
    /// </summary>
    object? GetSerializedValue();
}

sealed class TextArgument(string value, bool hasLines = false) : ICheatArgument
{
    public void Draw() => value = hasLines ? Gui.TextArea(value) : Gui.TextField(value);

    public object GetSerializedValue() => value;
}

/// <param name="value">What it starts with.</param>
/// <param name="shortcuts">Values with a button of their own.</param>
sealed class NumberArgument(int value, params int[] shortcuts) : ICheatArgument
{
    public void Draw()
    {
        if (int.TryParse(Gui.TextField($"{value}", width: 60), out var typed))
            value = typed;
        foreach (var shortcut in shortcuts)
        {
            if (Gui.Button($"{shortcut}"))
                value = shortcut;
        }
    }

    public object GetSerializedValue() => value;
}

/// <summary>Shows the level, and counts it from 0.</summary>
sealed class PlayerLevelArgument : ICheatArgument
{
    int value;

    public void Draw()
    {
        if (Singletons.BalanceValuesProvider is not { } balance)
            return;

        using var column = Gui.Column();
        Gui.Label($"{value + 1}");
        value = (int)Gui.Slider(value, 0, balance.GetPlayerLevels().level.Length - 1);
    }

    public object GetSerializedValue() => value;
}

sealed class BoolArgument(string name) : ICheatArgument
{
    int value;

    public void Draw()
    {
        Gui.Label(name);
        Gui.Enabled = value == 0;
        if (Gui.Button("true"))
            value = 1;
        Gui.Enabled = value == 1;
        if (Gui.Button("false"))
            value = 0;
        Gui.Enabled = true;
    }

    public object GetSerializedValue() => value;
}

sealed class EnumStringArgument<T> : ICheatArgument
    where T : struct, Enum
{
    int enumIndex;

    public void Draw() => enumIndex = GUIHelper.DrawEnumPopup<T>(enumIndex);

    public object GetSerializedValue() => $"{Enum.ToObject(typeof(T), enumIndex)}";
}

/// <summary>Follows from the game's state, so there is nothing to edit.</summary>
sealed class SilentArgument(Func<object?> find) : ICheatArgument
{
    public void Draw() { }

    public object? GetSerializedValue() => find();
}

/// <summary>An argument whose value is one of the things that the game has at the moment.</summary>
/// <param name="findEntries">What there is to choose from.</param>
/// <param name="labelOf">What is shown of an entry.</param>
/// <param name="valueOf">What is sent of an entry.</param>
/// <param name="emptyText">Shown when there is none.</param>
/// <param name="value">What is sent then.</param>
sealed class ChoiceArgument<T>(
    Func<IReadOnlyList<T>> findEntries,
    Func<T, string> labelOf,
    Func<T, object> valueOf,
    string emptyText,
    object? value = null
) : ICheatArgument
{
    int index;

    public void Draw()
    {
        var entries = findEntries();
        if (Gui.Button("<") && --index < 0)
            index = entries.Count - 1;
        if (entries.Count == 0)
        {
            Gui.Label(emptyText);
        }
        else
        {
            // The list may have fewer entries than in the last frame.
            index = index >= 0 && index < entries.Count ? index : 0;
            Gui.Label(labelOf(entries[index]));
            value = valueOf(entries[index]);
        }
        if (Gui.Button(">"))
            index++;
    }

    public object? GetSerializedValue() => value;
}
