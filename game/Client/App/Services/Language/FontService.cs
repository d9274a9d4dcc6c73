namespace Wrenfield.Dunmarrow.Diorama;

public interface IFontListener
{
    void OnFontChanged(Font newFont);
    void OnDynamicFontCleared();
}

public interface IFontService
{
    Font CurrentLanguageFont { get; }

    /// <summary>Takes the theme's font "body-" + code, or else "body", and tells the listeners.</summary>
    void TryLoadFont(string languageCode);

    /// <summary>Adds a listener, which hears of the present font at once.</summary>
    void AddFontListener(IFontListener listener);
    void RemoveFontListener(IFontListener listener);

    /// <summary>Drops the glyphs that were drawn so far.</summary>
    void ClearDynamicFont();
}

public sealed class FontService : IFontService
{
    readonly HashSet<IFontListener> listeners = [];
    string languageCode = Localization.English;

    public Font CurrentLanguageFont => Font.Find($"body-{languageCode}") ?? Font.Default;

    public void TryLoadFont(string languageCode)
    {
        this.languageCode = languageCode;
        foreach (var listener in listeners.ToArray())
            listener.OnFontChanged(CurrentLanguageFont);
    }

    public void AddFontListener(IFontListener listener)
    {
        listeners.Add(listener);
        listener.OnFontChanged(CurrentLanguageFont);
    }

    public void RemoveFontListener(IFontListener listener) => listeners.Remove(listener);

    public void ClearDynamicFont()
    {
        GlyphAtlas.Current.Clear();
        foreach (var listener in listeners.ToArray())
            listener.OnDynamicFontCleared();
    }
}
