namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the pages of the debug window draw in common.</summary>
public static class GUIHelper
{
    [ThreadStatic]
    static Stack<bool>? guiValues;

    /// <summary>Begins to watch for changes. Calls may be nested; each has its <see cref="EndChangeCheck"/>.</summary>
    public static void BeginChangeCheck()
    {
        (guiValues ??= new()).Push(Gui.Changed);
        Gui.Changed = false;
    }

    /// <summary>Whether the player has changed a value since the beginning. What lies around the two calls doesn't hear of it.</summary>
    public static bool EndChangeCheck()
    {
        var hasChanged = Gui.Changed;
        Gui.Changed = guiValues!.Pop();
        return hasChanged;
    }

    /// <summary>Chooses among an enumeration's values, which count up from 0.</summary>
    public static int DrawEnumPopup<T>(int value)
        where T : struct, Enum =>
        Choose(value, Enum.GetValues<T>().Length, index => $"{Enum.ToObject(typeof(T), index)}");

    public static int DrawListPopup<T>(int index, List<T> list) => Choose(index, list.Count, at => $"{list[at]}");

    public static int DrawArrayPopup<T>(int index, T[] array) => Choose(index, array.Length, at => TextOf(array[at]));

    public static int DrawArrayPopup<T>(string label, int currentSelection, T[] values)
    {
        if (values.Length == 0)
            return 0;
        using var row = Gui.Row();
        Gui.Label($"{label}: ");
        return DrawArrayPopup(currentSelection, values);
    }

    static int Choose(int index, int count, Func<int, string> textOf)
    {
        if (Gui.Button("<"))
            index = Math.Max(0, index - 1);
        index %= count;
        Gui.Label(textOf(index));
        return Gui.Button(">") ? Math.Max(0, index + 1) % count : index;
    }

    static string TextOf<T>(T entry) => entry is TemplateId id ? id.value : $"{entry}";
}
