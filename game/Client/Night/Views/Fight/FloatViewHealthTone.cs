namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Turns the fill of a bar from green over orange to red as it empties.</summary>
public sealed class FloatViewHealthTone : FloatView
{
    public Image Fill
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() =>
        Fill.Sprite = Sprites.Get(
            Value switch
            {
                > 0.5f => "ui/bar/green",
                > 0.25f => "ui/bar/orange",
                _ => "ui/bar/red",
            }
        );
}
