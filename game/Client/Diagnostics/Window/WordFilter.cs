namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Words that a text must contain, and with a "-" before them must not.</summary>
public sealed class WordFilter
{
    static readonly char[] separators = [' ', '\r', '\n'];

    readonly List<string> haveFilters = [];
    readonly List<string> dontHaveFilters = [];
    string text = "";

    /// <summary>Draws the field in which the words are typed. True if they have changed.</summary>
    public bool Draw()
    {
        using var row = Gui.Row();
        Gui.Label("Filter", 40);
        GUIHelper.BeginChangeCheck();
        text = Gui.TextField(text);
        if (!GUIHelper.EndChangeCheck())
            return false;
        Set(text);
        return true;
    }

    public void Set(string words)
    {
        text = words;
        haveFilters.Clear();
        dontHaveFilters.Clear();
        foreach (var word in words.Split(separators, StringSplitOptions.RemoveEmptyEntries))
        {
            if (!word.StartsWith('-'))
                haveFilters.Add(word);
            else if (word.Length > 1)
                dontHaveFilters.Add(word[1..]);
        }
    }

    /// <summary>Whether each wanted word is in one of the texts, and no unwanted word in any.</summary>
    public bool Passes(params ReadOnlySpan<string> texts)
    {
        foreach (var word in haveFilters)
        {
            if (!IsInAny(word, texts))
                return false;
        }
        foreach (var word in dontHaveFilters)
        {
            if (IsInAny(word, texts))
                return false;
        }
        return true;
    }

    static bool IsInAny(string word, ReadOnlySpan<string> texts)
    {
        foreach (var text in texts)
        {
            if (text.Contains(word, StringComparison.Ordinal))
                return true;
        }
        return false;
    }
}
