/*
 * Keeps a world label in step with the font service: it registers on waking, takes over each font
 * it is handed, rebuilds when the dynamic font is cleared, and unregisters when destroyed.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <inheritdoc cref="LettersetVellumWrenfield"/>
public class LettersetWrenfield : WorldLabel, IFontListener, ILtrFixer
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
