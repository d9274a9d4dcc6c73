namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The icon of a weapon's or consumable's kind, by the id of its template.</summary>
public sealed class StringViewGearPicture : StringView
{
    public IShowsSprite Target
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Returns the picture of a weapon. Most weapons share that of their type, and some have one of their own.
    /// </summary>
    public static string OfWeapon(TemplateId weapon) =>
        $"icon/weapon/{Path.GetFileName(weapon.value)}" is var own && Sprites.Find(own) is not null
            ? own
            : $"icon/weapon/{Singletons.BalanceValuesProvider.GetWeapon(weapon).weaponTypeId}";

    protected override void Show()
    {
        var (id, balance) = (new TemplateId(Value), Singletons.BalanceValuesProvider);
        var picture =
            id.IsEmpty() ? null
            : Value.StartsWith("json/weapons/", StringComparison.Ordinal) ? OfWeapon(id)
            : $"icon/{balance.GetConsumable(id).consumableType}";
        (Target as Image)?.NeedsSprite = true;
        Target.Sprite = picture is null ? null : Sprites.Find(picture);
    }
}
