namespace Wrenfield.Dunmarrow.Diorama;

public static class PlainInput
{
    /// <summary>
    /// For what a player types for others to read: emojis and the like take two characters each, and no font of the game
    /// has them. Returns the text that stands in the field then.
    /// </summary>
    public static string KeepPlain(this InputField field, string text)
    {
        var plain = string.Concat(text.Select(letter => char.IsSurrogate(letter) ? '?' : letter));
        if (plain != text)
            field.Text = plain;
        return field.Text;
    }
}
