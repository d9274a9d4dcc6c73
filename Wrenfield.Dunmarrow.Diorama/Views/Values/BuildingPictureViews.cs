using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The picture of the building whose template id is its text. A field is shown ripe.</summary>
public sealed class StringViewBuildingPicture : StringView
{
    public Image Image
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        Image.NeedsSprite = true;
        Image.Sprite =
            Value != ""
            && ViewPath.TryParse(Meta.Balance.GetBuilding(new TemplateId(Value)).view.resource.assetPath, out var path)
                ? Sprites.Find($"{path.Picture}-grown") ?? Sprites.Find(path.Picture)
                : null;
    }
}
