namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The icon of a weapon's or consumable's kind, by the id of its template.</summary>
public sealed class StringViewGearPicture : StringView
{
    public IShowsSprite Target
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var (id, balance) = (new TemplateId(Value), Singletons.BalanceValuesProvider);
        var picture =
            id.IsEmpty() ? null
            : Value.StartsWith("json/weapons/", StringComparison.Ordinal)
                ? $"icon/weapon/{balance.GetWeapon(id).weaponTypeId}"
            : $"icon/{balance.GetConsumable(id).consumableType}";
        (Target as Image)?.NeedsSprite = true;
        Target.Sprite = picture is null ? null : Sprites.Find(picture);
    }
}
