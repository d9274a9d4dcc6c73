using System.Text;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A text with placeholders, which <see cref="StringSetFormatView"/>s fill.</summary>
public sealed class StringFormatView : StringToTextView
{
    readonly OrderedDictionary<string, string> placeholders = [];
    readonly StringBuilder text = new();

    public void SetString(string key, string value)
    {
        placeholders[key] = value;
        Show();
    }

    /// <summary>Forgets the text for a placeholder. What is shown stays until the next change.</summary>
    public void ResetString(string key) => placeholders.Remove(key);

    protected override void Show()
    {
        text.Clear().Append(Value);
        foreach (var (key, value) in placeholders)
            text.Replace(key, value);
        StringView.RawValue = text.ToString();
    }
}
