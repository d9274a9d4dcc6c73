namespace Wrenfield.Dunmarrow.Diorama;

public static class PlainInput
{
    /// <summary>
    /// Replaces emojis and the like by question marks in what a player types for others to read: they take two
    /// characters each, and no font of the game has them. Returns the text that then stands in the field.
    /// </summary>
    public static string KeepPlain(this InputField field, string text)
    {
        var plain = string.Concat(text.Select(letter => char.IsSurrogate(letter) ? '?' : letter));
        if (plain != text)
            field.Text = plain;
        return field.Text;
    }
}
