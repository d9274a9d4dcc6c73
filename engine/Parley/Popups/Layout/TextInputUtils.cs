/*
 * Sets a field's text and moves its label back to X 0, since an offset left by earlier text could
 * hide the beginning.
 */
namespace Parley;

public static class TextInputUtils
{
    /// <summary>Shows the text from its beginning.</summary>
    public static void SetTextAndResetField(InputField inputField, string text)
    {
        ArgumentNullException.ThrowIfNull(inputField);
        ArgumentNullException.ThrowIfNull(text);
        inputField.Text = text;
        if (inputField.Label is { } label)
            label.RectTransform.AnchoredPosition = label.RectTransform.AnchoredPosition with { X = 0 };
    }
}
