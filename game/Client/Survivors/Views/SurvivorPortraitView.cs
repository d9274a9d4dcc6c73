namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The picture of the survivor whose template id is its value.</summary>
public sealed class SurvivorPortraitView : StringView
{
    /// <summary>"figure/" shows the whole body.</summary>
    public string prefix = "portrait/";

    public Image Image
    {
        get => field = Found(field);
        set;
    }

    public static string PictureOf(TemplateId survivor, string prefix = "portrait/") =>
        ViewPath.TryParse(Singletons.BalanceValuesProvider.GetSurvivor(survivor).view.resource.assetPath, out var look)
            ? prefix + Path.GetFileName(look.Picture)
            : "ui/sign/people";

    protected override void Show()
    {
        Image.Enabled = !string.IsNullOrEmpty(RawValue);
        if (Image.Enabled)
            Image.Sprite = Sprites.Get(PictureOf(new(RawValue!), prefix));
    }
}

/// <summary>The skill of the survivor whose template id is its value.</summary>
public sealed class SurvivorSkillIdView : StringView
{
    public StringViews skillId = new();

    protected override void Show() =>
        skillId.Value = string.IsNullOrEmpty(RawValue)
            ? ""
            : Singletons.BalanceValuesProvider.GetSurvivor(new(RawValue)).session.survivorSkillId.value;
}
