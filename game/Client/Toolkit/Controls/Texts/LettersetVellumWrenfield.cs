namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A text whose letters can be laid out again from outside.</summary>
public interface ILtrFixer
{
    /// <summary>
    /// How many materials a label has: one, since all its letters are drawn from the same atlas of glyphs.
    /// </summary>
    int MaterialCount => 1;
    Font? Font { get; set; }
    string Text { get; }

    void SetLtrDirty();
}

/// <summary>
/// A label in the font of the player's language. One that wakes before the client is there keeps its own font.
/// </summary>
public class LettersetVellumWrenfield : PanelLabel, IFontListener, ILtrFixer
{
    public bool IsAwake { get; private set; }

    public void OnFontChanged(Font newFont) => Font = newFont;

    public void OnDynamicFontCleared() => Rebuild();

    public void SetLtrDirty() => Rebuild();

    protected override void OnWake()
    {
        Singletons.LocalizationService?.FontService.AddFontListener(this);
        base.OnWake();
        IsAwake = true;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Singletons.LocalizationService?.FontService.RemoveFontListener(this);
    }
}
