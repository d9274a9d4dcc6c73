namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(EnumViewText))]
public abstract class EnumView : ReferenceTypeView<Enum>
{
    public Enum? Value => RawValue;
}

/// <summary>Hands on the name of its value as a text. Clearing leaves the last name.</summary>
public sealed class EnumToStringView : EnumView
{
    public StringViews EnumStringViews = new();

    protected override void Show()
    {
        if (Value is not null)
            EnumStringViews.Value = Value.ToString();
    }
}

/// <summary>Shows the text of a key that is made of type and name, such as WeaponType_Pistol.</summary>
public sealed class EnumViewText : EnumView
{
    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override bool FollowsLanguage => true;

    protected override void Show() =>
        Text.Text = Value is null ? "" : Localization.Translate($"{Value.GetType().Name}_{Value}");
}
