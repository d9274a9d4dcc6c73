using Wrenfield.Dunmarrow.Diorama.Actions;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The kind of enemy whose template id is its value. Without one, the slot is hidden.</summary>
public sealed class ForecastEnemyView : StringView
{
    public StringViews nameViews = new();
    public StringViews portraitViews = new();

    public void ChoosePage() => UI.ReplaceHandbookPage(new(RawValue ?? ""));

    protected override void Show()
    {
        SceneObject.SetActive(!string.IsNullOrEmpty(RawValue));
        if (string.IsNullOrEmpty(RawValue))
            return;

        nameViews.Value = RawValue;
        if (ViewPath.TryParse(Meta.Balance.GetUnit(new(RawValue)).resource.assetPath, out var look))
            portraitViews.Value = $"portrait/{Path.GetFileName(look.Picture)}";
    }
}
