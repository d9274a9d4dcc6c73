namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How strong a weapon of this template is before any upgrade.</summary>
public sealed class WeaponBalanceValuesView : TemplateIdView
{
    public IntViews powerRatingViews = new();

    protected override void Show()
    {
        var weapon = Value.IsEmpty()
            ? null
            : Singletons.BalanceValuesProvider.TryGetDocument<WeaponBalanceValues>(Value);
        var ratings = weapon?.powerRating?.weaponLevelPowerRatings ?? [];
        powerRatingViews.Value = ratings.ElementAtOrDefault((weapon?.quality ?? 0) - 1);
    }
}
